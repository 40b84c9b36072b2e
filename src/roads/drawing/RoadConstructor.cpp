/*
 * Turns touches into road edits. Creating an object picks the pattern for new tiles and, given a
 * point on the screen, starts a drag there; each swipe then finds a cell, and a path to it is laid
 * tile by tile into the sketch. Releasing the touch ends the drag but keeps the sketch, which a
 * later drag can extend. Confirming deletes the selected tiles or puts the sketch on the city map,
 * and leaving the mode drops both. The sketch and the selection live in a model shared with the
 * checkers, the sketch editor and the remover.
 */
#include "roads/drawing/RoadConstructor.h"

#include "client/input/InputSignals.h"
#include "core/game/IHardTutorial.h"
#include "core/values/VectorExtensions.h"
#include "mapview/maps/CityMapView.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/MapObjectSignals.h"
#include "roads/RoadMapObjectView.h"
#include "roads/RoadSignals.h"
#include "roads/RoadViewGrid.h"
#include "roads/drawing/RoadConstructorCheckers.h"
#include "roads/drawing/RoadConstructorModel.h"
#include "roads/drawing/RoadConstructorPathFinder.h"
#include "roads/drawing/RoadRemover.h"
#include "roads/drawing/RoadSketchData.h"

namespace tarvello {

void RoadConstructor::PostConstruct() {
    jSignalOnSwipe->AddListener(this, &RoadConstructor::OnSwipe);
    jSignalOnReleaseTouch->AddListener(this, [this] { jModel->FromPoint.reset(); });
}

bool RoadConstructor::IsFirstRoadCreated() const {
    return !jModel->RoadSketch.empty();
}

Vector2F RoadConstructor::LastPosition() const {
    return IsFirstRoadCreated() ? jModel->HeadObject()->MapPosition : Vector2F{0, -1};
}

MapObjectView* RoadConstructor::SelectedObjectView() const {
    return jModel->SelectedObjectView.Get();
}

MapObjectPtr RoadConstructor::SelectedModel() const {
    return jModel->SelectedModel;
}

void RoadConstructor::SetBuildModeEnabled(bool enabled) {
    if (enabled == _isBuildModeEnabled) return;

    // Before the signal, on which the traffic comes back to whatever tiles there are.
    if (!enabled) {
        jSketch->ClearAndRemoveNewRoadObjects();
        // This clears the selected model too, so the pattern for new tiles goes with the
        // selection.
        jRemover->DropRemovalSelection();
        if (jModel->LastCityMapView) jModel->LastCityMapView->RoadGrid()->UpdateRoads();
    }
    _isBuildModeEnabled = enabled;
    // Cleared on the way in as well as out, so that the mode starts as the removing tool.
    _isCreateRoad = false;
    jSignalOnConstructControllerChangeState->Dispatch(enabled);
}

bool RoadConstructor::CreateMapObject(Id_IMapObjectType type, BusinessSectorsTypes sector, Vector3F screenPosition) {
    // Once a drag or a sketch exists its sector wins over the caller's, so that one sketch does
    // not spread over two sectors.
    const MapObjectPtr pattern = NewModel(type, IsHeldToSector() ? jModel->LastCityMapView->BusinessSector() : sector);
    if (!pattern) return false;
    // Does nothing when the mode is already on, so the drawing tool stays chosen when a later call
    // starts a drag.
    SetBuildModeEnabled(true);
    // Set before the checks below, which read the type of the selected model.
    jModel->SelectedModel = pattern;

    if (ToVector3(screenPosition) == Vec3{0}) {
        _isCreateRoad = true;
        jSignalStartRoadCreation->Dispatch(0);
        return true;
    }

    const std::optional<Vec2i> cell = CalculatePreferGridPosition(screenPosition);
    // The edit check comes last because it may turn the sketch round, which a cell that cannot be
    // built on must not cause.
    if (!cell || !jCheckers->IsPossibleToBuild(*cell) || !jCheckers->IsEditAllowed(*cell)) return false;
    jModel->FromPoint = cell;
    return true;
}

bool RoadConstructor::IsHeldToSector() const {
    return jModel->FromPoint || IsFirstRoadCreated();
}

std::optional<Vec2i> RoadConstructor::CalculatePreferGridPosition(Vector3F screenPosition) {
    const std::optional<CityMapHit> hit = RaycastCityMap(ToVector3(screenPosition));
    CityMapView* sector = hit ? jGameManager->GetMapView(hit->Map->BusinessSector) : nullptr;
    // While a sector is held, a finger over another one is ignored, since the sketch's cells have
    // meaning only in their own grid.
    if (!sector || (IsHeldToSector() && jModel->LastCityMapView != sector)) return std::nullopt;

    // Stored before the cell is returned, because the checks that callers run next take their map
    // from here.
    jModel->LastCityMapView = sector;
    return _snapping.ApplySnapping(sector->ConvertToGridPos(hit->Point), jModel->RoadSketch);
}

void RoadConstructor::OnSwipe(Vector3F screenPosition) {
    if (!jModel->FromPoint) return;
    const std::optional<Vec2i> cell = CalculatePreferGridPosition(screenPosition);
    // A finger still in the cell of the last step changes nothing, so no path is searched again.
    if (!cell || cell == jModel->LastTryPosition || !jCheckers->IsPossibleToBuild(*cell)) return;

    jModel->LastTryPosition = cell;
    DrawTo(*cell);
    jTileOfRoadEditedSignal->Dispatch();
}

void RoadConstructor::DrawTo(Vec2i cell) {
    // Going back over the sketch cuts it first and moves the start point, which the path below
    // then reads.
    jSketch->DrawBackCheck(cell);
    const auto isOpen = [this](Vec2i cell) { return jCheckers->IsPossibleToBuild(cell); };
    // The path is found once, from a copy of the start point, so it does not matter that each
    // placed tile moves that point.
    for (const Vec2i step : RoadConstructorPathFinder::FindPath(*jModel->FromPoint, cell, isOpen)) PlaceRoadTile(step);
    jSketch->Select();
    // Once for the whole step, after all its tiles are placed.
    jModel->LastCityMapView->RoadGrid()->UpdateRoads();
}

void RoadConstructor::PlaceRoadTile(Vec2i cell) {
    const CityMapView& sector = *jModel->LastCityMapView;
    // A cell that already holds a road puts that road's own model in the sketch, so no second tile
    // is made there.
    if (const RoadMapObjectView* road = sector.RoadGrid()->At(cell)) {
        return jSketch->AddToRoadSketch(road->MapObjectModel());
    }

    const MapObjectPtr tile = NewModel(jModel->SelectedModel->ObjectTypeID, sector.BusinessSector());
    tile->MapPosition = cell;
    // The tile joins the sketch in the callback handed over with the signal, not here.
    jMapObjectAddedSignal->Dispatch(cell, tile, {this, [this, tile] { jSketch->AddToRoadSketch(tile); }});
}

void RoadConstructor::OnSelectMapObject(MapObjectView* view, bool) {
    auto* road = dynamic_cast<RoadMapObjectView*>(view);
    if (road && _isBuildModeEnabled) jRemover->SelectRoadsForDestruction(*road);
}

bool RoadConstructor::ConfirmChangeObject() {
    // Tiles are deleted only by the removing tool; with the drawing tool, or with nothing
    // selected, a sketch is saved instead.
    if (!_isCreateRoad && !jModel->RoadsSelectedToRemove.empty()) {
        jRemover->DeleteRoad();
    } else if (IsFirstRoadCreated()) {
        SaveRoad();
    }
    // Until the tutorial is completed, confirming also leaves the mode; afterwards the player
    // stays in it.
    if (!jHardTutorial->IsTutorialCompleted()) SwitchOffBuildingMode();
    return true;
}

void RoadConstructor::SaveRoad() {
    // The new tiles are listed before they are mounted, because a tile counts as new only while
    // the map does not have it. The sketch is cleared last, since the list is read from it.
    jModel->LastCityMapView->CityMapModel()->MountRoads(jSketch->NewTiles());
    jSketch->ClearAndShowEffects();
}

void RoadConstructor::CancelChangeObject() {
    if (HasSelection()) SwitchOffBuildingMode();
}

}  // namespace tarvello
