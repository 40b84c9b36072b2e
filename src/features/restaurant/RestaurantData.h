#pragma once

#include <memory>
#include <string>

#include "platform/values/Enum.h"
#include "platform/values/OrderedMap.h"

namespace tarvello {

NAMED_ENUM(IngredientType, BunTop = 1, Meat, Salad, Tomato, Cucumber, Onion, Cheese);

struct RestaurantMode {
    void Describe(auto& fields) { fields("bet", Bet)("reward", Reward)("level", Level); }

    int Bet = 0;
    int Reward = 0;
    int Level = 0;  ///< The shown level that unlocks it, and its name to the server.
};

struct RestaurantConfig {
    void Describe(auto& fields) {
        fields("game_time", GameTime)("cooldown", CooldownTime)("max_energy", MaxEnergy);
        fields("configPrices", CooldownSkipPrices)("types", RestaurantModes);
        fields("ingredient_value", IngredientValue)("burger_size_multiplier", MultiplierByBurgerTypeId);
        fields("count_ingredient", IngredientCount)("cooldown_ingredient", IngredientCooldown);
    }

    float GameTime = 0;
    float CooldownTime = 0;  ///< Seconds for one point of energy.
    int MaxEnergy = 0;
    std::vector<float> CooldownSkipPrices;  ///< For one missing point, for two, and so on.
    int IngredientValue = 0;
    OrderedMap<int, float> MultiplierByBurgerTypeId;  ///< By `BurgerData::Size`.
    std::vector<RestaurantMode> RestaurantModes;
    int IngredientCount = 0;
    int IngredientCooldown = 0;
};

struct BurgerData {
    void Describe(auto& fields) { fields("id", Id)("i", IngredientTypes); }

    /// With the bottom bun, which is never put on.
    int Size() const { return static_cast<int>(IngredientTypes.size()) + 1; }

    bool IsBurgerReady() const { return ReadyIngredients >= std::ssize(IngredientTypes); }
    bool IsPartReady(int index) const { return index < ReadyIngredients; }
    bool CanIncrementReadyBy(IngredientType type) const {
        return !IsBurgerReady() && IngredientTypes[ReadyIngredients] == type;
    }
    void IncrementReadyIngredients() { ++ReadyIngredients; }

    /// With nothing put on.
    BurgerData Clone() const { return {Id, IngredientTypes}; }

    int Id = 0;
    std::vector<IngredientType> IngredientTypes;  ///< From the bottom up.
    int ReadyIngredients = 0;
};

using BurgerPtr = std::shared_ptr<BurgerData>;

struct RestaurantGame {
    struct RestaurantOpponent {
        void Describe(auto& fields) {
            fields("id", Id)("level", Level)("name", CityName);
            fields("fb_id", FbId)("google_id", GoogleId)("game_center_id", GameCenterId)("twitter_id", TwitterId);
        }

        std::string Id;
        std::string Level;
        std::string CityName;
        std::string FbId;
        std::string GoogleId;
        std::string GameCenterId;
        std::string TwitterId;
    };

    void Describe(auto& fields) { fields("profiles", Opponent)("burgers", BurgerDatas)("ai", AITimeByBurgerTypeId); }

    RestaurantOpponent Opponent;
    std::vector<BurgerData> BurgerDatas;
    OrderedMap<int, float> AITimeByBurgerTypeId;  ///< The opponent's seconds for a burger, by `BurgerData::Size`.
};

/// One move of the player.
struct IngredientData {
    void Describe(auto& fields) { fields("id_i", IngredientId)("id_b", BurgerId)("time", TimeSinceGameStart); }

    IngredientType IngredientId{};
    int BurgerId = 0;
    int64_t TimeSinceGameStart = 0;
};

}  // namespace tarvello
