#include "app/bindings/Bindings.h"
#include "platform/vendors/CountdownVideo.h"
#include "platform/vendors/LocalAdNetworks.h"
#include "platform/vendors/UserReports.h"
#include "social/ads/AdsService.h"
#include "social/analytics/AnalyticsSignals.h"
#include "social/bank/BankMediator.h"
#include "social/bank/SoftCurrencyBundlesModel.h"
#include "social/bank/SoftCurrencyPurchaseProvider.h"
#include "social/dailybonus/DailyBonusBalanceData.h"
#include "social/dailybonus/DailyBonusContext.h"
#include "social/dailybonus/DailyBonusViewMediator.h"
#include "social/gifts/CityGiftsService.h"
#include "social/login/LoginSignals.h"
#include "social/notifications/LocalNotificationService.h"
#include "social/notifications/NotificationRegistrationService.h"
#include "social/popups/CreditsPanel.h"
#include "ui/framework/UIMediatorContainer.h"

namespace tarvello {

void BindSocial(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindSignals<AnalyticsAchievementUnlock, SignalOnAchievementCompleted, SignalOnActionWithCurrency,
                       SignalOnBurgerChallengeCompleted, SignalOnBurgerChallengeStarted,
                       SignalOnBuyMissingProductsAction, SignalOnCasinoPremiumSpin, SignalOnCityNameChanged,
                       SignalOnDailyBonusCollected, SignalOnInviteSentAction, SignalOnRepairBuildingAction,
                       SignalOnRequestReceivedAction, SignalOnRequestSendAction, SignalOnSettingsLanguageChanged,
                       SignalOnSkipBuilding, SignalOnSkipProduction, SignalOnSocialConnectAction,
                       SignalOnTaxesCollection, SignalOnUIAction, SignalOnUnlockSectorAction>();

    binder.BindShared<ISoftCurrencyBundlesModel, SoftCurrencyBundlesModel>();
    binder.BindShared<SoftCurrencyPurchaseProvider>();
    binder.BindSignals<SoftCurrencyBoughtSignal>();
    binder.BindShared<ICityGiftsService, CityGiftsService>();
    binder.BindShared<IUserReportClient, LocalUserReportClient>();
    context.BindMediators<UIMediatorContainer, BankMediator, DailyBonusViewMediator, CreditsPanelMediator>();
    binder.BindShared<IDailyBonusBalanceData, DailyBonusBalanceData>();
    binder.BindSignals<SignalGameAuthorize, SignalSocialAuthorize, OnFriendsUpdatedSignal, OnFriendInvitedSignal>();

    binder.BindValue<CountdownVideo>(context.SceneObject<CountdownVideo>());
    binder.BindShared<IPlacementAdNetwork, LocalPlacementAdNetwork>();
    binder.BindShared<IUnitAdNetwork, LocalUnitAdNetwork>();
    binder.BindShared<VanticAdsWrapper>();
    binder.BindShared<GoogleAdsWrapper>();
    binder.BindShared<IAdsService, AdsService>();

    binder.BindShared<IDeviceNotifications, LocalDeviceNotifications>();
    binder.BindShared<ILocalNotificationService, LocalNotificationService>();
    binder.BindShared<INotificationRegistrationService, NotificationRegistrationService>();
    binder.BindSignals<PushNotificationSignal, CancelPushNotificationSignal, NotificationInitSignal>();
    binder.BindShared<DailyBonusContext>();
}

}  // namespace tarvello
