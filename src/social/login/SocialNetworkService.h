#pragma once

#include "net/login/ISocialNetworkCommunicator.h"
#include "platform/inject/Inject.h"
#include "social/login/ISocialNetworkService.h"

namespace tarvello {

class IDebug;
class IPlayerProfile;
struct SocialNetworkLogout;

/// Starts both adapters, and logs out a game account that the player's profile is not linked to.
class SocialNetworkService final : public ISocialNetworkService, public Injectable {
public:
    void Init() override;

private:
    void VerifyPlayerProfileLink(ISocialNetworkCommunicator& network);

    Inject<IDebug> jDebug{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<ISocialNetworkCommunicator> jPrimaryCommunicator{this, SocialNetworkCommunicatorTypes::Primary};
    Inject<ISocialNetworkCommunicator> jFacebookCommunicator{this, SocialNetworkCommunicatorTypes::Secondary};
    Inject<SocialNetworkLogout> jSocialNetworkLogout{this};
};

}  // namespace tarvello
