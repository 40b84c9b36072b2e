#pragma once

#include <algorithm>
#include <optional>

#include "features/restaurant/RestaurantData.h"
#include "platform/object/Signal.h"

namespace tarvello {

struct SignalOnPlayerWinBurgers : Signal<> {};
struct SignalOnRestaurantConfigLoaded : Signal<const RestaurantConfig&> {};

/// The burger restaurant's rules. Until they have been loaded, its numbers read as 0.
class IRestaurant {
public:
    virtual ~IRestaurant() = default;

    bool RestaurantConfigInited() const { return RestaurantConfig.has_value(); }
    int MaxEnergy() const { return RestaurantConfig ? RestaurantConfig->MaxEnergy : 0; }
    float CooldownTime() const { return RestaurantConfig ? RestaurantConfig->CooldownTime : 0; }

    /// In hard currency. Past the end of the price list, its last price.
    float GetCooldownSkipPrice(int missingPoints) const {
        if (!RestaurantConfig || RestaurantConfig->CooldownSkipPrices.empty()) return 0;
        const std::vector<float>& prices = RestaurantConfig->CooldownSkipPrices;
        return prices[std::clamp<int64_t>(missingPoints, 1, std::ssize(prices)) - 1];
    }

    std::optional<tarvello::RestaurantConfig> RestaurantConfig;
};

}  // namespace tarvello
