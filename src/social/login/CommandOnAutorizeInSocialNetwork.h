#pragma once

#include "core/framework/AGameCommand.h"

namespace tarvello {

class IDebug;
class IPlayerProfile;
class IPopupManager;
class IServerCommunicator;
struct AuthorizeResult;
struct ShortCityData;
struct SignalOnSocialConnectAction;

/// After a login, tells the server that the account is this player's, and tells the player so the first time. An
/// account that has another city stays with that one.
class CommandOnAutorizeInSocialNetwork final : public AGameCommand {
public:
    void Execute() override;

private:
    void OnBindSocialNetwrork(const ShortCityData* answer);
    void RememberLink();

    Inject<AuthorizeResult> jResult{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IDebug> jDebug{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<SignalOnSocialConnectAction> jSignalOnSocialConnectAction{this};
};

}  // namespace tarvello
