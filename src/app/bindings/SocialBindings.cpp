/*
 * Binds the services around the game: analytics, notifications, the daily bonus, purchases and
 * ads, and social login. Most are registered as an interface with an implementation, so replacing
 * a provider is a change to one line here. Functions that need a scene object or a command take
 * the context, and the others make do with the injector. PushNotificationsBinds is the one that
 * looks at what is already bound, which makes its place among the calls matter.
 */
#include "app/bindings/Bindings.h"
#include "core/values/ModelIds.h"
#include "model/analytics/AnalyticsSignals.h"
#include "net/login/LoginSignals.h"
#include "platform/engine/DesktopMessages.h"
#include "social/ads/AdNetworks.h"
#include "social/ads/AdsService.h"
#include "social/ads/AdsWrappers.h"
#include "social/ads/CountdownVideo.h"
#include "social/ads/LocalAdNetworks.h"
#include "social/analytics/AnalyticsManager.h"
#include "social/analytics/AnalyticsSdks.h"
#include "social/analytics/KivoAnalytics.h"
#include "social/analytics/LocalAnalytics.h"
#include "social/analytics/Reporters.h"
#include "social/bank/PaymentSignals.h"
#include "social/bank/SoftCurrencyBundlesModel.h"
#include "social/bank/SoftCurrencyPurchaseProvider.h"
#include "social/dailybonus/DailyBonusBalanceData.h"
#include "social/dailybonus/DailyBonusContext.h"
#include "social/gifts/CityGiftsService.h"
#include "social/login/CommandOnAutorizeInSocialNetwork.h"
#include "social/login/FacebookGraph.h"
#include "social/login/FacebookSocialNetworkCommunicator.h"
#include "social/login/LocalSocialNetwork.h"
#include "social/login/MockSocialNetworkCommunicator.h"
#include "social/login/SocialNetworkService.h"
#include "social/networks/SocialSdks.h"
#include "social/notifications/DeviceNotifications.h"
#include "social/notifications/LocalNotificationService.h"
#include "social/notifications/NotificationData.h"
#include "social/notifications/NotificationRegistrationService.h"
#include "social/notifications/NotificationSignals.h"
#include "social/reports/UserReports.h"

namespace tarvello {

// These signals carry player actions to analytics. Game code sends them without knowing who
// listens, so a new reported action needs its signal added to this list.
void AnalyticsBinds(Injector& binder) {
    binder.BindSignals<AnalyticsAchievementUnlock, SignalOnAchievementCompleted, SignalOnActionWithCurrency,
                       SignalOnBurgerChallengeCompleted, SignalOnBurgerChallengeStarted,
                       SignalOnBuyMissingProductsAction, SignalOnCasinoPremiumSpin, SignalOnCityNameChanged,
                       SignalOnDailyBonusCollected, SignalOnInviteSentAction, SignalOnRepairBuildingAction,
                       SignalOnRequestReceivedAction, SignalOnRequestSendAction, SignalOnSettingsLanguageChanged,
                       SignalOnSkipBuilding, SignalOnSkipProduction, SignalOnSocialConnectAction,
                       SignalOnTaxesCollection, SignalOnUIAction, SignalOnUnlockSectorAction>();

    binder.BindShared<IGameEventSdk, LocalGameEventSdk>();
    binder.BindShared<ICustomEventSdk, LocalCustomEventSdk>();
    // One object is bound under both its class and its interface. Whoever asks for either gets the
    // same manager, so state set through the one is seen through the other; two separate bindings
    // could leave two managers with different state.
    const auto manager = std::make_shared<AnalyticsManager>();
    binder.BindFilledValue<AnalyticsManager>(manager);
    binder.BindFilledValue<IAnalyticsManager>(manager);
    binder.BindShared<IKivoAnalytics, KivoAnalytics>();
    // The reporters are bound under their own types and have to be in place before startup begins,
    // as StartReportersCommand heads the init chain.
    binder.BindShared<SessionReporter>();
    binder.BindShared<ProgressReporter>();
    binder.BindShared<CityReporter>();
    binder.BindShared<IUserReportClient, LocalUserReportClient>();
}

void PushNotificationsBinds(Injector& binder) {
    // An implementation bound earlier is kept, and NoDesktopMessages fills the gap otherwise. A
    // platform with its own desktop messages must therefore bind them before this function is
    // called.
    if (!binder.IsBound<IDesktopMessages>()) binder.BindShared<IDesktopMessages, NoDesktopMessages>();
    binder.BindShared<IDeviceNotifications, LocalDeviceNotifications>();
    binder.BindShared<ILocalNotificationService, AndroidLocalNotificationService>();
    binder.BindShared<INotificationRegistrationService, NotificationRegistrationService>();
    binder.BindSignals<PushNotificationSignal, CancelPushNotificationSignal, CancelAllPushNotificationSignal,
                       NotificationInitSignal>();
}

void DailyBonusBinds(Injector& binder) {
    // The balance data and the context are shared; the daily bonus mediator is registered in
    // BindPanelMediators.
    binder.BindShared<IDailyBonusBalanceData, DailyBonusBalanceData>();
    binder.BindShared<DailyBonusContext>();
}

void MonetizationBinds(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindShared<ISoftCurrencyBundlesModel, SoftCurrencyBundlesModel>();
    binder.BindShared<SoftCurrencyPurchaseProvider>();
    binder.BindSignals<SoftCurrencyBoughtSignal, SignalOnFirstPay, PurchaseFinishedSignal>();
    binder.BindShared<ICityGiftsService, CityGiftsService>();

    // The video player belongs to the scene, so it must exist there when this line runs. It is the
    // reason why this function takes the context.
    binder.BindValue<CountdownVideo>(context.SceneObject<CountdownVideo>());
    // The two ad networks have different interfaces, one for placements and one for units, so they
    // can be bound side by side without a key.
    binder.BindShared<IPlacementAdNetwork, LocalPlacementAdNetwork>();
    binder.BindShared<IUnitAdNetwork, LocalUnitAdNetwork>();
    binder.BindShared<VanticAdsWrapper>();
    binder.BindShared<GoogleAdsWrapper>();
    binder.BindShared<IAdsService, AdsService>();
}

void SocialNetworksBinds(TarvelloGameContext& context) {
    using namespace SocialNetworkCommunicatorTypes;
    Injector& binder = context.Binder();
    // Authorizing the game and authorizing a social profile are separate signals, so one can
    // happen without the other.
    binder.BindSignals<SignalGameAuthorize, SignalSocialAuthorize, SocialNetworkLogout, OnFriendsUpdatedSignal,
                       OnFriendInvitedSignal, SignalOnUserInvited>();
    binder.BindShared<ISocialNetworkSdk, LocalSocialNetwork>();
    binder.BindShared<FacebookGraph>();
    // Two communicators share an interface and are told apart by key: Primary gives
    // MockSocialNetworkCommunicator and Secondary gives FacebookSocialNetworkCommunicator. A
    // request has to name the key to get the one it wants.
    binder.BindShared<ISocialNetworkCommunicator, MockSocialNetworkCommunicator>(Primary);
    binder.BindShared<ISocialNetworkCommunicator, FacebookSocialNetworkCommunicator>(Secondary);
    binder.BindShared<ISocialNetworkService, SocialNetworkService>();
    // The command is tied to the signal without Runs::Once, so a player can log out and authorize
    // again in the same session.
    context.BindCommands<SignalOnAuthorizeSocialProfile, CommandOnAutorizeInSocialNetwork>();
}

}  // namespace tarvello
