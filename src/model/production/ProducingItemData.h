#pragma once

#include "core/values/ModelIds.h"

namespace tarvello {

class IPlayerResources;

/// A recipe. A running job keeps a copy of its own.
struct ProducingItemData {
    void Describe(auto& fields) {
        fields("incoming_goods", IncomingProducts)("out_coming_good", OutcomingProducts);
        fields("amount", Amount)("producing_time", ProducingTime);
    }

    /// By how much the warehouse falls short of each input.
    ProductCounts GetNotEnoughProductsList(const IPlayerResources& resources) const;

    ProductCounts IncomingProducts;
    Id_Product OutcomingProducts;
    int Amount = 0;
    float ProducingTime = 0;  ///< Seconds.
};

using IProducingItemData = ProducingItemData;
using RecipePtr = std::shared_ptr<ProducingItemData>;
using RecipeList = std::vector<RecipePtr>;

}  // namespace tarvello
