/*
 * Links the account of a finished login to the player's city. Execute stops unless the login was
 * authorized; otherwise it asks the server to bind the account and dispatches the connect signal
 * without waiting for the answer. If the answer holds a city, that is only logged; if not, the
 * account's id is stored in the player's profile.
 */
#include "social/login/CommandOnAutorizeInSocialNetwork.h"

#include "core/logging/IDebug.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/player/IPlayerProfile.h"
#include "net/IServerCommunicator.h"
#include "net/login/BaseUserProfile.h"
#include "platform/values/Format.h"
#include "social/login/AccountPopups.h"
#include "social/networks/ShortCityData.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

namespace {

/// Without the device id, which is the key to the city.
std::string LogTextOf(const CityData& city) {
    return fmt::format("{}, level {}, population {}, Facebook '{}', Game Center '{}', Google Play '{}'", city.CityName,
                       city.Level, city.Population, city.FacebookId, city.GameCenterId, city.GooglePlayId);
}

}  // namespace

void CommandOnAutorizeInSocialNetwork::Execute() {
    const std::string network = jResult->SocialNetworkCommunicator->SocialNetworkName();
    jDebug->Log("CommandOnAuthorizeIsSocialNetwrokd");
    jDebug->Log(Format("Is Authorized to {0} resilt: {1}", network, jResult->IsAuthorized));
    if (!jResult->IsAuthorized) return;

    // The answer may come after Execute has returned, so the command is retained until
    // OnBindSocialNetwrork, which releases it on both of its paths.
    Retain();
    jServerCommunicator->BindSocialNetwork(network, jResult->AuthorizedUser->id, SelectWorld::None,
                                           {this, &CommandOnAutorizeInSocialNetwork::OnBindSocialNetwrork});
    jSignalOnSocialConnectAction->Dispatch(*jResult);
}

void CommandOnAutorizeInSocialNetwork::OnBindSocialNetwrork(const ShortCityData* answer) {
    if (answer && answer->CityData) {
        jDebug->Log("The account has another city: " + LogTextOf(*answer->CityData));
    } else {
        RememberLink();
    }
    Release();
}

void CommandOnAutorizeInSocialNetwork::RememberLink() {
    const ISocialNetworkCommunicator& network = *jResult->SocialNetworkCommunicator;
    // A reference into the profile, so the assignment at the end is what stores the id. The test
    // for the popup has to come before it, since an empty id marks the first link.
    std::string& linkedId = jPlayerProfile->SocialAccounts[network.SocialNetworkName()];
    if (linkedId.empty()) jPopupManager->Show(AccountBindingSuccessPopupSetting{network.SocialNetworkType()});
    linkedId = jResult->AuthorizedUser->id;  // The account's, with which each start compares the login.
}

}  // namespace tarvello
