/*
 * Maps the sector types to their serialized fields and answers questions about rectangles of
 * cells. The overlap test at the centre serves single cells, footprints and whole lists of locked
 * land alike.
 */
#include "model/sectors/CitySector.h"

#include <algorithm>

#include "platform/json/Fields.h"

namespace tarvello {

void BusinessSector::Describe(Fields& fields) {
    fields("id", BusinessSectorType)("name", BusinessSectorName);
}

void CitySector::Describe(Fields& fields) {
    fields("id", Id)("bss_id", BusinessSectorId)("x", X)("y", Y)("width", Width)("height", Height);
}

bool CitySector::Overlaps(Vec2i cell, Vec2i size) const {
    // Ranges are half-open and an empty one meets nothing. With X 2 and Width 3, cells 2 to 4
    // belong: cell 5 gives max 5 < min 5, which is false. The 64-bit sums keep start plus length
    // from overflowing.
    const auto meet = [](int64_t start, int64_t length, int64_t otherStart, int64_t otherLength) {
        return std::max(start, otherStart) < std::min(start + length, otherStart + otherLength);
    };
    return meet(X, Width, cell.x, size.x) && meet(Y, Height, cell.y, size.y);
}

void SectorArea::Describe(Fields& fields) {
    CitySector::Describe(fields);
    fields("buildings_id", Buildings);
}

// An empty list gives false for every type.
bool SectorArea::ContainsBuildingTypeId(Id_IMapObjectType type) const {
    return std::ranges::find(Buildings, type) != Buildings.end();
}

void LockedSector::Describe(Fields& fields) {
    CitySector::Describe(fields);
    fields("cost", Price);
}

void CityLockedSector::Describe(Fields& fields) {
    fields("city_id", CityId)("bss_id", BusinessSectorId)("map_sub_sector", LockedSector);
}

void CitySubLockedMap::Describe(Fields& fields) {
    fields("locked_sectors", LockedSectors);
}

bool CitySubLockedMap::ContainsLockedSectors(Vec2i cell, Vec2i size) const {
    return std::ranges::any_of(LockedSectors,
                               [&](const auto& land) { return land->LockedSector.Overlaps(cell, size); });
}

}  // namespace tarvello
