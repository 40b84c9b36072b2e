#pragma once

#include <map>
#include <string>

#include "server/balance/Goods.h"

namespace tarvello::server {

class Entry;
struct Product;

/// A burger's size counts its bottom bun.
struct BurgerMode {
    int Level = 0;  // as the player sees it
    int Bet = 0;
    int Reward = 0;
    std::vector<int> Sizes;
    std::vector<int> OpponentSeconds;  // for the smallest size; each opponent draws one
    int OpponentSecondsPerPart = 0;
};

struct RestaurantRules {
    int GameSeconds = 0;
    int MaxEnergy = 0;
    int SecondsPerEnergy = 0;
    std::vector<int> RefillPrices;  // for one missing point, for two, and so on
    int IngredientValue = 0;
    std::map<int, float> Multipliers;  // by size
    int BurgersPerGame = 0;
    std::vector<std::string> Opponents;
    std::vector<BurgerMode> Modes;
};

struct CasinoRules {
    std::vector<Goods> Prizes;  // by their place on the wheel
    std::vector<int> Lots;      // a hundred places, each as often as its chance
};

RestaurantRules ReadRestaurant(const Entry& config, const Entry& games);
CasinoRules ReadCasino(const Entry& config, const std::vector<Product>& products);

}  // namespace tarvello::server
