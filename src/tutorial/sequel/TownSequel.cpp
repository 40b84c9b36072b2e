/*
 * Queues the lessons about the city hall, the warehouse and the town's order quest. Buttons inside
 * a panel can be pointed at only once that panel is up, so the actions for them are added in the
 * completion listener of the action that opens it. A missing city hall skips the step with a log.
 */
#include "tutorial/sequel/TownSequel.h"

#include "mapview/MapObjectView.h"
#include "panels/building/RepairBuildingPanel.h"
#include "panels/cityhall/CityHallTaxesView.h"
#include "panels/warehouse/WarehouseView.h"
#include "ui/balance/BalancePanelView.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

namespace {

using enum BusinessSectorsTypes;
using enum CharacterExpression;
using enum DialogCharacter;

}  // namespace

void RepairCityHallTutorialView::AddTutorialActions() {
    SequelStep::AddTutorialActions();
    MapObjectView* cityHall = FindMapObjectView(Global, MapObjectintTypes::CityHall);
    if (!cityHall) return SkipStep("City hall not found");
    // Only a locked city hall needs the repair; otherwise the step ends after the base call.
    if (!cityHall->ModelAs<IMapBuilding>()->IsLocked) return;

    Say("ASSISTANT_CHECK_TAXES", Girl, LookAt);
    AddTapToOpen(*cityHall, TypeId::Of<RepairBuildingPanel>()).AddCompleteListener([this] {
        // Queued together, so the wait for the celebration follows the press on the repair button.
        AddPressButtonAction(*jUIManager->GetView<RepairBuildingPanel>().RepairButton);
        AddWaitForFanfare();
    });
}

void FinishCityOrderQuestTutorialView::AddTutorialActions() {
    SequelStep::AddTutorialActions();
    AddHudQuestButtonAction(TutorialConst::OrderQuestID, Town);
}

void UpgradeWarehouseTutorialView::AddTutorialActions() {
    SequelStep::AddTutorialActions();
    Tell("SOFT_TUTORIAL_REPLIC_LEVEL_5_HEAVY_OD_TOOLS", Girl, LookAt);
    AddPressButtonAction(jUIManager->GetView<BalancePanelView>().WarehouseTooltipButton(), true,
                         VeilParams{PointerMode::TapBottom});
    // The tenth of a second gives the warehouse time to open after the press. If it is still not
    // the active view, the step starts over instead of pointing at a button that is not there.
    AddWaitForSecondsAction(0.1f).AddCompleteListener([this] {
        const auto* warehouse = jUIManager->GetActiveView<WarehouseView>();
        if (!warehouse) return StartOver();
        AddPressButtonAction(warehouse->UpgradeButton()).AddCompleteListener([this] { ClosePanel<WarehouseView>(); });
    });
}

void UpgradeCityHallTutorialView::AddTutorialActions() {
    SequelStep::AddTutorialActions();
    MapObjectView* cityHall = FindMapObjectView(Global, MapObjectintTypes::CityHall);
    if (!cityHall) return SkipStep("City hall not found");

    Tell("SOFT_TUTORIAL_REPLIC_LEVEL_6_FARM_OD_TOOLS", Girl, LookAt);
    AddTapToOpen(*cityHall, TypeId::Of<CityHallTaxesView>()).AddCompleteListener([this] {
        AddPressButtonAction(jUIManager->GetView<CityHallTaxesView>().UpgradeButton());
    });
}

}  // namespace tarvello
