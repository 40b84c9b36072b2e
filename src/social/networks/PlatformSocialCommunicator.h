#pragma once

#include "net/login/ISocialNetworkCommunicator.h"
#include "platform/inject/Inject.h"
#include "social/networks/SocialSdks.h"

namespace tarvello {

class IDebug;
class IPlayerProfile;
class Preferences;
struct SignalOnAuthorizeSocialProfile;

/// The login to the game services of a phone's system. A player who once logged in, and whose profile is linked, is
/// logged in silently at the start. What the services cannot do throws.
class PlatformSocialCommunicator : public ISocialNetworkCommunicator, public Injectable {
public:
    UserProfilePtr ActiveProfile() const override;
    bool IsUserAuthorized() const override { return jPlatform->IsAuthenticated(); }
    std::string SocialToken() const override { return {}; }
    std::string SocialNetworkName() const override { return _service.ServerName; }
    tarvello::SocialNetworkName SocialNetworkType() const override { return _service.Type; }

    void Init() override;
    void Authorize(Callback<const AuthorizeResult&> callback) override;
    void ReportAchivmentProgress(const std::string& id, double progress,
                                 Callback<const std::string&, bool, ISocialNetworkCommunicator&> callback) override;
    void PostMessage(const std::string& message, Outcome callback) override;
    void PostMessage(const std::string& message, TextureRef, Outcome callback) override {
        PostMessage(message, callback);
    }
    void PostMessage(const std::string& message, const std::string&, Outcome callback) override {
        PostMessage(message, callback);
    }
    void InviteFriends(const std::string& message, Outcome callback) override;

protected:
    using FriendsCallback = Callback<bool, const std::vector<UserProfilePtr>&, ISocialNetworkCommunicator&>;

    struct Service {
        tarvello::SocialNetworkName Type;
        const char* Title;
        const char* ServerName;
        const char* AuthorizedKey;  ///< Of the preference that remembers a login.
        const char* PostingError;
        const char* InvitingError;
    };

    explicit PlatformSocialCommunicator(const Service& service) : _service(service) {}

    void ForgetLogin();

    Inject<IPlatformSocial> jPlatform{this};
    Inject<IDebug> jDebug{this};

private:
    void OnAuthorized(bool authorized, const Callback<const AuthorizeResult&>& callback);

    Inject<Preferences> jPreferences{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<SignalOnAuthorizeSocialProfile> jSignalOnAuthorizeSocialProfile{this};
    const Service _service;
};

// The game binds neither of these.

class GooglePlaySocialNetworkCommunicator final : public PlatformSocialCommunicator {
public:
    GooglePlaySocialNetworkCommunicator();

    /// Only the system can end the login; this forgets it.
    void Logout(Outcome callback) override;
    void LoadUserFriends(FriendsCallback callback) override;
};

class GameCenterSocialNetworkCommunicator final : public PlatformSocialCommunicator {
public:
    GameCenterSocialNetworkCommunicator();

    void Logout(Outcome callback) override;
    void LoadUserFriends(FriendsCallback callback) override;
    /// The list is empty when nobody is logged in.
    void LoadAchievementsList(Callback<const std::vector<PlatformAchievement>&, ISocialNetworkCommunicator&> callback);

private:
    std::optional<std::vector<UserProfilePtr>> _friends;
};

}  // namespace tarvello
