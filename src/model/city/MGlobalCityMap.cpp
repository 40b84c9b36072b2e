/*
 * Prepares the objects that belong to no single sector's grid: Init stores the ids, thins out the
 * warehouses, then initializes and indexes what is left before announcing the map. Upgrades look
 * the object up by id and log an error if it is absent.
 */
#include "model/city/MGlobalCityMap.h"

#include "core/logging/IDebug.h"
#include "core/values/KnownIds.h"
#include "model/city/CitySignals.h"
#include "model/objects/IMapObject.h"

namespace tarvello {

void MGlobalCityMap::Init(Id_IPlayerProfile user, Id_IUserCity city, Id_IBusinessSector sector) {
    UserId = user;
    UserCityId = city;
    BusinessSectorId = sector;
    ClearIndexes();
    KeepOneWarehouse();
    for (const MapObjectPtr& object : _mapObjects) {
        InitObject(*object, sector);
        AddToIndexes(object);
    }
    for (const MapObjectPtr& object : _mapObjects) object->OnPostInitObject();
    jSignalOnInitGlobalCityMap->Dispatch(*this);
}

// Keeps the first warehouse and moves it to the end: A, W1, B, W2 becomes A, B, W1. Init calls it
// before indexing, so the dropped ones are never found.
void MGlobalCityMap::KeepOneWarehouse() {
    const auto isWarehouse = [](const MapObjectPtr& object) { return object->ObjectTypeID == Known::Warehouse; };
    const auto first = std::ranges::find_if(_mapObjects, isWarehouse);
    if (first == _mapObjects.end()) return;
    // Copied out, because the erasure below invalidates the iterator.
    const MapObjectPtr warehouse = *first;
    std::erase_if(_mapObjects, isWarehouse);
    _mapObjects.push_back(warehouse);
}

void MGlobalCityMap::UpgradeObject(Id_IMapObject mapId) {
    const MapObjectPtr object = FindMapObject(mapId);
    if (!object) return jDebug->LogError(fmt::format("Failed to upgrade object in global city map by id: {}", mapId));
    Upgrade(object, BusinessSectorId);
}

}  // namespace tarvello
