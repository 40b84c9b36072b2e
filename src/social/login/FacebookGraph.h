#pragma once

#include "net/login/ISocialNetworkCommunicator.h"
#include "platform/inject/Inject.h"
#include "social/networks/SocialSdks.h"

namespace tarvello {

/// Logs the error, if there is one, with its tokens hidden.
bool IsNotFbError(const SocialResult& result);

/// Reads people from the network's graph. Each load calls back exactly once.
class FacebookGraph final : public Injectable {
public:
    /// Warns when nobody is.
    bool RequireLogin() const;

    /// Fills in the name, the gender and the picture, and for anybody but a friend the year of birth.
    void LoadUserData(UserProfilePtr profile, Callback<bool> loaded);
    /// A friend whose data cannot be loaded is still listed.
    void LoadFriends(Callback<bool, const std::vector<UserProfilePtr>&> loaded);

private:
    void Get(const BaseUserProfile& profile, std::string_view query, ISocialNetworkSdk::Answer answer);
    void LoadBirthYear(UserProfilePtr profile, const std::string& birthday);

    Inject<ISocialNetworkSdk> jSdk{this};
};

}  // namespace tarvello
