/*
 * Asks the server for the player's profile, completes its level data and announces it. The command
 * is retained while the answer is on its way, and released once the signal has been dispatched.
 */
#include "net/player/CommandLoadPlayerProfile.h"

#include "net/IServerCommunicator.h"
#include "net/player/IPlayerExperience.h"
#include "net/player/IPlayerProfile.h"
#include "net/player/PlayerSignals.h"
#include "platform/storage/Preferences.h"

namespace tarvello {

void CommandLoadPlayerProfile::Execute() {
    AGameCommand::Execute();
    Retain();
    jServerCommunicator->LoadUserProfile({this, &CommandLoadPlayerProfile::OnLoaded});
}

void CommandLoadPlayerProfile::OnLoaded(IPlayerProfile& profile) {
    // Checked before anything is written, so such a profile neither stores its id nor reaches the
    // listeners.
    if (!profile.UserCity) throw std::runtime_error("The player's profile has no city");

    jPreferences->SetInt("PlayerID", profile.Id.Value);
    // Copied before `Init` and the signal, so that both find the level data filled in.
    profile.CurrentLevelData().CurrentExperience = profile.CurrentExp;
    profile.CurrentLevelData().CurrentLevel = profile.CurrentLevel;
    profile.Init();
    jSignalOnPlayerProfileLoaded->Dispatch(profile);
    Release();
}

}  // namespace tarvello
