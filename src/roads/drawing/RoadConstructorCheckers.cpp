/*
 * Decides which cells can take a road and where a new drag may join the sketch. Both answers
 * depend on the shared model, so its sector and selected model must be set first.
 */
#include "roads/drawing/RoadConstructorCheckers.h"

#include "core/game/IHardTutorial.h"
#include "core/values/VectorExtensions.h"
#include "mapview/maps/CityMapView.h"
#include "model/city/ICityMap.h"
#include "model/objects/IMapObject.h"
#include "model/sectors/ICitySectorService.h"
#include "roads/drawing/RoadConstructorModel.h"

namespace tarvello {

namespace {

/// A cell counts as its own neighbour, and a diagonal one does not.
bool IsNeighbor(Vec2i cell, const IMapObject& tile) {
    const Vec2i apart = glm::abs(cell - ToVector2Int(tile.MapPosition));
    // A step of (1, 0) sums to 1 and passes; (1, 1) sums to 2 and fails.
    return apart.x + apart.y <= 1;
}

}  // namespace

bool RoadConstructorCheckers::IsPossibleToBuild(Vec2i cell) const {
    const ICityMap* map = jModel->LastCityMapView ? jModel->LastCityMapView->CityMapModel() : nullptr;
    if (!map || !map->CityGrid().Contains(cell.x, cell.y)) return false;
    if (jCitySectorService->ContainsDisableAreas(map->BusinessSector, cell, jModel->SelectedModel->ObjectTypeID)) {
        return false;
    }
    if (!jHardTutorial->IsBuildingApprovedByTutorial(cell)) return false;
    if (map->SubLockedMap.ContainsLockedSectors(cell, {1, 1})) return false;

    const MapObjectPtr occupant = map->GetMapObject(Vector2F{cell});
    // Existing road counts as open, so that a path can start from it and run along it.
    return !occupant || occupant->MapObjectType() == MapObjectintTypes::Road;
}

bool RoadConstructorCheckers::IsEditAllowed(Vec2i cell) {
    if (jModel->RoadSketch.empty()) return true;
    // New tiles are added at the back, so a drag at the tail must make it the head. A cell next to
    // both ends joins at the tail.
    if (IsNeighbor(cell, *jModel->TailObject())) std::ranges::reverse(jModel->RoadSketch);
    return IsNeighbor(cell, *jModel->HeadObject());
}

}  // namespace tarvello
