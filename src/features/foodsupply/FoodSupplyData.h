#pragma once

#include "model/prices/Price.h"
#include "model/products/ProductData.h"
#include "platform/values/Find.h"

namespace tarvello {

struct FoodSupplyProductRecipe {
    void Describe(auto& fields) { fields("recipe_id", RecipeId)("id", Id)("products", Products); }

    int RecipeId = 0;
    Id_Product Id;  ///< The meal.
    std::vector<ProductData> Products;
};

struct FoodSupplyFeedingSlot {
    void Describe(auto& fields) {
        fields("id", Id)("time_multiplier", TimeMultiplier)("is_locked", IsLocked);
        fields("unlock_price", UnlockPrice)("unlock_level", UnlockLevel);
    }

    int Id = 0;
    float TimeMultiplier = 0;
    bool IsLocked = false;
    Price UnlockPrice;
    int UnlockLevel = 0;
};

/// What the building can cook, and the slots that it serves from.
struct FoodSupplyData {
    void Describe(auto& fields) { fields("available_products", AvailableProducts)("feeding_slots", FeedingSlots); }

    const FoodSupplyProductRecipe* FindProduct(int recipeId) const {
        return FindBy(AvailableProducts, &FoodSupplyProductRecipe::RecipeId, recipeId);
    }

    std::vector<FoodSupplyProductRecipe> AvailableProducts;
    std::vector<FoodSupplyFeedingSlot> FeedingSlots;
};

/// One stretch of the food bar.
struct FoodSupplyZoneSettings {
    void Describe(auto& fields) {
        fields("zone_index", ZoneIndex)("effects", CityStatusEffectsIds)("total_duration", TotalDuration);
    }
    bool operator==(const FoodSupplyZoneSettings&) const = default;

    int ZoneIndex = 0;
    std::vector<int> CityStatusEffectsIds;
    int TotalDuration = 0;
};

/// The server knows this record; no answer that the game asks for holds one.
struct FoodSupplyOrder {
    void Describe(auto& fields) {
        fields("food_supply_id", FoodSupplyId)("time_start", TimeStarted)("time_end", TimeEnd);
    }

    int FoodSupplyId = 0;
    int64_t TimeStarted = 0;
    int64_t TimeEnd = 0;
};

struct FoodSupplyCityInfo {
    void Describe(auto& fields) {
        fields("zones", ZonesSettings)("max_food_supply_time", MaxFoodSupplyTime)("end_effect_time",
                                                                                  TotalFoodSupplyEndTime);
    }

    std::vector<FoodSupplyZoneSettings> ZonesSettings;
    int MaxFoodSupplyTime = 0;
    int64_t TotalFoodSupplyEndTime = 0;  ///< When the food runs out, on the game clock; 0 without any.
};

}  // namespace tarvello
