#pragma once

#include "model/city/IGlobalCityMap.h"
#include "model/city/MapContents.h"

namespace tarvello {

class IDebug;
struct SignalOnInitGlobalCityMap;

class MGlobalCityMap final : public IGlobalCityMap, public MapContents {
public:
    void Describe(Fields& fields) override { DescribeObjects(fields); }
    const MapObjectList& MapObjects() const override { return _mapObjects; }

    void Init(Id_IPlayerProfile user, Id_IUserCity city, Id_IBusinessSector sector) override;
    void UpgradeObject(Id_IMapObject mapId) override;
    void Clear() override { RemoveAllObjects(); }

    MapObjectPtr FindMapObject(Id_IMapObject mapId) const override { return WithId(mapId); }
    MapObjectPtr FindMapObject(MapObjectintTypes kind) const override { return FirstOf(AllOf(kind)); }
    MapObjectPtr FindMapObject(Id_IMapObjectType type) const override { return FirstOf(AllOf(type)); }
    const MapObjectList* FindAllMapObjects(MapObjectintTypes kind) const override { return AllOf(kind); }
    const MapObjectList* FindAllMapObjects(Id_IMapObjectType type) const override { return AllOf(type); }

private:
    void KeepOneWarehouse();

    Inject<IDebug> jDebug{this};
    Inject<SignalOnInitGlobalCityMap> jSignalOnInitGlobalCityMap{this};
};

}  // namespace tarvello
