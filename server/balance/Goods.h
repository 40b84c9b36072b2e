/*
 * Bundles amounts of currency, experience and products, with zeros and an empty list meaning
 * nothing.
 */
#pragma once

#include <vector>

namespace tarvello::server {

struct ProductCount {
    int ProductId = 0;
    int Count = 0;
};

using ProductList = std::vector<ProductCount>;

/// A price or a gift.
struct Goods {
    int Coins = 0;
    int Premium = 0;
    int Gold = 0;
    int Gems = 0;
    int Experience = 0;
    ProductList Products;

    // Gems do not count here: 5 gems alone are no money, yet not empty.
    bool HasMoney() const { return Coins > 0 || Premium > 0 || Gold > 0; }
    bool IsEmpty() const { return !HasMoney() && Gems == 0 && Experience == 0 && Products.empty(); }
};

}  // namespace tarvello::server
