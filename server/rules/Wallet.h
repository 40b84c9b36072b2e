#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// Takes the whole price, or refuses and takes nothing.
void Pay(Game& game, const Goods& price);

/// Gives goods, even beyond the warehouse's capacity. Their experience may raise the level, which brings its gift.
void Grant(Game& game, const Goods& goods);

void BuyProducts(Game& game, const ProductList& products);
void BuyCoins(Game& game, int packageId);

}  // namespace tarvello::server
