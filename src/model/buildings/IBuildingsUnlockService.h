#pragma once

#include <optional>

#include "model/prices/Price.h"

namespace tarvello {

/// When each instance of a building type becomes available, and on what terms.
struct BuildingInstanceUnlockInfo {
    struct PriceLevelData {
        void Describe(auto& fields) {
            fields("player_level", PlayerLevel)("price", Price);
            fields("time_multiplier", TimeMultiplier)("exp_multiplier", ExperienceMultiplier);
        }

        int PlayerLevel = 0;
        std::optional<tarvello::Price> Price;
        float TimeMultiplier = 0;
        float ExperienceMultiplier = 0;
    };

    void Describe(auto& fields) {
        fields("building_id", BuildingId)("unlock_instances_conditions", UnlockInstanceConditions);
    }

    Id_IMapObjectType BuildingId;
    std::vector<PriceLevelData> UnlockInstanceConditions;  ///< The first is the first instance's.
};

/// The player level that each level of a building type needs.
struct BuildingLevelsUnlockInfo {
    struct UnlockLevelData {
        void Describe(auto& fields) { fields("building_level", BuildingLevel)("player_level", PlayerLevel); }

        int BuildingLevel = 0;
        int PlayerLevel = 0;
    };

    void Describe(auto& fields) { fields("building_id", BuildingId)("building_data", LevelConditions); }

    Id_IMapObjectType BuildingId;
    std::vector<UnlockLevelData> LevelConditions;
};

/// How many buildings of a type the player may own, from when, and what the next one costs. Missing data is logged and
/// reads as no price or 0.
class IBuildingsUnlockService {
public:
    struct NextInstances {
        int Count = 0;  ///< How many are allowed in all from `Level` on.
        int Level = 0;
    };

    virtual ~IBuildingsUnlockService() = default;

    virtual void Init(std::vector<BuildingInstanceUnlockInfo> instances,
                      std::vector<BuildingLevelsUnlockInfo> levels) = 0;

    /// 0 for a type without level gates; the largest `int` when none lies above.
    virtual int GetNextUpgradeLevel(Id_IMapObjectType type, int buildingLevel) const = 0;
    virtual int GetBuildingUnlockLevel(Id_IMapObjectType type) const = 0;

    /// Null when nothing unlocks at that level.
    virtual const std::vector<Id_IMapObjectType>* GetNewUnlockedBuildings(int playerLevel) const = 0;

    virtual std::optional<Price> GetNewBuildingInstancePrice(Id_IMapObjectType type) const = 0;
    virtual std::optional<Price> GetBuildingInstancePrice(Id_IMapObjectType type, int instanceIndex) const = 0;
    virtual int GetMaxInstancesCount(Id_IMapObjectType type, int playerLevel) const = 0;

    /// Nothing when no further instance lies above the player's level.
    virtual std::optional<NextInstances> GetNextAvailableInstancesCount(Id_IMapObjectType type) const = 0;
    virtual int GetAvailableBuildingsCountFromList(const std::vector<Id_IMapObjectType>& types) const = 0;

    /// Negative when more stand than the level allows.
    virtual int GetAvailableBuildingInstancesCount(Id_IMapObjectType type) const = 0;

    virtual float GetBuildingInstanceTimeMultiplier(Id_IMapObjectType type, int instanceIndex) const = 0;
    virtual float GetRewardExperienceMultiplier(Id_IMapObjectType type, int instanceIndex) const = 0;
};

}  // namespace tarvello
