/*
 * Describes a gift from the citizens of a building: its id, the building that offers it and what
 * it holds. `Describe` is a template here, so this header needs no definition of the field reader.
 */
#pragma once

#include <optional>

#include "model/products/ProductData.h"

namespace tarvello {

/// What a gift holds.
struct IAwardItem {
    void Describe(auto& fields) {
        fields("kivo_coins", Coins)("kivo_bucks", KivoBucks)("gold", GoldBars)("exp", Experience)("product", Product);
    }
    bool operator==(const IAwardItem&) const = default;

    // An amount of 0, which is the default, stands for nothing of that kind.
    bool HaveCoins() const { return Coins > 0; }
    bool HaveKivoBucks() const { return KivoBucks > 0; }
    bool HaveGoldBars() const { return GoldBars > 0; }
    bool HaveExperience() const { return Experience > 0; }
    bool HaveProduct() const { return Product.has_value(); }

    int Coins = 0;
    int KivoBucks = 0;
    int GoldBars = 0;
    int Experience = 0;
    std::optional<AwardProduct> Product;
};

struct CitizenGift {
    void Describe(auto& fields) { fields("id", Id)("map_building_id", BuildingId)("gift", Reward); }
    bool operator==(const CitizenGift&) const = default;

    int Id = 0;
    Id_IMapObject BuildingId;
    IAwardItem Reward;
};

}  // namespace tarvello
