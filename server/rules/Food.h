#pragma once

#include <map>

#include "server/rules/Game.h"

namespace tarvello::server {

// A recipe has the id of its meal. Feeding slots count from 1.

/// Takes the city through the zones that the food has left since the last request, each at its own time.
void FollowFood(Game& game);

/// From the first time that this is asked with the kitchen built, the city has the effects of its zone.
void StartFoodEffects(Game& game);

/// How full the food bar is, as the game shows it.
int FoodPercent(const Game& game);

bool CanCook(const Game& game, const Product& product);
bool IsSlotOpen(const Game& game, int slotId);

void Cook(Game& game, int recipeId);

struct Serving {
    std::map<int, int> MealsBySlot;
    int LastSlot = 0;  // Its multiplier applies to all the meals.
};

void Feed(Game& game, const Serving& serving);
void BuyFeedingSlot(Game& game, int slotId);

}  // namespace tarvello::server
