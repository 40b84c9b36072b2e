#pragma once

#include "core/values/ModelIds.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IBuildingsUnlockService;
class IGameManager;
class IMapObjectsData;
class IPlayerExperience;
class IProductsData;
struct UserLevel;

/// What the level that the player has just reached gives and unlocks.
class LevelUpContext final : public Injectable {
public:
    /// Counted from 0.
    int CurrentLevel() const;

    /// Null before the table is loaded.
    const UserLevel* GetCurrentLevelObjectUserBalance() const;
    std::vector<const Product*> GetUnlockedProducts() const;

    /// The prototypes of the types that the player does not own yet.
    MapObjectList GetUnlockedBuildings() const;

private:
    Inject<IPlayerExperience> jPlayerExperirience{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<IProductsData> jProductsData{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<IGameManager> jGameManager{this};
};

}  // namespace tarvello
