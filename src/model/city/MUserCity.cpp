/*
 * Answers questions about a whole city by asking its sector maps in turn, and names the city's
 * fields for serialization. Object searches stop at the first map with a match and give null when
 * none has one.
 */
#include "model/city/MUserCity.h"

#include "model/city/ICityMap.h"
#include "platform/json/Fields.h"
#include "platform/values/Find.h"

namespace tarvello {

void MUserCity::Describe(Fields& fields) {
    fields("id", Id)("name", CityName)("stat", CityStatistics)("happiness", Happiness);
}

ICityMap* MUserCity::GetBusinessSectorById(BusinessSectorsTypes sector) const {
    // The caller gets a bare pointer and no share in the map's ownership.
    return FindPointerBy(CityMaps, &ICityMap::BusinessSector, sector).get();
}

MapObjectPtr MUserCity::GetMapObjectInCityByID(Id_IMapObject mapId) const {
    for (const auto& map : CityMaps) {
        if (MapObjectPtr object = map->GetMapObject(mapId)) return object;
    }
    return nullptr;
}

MapObjectPtr MUserCity::GetMapObjectInCityByType(MapObjectintTypes kind) const {
    for (const auto& map : CityMaps) {
        if (MapObjectPtr object = map->FindMapObject(kind)) return object;
    }
    return nullptr;
}

}  // namespace tarvello
