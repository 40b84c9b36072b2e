/*
 * Registers the models, contexts and signals behind the HUD, the balance panel, the level-up and
 * reward effects, and the settings panel. BindHud takes just the injector because it registers no
 * mediators: HudViewMediator, BalancePanelMediator, LevelUpPanelMediator and SettingsPanelMediator
 * come from BindPanelMediators. A context that shows these panels therefore needs both functions.
 */
#include "app/bindings/Bindings.h"
#include "ui/balance/BalancePanelContext.h"
#include "ui/balance/BalancePanelModel.h"
#include "ui/balance/BalanceSignals.h"
#include "ui/celebration/FxPopupData.h"
#include "ui/exit/ExitSignals.h"
#include "ui/gems/SignalKivogemsIntro.h"
#include "ui/hud/HudPanelModel.h"
#include "ui/hud/HudSignals.h"
#include "ui/hud/SectorQuestsClaim.h"
#include "ui/levelup/LevelUpContext.h"
#include "ui/rewards/GainSignals.h"
#include "ui/rewards/RewardFlights.h"
#include "ui/settings/SettingsPanelContext.h"
#include "ui/settings/SettingsSignals.h"

namespace tarvello {

void BindHud(Injector& binder) {
    binder.BindShared<HudPanelModel>();
    binder.BindShared<SectorQuestsClaim>();
    binder.BindSignals<OnHudBottomPanelIsVisibleSignal, OnPlayerTooltipClickSignal, HighlightHudQuestButtonSignal,
                       SignalOnHudViewSoftCurrencyUpdated, SignalOnHudViewHardCurrencyUpdated>();

    binder.BindShared<BalancePanelModel>();
    binder.BindShared<BalancePanelContext>();
    // Soft, hard and gold currency each have an update signal here, separate from the two HUD view
    // signals bound above, so a sender must pick the one its listener is attached to.
    binder.BindSignals<SignalSoftCurrencyUpdate, SignalHardCurrencyUpdate, SignalGoldCurrencyUpdate,
                       SignalPopulationUpdate, SignalInfoKivoGemsCurrencyUpdate, SignalUpdateBalancePanelCounters,
                       HideBalancePanelTooltipSignal, SignalWarehouseChangeState>();

    binder.BindShared<LevelUpContext>();
    binder.BindShared<RewardFlights>();
    binder.BindSignals<AddRewardItemSignal, StartSpentProductsAnimationSignal, SignalOnRewardClaimed,
                       SignalEntertainmentBuildingNeedToShipMoney, StartEntertainmentProductionSignal,
                       EndEntertainmentProductionSignal, StartFxPopUpAnimationSignal, SignalKivogemsIntro>();

    binder.BindShared<SettingsPanelContext>();
    binder.BindSignals<SignalOnNeedToRenameCity, SignalNeedToChangeLanguage, OnCityNameChangedOnServerSignal>();
    // Blocking and unblocking the exit popup are two signals, so code that sends the first must
    // also see to the second.
    binder.BindSignals<SignalBlockExitGamePopup, SignalUnBlockExitGamePopup, SignalDisableStandardUICanvas>();
}

}  // namespace tarvello
