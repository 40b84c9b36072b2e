#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// What the player can make, with all that goes into it, in the buildings that they own. For a player who can make
/// nothing, the raw goods of their level.
std::vector<const Product*> ProductsWithinReach(const Game& game);

// Between the form in which products are stored and that in which they are paid.
ProductList ListOf(const std::map<int, int>& counts);
std::map<int, int> CountsOf(const ProductList& products);

}  // namespace tarvello::server
