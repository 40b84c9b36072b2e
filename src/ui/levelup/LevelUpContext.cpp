/*
 * Answers what the player's current level brings: its balance data, the products and the buildings
 * it unlocks. Nothing is cached, so each call goes by the level at that moment, and results taken
 * before and after a level change can differ.
 */
#include "ui/levelup/LevelUpContext.h"

#include "core/logging/Logging.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/city/IGameManager.h"
#include "model/objects/IMapObjectsData.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IUserLevelsData.h"
#include "model/products/IProductsData.h"

namespace tarvello {

int LevelUpContext::CurrentLevel() const {
    return jPlayerExperirience->CurrentLevel;
}

const UserLevel* LevelUpContext::GetCurrentLevelObjectUserBalance() const {
    return jPlayerExperirience->ObjectUserLevelsesBalanceData().GetLevel(CurrentLevel());
}

std::vector<const Product*> LevelUpContext::GetUnlockedProducts() const {
    std::vector<const Product*> unlocked;
    for (const Product& product : jProductsData->Products()) {
        // Only an exact match counts: at level 7 a product of level 6 is not listed again. The
        // pointers refer to the product data itself and must not outlive it.
        if (product.UnlockLevel == CurrentLevel()) unlocked.push_back(&product);
    }
    return unlocked;
}

MapObjectList LevelUpContext::GetUnlockedBuildings() const {
    const std::vector<Id_IMapObjectType>* types = jBuildingsUnlockService->GetNewUnlockedBuildings(CurrentLevel());
    // Null means no new buildings for this level, and gives an empty list.
    if (!types) return {};

    MapObjectList unlocked;
    for (const Id_IMapObjectType type : *types) {
        // Leaves out types of which the game manager already finds a map object.
        if (jGameManager->FindMapObjectByTypeId(type)) continue;
        if (MapObjectPtr prototype = jMapObjectsData->GetByBuildingIdAndLevel(type, 0)) {
            unlocked.push_back(std::move(prototype));
        } else {
            Logging::LogError(LoggingChannel::Debug, "Not found balance data for BuildingId: " + type.ToString());
        }
    }
    return unlocked;
}

}  // namespace tarvello
