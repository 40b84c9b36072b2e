/*
 * Routes construction requests to the building or the road constructor, whichever _isRoadCurrent
 * picks. Selecting an object, lifting or placing a building and toggling road mode set that flag
 * before the request is passed on.
 */
#include "mapview/placing/ConstructionController.h"

#include "mapview/MapObjectView.h"
#include "mapview/MapViewSignals.h"
#include "roads/RoadSignals.h"

namespace tarvello {

void ConstructionController::PostConstruct() {
    jSignalOnMapObjectChangedSelect->AddListener(this, &ConstructionController::OnSelectMapObject);
    jRoadConstructSetActiveSignal->AddListener(this, &ConstructionController::BuildRoadModeChanged);
}

BaseConstructor& ConstructionController::Current() const {
    if (_isRoadCurrent) return *jRoadConstructor;
    return *jBuildingConstructor;
}

bool ConstructionController::CreateMapObject(Id_IMapObjectType type, BusinessSectorsTypes sector,
                                             Vector3F screenPosition) {
    // A new building still in hand blocks another one; only the creation of a road may go on.
    if (Current().IsBuildNewBuilding && !IsCreateRoad()) return false;
    return Current().CreateMapObject(type, sector, screenPosition);
}

void ConstructionController::ActivateBuildingMode(MapObjectView& view) {
    if (jRoadConstructor->IsBuildModeEnabled() || jBuildingConstructor->IsBuildModeEnabled()) return;
    _isRoadCurrent = false;
    jBuildingConstructor->ActivateBuildingMode(view);
}

void ConstructionController::PlaceMapObject(Vec2i cell) {
    if (jRoadConstructor->IsBuildModeEnabled()) return;
    _isRoadCurrent = false;
    jBuildingConstructor->PreMoveMapObject(cell);
}

void ConstructionController::OnSelectMapObject(MapObjectView& view, bool isSelected) {
    // A deselection leaves the current constructor as it was.
    if (!isSelected) return;
    _isRoadCurrent = view.MapObjectModel()->MapObjectType() == MapObjectintTypes::Road;
    Current().OnSelectMapObject(&view, true);
}

void ConstructionController::BuildRoadModeChanged(bool isActive) {
    // Goes to the constructor that was current until now, so it has to come before _isRoadCurrent
    // changes; otherwise the other constructor would be asked to cancel.
    CancelChangeObject();
    jBuildingConstructor->SwitchOffBuildingMode();
    jRoadConstructor->SwitchOffBuildingMode();
    _isRoadCurrent = isActive;
    Current().SetBuildModeEnabled(isActive);
}

}  // namespace tarvello
