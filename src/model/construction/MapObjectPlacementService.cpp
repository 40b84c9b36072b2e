/*
 * Decides where the building last described by SetContextData may be held or put down. Movable is
 * the looser test, of grid bounds, disabled areas and the drag area; Constructable adds locked
 * land and other objects. The searches apply these tests to candidate cells, in rings around a
 * start or step by step along a drag. Without a map for the sector both tests fail.
 */
#include "model/construction/MapObjectPlacementService.h"

#include "core/logging/Logging.h"
#include "core/values/VectorExtensions.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/sectors/ICitySectorService.h"

namespace tarvello {

void MapObjectPlacementService::SetContextData(const IMapObject& building) {
    _sector = ToBusinessSectorType(building.SectorId);
    _mapId = building.MapID;
    _type = building.ObjectTypeID;
    _size = ToVector2Int(building.Dimensions);
}

ICityMap* MapObjectPlacementService::CityMap() const {
    return jGameManager->GetMap(_sector);
}

Vec2i MapObjectPlacementService::GridSize() const {
    const ICityMap* map = CityMap();
    return map ? map->CityGrid().Dimensions() : Vec2i{0, 0};
}

bool MapObjectPlacementService::Movable(Vec2i position) const {
    const ICityMap* map = CityMap();
    return map && map->CityGrid().Contains(position, _size) &&
           !jCitySectorService->ContainsDisabledAreas(position, _size, jCitySectorService->SectorAreas(_sector),
                                                      _type) &&
           jCitySectorService->IsInsideOfDragArea(position, _size);
}

bool MapObjectPlacementService::Constructable(Vec2i position) const {
    const ICityMap* map = CityMap();
    // Movable comes first because it also proves that the map is not null.
    return Movable(position) && !map->SubLockedMap.ContainsLockedSectors(position, _size) &&
           !map->CityGrid().ContainsOtherMapObjects(position, position + _size - 1, _mapId);
}

Vec2i MapObjectPlacementService::FindConstructPosition(Vec2i start) {
    if (const auto free = FindNearest(start, &MapObjectPlacementService::Constructable)) return *free;
    if (const auto taken = FindNearest(start, &MapObjectPlacementService::Movable)) return *taken;
    Logging::LogError(LoggingChannel::Debug,
                      fmt::format("There is no existent grid position for this building with ObjectTypeID {}", _type));
    return {0, 0};
}

bool MapObjectPlacementService::HasConstructionPosition() {
    // The start doesn't matter here, as the rings reach across the whole grid.
    return FindNearest({0, 0}, &MapObjectPlacementService::Constructable).has_value();
}

std::optional<Vec2i> MapObjectPlacementService::FindNearest(Vec2i start, Test test) const {
    const Vec2i center = ClampToGrid(start);
    // The longer side is enough to reach every cell from any center within the grid.
    const int reach = std::max(GridSize().x, GridSize().y);
    for (int radius = 0; radius <= reach; ++radius) {
        // The left and right columns of the ring come first, corners included. Radius 1 tests six
        // cells here and two below, eight in all; radius 0 tests the center alone.
        for (int y = -radius; y <= radius; ++y) {
            for (const Vec2i position : {center + Vec2i{-radius, y}, center + Vec2i{radius, y}}) {
                if ((this->*test)(position)) return position;
            }
        }
        // The bottom and top rows leave out the corners, which the columns have covered.
        for (int x = 1 - radius; x < radius; ++x) {
            for (const Vec2i position : {center + Vec2i{x, -radius}, center + Vec2i{x, radius}}) {
                if ((this->*test)(position)) return position;
            }
        }
    }
    return std::nullopt;
}

Vec2i MapObjectPlacementService::FindEnablePosition(Vec2i newPosition, Vec2i oldPosition) const {
    const Vec2i target = ClampToGrid(newPosition);
    if (Movable(target)) return target;
    // The x part is walked at the old height, and the y part starts from wherever that walk
    // stopped, so a blocked x still allows movement in y.
    const Vec2i corner = Slide(oldPosition, {target.x, oldPosition.y});
    return Slide(corner, {corner.x, target.y});
}

// Both ends must share a row or a column. From (3, 2) to (6, 2) with (5, 2) barred, it stops at
// (4, 2); the starting cell itself is not tested.
Vec2i MapObjectPlacementService::Slide(Vec2i from, Vec2i to) const {
    const Vec2i step = glm::sign(to - from);
    while (from != to && Movable(from + step)) from += step;
    return from;
}

Vec2i MapObjectPlacementService::ClampToGrid(Vec2i position) const {
    // The limit leaves room for the footprint: on a side of 20, a building 3 wide is held between
    // 0 and 17, so 25 becomes 17 and -4 becomes 0.
    return glm::min(GridSize() - _size, glm::max(position, 0));
}

}  // namespace tarvello
