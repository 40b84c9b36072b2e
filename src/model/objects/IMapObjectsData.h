/*
 * Defines the lookups into the table of prototypes and builds typed ones on top of them. The
 * templates all end in GetByBuildingIdAndLevel and narrow its result with a dynamic cast. A
 * building's neighbours are found by its own type and its level minus or plus one.
 */
#pragma once

#include "model/buildings/IMapBuilding.h"
#include "net/IGameBalanceData.h"

namespace tarvello {

/// The catalogue of prototypes: every building type at every level. What it does not hold gives null and a warning.
class IMapObjectsData : public IGameBalanceData {
public:
    virtual void Describe(Fields& fields) = 0;

    virtual const MapObjectList& MapObjects() const = 0;
    virtual MapObjectPtr GetByBuildingIdAndLevel(Id_IMapObjectType type, int level) const = 0;

    /// At its highest level.
    virtual MapObjectPtr GetByBuildingId(Id_IMapObjectType type) const = 0;
    virtual MapObjectPtr GetByBuildingType(MapObjectintTypes kind) const = 0;
    virtual const MapObjectList* GetAllMapObjectsForSector(Id_IBusinessSector sector) const = 0;
    virtual const MapObjectList* GetAllMapObjectsByBuildingType(MapObjectintTypes kind) const = 0;

    // Uses the ordinary lookup, so probing for a missing level also leaves a warning in the log.
    bool IsPresentBuildingIdAndLevel(Id_IMapObjectType type, int level) const {
        return GetByBuildingIdAndLevel(type, level) != nullptr;
    }

    template <class T = IMapBuilding>
    std::shared_ptr<T> GetMapObjectData(Id_IMapObjectType type, int level) const {
        // A prototype of another class gives null too, but silently, as the lookup itself
        // succeeded.
        return std::dynamic_pointer_cast<T>(GetByBuildingIdAndLevel(type, level));
    }

    template <class T = IMapBuilding>
    std::shared_ptr<T> GetMapObjectData(const IMapObject& building, int level) const {
        return GetMapObjectData<T>(building.ObjectTypeID, level);
    }

    template <class T = IMapBuilding>
    std::shared_ptr<T> GetPreviousBuildingLevelData(const IMapObject& building) const {
        // Level 1 asks for level 0; at level 0 the guard keeps -1 from being looked up.
        return building.Level > 0 ? GetMapObjectData<T>(building, building.Level - 1) : nullptr;
    }

    template <class T = IMapBuilding>
    std::shared_ptr<T> GetNextBuildingLevelData(const IMapBuilding& building) const {
        return building.IsUpgradable() ? GetMapObjectData<T>(building, building.Level + 1) : nullptr;
    }
};

}  // namespace tarvello
