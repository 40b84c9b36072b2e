/*
 * Logs the player in to the phone's game services and remembers that he did. `Init` repeats the
 * login only if the saved key exists and the profile has a linked account, and then signals that
 * it is ready. `Authorize` saves the key on success and tells first its caller, then the signal's
 * listeners. The two subclasses supply the names, keys and error texts, and differ in logout and
 * friends.
 */
#include "social/networks/PlatformSocialCommunicator.h"

#include "core/logging/IDebug.h"
#include "model/player/IPlayerProfile.h"
#include "net/login/BaseUserProfile.h"
#include "net/login/LoginSignals.h"
#include "platform/storage/Preferences.h"
#include "platform/values/Format.h"
#include "platform/values/Text.h"

namespace tarvello {

namespace {

UserProfilePtr ProfileOf(const PlatformUser& user) {
    return std::make_shared<BaseUserProfile>(BaseUserProfile{.userName = user.Name, .id = user.Id});
}

}  // namespace

// Builds a new profile at each call, so changes that a caller makes to it are not kept.
UserProfilePtr PlatformSocialCommunicator::ActiveProfile() const {
    UserProfilePtr profile = ProfileOf(jPlatform->LocalUser());
    profile->authenticated = IsUserAuthorized();
    return profile;
}

void PlatformSocialCommunicator::Init() {
    jDebug->Log(Format("Initializing {0} plugin", _service.Title));
    // If either is missing, the system is not asked to log in, but the signal is still sent,
    // because listeners wait for it.
    if (!jPreferences->HasKey(_service.AuthorizedKey) || !jPlayerProfile->SocialAccounts.Contains(SocialNetworkName()))
        return OnInitializedSignal.Dispatch(*this);

    const auto onAutologin = [this](bool authorized) {
        jDebug->Log(Format("{0} Autologin result: {1}", _service.Title, authorized));
        jDebug->Log(Format("{0} ActiveProfile: {1}", _service.Title, authorized ? ActiveProfile()->userName : "null"));
        // Sent after a failed login too, so listeners have to check `IsUserAuthorized` themselves.
        OnInitializedSignal.Dispatch(*this);
    };
    jPlatform->Authenticate({this, onAutologin});
}

void PlatformSocialCommunicator::Authorize(Callback<const AuthorizeResult&> callback) {
    jPlatform->Authenticate({this, [this, callback](bool authorized) { OnAuthorized(authorized, callback); }});
}

void PlatformSocialCommunicator::OnAuthorized(bool authorized, const Callback<const AuthorizeResult&>& callback) {
    // Made once, so the callback and the signal get the same profile.
    const AuthorizeResult result{authorized, ActiveProfile(), this};
    jDebug->Log(Format("Autorize {0} result: {1}", ToLower(_service.Title), authorized));
    if (authorized) {
        // Written on success alone. A failed attempt leaves an earlier key in place, and the next
        // start tries again.
        jPreferences->SetInt(_service.AuthorizedKey, 1);
        jPreferences->Save();
        jDebug->Log(Format("{0} User: {1}", _service.Title, result.AuthorizedUser->userName));
    }
    callback(result);
    jSignalOnAuthorizeSocialProfile->Dispatch(result);
}

// Removes only the saved key, which stops the silent login at the next start. The system's own
// session is left as it is.
void PlatformSocialCommunicator::ForgetLogin() {
    jPreferences->DeleteKey(_service.AuthorizedKey);
    jPreferences->Save();
}

void PlatformSocialCommunicator::ReportAchivmentProgress(
    const std::string& id, double progress, Callback<const std::string&, bool, ISocialNetworkCommunicator&> callback) {
    // The id is captured because the platform answers with the outcome alone, while the callback
    // has to name the achievement.
    jPlatform->ReportProgress(id, progress, {this, [this, id, callback](bool done) { callback(id, done, *this); }});
}

void PlatformSocialCommunicator::PostMessage(const std::string&, Outcome callback) {
    // Callers get both the failure and the exception. The overloads with a picture end here as
    // well.
    callback(false, *this);
    throw std::logic_error(_service.PostingError);
}

void PlatformSocialCommunicator::InviteFriends(const std::string&, Outcome) {
    // The callback is not called, so the exception is the only answer.
    throw std::logic_error(_service.InvitingError);
}

GooglePlaySocialNetworkCommunicator::GooglePlaySocialNetworkCommunicator()
    : PlatformSocialCommunicator({SocialNetworkName::GooglePlay, "Google Play", "google_play_services",
                                  "GooglePlayServicesAuthorized", "Google play services not support posting",
                                  "Google play services not support friends invite"}) {}

void GooglePlaySocialNetworkCommunicator::Logout(Outcome callback) {
    ForgetLogin();
    jDebug->Log(Format("Google Play logout: {0}", !IsUserAuthorized()));
    // True only if the system no longer counts the player as authenticated. Otherwise the answer
    // is false, though the saved key is gone.
    callback(!IsUserAuthorized(), *this);
}

void GooglePlaySocialNetworkCommunicator::LoadUserFriends(FriendsCallback) {
    throw std::logic_error("Google play services not support friends list");
}

GameCenterSocialNetworkCommunicator::GameCenterSocialNetworkCommunicator()
    : PlatformSocialCommunicator({SocialNetworkName::GameCenter, "Game Center", "game_center",
                                  "GameCenterServicesAuthorized", "Game Center services not support posting",
                                  "Game Center services not support inviting friends"}) {}

void GameCenterSocialNetworkCommunicator::Logout(Outcome callback) {
    jDebug->Log("Game Center logout");
    callback(true, *this);
}

void GameCenterSocialNetworkCommunicator::LoadUserFriends(FriendsCallback callback) {
    if (!IsUserAuthorized()) {
        jDebug->Log("User is not autentificated!");
        return callback(false, {}, *this);
    }
    // A loaded list is kept as long as this object, and the answer then comes before the method
    // returns. The optional tells "not loaded" from "loaded but empty", so a player without
    // friends is not asked for again.
    if (_friends) return callback(true, *_friends, *this);

    const auto onLoaded = [this, callback](bool loaded, const std::vector<PlatformUser>& friends) {
        if (!loaded) {
            jDebug->Log("Loading friends failed");
            // Nothing is stored on failure, so the next call loads anew.
            return callback(false, {}, *this);
        }
        // Starts a fresh list, so if two loads overlap, the second replaces the first and does not
        // double the friends.
        _friends.emplace();
        for (const PlatformUser& user : friends) _friends->emplace_back(ProfileOf(user))->isFriend = true;
        jDebug->Log(Format("Loaded {0} friends", friends.size()));
        callback(true, *_friends, *this);
    };
    jPlatform->LoadFriends({this, onLoaded});
}

void GameCenterSocialNetworkCommunicator::LoadAchievementsList(
    Callback<const std::vector<PlatformAchievement>&, ISocialNetworkCommunicator&> callback) {
    // The callback has no success flag, so nobody logged in looks the same as a player without
    // achievements.
    if (!IsUserAuthorized()) return callback({}, *this);

    const auto onLoaded = [this, callback](const std::vector<PlatformAchievement>& achievements) {
        if (!achievements.empty()) jDebug->Log(Format("Loaded {0} achievements", achievements.size()));
        callback(achievements, *this);
    };
    jPlatform->LoadAchievements({this, onLoaded});
}

}  // namespace tarvello
