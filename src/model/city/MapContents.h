#pragma once

#include "model/ModelIds.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IBuildingService;
class IMapObjectsData;
struct SignalOnActionWithCurrency;
struct SignalOnMapObjectUpgradedOnMap;

/// What a sector's map and the Global one have in common: their objects, found by id, kind or type, and upgraded.
class MapContents : public Injectable {
protected:
    void DescribeObjects(Fields& fields);

    /// Gives it the balance of its level, and the map's sector.
    void InitObject(IMapObject& object, Id_IBusinessSector sector);
    void Upgrade(const MapObjectPtr& object, Id_IBusinessSector sector);
    void RemoveAllObjects();

    /// An object with a temporary id is found under the server's, once it has that.
    void AddToIndexes(const MapObjectPtr& object);
    void RemoveFromIndexes(const MapObjectPtr& object);
    void ClearIndexes();

    MapObjectPtr WithId(Id_IMapObject mapId) const { return _mapObjectsById.ValueOr(mapId); }
    const MapObjectList* AllOf(MapObjectintTypes kind) const { return _mapObjectsByType.Find(kind); }
    const MapObjectList* AllOf(Id_IMapObjectType type) const { return _mapObjectsByTypeId.Find(type); }
    static MapObjectPtr FirstOf(const MapObjectList* list) { return list && !list->empty() ? list->front() : nullptr; }

    Inject<IBuildingService> jBuildingService{this};

    MapObjectList _mapObjects;

private:
    void OnCommitted(Id_IMapObject oldId, MapObjectPtr object);

    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<SignalOnActionWithCurrency> jSignalOnActionWithCurrency{this};
    Inject<SignalOnMapObjectUpgradedOnMap> jSignalOnMapObjectUpgradedOnMap{this};

    OrderedMap<Id_IMapObject, MapObjectPtr> _mapObjectsById;
    OrderedMap<MapObjectintTypes, MapObjectList> _mapObjectsByType;
    OrderedMap<Id_IMapObjectType, MapObjectList> _mapObjectsByTypeId;
};

}  // namespace tarvello
