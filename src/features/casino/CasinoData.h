/*
 * Describes the wheel's prizes, the price of a paid spin and the chances, each read from named
 * fields. The order of `CasinoAwardType` matters, because the wheel and the info popup use its
 * values as indexes.
 */
#pragma once

#include "core/values/ModelIds.h"

namespace tarvello {

/// The wheel has one place for each.
NAMED_ENUM(CasinoAwardType, SoftCurrency, HardCurrency, KivoGems, WarehouseProduct, BlueprintOrPickaxe,
           ProductFirstLevel, ProductSecondLevel, ProductThirdLevel, OneMoreSpin, Jackpot);

struct CasinoAward {
    void Describe(auto& fields) { fields("count", Count)("type", AwardType)("product_id", ProductId); }

    // Tests a range of the enum, so `BlueprintOrPickaxe` counts as a product too, while
    // `OneMoreSpin` and `Jackpot` lie beyond it.
    bool IsProduct() const {
        return AwardType >= CasinoAwardType::WarehouseProduct && AwardType <= CasinoAwardType::ProductThirdLevel;
    }

    int Count = 0;
    CasinoAwardType AwardType = CasinoAwardType::SoftCurrency;
    Id_Product ProductId{-1};
};

struct CasinoData {
    void Describe(auto& fields) {
        fields("awards", Awards)("cost", PremiumSpinCost)("cooldown", FreeSpinCooldown)("probability", Probability);
    }

    std::vector<CasinoAward> Awards;
    int PremiumSpinCost = 0;
    int FreeSpinCooldown = 0;
    std::vector<int> Probability;  ///< In percent, by `CasinoAwardType`.
};

}  // namespace tarvello
