#pragma once

#include <optional>

#include "model/prices/Price.h"
#include "platform/math/Vectors.h"

namespace tarvello {

struct BusinessSector {
    void Describe(Fields& fields);

    Id_IBusinessSector BusinessSectorType;
    std::string BusinessSectorName;
};

/// A rectangle of cells in one sector.
struct CitySector {
    void Describe(Fields& fields);

    Vec2i LeftBottomGridPos() const { return {X, Y}; }
    Vec2i GridDimensions() const { return {Width, Height}; }

    bool Contains(Vec2i cell) const { return Overlaps(cell, {1, 1}); }

    /// Whether it shares a cell with a footprint.
    bool Overlaps(Vec2i cell, Vec2i size) const;

    Id_ILockedSector Id;
    Id_IBusinessSector BusinessSectorId;
    int X = 0;
    int Y = 0;
    int Width = 0;
    int Height = 0;
};

/// Ground kept for the building types that it lists. With none, nothing may be built on it.
struct SectorArea : CitySector {
    void Describe(Fields& fields);

    bool IsDisabled() const { return Buildings.empty(); }
    bool ContainsBuildingTypeId(Id_IMapObjectType type) const;

    std::vector<Id_IMapObjectType> Buildings;
};

/// Land that the player has yet to buy.
struct LockedSector : CitySector {
    void Describe(Fields& fields);

    tarvello::Price Price;
    bool Unlockable = false;  ///< It borders open ground.
};

struct CityLockedSector {
    void Describe(Fields& fields);

    Id_IUserCity CityId;
    Id_IBusinessSector BusinessSectorId;
    tarvello::LockedSector LockedSector;
};

using CityLockedSectorPtr = std::shared_ptr<CityLockedSector>;

struct CitySubLockedMap {
    void Describe(Fields& fields);

    bool ContainsLockedSectors(Vec2i cell, Vec2i size) const;

    std::vector<CityLockedSectorPtr> LockedSectors;
};

using IBusinessSector = BusinessSector;
using ILockedSector = LockedSector;
using ISectorArea = SectorArea;

}  // namespace tarvello
