#pragma once

#include "core/framework/AGameCommand.h"

namespace tarvello {

class IPlayerProfile;
class IServerCommunicator;
class Preferences;
struct SignalOnPlayerProfileLoaded;

/// Holds the start-up until the profile, the wallet and the level are the server's.
class CommandLoadPlayerProfile final : public AGameCommand {
public:
    void Execute() override;

private:
    void OnLoaded(IPlayerProfile& profile);

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<Preferences> jPreferences{this};
    Inject<SignalOnPlayerProfileLoaded> jSignalOnPlayerProfileLoaded{this};
};

}  // namespace tarvello
