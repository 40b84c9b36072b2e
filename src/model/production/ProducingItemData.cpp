/*
 * Compares a recipe's inputs with the stock. Inputs that are covered get no entry, so an empty
 * result means nothing is missing.
 */
#include "model/production/ProducingItemData.h"

#include "model/player/IPlayerResources.h"

namespace tarvello {

ProductCounts ProducingItemData::GetNotEnoughProductsList(const IPlayerResources& resources) const {
    ProductCounts missing;
    for (const auto& [product, needed] : IncomingProducts) {
        const int stored = resources.GetProductCount(product);
        // With 5 needed and 3 stored the entry is 2.
        if (stored < needed) missing.Set(product, needed - stored);
    }
    return missing;
}

}  // namespace tarvello
