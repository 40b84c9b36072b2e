/*
 * Runs the Facebook login and keeps one current profile in step with it. Init and Authorize both
 * pass through OnInitFbPlugin, which loads the data of a user who is already logged in; Authorize
 * then goes on to Authenticate, which asks the SDK for a login if nobody is. FinishLogin reports
 * how the attempt ended. A loaded list of friends is kept until ClearCurrentProfile, and
 * invitations and posts with a picture address need a login first.
 */
#include "social/login/FacebookSocialNetworkCommunicator.h"

#include "core/logging/Logging.h"
#include "model/analytics/AnalyticsSignals.h"
#include "net/login/LoginSignals.h"
#include "net/transport/WireFormat.h"
#include "platform/values/Format.h"

namespace tarvello {

namespace {

void Note(std::string_view line) {
    Logging::Log(LoggingChannel::Facebook, line);
}

}  // namespace

void FacebookSocialNetworkCommunicator::Init() {
    if (jSdk->IsInitialized()) {
        Note("Facebook plugin has already been initialized");
        return OnInitFbPlugin();
    }
    Note("Initializing Facebook plugin");
    jSdk->Initialize({this, [this] { OnInitFbPlugin(); }});
}

void FacebookSocialNetworkCommunicator::OnInitFbPlugin(Callback<> then) {
    Note("OnInitFbPlugin call");
    // The caller's step runs before the signal, so on the way from Authorize, Authenticate has
    // already begun when listeners hear of the initialization.
    const auto finish = [this, then] {
        then();
        OnInitializedSignal.Dispatch(*this);
    };
    _currentProfile->authenticated = jSdk->IsLoggedIn();
    if (!jSdk->IsLoggedIn()) return finish();

    Note("User is LoggedIn, loading user data...");
    // Takes no result: the initialization finishes even if the data could not be loaded.
    const auto onLoaded = [this, finish] {
        Note("User data loaded! profile name: " + _currentProfile->userName);
        finish();
    };
    LoadCurrentProfile({this, onLoaded});
}

void FacebookSocialNetworkCommunicator::Authorize(LoginCallback callback) {
    Note("Authorize to Facebook");
    // Given to OnInitFbPlugin as its next step, so the data of a logged in user is loaded again
    // before Authenticate looks at the login.
    const auto authenticate = [this, callback] {
        Note("OnInitFbPlugin is successful, calling Authenticate...");
        Authenticate(callback);
    };
    if (jSdk->IsInitialized()) {
        Note("FB is initialized, calling OnInitFbPlugin...");
        return OnInitFbPlugin({this, authenticate});
    }

    Note("FB isn't initialized, initializing it...");
    const auto onInitialized = [this, authenticate] {
        Note("FB.Init is successful, calling onInitFBPlugin()...");
        OnInitFbPlugin({this, authenticate});
    };
    jSdk->Initialize({this, onInitialized});
}

void FacebookSocialNetworkCommunicator::Authenticate(LoginCallback callback) {
    Note("Authenticate to Facebook...");
    // No load is started here: Authorize came through OnInitFbPlugin, which has already asked for
    // the data of a logged in user.
    if (jSdk->IsLoggedIn()) {
        Note("User is already logged in");
        return FinishLogin(true, callback);
    }
    Note("Trying to LogInWithReadPermissions...");
    jSdk->LogInWithReadPermissions({"public_profile", "email"}, {this, [this, callback](const SocialResult& result) {
                                                                     OnLogInResult(result, callback);
                                                                 }});
}

void FacebookSocialNetworkCommunicator::OnLogInResult(const SocialResult& result, LoginCallback callback) {
    Note("LogInWithReadPermissions callback");
    // Both are asked, as an answer without an error does not prove that somebody is logged in. The
    // profile is cleared before FinishLogin, so that the result carries it as not authenticated.
    if (!IsNotFbError(result) || !jSdk->IsLoggedIn()) {
        Logging::LogError(LoggingChannel::Facebook, Format("LogIn has failed, Cancelled {0} RawResult {1}",
                                                           result.Cancelled, MaskSecrets(result.Raw)));
        ClearCurrentProfile();
        return FinishLogin(false, callback);
    }

    Note("LogInWithReadPermissions is successful, loading user data...");
    // The login counts only when the data came: if the picture fails, LoadUserData gives false and
    // the login is reported as not authorized.
    const auto onLoaded = [this, callback](bool loaded) {
        Note("User data loaded, it seems that all is ok!");
        FinishLogin(loaded, callback);
    };
    LoadCurrentProfile({this, onLoaded});
}

void FacebookSocialNetworkCommunicator::LoadCurrentProfile(Callback<bool> loaded) {
    _currentProfile->authenticated = true;
    // Has to be set before the load, which builds its graph paths from this id.
    _currentProfile->id = jSdk->UserId();
    _currentProfile->userName.clear();  // A last name alone would be added to the name from before.
    jGraph->LoadUserData(_currentProfile, std::move(loaded));
}

void FacebookSocialNetworkCommunicator::FinishLogin(bool authorized, const LoginCallback& callback) {
    const AuthorizeResult result{authorized, _currentProfile, this};
    // The one who asked hears first, then the listeners of the signal.
    callback(result);
    jSignalOnAuthorizeSocialProfile->Dispatch(result);
}

void FacebookSocialNetworkCommunicator::Logout(Outcome callback) {
    Note("Facebook logout");
    jSdk->LogOut();
    ClearCurrentProfile();
    callback(true, *this);
}

void FacebookSocialNetworkCommunicator::ClearCurrentProfile() {
    Note("Profile cleared");
    _currentProfile->authenticated = false;
    _currentProfile->friends.clear();
    // Has to be reset together with the list, or LoadUserFriends would hand the emptied list to
    // the next user as a loaded one.
    _areFriendsLoaded = false;
}

void FacebookSocialNetworkCommunicator::LoadUserFriends(
    Callback<bool, const std::vector<UserProfilePtr>&, ISocialNetworkCommunicator&> callback) {
    if (!jGraph->RequireLogin()) return callback(false, {}, *this);
    if (_areFriendsLoaded) return callback(true, _currentProfile->friends, *this);

    const auto onLoaded = [this, callback](bool loaded, const std::vector<UserProfilePtr>& friends) {
        // The login is tested again because a logout during the load has cleared the profile, and
        // storing the list then would leave it for the next user. The callback gets the list all
        // the same.
        if (loaded && jSdk->IsLoggedIn()) {
            _currentProfile->friends = friends;
            _areFriendsLoaded = true;
        }
        callback(loaded, friends, *this);
    };
    jGraph->LoadFriends({this, onLoaded});
}

void FacebookSocialNetworkCommunicator::InviteFriends(const std::string& message, Outcome callback) {
    if (!jGraph->RequireLogin()) return callback(false, *this);

    const auto onResult = [this, callback](const SocialResult& result) {
        if (!callback.WasGiven()) return;
        const bool sent = IsNotFbError(result);
        // A request can succeed without recipients; then the callback gets true, but no invitation
        // is signalled.
        if (sent && !result.Recipients.empty())
            jSignalOnInviteSentAction->Dispatch({"FACEBOOK", result.Recipients, "kivoWorld"});
        callback(sent, *this);
    };
    jSdk->AppRequest(message, "app_non_users", {this, onResult});
}

void FacebookSocialNetworkCommunicator::PostMessage(const std::string& message, const std::string& pictureUrl,
                                                    Outcome callback) {
    if (!jGraph->RequireLogin()) return callback(false, *this);
    jSdk->FeedShare(FacebookLink, message, pictureUrl,
                    {this, [this, callback](const SocialResult& result) { callback(IsNotFbError(result), *this); }});
}

void FacebookSocialNetworkCommunicator::PostMessage(const std::string&, TextureRef, Outcome callback) {
    // The callback comes first because nothing runs after the throw; the caller has to be ready
    // for the exception as well.
    callback(false, *this);
    throw std::logic_error("Need approved facebook aplication for tests");
}

void FacebookSocialNetworkCommunicator::ReportAchivmentProgress(
    const std::string&, double, Callback<const std::string&, bool, ISocialNetworkCommunicator&> callback) {
    callback({}, false, *this);
    throw std::logic_error("Facebook not support achivments");
}

}  // namespace tarvello
