/*
 * Declares the service that keeps the unlock tables by building type and reads them together with
 * the player's level and the city's buildings. `Init` fills the three maps, and the queries are
 * const and leave them as they are, so it has to run before them.
 */
#pragma once

#include "model/buildings/IBuildingsUnlockService.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IGameManager;
class IPlayerExperience;

class BuildingsUnlockService final : public IBuildingsUnlockService, public Injectable {
public:
    // Takes the lists by value and moves them into the maps. It throws on a type listed twice, and
    // so also on a second call with the same types.
    void Init(std::vector<BuildingInstanceUnlockInfo> instances, std::vector<BuildingLevelsUnlockInfo> levels) override;

    int GetNextUpgradeLevel(Id_IMapObjectType type, int buildingLevel) const override;
    int GetBuildingUnlockLevel(Id_IMapObjectType type) const override;
    // The pointer leads into the service's own map, so callers should not keep it beyond the
    // service's life.
    const std::vector<Id_IMapObjectType>* GetNewUnlockedBuildings(int playerLevel) const override;
    std::optional<Price> GetNewBuildingInstancePrice(Id_IMapObjectType type) const override;
    std::optional<Price> GetBuildingInstancePrice(Id_IMapObjectType type, int instanceIndex) const override;
    int GetMaxInstancesCount(Id_IMapObjectType type, int playerLevel) const override;
    std::optional<NextInstances> GetNextAvailableInstancesCount(Id_IMapObjectType type) const override;
    int GetAvailableBuildingsCountFromList(const std::vector<Id_IMapObjectType>& types) const override;
    int GetAvailableBuildingInstancesCount(Id_IMapObjectType type) const override;
    float GetBuildingInstanceTimeMultiplier(Id_IMapObjectType type, int instanceIndex) const override;
    float GetRewardExperienceMultiplier(Id_IMapObjectType type, int instanceIndex) const override;

private:
    using Instance = BuildingInstanceUnlockInfo::PriceLevelData;
    using Gate = BuildingLevelsUnlockInfo::UnlockLevelData;

    /// Null, with an error, for a type without entries.
    const std::vector<Instance>* InstancesOf(Id_IMapObjectType type) const;
    // `which` names the field to read; a missing type or instance gives 0.
    float Multiplier(Id_IMapObjectType type, int instanceIndex, float Instance::*which) const;

    Inject<IGameManager> jGameManager{this};
    Inject<IPlayerExperience> jPlayerExperience{this};

    OrderedMap<Id_IMapObjectType, std::vector<Instance>> _instances;  // No list is empty.
    OrderedMap<Id_IMapObjectType, std::vector<Gate>> _gates;          // By rising building level.
    // Derived in `Init` from the first instance of each type, with the player level as the key.
    OrderedMap<int, std::vector<Id_IMapObjectType>> _availableByLevelBuildings;
};

}  // namespace tarvello
