#pragma once

#include <algorithm>
#include <optional>
#include <span>

#include "features/restaurant/PlayerViewData.h"
#include "features/restaurant/RestaurantData.h"
#include "platform/object/Signal.h"

namespace tarvello {

struct SignalOnPlayerWinBurgers : Signal<> {};
struct SignalOnRestaurantConfigLoaded : Signal<const RestaurantConfig&> {};

/// The burger game: a stake, an opponent, and burgers to be stacked against the clock. Until its rules have been
/// loaded, their numbers read as 0.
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

    std::span<const tarvello::RestaurantMode> RestaurantModes() const {
        if (!RestaurantConfig) return {};
        return RestaurantConfig->RestaurantModes;
    }

    virtual void SkipCooldown(Callback<> onSkipped) = 0;
    virtual void AddEnergyByVideo() = 0;

    virtual PlayerViewData InitPlayerViewData() const = 0;
    virtual PlayerViewData InitOpponentViewData() const = 0;

    /// Takes the stake when the game arrives.
    virtual void FindGame(Callback<> onFound) = 0;
    /// Backs out of a game that has not started, whether it has arrived or not.
    virtual void ReturnBet() = 0;
    /// Spends a point of energy, and calls back with the game's length in seconds.
    virtual void StartGame(Callback<float> onStarted) = 0;
    virtual std::vector<BurgerPtr> GetStartBurgers() const = 0;
    virtual BurgerPtr GetStartOpponentBurger() const = 0;

    /// One move of the player. An ingredient that the burger does not need next changes nothing.
    virtual void AddIngredient(int burgerId, IngredientType type, int64_t time, Callback<int> onIngredientAdded,
                               Callback<float, int> onPlayerScoreChanged, Callback<int, BurgerPtr> onBurgerChanged) = 0;
    /// Brings the opponent to where they are after that many seconds.
    virtual void UpdateAI(float gameDuration, Callback<> onReadinessUpdated, Callback<BurgerPtr> onBurgerChanged,
                          Callback<float> onOpponentScoreChanged) = 0;
    /// Sends the moves to the server, whose answer nobody waits for.
    virtual void FinishGame() = 0;
    virtual void CollectReward() = 0;

    std::optional<tarvello::RestaurantConfig> RestaurantConfig;
    tarvello::RestaurantMode RestaurantMode;  ///< Of the current game.
};

}  // namespace tarvello
