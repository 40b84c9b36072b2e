#pragma once

#include "platform/inject/Inject.h"
#include "social/networks/SocialSdks.h"

namespace tarvello {

class IGamePrefs;
class Preferences;

/// Stands in for a social network: every device has one account, which has two friends. What it shares goes to the log.
class LocalSocialNetwork final : public ISocialNetworkSdk, public Injectable {
public:
    void Initialize(Callback<> initialized) override;
    bool IsInitialized() const override { return _initialized; }

    bool IsLoggedIn() const override { return !UserId().empty(); }
    void LogInWithReadPermissions(const std::vector<std::string>& permissions, Answer answer) override;
    void LogOut() override;
    std::string UserId() const override;
    std::string AccessToken() const override;

    void GraphGet(const std::string& path, Answer answer) override;
    void FeedShare(const std::string& link, const std::string& description, const std::string& pictureUrl,
                   Answer answer) override;
    void AppRequest(const std::string& message, const std::string& filter, Answer answer) override;

private:
    void Reply(SocialResult result, Answer answer);

    Inject<IGamePrefs> jGamePrefs{this};
    Inject<Preferences> jPreferences{this};
    bool _initialized = false;
};

}  // namespace tarvello
