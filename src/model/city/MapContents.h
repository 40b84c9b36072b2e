#pragma once

#include "model/city/IMapContents.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IBuildingService;
class IMapObjectsData;
struct SignalOnActionWithCurrency;
struct SignalOnMapObjectUpgradedOnMap;

/// What a sector's map and the Global one have in common: they find their objects through indexes, and upgrade them.
class MapContents : public Injectable, public virtual IMapContents {
public:
    void Describe(Fields& fields) override;
    const MapObjectList& MapObjects() const override { return _mapObjects; }
    MapObjectPtr FindMapObject(Id_IMapObject mapId) const override { return _mapObjectsById.ValueOr(mapId); }
    MapObjectPtr FindMapObject(MapObjectintTypes kind) const override { return FirstOf(FindAllMapObjects(kind)); }
    MapObjectPtr FindMapObject(Id_IMapObjectType type) const override { return FirstOf(FindAllMapObjects(type)); }
    const MapObjectList* FindAllMapObjects(MapObjectintTypes kind) const override {
        return _mapObjectsByType.Find(kind);
    }
    const MapObjectList* FindAllMapObjects(Id_IMapObjectType type) const override {
        return _mapObjectsByTypeId.Find(type);
    }

protected:
    /// Gives it the balance of its level, and the map's sector.
    void InitObject(IMapObject& object, Id_IBusinessSector sector);
    void Upgrade(const MapObjectPtr& object, Id_IBusinessSector sector);
    void RemoveAllObjects();

    /// An object with a temporary id is found under the server's, once it has that.
    void AddToIndexes(const MapObjectPtr& object);
    void RemoveFromIndexes(const MapObjectPtr& object);
    void ClearIndexes();

    Inject<IBuildingService> jBuildingService{this};

    MapObjectList _mapObjects;

private:
    static MapObjectPtr FirstOf(const MapObjectList* list) { return list && !list->empty() ? list->front() : nullptr; }
    void OnCommitted(Id_IMapObject oldId, MapObjectPtr object);

    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<SignalOnActionWithCurrency> jSignalOnActionWithCurrency{this};
    Inject<SignalOnMapObjectUpgradedOnMap> jSignalOnMapObjectUpgradedOnMap{this};

    OrderedMap<Id_IMapObject, MapObjectPtr> _mapObjectsById;
    OrderedMap<MapObjectintTypes, MapObjectList> _mapObjectsByType;
    OrderedMap<Id_IMapObjectType, MapObjectList> _mapObjectsByTypeId;
};

}  // namespace tarvello
