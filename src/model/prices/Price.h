#pragma once

#include "core/values/ModelIds.h"

namespace tarvello {

NAMED_FLAGS(PriceType, None = 0, Soft = 1, Hard = 2, Resources = 4, ListResources = 8, Gold = 16);

/// What something costs. Only the parts that `PriceType` names apply.
struct Price {
    static Price Soft(int coins) { return {.SoftPrice = coins, .PriceType = PriceType::Soft}; }
    static Price Hard(int bucks) { return {.HardPrice = bucks, .PriceType = PriceType::Hard}; }
    static Price Gold(int bars) { return {.GoldPrice = bars, .PriceType = PriceType::Gold}; }
    static Price Goods(ProductCounts products) {
        return {.ProductsPrice = std::move(products), .PriceType = PriceType::Resources};
    }

    bool IsNeedSoft() const { return HasFlag(PriceType, PriceType::Soft); }
    bool IsNeedHard() const { return HasFlag(PriceType, PriceType::Hard); }
    bool IsNeedGold() const { return HasFlag(PriceType, PriceType::Gold); }
    bool IsNeedProducts() const {
        return HasFlag(PriceType, PriceType::Resources) || HasFlag(PriceType, PriceType::ListResources);
    }

    /// The amount of a price in one currency; for any other, a warning and 0.
    int GetPriceValue() const;

    /// The server numbers the combinations in its own way. A number without a meaning changes nothing.
    void SetServerPriceType(int number);

    std::string ToString() const;
    void Describe(Fields& fields);

    int SoftPrice = 0;
    int HardPrice = 0;
    int GoldPrice = 0;
    ProductCounts ProductsPrice;
    tarvello::PriceType PriceType = tarvello::PriceType::None;
};

}  // namespace tarvello
