#pragma once

#include "core/values/ModelIds.h"

namespace tarvello {

/// One product that a building's next level needs.
struct ProductForUpgrade {
    void Describe(auto& fields) { fields("id", ProductID)("count", ProductsCount)("done", IsLoaded); }

    Id_Product ProductID;
    int ProductsCount = 0;
    bool IsLoaded = false;  ///< It has been delivered.
};

struct ProductsToUnlockItem {
    void Describe(auto& fields) { fields("product_id", ProductID)("count", Count); }

    Id_Product ProductID;
    int Count = 0;
};

/// What the repair of a locked building needs.
struct ProductsToUnlock {
    void Describe(auto& fields) { fields("products_both", Products); }

    std::optional<std::vector<ProductsToUnlockItem>> Products;
};

using IProductForUpgrade = ProductForUpgrade;
using IProductsToUnlock = ProductsToUnlock;
using IProductsToUnlockItem = ProductsToUnlockItem;

}  // namespace tarvello
