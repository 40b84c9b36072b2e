#include "app/bindings/Bindings.h"
#include "social/analytics/AnalyticsSignals.h"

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
}

}  // namespace tarvello
