#include "app/bindings/Bindings.h"
#include "social/analytics/AnalyticsSignals.h"
#include "social/bank/SoftCurrencyBundlesModel.h"
#include "social/dailybonus/DailyBonusBalanceData.h"
#include "social/dailybonus/DailyBonusContext.h"
#include "social/login/LoginSignals.h"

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
    binder.BindShared<IDailyBonusBalanceData, DailyBonusBalanceData>();
    binder.BindSignals<SignalGameAuthorize, SignalSocialAuthorize>();
    binder.BindShared<DailyBonusContext>();
}

}  // namespace tarvello
