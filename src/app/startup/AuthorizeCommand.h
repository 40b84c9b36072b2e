/*
 * Declares a start-up step that spans a network request: Execute sends it, and the answer arrives
 * in OnAuthorizeCompleted, which feeds the other services and announces the player through
 * signals.
 */
#pragma once

#include "core/framework/AGameCommand.h"
#include "net/IServerCommunicator.h"

namespace tarvello {

class Application;
class IAddressOpener;
class IAnalyticsManager;
class IGamePrefs;
class IPopupManager;
class ITimerManager;
struct AuthorizationStartedSignal;
struct AuthorizationSuccessSignal;
struct IBuildSettings;
struct SignalUserCreated;

/// Logs in with the device's id and sets the game clock. A game of the wrong version gets no further.
class AuthorizeCommand final : public AGameCommand {
public:
    void Execute() override;

private:
    void OnAuthorizeCompleted(const TextMap& answer);
    void Warn(const std::string& popup);
    // More than a question: when it returns true it has already put up the upgrade popup, and the
    // caller must stop without releasing the command. With CheckBuildVersion off it returns false
    // for any version.
    bool IsBuildDeprecated(const std::string& serverVersion);

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<IGamePrefs> jGamePrefs{this};
    Inject<IBuildSettings> jBuildSettings{this};
    Inject<IAnalyticsManager> jAnalyticsManager{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<Application> jApplication{this};
    Inject<IAddressOpener> jAddressOpener{this};
    Inject<AuthorizationStartedSignal> jAuthorizationStartedSignal{this};
    Inject<AuthorizationSuccessSignal> jAuthorizationSuccessSignal{this};
    Inject<SignalUserCreated> jSignalUserCreated{this};
};

}  // namespace tarvello
