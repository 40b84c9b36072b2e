#pragma once

#include "core/values/ModelIds.h"

namespace tarvello {

/// The objects of one map.
class IMapContents {
public:
    virtual ~IMapContents() = default;
    virtual void Describe(Fields& fields) = 0;

    virtual const MapObjectList& MapObjects() const = 0;
    virtual MapObjectPtr FindMapObject(Id_IMapObject mapId) const = 0;
    virtual MapObjectPtr FindMapObject(MapObjectintTypes kind) const = 0;
    virtual MapObjectPtr FindMapObject(Id_IMapObjectType type) const = 0;

    /// The map's own list, which changes with the map; null when it never held such an object.
    virtual const MapObjectList* FindAllMapObjects(MapObjectintTypes kind) const = 0;
    virtual const MapObjectList* FindAllMapObjects(Id_IMapObjectType type) const = 0;

    virtual void UpgradeObject(Id_IMapObject mapId) = 0;
};

}  // namespace tarvello
