#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

constexpr int SecondsPerHour = 3600;

/// The till as it stands now.
Till TillNow(const Game& game);
int CoinsIn(const Till& till);

/// Lets the till fill at the city's present rate from now on. It follows every change of a player.
void UpdateTaxRate(Game& game);

/// Returns the coins collected.
int CollectTaxes(Game& game);

}  // namespace tarvello::server
