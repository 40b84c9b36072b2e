/*
 * Reports start-up, settings, social network and video events. Subscribe must run before the
 * start-up signals fire, or their steps go unreported, which is why StartReportersCommand comes
 * first in the start-up. Most handlers turn a signal's arguments straight into parameters. Watched
 * videos differ: they arrive through the ads service's own event, and the handler asks that
 * service which ad was playing.
 */
#include "client/resources/ResourceSignals.h"
#include "core/game/ApplicationSignals.h"
#include "core/game/IAdsService.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/city/CityLoadingSignals.h"
#include "net/login/AuthorizationSignals.h"
#include "net/login/BaseUserProfile.h"
#include "net/login/ISocialNetworkCommunicator.h"
#include "net/login/LoginSignals.h"
#include "social/analytics/Reporters.h"
#include "social/notifications/NotificationData.h"

namespace tarvello {

namespace {

// Network values without a case fall out of the switch to the unknown name, so a new network is
// still reported before it gets a name of its own.
const char* LoginEventOf(SocialNetworkName network) {
    switch (network) {
        case SocialNetworkName::Facebook: return "social_facebook_connected";
        case SocialNetworkName::GooglePlay: return "social_google_play_connected";
        case SocialNetworkName::Twitter: return "social_twitter_connected";
        case SocialNetworkName::GameCenter: return "social_game_center_connected";
    }
    return "social_unknown_network_connected";
}

// Serves received requests as well as sent ones, so a key added here appears in both events.
EventParameters ParametersOf(const RequestSendInfo& request) {
    return {{"request_type", request.RequestType}, {"product_id", request.ProductId}};
}

}  // namespace

void SessionReporter::Subscribe() {
    SubscribeToStartup();
    SubscribeToNetworks();
    On<SignalOnCityNameChanged>([this](const std::string& name) { Report("change_city_name", "name", name); });
    On<SignalOnSettingsLanguageChanged>(
        [this](const std::string& language) { Report("localization_changed", "locale_name", language); });
    jAdsService->VideoWatched.AddListener(this, &SessionReporter::OnVideoWatched);
}

void SessionReporter::SubscribeToStartup() {
    // Builds a handler for one loading step. The inner lambda copies the step's name because it
    // runs long after this call has returned. All the steps share the event name "loadStep" and
    // differ in loadStepName, so loadStep("CityMapLoaded") reports "CityMapLoaded" there.
    const auto loadStep = [this](std::string step) {
        return [this, step] { Report("loadStep", {{"loadStepName", step}}); };
    };
    On<AuthorizationStartedSignal>(loadStep("AuthorizationStarted"));
    On<AuthorizationSuccessSignal>(loadStep("AuthorizationSuccess"));
    On<BundlesLoadingFinishedSignal>(loadStep("AssetBundlesLoad"));
    On<GameDataLoadedSignal>(loadStep("GameConfigLoaded"));
    On<SignalOnCityMapLoaded>(loadStep("CityMapLoaded"));

    // AddOnce limits this to the first finish; a repeated signal is not reported again.
    SignalOf<FinishApplicationInitSignal>().AddOnce(this, [this] { Report("finishLoadApplication"); });
    On<SignalGameInitialized>([this] { Report("game_initialized"); });
    On<SignalUserCreated>([this](bool isNew) { Report("user_created", {{"is_new_user", isNew}}); });
    // The source is sent as a bool, not as the name of a source.
    On<NotificationInitSignal>([this](bool fromNotification) {
        Report("track_coming_back_source", {{"initialized_source", fromNotification}});
    });
}

void SessionReporter::SubscribeToNetworks() {
    // Needs a login that carries both a user and a communicator, since both are dereferenced. A
    // login with IsAuthorized false is reported too, with that value in is_authorized.
    On<SignalOnSocialConnectAction>([this](const AuthorizeResult& login) {
        Report("social_connect", {{"user_name", login.AuthorizedUser->userName},
                                  {"is_authorized", login.IsAuthorized},
                                  {"social_network_name", login.SocialNetworkCommunicator->SocialNetworkName()}});
    });
    // Here the network shows in the event's name rather than in a parameter, unlike social_connect
    // above.
    On<SignalOnAuthorizeSocialProfile>([this](const AuthorizeResult& login) {
        Report(LoginEventOf(login.SocialNetworkCommunicator->SocialNetworkType()));
    });
    On<SignalOnInviteSentAction>([this](const InviteInfo& invite) {
        Report("invite_sent", {{"invite_type", invite.InviteType}, {"unique_tracking", invite.UniqueTracking}});
    });
    On<SignalOnRequestSendAction>(
        [this](const RequestSendInfo& request) { Report("request_sent", ParametersOf(request)); });
    On<SignalOnRequestReceivedAction>(
        [this](const RequestReceivedInfo& request) { Report("request_received", ParametersOf(request)); });
}

void SessionReporter::OnVideoWatched() {
    // The signal brings no ad type, so PlayingAdType must still describe the watched video when
    // VideoWatched fires. Videos of other types are left unreported.
    switch (jAdsService->PlayingAdType) {
        case AdTypePanel::RefreshOrdersInMarket: return Report("ad_shop_skip_timer");
        case AdTypePanel::RestaurantPlay: return Report("ad_burger_chanllenge_time_skip");
        case AdTypePanel::CasinoFreeSpin: return Report("ad_casino_free_spin");
        default: return;
    }
}

}  // namespace tarvello
