/*
 * Starts both networks and checks the primary one when it reports that it is ready. A login whose
 * id differs from the one linked in the player's profile, or that has no link at all, is ended.
 */
#include "social/login/SocialNetworkService.h"

#include "core/logging/IDebug.h"
#include "model/player/IPlayerProfile.h"
#include "net/login/BaseUserProfile.h"
#include "net/login/LoginSignals.h"

namespace tarvello {

void SocialNetworkService::Init() {
    // Added before `Init`, which may dispatch the signal before it returns, as it does when there
    // is no login to restore.
    jPrimaryCommunicator->OnInitializedSignal.AddOnce(_untilDisposed, this,
                                                      &SocialNetworkService::VerifyPlayerProfileLink);
    jFacebookCommunicator->Init();
    jPrimaryCommunicator->Init();
}

void SocialNetworkService::VerifyPlayerProfileLink(ISocialNetworkCommunicator& network) {
    if (!network.IsUserAuthorized()) return;
    const std::string name = network.SocialNetworkName();
    const std::string* linkedId = jPlayerProfile->SocialAccounts.Find(name);
    if (linkedId && *linkedId == network.ActiveProfile()->id) return;

    jDebug->LogWarning(fmt::format("<b>SocialNetworkService:</b> player was logged in to <b>{}</b> but the account was "
                                   "not linked to the profile. Logging out...",
                                   name));
    const auto onLogout = [this, name](bool loggedOut, ISocialNetworkCommunicator&) {
        // The rest of the game hears of the logout only if the network confirms it.
        if (loggedOut) return jSocialNetworkLogout->Dispatch();
        jDebug->LogWarning(fmt::format("<b>SocialNetworkService:</b> could not log out from <b>{}</b>", name));
    };
    network.Logout({this, onLogout});
}

}  // namespace tarvello
