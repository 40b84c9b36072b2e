#pragma once

#include "server/balance/Goods.h"

namespace tarvello::server {

class Entry;
struct Product;

/// Each draw gives a rare product, premium currency, or else a common product.
struct ChestKind {
    int Price = 0;  // in gold
    int Coins = 0;
    int Draws = 0;
    int RarePercent = 0;
    int PremiumPercent = 0;
};

/// An offer's worth is the premium price of its goods.
struct BazaarRules {
    int RenewSeconds = 0;
    int ShufflePrice = 0;

    // By slot. Those at the start that cost nothing are open at once.
    std::vector<int> StallUnlockPrices;
    std::vector<int> BundleUnlockPrices;

    int StallWorth = 0;
    int StallGoldPerWorth = 0;
    int BundleWorth = 0;
    int MostKindsInBundle = 0;
    std::vector<double> BundlePricePerWorth;  // in coins, premium currency and gold

    std::vector<ChestKind> Chests;  // by type
    ProductList CommonPrizes;
    ProductList RarePrizes;
    int PremiumPrize = 0;
};

/// `config` is what the game is told too; `offers` is the server's alone.
BazaarRules ReadBazaarRules(const Entry& config, const Entry& offers, const std::vector<Product>& products);

}  // namespace tarvello::server
