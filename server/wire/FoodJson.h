#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// The recipes and the feeding slots.
Json KitchenJson(const Game& game);

/// The zones, and until when the food lasts.
Json FoodStatusJson(const Game& game);

}  // namespace tarvello::server
