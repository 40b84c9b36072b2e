/*
 * Finds meals by product id. The first lookup copies the Products list into a map; once that map
 * holds anything, later changes to Products are not seen. The pointers that GetProduct returns
 * lead into the map, so they must not outlive the config.
 */
#include "features/foodsupply/FoodSupplyConfig.h"

#include "client/localization/LocalizationUtils.h"
#include "core/logging/Logging.h"
#include "core/utilities/UiUtilities.h"
#include "platform/values/Format.h"

namespace tarvello {

std::string FoodSupplyProduct::DurationText() const {
    return LocalizationUtils::Localize("FOOD_SUPPLY_DURATION", UiUtilities::GetFormattedTimeFromSeconds_H_M(Duration));
}

bool FoodSupplyConfig::IsFoodSupplyProduct(Id_Product product) const {
    return CachedProducts().contains(product);
}

const FoodSupplyProduct* FoodSupplyConfig::GetProduct(Id_Product product) const {
    if (IsFoodSupplyProduct(product)) return &CachedProducts().at(product);
    Logging::LogError(LoggingChannel::Debug,
                      Format("Config for Food SupplyProduct [{0}] not found in FoodSupplyConfig.", product));
    return nullptr;
}

const std::map<Id_Product, FoodSupplyProduct>& FoodSupplyConfig::CachedProducts() const {
    if (!_cachedProducts.empty()) return _cachedProducts;
    for (const FoodSupplyProduct& meal : Products) {
        // The first entry wins: of two meals with one id that last 60 and 120 seconds, the one
        // with 60 stays and the other is only logged.
        if (_cachedProducts.emplace(meal.Id, meal).second) continue;
        Logging::LogError(LoggingChannel::Debug,
                          Format("Food Supply Product [{0}] contains in FS Product list twice.", meal.Id));
    }
    return _cachedProducts;
}

}  // namespace tarvello
