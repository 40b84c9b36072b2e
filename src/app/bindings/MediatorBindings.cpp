/*
 * Connects the game's panels to their mediators in one long registration. The mediators hang on
 * the common UIMediatorContainer view type, which comes first in the list, and get their models
 * and signals from the other binding functions, such as BindHud and BindBuildingPanels. Panels
 * with a view type of their own, such as the quest panel and the missing video panel, are
 * registered next to their signals instead.
 */
#include "app/bindings/Bindings.h"
#include "features/bazaar/SoukPanelMediator.h"
#include "features/casino/CasinoPanelView.h"
#include "features/foodsupply/FoodSupplyPanelMediator.h"
#include "features/metro/MetroPanelMediator.h"
#include "features/restaurant/RestaurantPanelMediator.h"
#include "features/seaport/SeaportPanelMediator.h"
#include "panels/building/AoeLayoutPanelView.h"
#include "panels/building/OverBuildingPanelMediators.h"
#include "panels/building/RepairBuildingPanel.h"
#include "panels/building/UnlockAreaPopupView.h"
#include "panels/cinema/CinemaPanelView.h"
#include "panels/cityhall/CityHallTaxesView.h"
#include "panels/cityhall/RenameCityPanelView.h"
#include "panels/farm/AgroFieldPanelMediator.h"
#include "panels/production/FactoryAndMinePanels.h"
#include "panels/production/RequirmentPanel.h"
#include "panels/shop/BuildingsShopPanelMediator.h"
#include "panels/shop/ConstractConfirmPanelMediator.h"
#include "panels/upgrade/UpgradePanelView.h"
#include "panels/upgrade/UpgradeWithProductsPanelView.h"
#include "panels/warehouse/WarehousePanelMediator.h"
#include "quests/achievements/AchievementPanelMediator.h"
#include "quests/panel/QuestsBuildingPanelView.h"
#include "roads/FarmSectorUnlock.h"
#include "social/bank/BankMediator.h"
#include "social/dailybonus/DailyBonusViewMediator.h"
#include "social/popups/CreditsPanel.h"
#include "tutorial/dialog/DialogPanelView.h"
#include "tutorial/veil/TutorialLookAtPanelView.h"
#include "ui/balance/BalancePanelMediator.h"
#include "ui/celebration/FxPopupPanelMediator.h"
#include "ui/framework/UIMediatorContainer.h"
#include "ui/hud/HudViewMediator.h"
#include "ui/levelup/LevelUpPanelMediator.h"
#include "ui/loader/LoaderPanelMediator.h"
#include "ui/rewards/FlyingBalanceItemMediator.h"
#include "ui/settings/SettingsPanelMediator.h"

namespace tarvello {

// They register in this order, and so hear a signal that they share in it.
void BindPanelMediators(TarvelloGameContext& context) {
    // The first type argument is the view type and those after it are its mediators, so a new
    // panel goes somewhere after UIMediatorContainer. Its place matters when it shares a signal:
    // HudViewMediator stands before LevelUpPanelMediator, so the HUD reacts first to a signal that
    // both listen to. FarmSectorUnlock belongs in the list although its name lacks the usual
    // ending; it is a different type from FarmSectorUnlockCommand, which BindRoads ties to the
    // level-up signal. The farm, factory, mine, requirement and warehouse mediators also appear in
    // BindProductionPanels, in the same relative order.
    context.BindMediators<
        UIMediatorContainer, AchievementPanelMediator, AgroFieldPanelMediator, BankMediator, BuildingsShopPanelMediator,
        CasinoPanelMediator, CreditsPanelMediator, CinemaPanelMediator, CityHallTaxesMediator, DailyBonusViewMediator,
        DwellingPanelMediator, EnergyPanelMediator, EnergyLayoutPanelMediator, EntertainmentPanelMediator,
        EntertaimentAoeLaoutPanelMediator, FarmSectorUnlock, FactoryPanelMediator, HudViewMediator,
        QuestsBuildingPanelMediator, LevelUpPanelMediator, LoaderPanelMediator, MinePanelMediator,
        RestaurantPanelMediator, RenameCityPanelMediator, TutorialDialogPanelMediator, RequirmentPanelMediator,
        SettingsPanelMediator, WarehousePanelMediator, FxPopupPanelMediator, RepairBuildingPanelMediator,
        UpgradeWithProductsPanelMediator, ConstractConfirmPanelMediator, TutorialLookAtMapObjectMediator,
        TutorialLookAtWorldSpaceMediator, TutorialLookAtOverlayMediator, BalancePanelMediator, UnlockAreaPanelMediator,
        UpgradePanelMediator, SeaportPanelMediator, SoukPanelMediator, MetroPanelMediator, FlyingBalanceItemMediator,
        FoodSupplyPanelMediator>();
}

}  // namespace tarvello
