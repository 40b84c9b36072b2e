/*
 * Declares the store of prototypes that is loaded from the server: one list filled through
 * Describe, and three indexes derived from it. Until the load has finished, MapObjects() is empty
 * and the lookups give null.
 */
#pragma once

#include "model/objects/IMapObjectsData.h"

namespace tarvello {

class IDebug;
class IMapObjectsGenerator;

class MapObjectsData final : public IMapObjectsData, public Injectable {
public:
    void Describe(Fields& fields) override;
    void LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) override;

    const MapObjectList& MapObjects() const override { return _mapObjects; }
    MapObjectPtr GetByBuildingIdAndLevel(Id_IMapObjectType type, int level) const override;
    MapObjectPtr GetByBuildingId(Id_IMapObjectType type) const override;
    MapObjectPtr GetByBuildingType(MapObjectintTypes kind) const override;
    const MapObjectList* GetAllMapObjectsForSector(Id_IBusinessSector sector) const override;
    const MapObjectList* GetAllMapObjectsByBuildingType(MapObjectintTypes kind) const override;

private:
    // Has to follow any change to _mapObjects, or the lookups go on answering from the old
    // contents.
    void RebuildCache();

    // Key goes into the warning, so it must be a type that fmt can format.
    template <class Key>
    const MapObjectList* FindOrWarn(const OrderedMap<Key, MapObjectList>& lists, Key key, std::string_view what) const;
    const MapObjectList* LevelsOf(Id_IMapObjectType type) const;

    Inject<IDebug> jDebug{this};
    Inject<IMapObjectsGenerator> jMapObjectsGenerator{this};

    MapObjectList _mapObjects;
    // Keyed by id, although prototypes list their sectors as enum values; RebuildCache converts
    // them.
    OrderedMap<Id_IBusinessSector, MapObjectList> _mapObjectsBySectorId;
    OrderedMap<MapObjectintTypes, MapObjectList> _mapObjectsByTypes;
    OrderedMap<Id_IMapObjectType, MapObjectList> _mapObjectsByBalanceId;  // By rising level.
};

}  // namespace tarvello
