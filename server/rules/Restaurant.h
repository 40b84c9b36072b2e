#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

struct BurgerMove {
    int Ingredient = 0;
    int BurgerId = 0;
    int Second = 0;
};

int BurgerEnergy(const Game& game);
void BuyBurgerEnergy(Game& game);
void GainBurgerEnergyByVideo(Game& game);

/// Costs nothing yet. Whatever game was dealt before is abandoned.
const BurgerGame& DealBurgerGame(Game& game, int modeLevel);
/// Takes the stake and a point of energy.
void StartBurgerGame(Game& game, int modeLevel);
/// Replays the moves, and pays the reward if they win.
bool FinishBurgerGame(Game& game, int modeLevel, const std::vector<BurgerMove>& moves);

}  // namespace tarvello::server
