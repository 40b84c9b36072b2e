/*
 * Turns network trouble into an offer to reload. A failed request is logged and reported, then
 * either resent silently or shown with a wording chosen by its status. Received responses feed a
 * window of recent durations whose median decides whether the connection is poor, and a failed
 * callback clears the local data before its popup. The error and response handlers share the count
 * of silent resends: the first raises it, the second sets it back.
 */
#include "ui/errors/NetworkErrorHandlerCommand.h"

#include <algorithm>

#include "client/localization/LocalizationMLS.h"
#include "core/game/ApplicationSignals.h"
#include "core/game/IKivoAnalytics.h"
#include "core/game/IReloadOffer.h"
#include "core/logging/Logging.h"
#include "net/IServerCommunicator.h"
#include "net/NetworkSettings.h"
#include "net/cache/ILocalDataManager.h"
#include "net/serialization/IStringSerializer.h"
#include "net/transport/IServerRequest.h"
#include "net/transport/ServerResponseCodes.h"
#include "net/transport/SignalOnRequestError.h"
#include "platform/reactive/Timers.h"
#include "platform/terms/TermStore.h"
#include "ui/popups/ConnectionPopupSettings.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

using namespace ServerResponseCodes;

namespace {

// Statuses that are first answered with a silent resend. `WordingFor` knows them too, for when the
// resends are used up.
bool AsksForPatience(int status) {
    return status == Continue || status == RedirectionTooManyRequests;
}

// `rethrow_if_nested` throws the nested exception, if there is one, and the handler of this
// function-level try returns its text. Without a nested one the result is empty.
std::string InnerCause(const std::exception& error) try {
    std::rethrow_if_nested(error);
    return {};
} catch (const std::exception& cause) {
    return cause.what();
}

}  // namespace

void NetworkErrorHandlerCommand::Execute() {
    jServerRequest->ResponseReceived.AddListener(_listening, this, &NetworkErrorHandlerCommand::OnResponseReceived);
    jServerCommunicator->ErrorReceived.AddListener(_listening, this, &NetworkErrorHandlerCommand::OnErrorReceived);
    jStringSerializer->CallbackFailed.AddListener(_listening, this, &NetworkErrorHandlerCommand::OnAnswerUnusable);
}

void NetworkErrorHandlerCommand::Release() {
    // Ends the three subscriptions of `Execute` and the hold of a resend that is still waiting for
    // its second to pass.
    _listening.Reset();
    AGameCommand::Release();
}

void NetworkErrorHandlerCommand::OnErrorReceived(const ErrorData& error) {
    const int status = error.HttpErrorCode;
    Logging::LogError(LoggingChannel::Network, fmt::format("Request error: {}, {}", status, error.ErrorMessage));
    jKivoAnalytics->SendRequestError(error);
    // The count rises only for these statuses, since `&&` stops before it for others. Five
    // failures in a row are each resent after a second, and the sixth goes on to the popup.
    if (AsksForPatience(status) && ++_silentResends <= MostSilentResends) {
        AfterReal(1, {_listening, [this] { jServerRequest->ResendLastRequest(); }});
        return;
    }
    if (status == SuccessOK) jLocalDataManager->ClearData();  // Its answer could not be used.

    // Reached only when no silent resend was made, so listeners do not hear of the failures that
    // are retried quietly.
    jSignalOnRequestError->Dispatch(error);
    // With a token in hand, this status gets a popup of its own whose callback reloads. Without
    // one it falls through to the default wording, with the status number in the title.
    if (status == ClientErrorUnauthorized && !jServerCommunicator->AccessToken.empty()) {
        return jPopupManager->Show(DualConnectionPopupSettings{},
                                   {this, [this] { jSignalReloadApplication->Dispatch(); }});
    }
    ShowError(WordingFor(status), {this, &NetworkErrorHandlerCommand::OnTryContinueClicked});
}

void NetworkErrorHandlerCommand::OnResponseReceived(const RequestData& request) {
    // Any other status ends the run of silent resends, so the next run has its full number again.
    if (!AsksForPatience(request.StatusCode)) _silentResends = 0;
    // The oldest sample leaves before the new one enters, so the window never outgrows its limit.
    if (_lastReceivedRequests.size() == MAX_LAST_REQUESTS_STACK_COUNT) _lastReceivedRequests.pop_front();
    _lastReceivedRequests.push_back({request.Duration, request.GetURL()});
    // Too few samples to judge by yet.
    if (_lastReceivedRequests.size() < MAX_LAST_REQUESTS_STACK_COUNT) return;

    // Sorted as a copy, because the window must keep its order of arrival for dropping the oldest
    // and for the report below.
    std::deque<Sample> sorted = _lastReceivedRequests;
    std::ranges::stable_sort(sorted, {}, &Sample::Milliseconds);
    // Of ten samples this is the sixth smallest, so four slow requests do not move it to a slow
    // one but five do. Durations are in milliseconds and the limit is in seconds: 1200 becomes
    // 1.2.
    const float median = sorted[sorted.size() / 2].Milliseconds / 1000;
    if (median < jNetworkSettings->PoorConnectionAverageMaxLatency) return;

    std::string report = "Is Poor Connection. LastRequests: ";
    for (const Sample& sample : _lastReceivedRequests)
        report += fmt::format("\n{} ms {}", sample.Milliseconds, sample.Path);
    Logging::LogError(LoggingChannel::Core, fmt::format("{}\nMedian Time: <b>{}s</b>", report, median));
    // No resend is handed over here, as the queue is emptied right after.
    ShowError(WordingFor(PoorConnection));
    jServerRequest->StopAndClearRequestQueue();
}

void NetworkErrorHandlerCommand::OnAnswerUnusable(const std::exception& error) {
    jLocalDataManager->ClearData();
    const std::string label = LocalizationMLS::GetText("ERRORRESTARTPOPUP_LABEL_ERROR", true);
    // The cause comes from the nested exception; without one, only the label and a space remain.
    ShowError({label + ' ' + InnerCause(error), "SERVERERROR_TEXT_POPUP"});
}

void NetworkErrorHandlerCommand::OnTryContinueClicked() {
    jServerRequest->ResendLastRequest();
}

// Chooses the texts for a status. The title is looked up here, while the message stays a term for
// the popup to resolve. `numbered` appends the status, so with 500 the default title ends in "
// 500".
NetworkErrorHandlerCommand::Wording NetworkErrorHandlerCommand::WordingFor(int status) const {
    const auto text = [](std::string_view key) { return LocalizationMLS::GetText(key); };
    const auto numbered = [status](const std::string& title) { return fmt::format("{} {}", title, status); };
    switch (status) {
        case ResponseUnknownError:
        case ClientErrorRequestTimeout:
        case NoInternetConnection:
        case Continue:
        case RedirectionTooManyRequests:  // The sign-in page of a network that lets nobody through yet.
            return {text("NOCONNECTIONPOPUP_LABEL_NO_CONNECTION"), "Localization/NOCONNECTIONPOPUP_MSG_NO_CONNECTION"};
        case SuccessOK:  // Its answer could not be used.
        case LogicWrongTime:
        case ResponseTimeout:
        case PoorConnection:
        case ResponseIsNotYetProcessed: return {text("POORCONNECTION_LABEL_ERROR"), "POORCONNECTION_MSG_RESTART_GAME"};
        case ClientErrorForbidden:
            return {numbered(jTerms->Get("UICommon/BANING_TEXT_TITLE")), "UICommon/BANING_TEXT_BODY"};
        case LogicTechnicalMaintenance:
            return {jTerms->Get("Localization/ERROR_MAINTENANCE_TITLE"), "Localization/ERROR_MAINTENANCE_DESCRIPTION"};
        case LogicInAppPurchaseError:
            return {text("BILLINGERRORPOPUP_LABEL_BILLING_ERROR"), "Localization/BILLINGERRORPOPUP_MSG_BILLING_ERROR"};
        default: return {numbered(text("ERRORRESTARTPOPUP_LABEL_ERROR")), "Localization/SERVERERROR_TEXT_POPUP"};
    }
}

// An empty `tryResend` means that there is nothing to send again.
void NetworkErrorHandlerCommand::ShowError(Wording wording, Callback<> tryResend) {
    jReloadOffer->Show(std::move(wording.Title), std::move(wording.MessageTerm), std::move(tryResend));
}

}  // namespace tarvello
