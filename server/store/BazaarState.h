#pragma once

#include <map>
#include <vector>

#include "server/store/Moment.h"

namespace tarvello::server {

/// What a stall or a bundle sells, once.
struct BazaarOffer {
    /// As the game numbers them.
    enum class Money { Coins, Premium, Gold };

    int Id = 0;
    std::map<int, int> Products;
    Money Currency = Money::Gold;
    int Price = 0;
    bool IsSold = false;

    static void Describe(auto& self, auto field) {
        field("id", self.Id);
        field("products", self.Products);
        field("currency", self.Currency);
        field("price", self.Price);
        field("sold", self.IsSold);
    }
    bool operator==(const BazaarOffer&) const = default;
};

/// A locked slot has its offer too, which nobody is shown.
struct BazaarLine {
    std::vector<BazaarOffer> Offers;
    int OpenSlots = 0;

    static void Describe(auto& self, auto field) {
        field("offers", self.Offers);
        field("open_slots", self.OpenSlots);
    }
    bool operator==(const BazaarLine&) const = default;
};

/// Filled before it is sold, since the game opens it without waiting for an answer.
struct BazaarChest {
    std::map<int, int> Products;
    int Coins = 0;
    int Premium = 0;

    static void Describe(auto& self, auto field) {
        field("products", self.Products);
        field("coins", self.Coins);
        field("premium", self.Premium);
    }
    bool operator==(const BazaarChest&) const = default;
};

struct BazaarState {
    BazaarLine Stalls;
    BazaarLine Bundles;
    std::vector<BazaarChest> Chests;  // by type
    Moment<> EndsAt;

    static void Describe(auto& self, auto field) {
        field("stalls", self.Stalls);
        field("bundles", self.Bundles);
        field("chests", self.Chests);
        field("ends_at", self.EndsAt);
    }
    bool operator==(const BazaarState&) const = default;
};

}  // namespace tarvello::server
