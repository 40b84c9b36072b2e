#pragma once

#include <optional>

#include "core/values/ModelIds.h"
#include "model/prices/Price.h"
#include "platform/object/Callback.h"

namespace tarvello {

class MapObjectView;

/// The one factory of map objects and of their views, both pooled. What it cannot make is logged and comes as null.
class IMapObjectsGenerator {
public:
    virtual ~IMapObjectsGenerator() = default;

    /// Throws when there is a prototype of that type and level already.
    virtual void AddObjectModel(MapObjectPtr prototype) = 0;
    virtual void RemoveObjectModel(const IMapObject& prototype) = 0;
    virtual MapObjectPtr GetMapObjectModel(Id_IMapObjectType type, int level) = 0;
    virtual bool IsObjectLevelExists(Id_IMapObjectType type, int level) const = 0;

    virtual int GetMaxLevel(const IMapBuilding& building) const = 0;
    virtual bool IsCanUpgrade(const IMapBuilding& building) const = 0;
    virtual std::optional<Price> GetUpgradePrice(const IMapBuilding& building) const = 0;

    /// The level whose look it wears: the highest levels of dwellings and of the city hall share one.
    virtual MapObjectId CalculateBuildingVisualStyleLevel(MapObjectId id) const = 0;

    virtual MapObjectView* GetMapObjectView(MapObjectId id) = 0;
    void GetMapObjectView(MapObjectId id, const Callback<MapObjectView*>& made) { made(GetMapObjectView(id)); }
    virtual void PushMapObjectView(MapObjectView& view) = 0;

    /// Drops the pool of that view's look.
    virtual void RemoveObjectView(const MapObjectView& view) = 0;

    /// Views that are out on the map stay as they are.
    virtual void Clear() = 0;
};

}  // namespace tarvello
