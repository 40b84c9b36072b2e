/*
 * Keeps the loaded prototypes in one list and answers lookups from three maps over it, by sector,
 * kind and type id. LoadData asks the server; when the answer is in, RebuildCache fills the maps,
 * the generator receives each prototype and the caller is told. The maps hold the same pointers as
 * the list, and their entries are created by a first push_back, so a list that is found is never
 * empty.
 */
#include "model/objects/MapObjectsData.h"

#include "core/logging/IDebug.h"
#include "mapview/IMapObjectsGenerator.h"
#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"
#include "platform/values/Find.h"

namespace tarvello {

void MapObjectsData::Describe(Fields& fields) {
    fields("buildings", _mapObjects);
}

void MapObjectsData::LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) {
    const auto loaded = [this, callback] {
        // Goes first, so that the callback can already use the lookups.
        RebuildCache();
        for (const MapObjectPtr& prototype : _mapObjects) jMapObjectsGenerator->AddObjectModel(prototype);
        callback(*this);
    };
    server.LoadMapObjects({this, loaded});
}

void MapObjectsData::RebuildCache() {
    _mapObjectsBySectorId.clear();
    _mapObjectsByTypes.clear();
    _mapObjectsByBalanceId.clear();
    for (const MapObjectPtr& prototype : _mapObjects) {
        // A prototype with two sectors enters two lists; one with none is still found by kind and
        // by type id.
        for (const BusinessSectorsTypes sector : prototype->SectorIds) {
            _mapObjectsBySectorId[GetBusinessSectorId(sector)].push_back(prototype);
        }
        _mapObjectsByTypes[prototype->MapObjectType()].push_back(prototype);
        _mapObjectsByBalanceId[prototype->ObjectTypeID].push_back(prototype);
    }
    // Levels that arrive as 3, 1, 2 become 1, 2, 3, which GetByBuildingId relies on.
    for (auto& [type, levels] : _mapObjectsByBalanceId) std::ranges::stable_sort(levels, {}, &IMapObject::Level);
}

template <class Key>
const MapObjectList* MapObjectsData::FindOrWarn(const OrderedMap<Key, MapObjectList>& lists, Key key,
                                                std::string_view what) const {
    // Points into the map, so the next RebuildCache makes it invalid.
    const MapObjectList* list = lists.Find(key);
    if (!list) jDebug->LogWarning(fmt::format("MapObjectsData: Cannot find {}: {}", what, key));
    return list;
}

const MapObjectList* MapObjectsData::LevelsOf(Id_IMapObjectType type) const {
    return FindOrWarn(_mapObjectsByBalanceId, type, "building balance id");
}

MapObjectPtr MapObjectsData::GetByBuildingIdAndLevel(Id_IMapObjectType type, int level) const {
    const MapObjectList* levels = LevelsOf(type);
    // LevelsOf has already warned, so a miss is logged once.
    if (!levels) return nullptr;
    if (MapObjectPtr found = FindPointerBy(*levels, &IMapObject::Level, level)) return found;
    jDebug->LogWarning(fmt::format("MapObjectsData: Cannot find building balance id: {} with level: {}", type, level));
    return nullptr;
}

MapObjectPtr MapObjectsData::GetByBuildingId(Id_IMapObjectType type) const {
    const MapObjectList* levels = LevelsOf(type);
    return levels ? levels->back() : nullptr;
}

MapObjectPtr MapObjectsData::GetByBuildingType(MapObjectintTypes kind) const {
    const MapObjectList* prototypes = GetAllMapObjectsByBuildingType(kind);
    // The first to arrive, not the lowest level: only the lists by type id are sorted.
    return prototypes ? prototypes->front() : nullptr;
}

const MapObjectList* MapObjectsData::GetAllMapObjectsForSector(Id_IBusinessSector sector) const {
    return FindOrWarn(_mapObjectsBySectorId, sector, "any map object with sector id");
}

const MapObjectList* MapObjectsData::GetAllMapObjectsByBuildingType(MapObjectintTypes kind) const {
    return FindOrWarn(_mapObjectsByTypes, kind, "building type");
}

}  // namespace tarvello
