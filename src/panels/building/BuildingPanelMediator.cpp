/*
 * Gives building panels their shared behaviour: moving the camera, closing on map input, and
 * changing how the city looks while the panel is open. Changes to the map are remembered in
 * `_highlighted` and `_filtered`, apart from the current model, so that they can be undone on the
 * right building. Both `Show` and `OnHidden` undo them, because a panel may be shown for another
 * building without closing first.
 */
#include "panels/building/BuildingPanelMediator.h"

#include "client/camera/IGameCamera.h"
#include "client/input/InputSignals.h"
#include "core/game/IHardTutorial.h"
#include "mapview/coverage/HighlightController.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/production/ProductionSignals.h"
#include "ui/hud/HudSignals.h"

namespace tarvello {

void BuildingPanelMediatorBase::Show(const WindowParameter& parameter) {
    // By now `Building()` is already the new one; the two remembered pointers still lead to the
    // old.
    RestoreReadyProducts();
    SetGrayscaleMode(false);
    UIMediatorBase::Show(parameter);
    FocusOnBuilding();
}

void BuildingPanelMediatorBase::OnShown() {
    jSignalOnGroundTap->AddListener(WhileShown(), [this] { HideIfNotInBuildMode(); });
    jSignalOnLockedSubSectorTap->AddListener(WhileShown(), [this] { HideIfNotInBuildMode(); });
}

void BuildingPanelMediatorBase::OnHidden() {
    RestoreReadyProducts();
    SetGrayscaleMode(false);
}

void BuildingPanelMediatorBase::FocusOnBuilding() {
    const MapBuildingPtr building = Building();
    if (!building || !jHardTutorial->IsTutorialCompleted()) return;
    jGameCamera->FocusOnMapObject(*building);
    jSignalOnMapMovedUnderTouch->Dispatch();
}

void BuildingPanelMediatorBase::HideIfNotInBuildMode() {
    const MapBuildingPtr building = Building();
    if (!building || !jHardTutorial->IsTutorialCompleted()) return;
    // A building without a view on the map keeps its panel open, as does build mode.
    if (jGameManager->GetMapObjectView(building) && !jConstructionController->IsBuildModeEnabled()) Hide();
}

void BuildingPanelMediatorBase::HideWhenTheMapIsDragged() {
    jSignalCameraSwipe->AddListener(WhileShown(), [this](Vector3F way) {
        if (way != Vector3F::Zero) HideIfNotInBuildMode();
    });
}

void BuildingPanelMediatorBase::SetGrayscaleMode(bool isActive) {
    // Switching on records the building, switching off takes the record and empties it. A second
    // switch-off therefore finds null and does nothing.
    const MapBuildingPtr building = isActive ? (_highlighted = Building()) : std::exchange(_highlighted, nullptr);
    if (!building) return;
    // Comes before the view is looked up, so the area display ends even if the building's view has
    // gone.
    if (!isActive) jHighlightController->DisableAoeMode();
    MapObjectView* view = jGameManager->GetMapObjectView(building);
    if (!view) return;
    isActive ? jHighlightController->SetGrayscale(*view) : HighlightController::EnableBuildingsAnimation(*view);
}

void BuildingPanelMediatorBase::MarkBuilding() {
    // Uses the same record as the grey, so `SetGrayscaleMode(false)` cleans up after either.
    _highlighted = Building();
    if (MapObjectView* view = jGameManager->GetMapObjectView(_highlighted)) jHighlightController->Mark(*view);
}

void BuildingPanelMediatorBase::HideHudButtons() {
    jOnHudBottomPanelIsVisibleSignal->HideWhile(WhileShown());
}

void BuildingPanelMediatorBase::HideReadyProducts() {
    // Needs a current building, as the next line dereferences it.
    _filtered = Building();
    jApplyFilterToReadyProducts->Dispatch(_filtered->MapID, true);
}

void BuildingPanelMediatorBase::RestoreReadyProducts() {
    // The exchange lets the filter be lifted once, however often this is called.
    if (const auto building = std::exchange(_filtered, nullptr))
        jApplyFilterToReadyProducts->Dispatch(building->MapID, false);
}

}  // namespace tarvello
