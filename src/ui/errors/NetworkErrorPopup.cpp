/*
 * Fills and runs the popup for a failed request. The settings carry the texts and two callbacks,
 * `Initialize` puts the texts into the labels, and the buttons wired in `OnCreate` call the
 * callbacks. Both the reload and the close button end in a reload.
 */
#include "ui/errors/NetworkErrorPopup.h"

#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/ComponentClass.h"
#include "platform/scene/Node.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/UserReportPopupSettings.h"

namespace tarvello {

REGISTER_COMPONENTS(NetworkErrorPopup);

NetworkErrorPopupSettings::NetworkErrorPopupSettings(std::string title, std::string messageTerm, Callback<> tryResend,
                                                     Callback<> reload)
    : TryResendRequestCallback(std::move(tryResend)), ReloadApplicationCallback(std::move(reload)) {
    // Ties these settings to the view class that shows them.
    PopupType = TypeId::Of<NetworkErrorPopup>();
    Title = std::move(title);
    Message = std::move(messageTerm);
    LeadsToReload = true;
}

void NetworkErrorPopup::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("TitleField", _titleField)("MessageField", _messageField);
    fields("ReloadGameButton", _reloadGameButton)("TryContinueButton", _tryContinueButton);
    // The template's key for `_closeButton` is `DismissButton`, so a rename on one side must not
    // touch the other by mistake.
    fields("DismissButton", _closeButton)("SendUserReportButton", _sendUserReportButton);
}

void NetworkErrorPopup::OnCreate() {
    BasePopupView::OnCreate();
    _reloadGameButton->OnClick.AddListener(this, &NetworkErrorPopup::OnReloadClicked);
    _closeButton->OnClick.AddListener(this, &NetworkErrorPopup::OnReloadClicked);
    _tryContinueButton->OnClick.AddListener(this, &NetworkErrorPopup::OnTryContinueClicked);
    _sendUserReportButton->OnClick.AddListener(this, &NetworkErrorPopup::OnSendUserReportClick);
}

void NetworkErrorPopup::Initialize(PopupSettingsPtr settings) {
    BasePopupView::Initialize(settings);
    _titleField->SetText(settings->Title);
    _messageField->SetTerm(settings->Message);
    if (_messageField->Text().empty()) _messageField->SetText(settings->Message);  // It is a sentence, not a term.
    // The constant is false, so the button is hidden at each opening, and with it the only way to
    // the resend callback.
    _tryContinueButton->GetNode().SetActive(IsVisibleTryContinueButton);
}

void NetworkErrorPopup::OnReloadClicked() {
    // Copied before hiding, so that the call below does not depend on the settings still being
    // there once the popup is gone.
    const Callback<> reload = Settings<NetworkErrorPopupSettings>().ReloadApplicationCallback;
    Hide();
    reload();
}

void NetworkErrorPopup::OnTryContinueClicked() {
    // Called straight from the settings, and therefore before the popup hides.
    Settings<NetworkErrorPopupSettings>().TryResendRequestCallback();
    Hide();
}

void NetworkErrorPopup::OnSendUserReportClick() {
    // This popup is not hidden by it, so the choice to reload remains.
    jPopupManager->Show(UserReportPopupSettings{});
}

}  // namespace tarvello
