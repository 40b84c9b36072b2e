#pragma once

#include "core/values/ModelIds.h"

namespace tarvello {

/// An offer of the top line, or a product in a chest.
struct SoukTopSlot {
    void Describe(auto& fields) {
        fields("id", SlotId)("product_id", ProductId)("product_count", Count)("product_price", Price);
        fields("is_rare", IsRare)("sold_out", SoldOut);
    }

    int SlotId = 0;
    Id_Product ProductId;
    int Count = 0;
    int Price = 0;  ///< In gold.
    bool IsRare = false;
    bool SoldOut = false;
};

struct TradeLineUnlockSlotPrice {
    void Describe(auto& fields) { fields("id", SlotId)("unlock_price", UnlockSlotPrice); }

    int SlotId = 0;
    int UnlockSlotPrice = 0;  ///< In hard currency.
};

/// The published odds of one type of chest, as fractions.
struct BazaarChances {
    void Describe(auto& fields) {
        fields("type", SlotId)("special_item_chance", SpecialItemChance)("common_item_chance", CommonItemChance);
        fields("kivo_bucks_chance", KivoBucksChance)("kivo_coins", KivoCoins);
    }

    int SlotId = 0;  ///< The type.
    float SpecialItemChance = 0;
    float CommonItemChance = 0;
    float KivoBucksChance = 0;
    int KivoCoins = 0;
};

struct SoukConfig {
    void Describe(auto& fields) {
        fields("available_reward_products", BazaarProducts)("loot_boxes", ChestsConfig);
        fields("top_tradeline", TopTradeline)("bottom_tradeline", BottomTradeline);
    }

    std::vector<SoukTopSlot> BazaarProducts;  ///< What chests may hold.
    std::vector<TradeLineUnlockSlotPrice> TopTradeline;
    std::vector<TradeLineUnlockSlotPrice> BottomTradeline;
    std::vector<BazaarChances> ChestsConfig;
};

}  // namespace tarvello
