#include "app/bindings/Bindings.h"
#include "ui/balance/BalancePanelModel.h"
#include "ui/balance/BalanceSignals.h"
#include "ui/celebration/FxPopupData.h"
#include "ui/exit/ExitSignals.h"
#include "ui/gems/SignalKivogemsIntro.h"
#include "ui/hud/HudPanelModel.h"
#include "ui/hud/HudSignals.h"
#include "ui/rewards/AddRewardItemSignal.h"
#include "ui/rewards/GainSignals.h"
#include "ui/settings/SettingsSignals.h"

namespace tarvello {

void BindHud(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindShared<HudPanelModel>();
    binder.BindSignals<OnHudBottomPanelIsVisibleSignal, OnPlayerTooltipClickSignal, HighlightHudQuestButtonSignal,
                       SignalOnHudViewSoftCurrencyUpdated, SignalOnHudViewHardCurrencyUpdated>();

    binder.BindShared<BalancePanelModel>();
    binder.BindSignals<SignalSoftCurrencyUpdate, SignalHardCurrencyUpdate, SignalGoldCurrencyUpdate,
                       SignalPopulationUpdate, SignalInfoKivoGemsCurrencyUpdate, SignalUpdateBalancePanelCounters,
                       HideBalancePanelTooltipSignal, SignalWarehouseChangeState>();

    binder.BindSignals<AddRewardItemSignal, StartSpentProductsAnimationSignal, SignalOnRewardClaimed,
                       SignalEntertainmentBuildingNeedToShipMoney, StartEntertainmentProductionSignal,
                       EndEntertainmentProductionSignal, StartFxPopUpAnimationSignal, SignalKivogemsIntro>();

    binder.BindSignals<SignalOnNeedToRenameCity, SignalNeedToChangeLanguage, OnCityNameChangedOnServerSignal>();
    binder.BindSignals<SignalBlockExitGamePopup, SignalUnBlockExitGamePopup, SignalDisableStandardUICanvas>();
}

}  // namespace tarvello
