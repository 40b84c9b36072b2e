#pragma once

#include <map>

#include "core/values/ModelIds.h"

namespace tarvello {

/// A meal.
struct FoodSupplyProduct {
    void Describe(auto& fields) { fields("id", Id)("duration", Duration); }

    /// In hours and minutes.
    std::string DurationText() const;

    Id_Product Id;
    int Duration = 0;  ///< For how many seconds a portion feeds the city.
};

struct FoodSupplyConfig {
    void Describe(auto& fields) { fields("unlock_level", UnlockLevel)("products", Products); }

    bool IsFoodSupplyProduct(Id_Product product) const;

    /// Null, with an error, for a product that is no meal.
    const FoodSupplyProduct* GetProduct(Id_Product product) const;

    int UnlockLevel = 0;
    std::vector<FoodSupplyProduct> Products;

private:
    const std::map<Id_Product, FoodSupplyProduct>& CachedProducts() const;

    mutable std::map<Id_Product, FoodSupplyProduct> _cachedProducts;
};

}  // namespace tarvello
