#pragma once

#include "model/ModelIds.h"

namespace tarvello {

/// A meal.
struct FoodSupplyProduct {
    void Describe(auto& fields) { fields("id", Id)("duration", Duration); }

    Id_Product Id;
    int Duration = 0;  ///< For how many seconds a portion feeds the city.
};

struct FoodSupplyConfig {
    void Describe(auto& fields) { fields("unlock_level", UnlockLevel)("products", Products); }

    int UnlockLevel = 0;
    std::vector<FoodSupplyProduct> Products;
};

}  // namespace tarvello
