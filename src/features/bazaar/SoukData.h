#pragma once

#include <memory>
#include <optional>

#include "features/bazaar/SoukConfig.h"
#include "model/prices/Price.h"

namespace tarvello {

class IAwardAction;
class Injector;

struct SoukTopTradeline {
    void Describe(auto& fields) { fields("slots_limit", SlotLimit)("slots", SlotOffers); }

    int SlotLimit = 0;
    std::vector<SoukTopSlot> SlotOffers;  ///< One for each unlocked slot.
};

struct SoukBottomOffer {
    void Describe(auto& fields) {
        fields("id", Id)("currency", Currency)("product_price", PriceValue)("products", Products)("sold_out", SoldOut);
    }

    bool SingleItemOffer() const { return Products.size() == 1; }

    /// None in a currency that the game does not know.
    std::optional<Price> GetPrice() const {
        switch (Currency) {
            case 0: return Price::Soft(PriceValue);
            case 1: return Price::Hard(PriceValue);
            case 2: return Price::Gold(PriceValue);
            default: return std::nullopt;
        }
    }

    int Id = 0;  ///< Its place in the line.
    int Currency = 0;
    int PriceValue = 0;
    ProductCounts Products;
    bool SoldOut = false;
};

struct BazaarLootBoxReward {
    void Describe(auto& fields) { fields("products", Products)("kivo_bucks", KivoBucks)("kivo_coins", KivoCoins); }

    /// Only to be shown: the products, then the currencies that there is any of.
    std::vector<std::shared_ptr<IAwardAction>> ToAwardActions(Injector& binder) const;

    std::vector<SoukTopSlot> Products;
    int KivoBucks = 0;
    int KivoCoins = 0;
};

/// A chest.
struct BazaarLootBox {
    void Describe(auto& fields) { fields("reward", BoxReward)("box_type", Id)("price", BoxPrice); }

    BazaarLootBoxReward BoxReward;
    int Id = 0;        ///< Its type.
    int BoxPrice = 0;  ///< In gold.
};

/// All that the bazaar offers now.
struct SoukData {
    void Describe(auto& fields) {
        fields("bottom_tradeline", BottomTradeItems)("top_tradeline", TopTradeItems)("loot_boxes", LootBoxes);
        fields("expire_time", ExpireTime)("shuffle_price", ShufflePrice);
    }

    std::optional<std::vector<SoukBottomOffer>> BottomTradeItems;  ///< One for each unlocked slot.
    SoukTopTradeline TopTradeItems;
    std::vector<BazaarLootBox> LootBoxes;
    int64_t ExpireTime = 0;
    int ShufflePrice = 0;  ///< In hard currency.
};

}  // namespace tarvello
