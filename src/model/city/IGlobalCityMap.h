#pragma once

#include "model/ModelIds.h"

namespace tarvello {

/// The buildings that belong to no sector. It has no grid: each type has its own place in the scene.
class IGlobalCityMap {
public:
    virtual ~IGlobalCityMap() = default;
    virtual void Describe(Fields& fields) = 0;

    virtual const MapObjectList& MapObjects() const = 0;

    virtual void Init(Id_IPlayerProfile user, Id_IUserCity city, Id_IBusinessSector sector) = 0;
    virtual void UpgradeObject(Id_IMapObject mapId) = 0;
    virtual void Clear() = 0;

    virtual MapObjectPtr FindMapObject(Id_IMapObject mapId) const = 0;
    virtual MapObjectPtr FindMapObject(MapObjectintTypes kind) const = 0;
    virtual MapObjectPtr FindMapObject(Id_IMapObjectType type) const = 0;

    /// The map's own list; null when it holds no such object.
    virtual const MapObjectList* FindAllMapObjects(MapObjectintTypes kind) const = 0;
    virtual const MapObjectList* FindAllMapObjects(Id_IMapObjectType type) const = 0;

    Id_IPlayerProfile UserId;
    Id_IUserCity UserCityId;
    Id_IBusinessSector BusinessSectorId;
};

}  // namespace tarvello
