/*
 * Sends the login request and works through its answer. Execute retains the command, and
 * OnAuthorizeCompleted releases it only on its last line, after the clock is set, the device id is
 * handed over for storing and the build is accepted. An exception or a deprecated build leaves it
 * unreleased, so what waits for its end does not go on.
 */
#include "app/startup/AuthorizeCommand.h"

#include "client/localization/LocalizationUtils.h"
#include "core/game/ApplicationSignals.h"
#include "core/game/IBuildSettings.h"
#include "core/game/IGamePrefs.h"
#include "core/logging/Logging.h"
#include "core/time/ITimerManager.h"
#include "net/login/AuthorizationSignals.h"
#include "net/serialization/FlatAnswer.h"
#include "platform/engine/AddressOpener.h"
#include "platform/engine/Application.h"
#include "platform/values/Parse.h"
#include "social/analytics/IAnalyticsManager.h"
#include "ui/popups/ConnectionPopupSettings.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/StandardPopupSettings.h"

namespace tarvello {

void AuthorizeCommand::Execute() {
    Retain();
    jAuthorizationStartedSignal->Dispatch();
    jServerCommunicator->Authorize({this, &AuthorizeCommand::OnAuthorizeCompleted});
}

void AuthorizeCommand::OnAuthorizeCompleted(const TextMap& answer) {
    // The four required values are read before the first effect, so an answer that throws here
    // leaves the analytics, the clock and the stored id as they were.
    const std::string& version = RequireValue(answer, "version");
    const auto playerId = Parse<int>(RequireValue(answer, "id"));
    const auto serverTime = Parse<int64_t>(RequireValue(answer, "time"));
    const std::string& deviceId = RequireValue(answer, "device_id");
    // The stored id is the only key to the player's city.
    if (deviceId.empty()) throw std::runtime_error("The login's answer has an empty device id");

    jAnalyticsManager->Initialize(std::to_string(playerId));
    jTimerManager->Init(serverTime);
    if (!jGamePrefs->SetDeviceId(deviceId)) Warn("UNSAVEDPOPUP");
    if (answer.Contains("restored")) Warn("RESTOREDPOPUP");
    if (IsBuildDeprecated(version)) return;

    jSignalUserCreated->Dispatch(answer.At("isNewUser").empty());
    jAuthorizationSuccessSignal->Dispatch(playerId);
    Release();
}

void AuthorizeCommand::Warn(const std::string& popup) {
    // For `RESTOREDPOPUP` the title is localized here from `RESTOREDPOPUP_LABEL_TITLE`, while the
    // text is passed on as the key `Localization/RESTOREDPOPUP_MSG_TEXT`.
    jPopupManager->Show(
        InfoPopupSettings{LocalizationUtils::Localize(popup + "_LABEL_TITLE"), "Localization/" + popup + "_MSG_TEXT"});
}

bool AuthorizeCommand::IsBuildDeprecated(const std::string& serverVersion) {
    if (!jBuildSettings->CheckBuildVersion) return false;

    Logging::Log(LoggingChannel::Core, fmt::format("<b>CheckBuildVersion</b> current: {} server: {}",
                                                   jApplication->Version(), serverVersion));
    // Compares for equality, not order: a game at 1.3 is turned away by a server at 1.2 just as
    // one at 1.1 is.
    if (jApplication->Version() == serverVersion) return false;

    const auto leaveForTheStore = [this] {
        jAddressOpener->Open(jBuildSettings->PlayMarketApplicationUrl);
        jApplication->Quit();
    };
    jPopupManager->Show(UpgradeApplicationPopupSettings{}, {this, leaveForTheStore}, {});
    return true;
}

}  // namespace tarvello
