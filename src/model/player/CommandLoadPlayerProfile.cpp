/*
 * Fetches the player's profile, seeds the live level from it, initialises it and announces it,
 * holding the command from Execute until OnLoaded releases it.
 */
#include "model/player/CommandLoadPlayerProfile.h"

#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/PlayerSignals.h"
#include "net/IServerCommunicator.h"
#include "platform/storage/Preferences.h"

namespace tarvello {

void CommandLoadPlayerProfile::Execute() {
    Retain();
    jServerCommunicator->LoadUserProfile({this, &CommandLoadPlayerProfile::OnLoaded});
}

void CommandLoadPlayerProfile::OnLoaded(IPlayerProfile& profile) {
    // Thrown before anything is stored, so a profile without a city is never announced.
    if (!profile.UserCity) throw std::runtime_error("The player's profile has no city");

    jPreferences->SetInt("PlayerID", profile.Id.Value);
    // Copied before the dispatch, so listeners find the loaded level.
    profile.CurrentLevelData().CurrentExperience = profile.CurrentExp;
    profile.CurrentLevelData().CurrentLevel = profile.CurrentLevel;
    profile.Init();
    jSignalOnPlayerProfileLoaded->Dispatch(profile);
    Release();
}

}  // namespace tarvello
