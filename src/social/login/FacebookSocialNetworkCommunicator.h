/*
 * Puts the game's social interface on top of the social SDK. Login state and token are asked of
 * the SDK at each call, while the current profile and the note that friends are loaded are kept
 * here. A login is split over private steps that hand the caller's callback on as an argument, so
 * no field holds a pending login.
 */
#pragma once

#include <optional>

#include "net/login/BaseUserProfile.h"
#include "social/login/FacebookGraph.h"

namespace tarvello {

struct SignalOnAuthorizeSocialProfile;
struct SignalOnInviteSentAction;

/// Every `Authorize` ends in exactly one answer and one `SignalOnAuthorizeSocialProfile`, whether it worked or not.
class FacebookSocialNetworkCommunicator final : public ISocialNetworkCommunicator, public Injectable {
public:
    UserProfilePtr ActiveProfile() const override { return _currentProfile; }
    // A login lasts across runs, so the SDK may know of one before it is initialized. Until both
    // hold, the player counts as not authorized.
    bool IsUserAuthorized() const override { return jSdk->IsInitialized() && jSdk->IsLoggedIn(); }
    std::string SocialToken() const override { return jSdk->AccessToken(); }
    std::string SocialNetworkName() const override { return "facebook"; }
    tarvello::SocialNetworkName SocialNetworkType() const override { return tarvello::SocialNetworkName::Facebook; }

    void Init() override;
    void Authorize(Callback<const AuthorizeResult&> callback) override;
    void Logout(Outcome callback) override;
    void PostMessage(const std::string& message, Outcome callback) override {
        // An empty picture address lets the text-only post share the code of the overload below.
        PostMessage(message, std::string{}, callback);
    }
    void PostMessage(const std::string& message, const std::string& pictureUrl, Outcome callback) override;
    void LoadUserFriends(
        Callback<bool, const std::vector<UserProfilePtr>&, ISocialNetworkCommunicator&> callback) override;
    void InviteFriends(const std::string& message, Outcome callback) override;

    // The network can do neither: they answer with a failure, and throw.
    void PostMessage(const std::string& message, TextureRef picture, Outcome callback) override;
    void ReportAchivmentProgress(const std::string& id, double progress,
                                 Callback<const std::string&, bool, ISocialNetworkCommunicator&> callback) override;

    std::string FacebookLink;  ///< Shared with every post.

private:
    using LoginCallback = Callback<const AuthorizeResult&>;

    void OnInitFbPlugin(Callback<> then = {});
    void Authenticate(LoginCallback callback);
    void OnLogInResult(const SocialResult& result, LoginCallback callback);
    void LoadCurrentProfile(Callback<bool> loaded);
    void FinishLogin(bool authorized, const LoginCallback& callback);
    void ClearCurrentProfile();

    Inject<ISocialNetworkSdk> jSdk{this};
    Inject<FacebookGraph> jGraph{this};
    Inject<SignalOnAuthorizeSocialProfile> jSignalOnAuthorizeSocialProfile{this};
    Inject<SignalOnInviteSentAction> jSignalOnInviteSentAction{this};
    // Starts as a blank profile, not null, so `ActiveProfile` can be read before the first login.
    UserProfilePtr _currentProfile = std::make_shared<BaseUserProfile>();
    bool _areFriendsLoaded = false;
};

}  // namespace tarvello
