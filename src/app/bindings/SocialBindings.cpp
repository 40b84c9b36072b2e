#include "app/bindings/Bindings.h"
#include "platform/vendors/CountdownVideo.h"
#include "platform/vendors/LocalAdNetworks.h"
#include "platform/vendors/LocalAnalytics.h"
#include "platform/vendors/LocalSocialNetwork.h"
#include "platform/vendors/UserReports.h"
#include "social/ads/AdsService.h"
#include "social/analytics/AnalyticsSignals.h"
#include "social/analytics/KivoAnalytics.h"
#include "social/analytics/Reporters.h"
#include "social/bank/BankMediator.h"
#include "social/bank/PaymentSignals.h"
#include "social/bank/SoftCurrencyBundlesModel.h"
#include "social/bank/SoftCurrencyPurchaseProvider.h"
#include "social/dailybonus/DailyBonusBalanceData.h"
#include "social/dailybonus/DailyBonusContext.h"
#include "social/dailybonus/DailyBonusViewMediator.h"
#include "social/gifts/CityGiftsService.h"
#include "social/login/CommandOnAutorizeInSocialNetwork.h"
#include "social/login/FacebookSocialNetworkCommunicator.h"
#include "social/login/LoginSignals.h"
#include "social/login/MockSocialNetworkCommunicator.h"
#include "social/login/SocialNetworkService.h"
#include "social/notifications/LocalNotificationService.h"
#include "social/notifications/NotificationRegistrationService.h"
#include "social/popups/CreditsPanel.h"
#include "ui/framework/UIMediatorContainer.h"

namespace tarvello {

namespace {

void BindAnalytics(Injector& binder) {
    binder.BindSignals<AnalyticsAchievementUnlock, SignalOnAchievementCompleted, SignalOnActionWithCurrency,
                       SignalOnBurgerChallengeCompleted, SignalOnBurgerChallengeStarted,
                       SignalOnBuyMissingProductsAction, SignalOnCasinoPremiumSpin, SignalOnCityNameChanged,
                       SignalOnDailyBonusCollected, SignalOnInviteSentAction, SignalOnRepairBuildingAction,
                       SignalOnRequestReceivedAction, SignalOnRequestSendAction, SignalOnSettingsLanguageChanged,
                       SignalOnSkipBuilding, SignalOnSkipProduction, SignalOnSocialConnectAction,
                       SignalOnTaxesCollection, SignalOnUIAction, SignalOnUnlockSectorAction>();

    binder.BindShared<IGameEventSdk, LocalGameEventSdk>();
    binder.BindShared<ICustomEventSdk, LocalCustomEventSdk>();
    const auto manager = std::make_shared<AnalyticsManager>();
    binder.BindFilledValue<AnalyticsManager>(manager);
    binder.BindFilledValue<IAnalyticsManager>(manager);
    binder.BindShared<IKivoAnalytics, KivoAnalytics>();
    binder.BindShared<SessionReporter>();
    binder.BindShared<ProgressReporter>();
    binder.BindShared<CityReporter>();
}

void BindLogin(TarvelloGameContext& context) {
    using namespace SocialNetworkCommunicatorTypes;
    Injector& binder = context.Binder();
    binder.BindSignals<SignalGameAuthorize, SignalSocialAuthorize, SocialNetworkLogout, OnFriendsUpdatedSignal,
                       OnFriendInvitedSignal, SignalOnUserInvited>();
    binder.BindShared<ISocialNetworkSdk, LocalSocialNetwork>();
    binder.BindShared<FacebookGraph>();
    binder.BindShared<ISocialNetworkCommunicator, MockSocialNetworkCommunicator>(Primary);
    binder.BindShared<ISocialNetworkCommunicator, FacebookSocialNetworkCommunicator>(Secondary);
    binder.BindShared<ISocialNetworkService, SocialNetworkService>();
    context.BindCommands<SignalOnAuthorizeSocialProfile, CommandOnAutorizeInSocialNetwork>();
}

}  // namespace

void BindSocial(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    BindAnalytics(binder);
    BindLogin(context);

    binder.BindShared<ISoftCurrencyBundlesModel, SoftCurrencyBundlesModel>();
    binder.BindShared<SoftCurrencyPurchaseProvider>();
    binder.BindSignals<SoftCurrencyBoughtSignal, SignalOnFirstPay, PurchaseFinishedSignal>();
    binder.BindShared<ICityGiftsService, CityGiftsService>();
    binder.BindShared<IUserReportClient, LocalUserReportClient>();
    context.BindMediators<UIMediatorContainer, BankMediator, DailyBonusViewMediator, CreditsPanelMediator>();
    binder.BindShared<IDailyBonusBalanceData, DailyBonusBalanceData>();

    binder.BindValue<CountdownVideo>(context.SceneObject<CountdownVideo>());
    binder.BindShared<IPlacementAdNetwork, LocalPlacementAdNetwork>();
    binder.BindShared<IUnitAdNetwork, LocalUnitAdNetwork>();
    binder.BindShared<VanticAdsWrapper>();
    binder.BindShared<GoogleAdsWrapper>();
    binder.BindShared<IAdsService, AdsService>();

    binder.BindShared<IDeviceNotifications, LocalDeviceNotifications>();
    binder.BindShared<ILocalNotificationService, AndroidLocalNotificationService>();
    binder.BindShared<INotificationRegistrationService, NotificationRegistrationService>();
    binder.BindSignals<PushNotificationSignal, CancelPushNotificationSignal, NotificationInitSignal>();
    binder.BindShared<DailyBonusContext>();
}

}  // namespace tarvello
