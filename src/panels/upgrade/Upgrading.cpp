/*
 * Passes an upgrade to the map that holds the building, either the global one or that of its
 * sector.
 */
#include "panels/upgrade/Upgrading.h"

#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/city/IGlobalCityMap.h"
#include "model/objects/IMapObject.h"

namespace tarvello {

void StartUpgrade(const IGameManager& game, const IMapObject& building) {
    const bool isGlobal = ToBusinessSectorType(building.SectorId) == BusinessSectorsTypes::Global;
    if (isGlobal) return game.GlobalCityMap()->UpgradeObject(building.MapID);
    // If the sector has no map, nothing happens.
    if (ICityMap* map = game.GetMap(building.SectorId)) map->UpgradeObject(building.MapID);
}

}  // namespace tarvello
