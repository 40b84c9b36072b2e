/*
 * Lets the player type a message and sends it as a report through the injected client. Initialize
 * clears the form and announces the project to the client, Send builds the report and hands it
 * over, and OnUpdate gives the client the time in which it does its work. The result comes back to
 * OnSent, which closes the popup on success and asks for the reload.
 */
#include "social/reports/UserReportPopupView.h"

#include "core/game/ApplicationSignals.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/TextInput.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/scene/Node.h"
#include "platform/values/Text.h"
#include "social/reports/UserReports.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(UserReportPopupView);

}  // namespace

void UserReportPopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("SendButton", _sendButton)("MessageInput", _messageInput)("SendingInfoObject", _sendingInfoObject);
}

void UserReportPopupView::Initialize(PopupSettingsPtr settings) {
    BasePopupView::Initialize(std::move(settings));
    ShowSending(false);
    _messageInput->SetText("");
    _sendButton->OnClick.AddListener(WhileOpen(), this, &UserReportPopupView::Send);

    // Configure comes first, because LocalUserReportClient builds its ping address from the
    // project identifier that Configure sets.
    jUserReportClient->Configure({.IsSelfReporting = true, .SendEventsToAnalytics = true});
    jUserReportClient->Post(jUserReportClient->PingAddress(), "application/json", R"("Ping")");
}

void UserReportPopupView::OnUpdate() {
    BasePopupView::OnUpdate();
    // Without this call a sent report stays in the client's outbox, OnSent never comes and the
    // send button stays disabled.
    jUserReportClient->Update();
}

void UserReportPopupView::Send() {
    if (Trim(_messageInput->Text()).empty()) return OnSent(false);

    ShowSending(true);
    UserReport report = jUserReportClient->CreateUserReport();
    if (report.ProjectIdentifier.empty()) Log::Warning("The user report has no project identifier.");
    // Metadata of Platform "Linux" and Version "6.1" gives "Linux.6.1" below; with none at all
    // it's "Unknown.0.0".
    const auto metadata = [&](const char* name, const char* fallback) {
        return report.DeviceMetadata.contains(name) ? report.DeviceMetadata.at(name) : fallback;
    };
    report.Dimensions["Platform.Version"] = metadata("Platform", "Unknown") + '.' + metadata("Version", "0.0");
    report.Fields["Description"] = _messageInput->Text();
    jUserReportClient->SendUserReport(report, {this, &UserReportPopupView::OnSent});
}

void UserReportPopupView::OnSent(bool arrived) {
    ShowSending(false);
    if (arrived) OnCancelButtonClick();
    jSignalReloadApplication->Dispatch();
}

void UserReportPopupView::ShowSending(bool isSending) {
    _sendingInfoObject->SetActive(isSending);
    _sendButton->SetInteractable(!isSending);
}

}  // namespace tarvello
