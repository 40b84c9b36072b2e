/*
 * Writes the scripts of the hints for building and then opening a hospital and a food supply. The
 * building hints look for an existing building first, propose a cell, and lead to the shop. The
 * opening hints find the finished building and explain it once its panel is open. Settings changed
 * outside the hint, such as the camera's drag limits and the disabled tooltips, are given back
 * through OnDeactivate.
 */
#include "tutorial/hints/ServiceHints.h"

#include "core/values/KnownIds.h"
#include "features/foodsupply/FoodSupplyPanelView.h"
#include "features/foodsupply/feeding/FoodSupplyFeedingPanelController.h"
#include "mapview/MapObjectView.h"
#include "model/city/IGameManager.h"
#include "model/sectors/ICitySectorService.h"
#include "model/services/IAoeBuilding.h"
#include "platform/canvas/controls/Toggle.h"
#include "ui/balance/BalancePanelModel.h"
#include "ui/hud/HudView.h"
#include "ui/tooltips/TooltipData.h"

namespace tarvello {

// Only its TypeId is needed, to name the panel that the tap should open.
class EntertaimentPanelView;

namespace {

using enum BusinessSectorsTypes;
using enum CharacterExpression;
using enum DialogCharacter;

constexpr BuildingPlace AnyHospital{Town, Known::Hospital, {}};
constexpr Rect OldTown{0, 0, 17, 14};
constexpr Vector2F OldTownMiddle{9, 8};
constexpr float OldTownZoom = 11;
constexpr Vector2F HospitalCorner{3, 5};  // Most homes lie above it and to its right, as its area will.

constexpr BuildingPlace AnyFoodSupply{Town, Known::FoodSupply, {}};
constexpr Vector2F FoodSupplyCamera{2, 8};

}  // namespace

void BuildHospitalStep::AddTutorialActions() {
    // Registered before anything else, so that the limits are lifted on each way out, even if
    // AddBuilding has not set them yet.
    OnDeactivate.AddListener(this, [this] { jCitySectorService->SetDragLimits(std::nullopt); });
    AddWaitForSecondsAction(2).AddCompleteListener([this] { jUIManager->HideAll(); });
    // With a hospital in the city, only the short wait and the closing of the windows remain.
    if (jGameManager->FindMapObjectByTypeId(AnyHospital.BuildingType)) return;

    Say("HOSPITAL_BUILDING", Girl, Idle)
        .SetCameraInSector(OldTownMiddle, Town, OldTownZoom)
        .AddCompleteListener([this] { AddBuilding(); });
}

// The limits hold from now on, since they also decide where the building appears.
void BuildHospitalStep::AddBuilding() {
    jCitySectorService->SetDragLimits(OldTown);
    // Asked after the limits are set and before a place is proposed. Without room the script is
    // two lines long, and no shop is opened.
    if (!HasRoomFor(AnyHospital)) {
        Say("HOSPITAL_NO_SPACE", Girl, Idle);
        Say("HOSPITAL_SECOND_FINISH", Girl, Idle);
        return;
    }
    Say("HOSPITAL_OPEN", Girl, Idle);
    // The search starts from cell (3, 5) and may settle on another one near it.
    AddBuildBuildingActions({ProposePlace(AnyHospital, HospitalCorner), BuildingsCategories::Service,
                             BuildingSubCategories::Common, OldTown});
    // Given the hospital without a cell, not the proposed place, so the wait does not name the
    // cell suggested above.
    AddWaitForConstructionFinishedAction(AnyHospital);
}

void OpenHospitalStep::AddTutorialActions() {
    HintTutorialStep::AddTutorialActions();
    MapObjectView* hospital = FindMapObjectViewInSector(Town, MapObjectintTypes::Hospital, AnyHospital.BuildingType, 0);
    if (!hospital) return;
    // Without a road the hint says so and stops before the panel.
    if (!hospital->MapObjectModel()->IsConnectedToGeneralRoad()) {
        Say("HOSPITAL_THIRD_FINISH", Girl, Idle);
        return;
    }
    Introduce(*hospital, "HOSPITAL_AREA", Girl);
    AddTapToOpen(*hospital, TypeId::Of<EntertaimentPanelView>());
    // The connected homes are counted after the two seconds, not when the script is written. None
    // gives HOSPITAL_TURN; one or more gives HOSPITAL_FINISH.
    AddWaitForSecondsAction(2).AddCompleteListener([this, built = hospital->ModelAs<IAoeBuilding>()] {
        Say(built->AoeConnected.empty() ? "HOSPITAL_TURN" : "HOSPITAL_FINISH", Girl, LookAt);
    });
}

void BuildFoodSupplyStep::AddTutorialActions() {
    HintTutorialStep::AddTutorialActions();
    AddWaitForSecondsAction(2);
    if (jGameManager->FindMapObjectByTypeId(AnyFoodSupply.BuildingType)) return;

    // Worked out once and used for the line, the camera and the shop, so that all three mean the
    // same cell.
    const BuildingPlace place = ProposePlace(AnyFoodSupply, FoodSupplyCamera);
    MarkPlace(Say("FOOD_SUPPLY_WELLCOME", Farmer, Idle), place).SetCameraInSector(place.Position, Town);
    MarkPlace(AddOpenShop({.Place = place, .Category = BuildingsCategories::FoodSupply}), place);
}

void OpenFoodSupplyStep::AddTutorialActions() {
    HintTutorialStep::AddTutorialActions();
    MapObjectView* supply =
        FindMapObjectViewInSector(Town, MapObjectintTypes::FoodSupply, AnyFoodSupply.BuildingType, 0);
    if (!supply) return;

    jSignalOnNeedToDisableTooltip->Dispatch(true);
    // Paired with the dispatch above, so that tooltips return even if the hint ends before the
    // feeding tab is pressed. If the tab was pressed, false is sent twice.
    OnDeactivate.AddListener(this, [this] { jSignalOnNeedToDisableTooltip->Dispatch(false); });
    Say("FOOD_SUPPLY_READY", Farmer, Idle).SetCamera(*supply->MapObjectModel());
    AddVisit<FoodSupplyPanelView>(*supply, [this](FoodSupplyPanelView& panel) { AddTour(panel); });
}

void OpenFoodSupplyStep::AddTour(FoodSupplyPanelView& panel) {
    jBalancePanelModel->FoodSupplyPanelActive.Set(true);
    for (const char* line : {"FOOD_SUPPLY_COOK", "FOOD_SUPPLY_TIMER", "FOOD_SUPPLY_ZONES"}) Say(line, Farmer, LookAt);

    for (const FoodSupplyPanelView::Tab& tab : panel.TabToggles) {
        // Of all the tabs, only the one run by the feeding controller gets a press.
        if (tab.Controller->ClassId() != TypeId::Of<FoodSupplyFeedingPanelController>()) continue;
        // A toggle that is already on counts as pressed, and so does one that no longer exists;
        // the script would otherwise wait for a state that cannot come.
        AddPressToggleAction(*tab.Toggle)
            .SetDependencyWithAction([toggle = tab.Toggle] { return !toggle || toggle->IsOn(); })
            .AddCompleteListener([this] { jSignalOnNeedToDisableTooltip->Dispatch(false); });
    }
    Say("FOOD_SUPPLY_FEED", Farmer, LookAt);
}

}  // namespace tarvello
