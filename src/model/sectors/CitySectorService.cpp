/*
 * Decides where buildings may stand and which locked land borders open ground. `Init` groups the
 * areas by sector, and the other queries read that grouping, so it has to run first. The
 * `Unlockable` flags are written into the shared locked sectors themselves, and a signal then
 * announces the change.
 */
#include "model/sectors/CitySectorService.h"

#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/city/IUserCity.h"
#include "model/sectors/SectorSignals.h"

namespace tarvello {
namespace {

/// Whether `isOpen` holds for a cell of the map that shares a side with the land.
bool Borders(const CitySector& land, MapSize map, const auto& isOpen) {
    // The bounds are tested first, so `isOpen` is asked only about cells of the map, and the map's
    // edge never counts as open ground.
    const auto isOpenAt = [&](int64_t x, int64_t y) {
        return x >= 0 && y >= 0 && x < map.Width && y < map.Height && isOpen(Vec2i{x, y});
    };
    // `right` and `top` are the first cells beyond the land. With X 2 and Width 3, `right` is 5:
    // columns 2 to 4 are walked, and the side neighbours tested are columns 1 and 5. Diagonal
    // neighbours are not tested.
    const int64_t left = land.X, right = left + land.Width;
    const int64_t bottom = land.Y, top = bottom + land.Height;

    // Clamping to the map spares the walk over any part of the land that lies outside it.
    for (int x = std::max(0, land.X); x < right && x < map.Width; ++x) {
        if (isOpenAt(x, bottom - 1) || isOpenAt(x, top)) return true;
    }
    for (int y = std::max(0, land.Y); y < top && y < map.Height; ++y) {
        if (isOpenAt(left - 1, y) || isOpenAt(right, y)) return true;
    }
    return false;
}

}  // namespace

void CitySectorService::Init() {
    // The grouping must be complete before the locked maps are updated below, because
    // `UpdateLockedMap` looks up its sector's areas in it. Clearing first keeps a second `Init`
    // from adding each area twice.
    _areasBySectorType.clear();
    for (const SectorArea& area : jCityAreaData->Areas) {
        _areasBySectorType[ToBusinessSectorType(area.BusinessSectorId)].push_back(area);
    }
    if (const auto& city = jGameManager->CurrentUserCity) {
        for (const auto& map : city->CityMaps) {
            UpdateLockedMap(map->MapSize, map->SubLockedMap.LockedSectors, map->BusinessSector);
        }
    }
    jSignalOnSubSectorsUpdated->Dispatch();
}

const std::vector<SectorArea>* CitySectorService::SectorAreas(BusinessSectorsTypes sector) const {
    return _areasBySectorType.Find(sector);
}

bool CitySectorService::ContainsDisableAreas(BusinessSectorsTypes sector, Vec2i cell, Id_IMapObjectType type) const {
    const auto* areas = SectorAreas(sector);
    const auto bars = [&](const SectorArea& area) { return area.Contains(cell) && !area.ContainsBuildingTypeId(type); };
    return areas && std::ranges::any_of(*areas, bars);
}

bool CitySectorService::ContainsDisabledAreas(Vec2i cell, Vec2i size, const std::vector<SectorArea>* areas,
                                              Id_IMapObjectType type) const {
    // A null list, which `SectorAreas` gives for a sector without areas, bars nothing.
    if (!areas) return false;
    const auto allows = [&](const SectorArea& area) { return area.ContainsBuildingTypeId(type); };
    // No area lists this type, so touching any area with any cell is enough to bar it.
    if (std::ranges::none_of(*areas, allows)) {
        return std::ranges::any_of(*areas, [&](const SectorArea& area) { return area.Overlaps(cell, size); });
    }

    // For cell (2, 3) and size (2, 2), `last` is (3, 4). Each corner is judged separately, so a
    // footprint may reach across two adjoining areas that both allow the type.
    const Vec2i last = cell + size - 1;
    const std::array corners{cell, last, Vec2i{last.x, cell.y}, Vec2i{cell.x, last.y}};
    return std::ranges::any_of(corners, [&](Vec2i corner) {
        return std::ranges::none_of(*areas, [&](const auto& area) { return area.Contains(corner) && allows(area); });
    });
}

void CitySectorService::UpdateLockedMap(MapSize mapSize, const std::vector<CityLockedSectorPtr>& lockedSectors,
                                        BusinessSectorsTypes sector) {
    const auto* areas = SectorAreas(sector);
    // Without areas the flags stay as they were.
    if (!areas) return;
    // Areas that list building types count as open; only those with an empty list do not. Land
    // still in `lockedSectors` is closed too, so a bought sector has to leave the list before this
    // runs.
    const auto isOpen = [&](Vec2i cell) {
        const auto disables = [&](const SectorArea& area) { return area.IsDisabled() && area.Contains(cell); };
        const auto locks = [&](const CityLockedSectorPtr& land) { return land->LockedSector.Contains(cell); };
        return std::ranges::none_of(*areas, disables) && std::ranges::none_of(lockedSectors, locks);
    };
    for (const CityLockedSectorPtr& land : lockedSectors) {
        land->LockedSector.Unlockable = Borders(land->LockedSector, mapSize, isOpen);
    }
}

// Without limits every position passes. Otherwise two opposite corner cells are enough, since both
// the footprint and the limits are rectangles.
bool CitySectorService::IsInsideOfDragArea(Vec2i cell, Vec2i size) const {
    return !_dragAreaLimits || (_dragAreaLimits->Contains(cell) && _dragAreaLimits->Contains(cell + size - 1));
}

}  // namespace tarvello
