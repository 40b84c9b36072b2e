#include "app/bindings/Bindings.h"
#include "ui/balance/BalancePanelContext.h"
#include "ui/balance/BalancePanelMediator.h"
#include "ui/balance/BalancePanelModel.h"
#include "ui/balance/BalanceSignals.h"
#include "ui/celebration/FxPopupData.h"
#include "ui/celebration/FxPopupPanelMediator.h"
#include "ui/exit/ExitSignals.h"
#include "ui/framework/UIMediatorContainer.h"
#include "ui/gems/SignalKivogemsIntro.h"
#include "ui/hud/HudPanelModel.h"
#include "ui/hud/HudSignals.h"
#include "ui/hud/HudViewMediator.h"
#include "ui/hud/SectorQuestsClaim.h"
#include "ui/levelup/LevelUpContext.h"
#include "ui/levelup/LevelUpPanelMediator.h"
#include "ui/rewards/AddRewardItemSignal.h"
#include "ui/rewards/FlyingBalanceItemMediator.h"
#include "ui/rewards/GainSignals.h"
#include "ui/settings/SettingsPanelContext.h"
#include "ui/settings/SettingsPanelMediator.h"
#include "ui/settings/SettingsSignals.h"

namespace tarvello {

void BindHud(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    context.BindMediators<UIMediatorContainer, HudViewMediator, LevelUpPanelMediator, SettingsPanelMediator,
                          FxPopupPanelMediator, BalancePanelMediator, FlyingBalanceItemMediator>();

    binder.BindShared<HudPanelModel>();
    binder.BindShared<SectorQuestsClaim>();
    binder.BindSignals<OnHudBottomPanelIsVisibleSignal, OnPlayerTooltipClickSignal, HighlightHudQuestButtonSignal,
                       SignalOnHudViewSoftCurrencyUpdated, SignalOnHudViewHardCurrencyUpdated>();

    binder.BindShared<BalancePanelModel>();
    binder.BindShared<BalancePanelContext>();
    binder.BindSignals<SignalSoftCurrencyUpdate, SignalHardCurrencyUpdate, SignalGoldCurrencyUpdate,
                       SignalPopulationUpdate, SignalInfoKivoGemsCurrencyUpdate, SignalUpdateBalancePanelCounters,
                       HideBalancePanelTooltipSignal, SignalWarehouseChangeState>();

    binder.BindShared<LevelUpContext>();
    binder.BindSignals<AddRewardItemSignal, StartSpentProductsAnimationSignal, SignalOnRewardClaimed,
                       SignalEntertainmentBuildingNeedToShipMoney, StartEntertainmentProductionSignal,
                       EndEntertainmentProductionSignal, StartFxPopUpAnimationSignal, SignalKivogemsIntro>();

    binder.BindShared<SettingsPanelContext>();
    binder.BindSignals<SignalOnNeedToRenameCity, SignalNeedToChangeLanguage, OnCityNameChangedOnServerSignal>();
    binder.BindSignals<SignalBlockExitGamePopup, SignalUnBlockExitGamePopup, SignalDisableStandardUICanvas>();
}

}  // namespace tarvello
