#pragma once

#include "model/products/ProductData.h"
#include "platform/reactive/ReactiveProperty.h"

namespace tarvello {

struct SeaportAward {
    void Describe(auto& fields) { fields("coins", Coins)("exp", Experience)("product", Product)("products", Products); }

    int Coins = 0;
    int Experience = 0;
    std::optional<AwardProduct> Product;  ///< Only the quests look at it.
    std::vector<AwardProduct> Products;
};

/// A place on the desk, with the order that it holds now.
struct SeaportOrderSlot {
    void Describe(auto& fields) {
        fields("id", OrderId)("position", ServerPosition)("awards", Awards)("products", ProductOrderItems);
        fields("count_free_shuffle_left", FreeSkip)("count_free_shuffle_total", FreeSkipTotal)("left_time",
                                                                                               ShuffleEndTime);
    }

    bool IsShuffling() const { return ShuffleTimeLeft.Value() > 0; }

    Id<SeaportOrderSlot> OrderId;
    int ServerPosition = 0;
    int FreeSkip = 0;
    int FreeSkipTotal = 0;
    SeaportAward Awards;
    std::vector<ProductRequirementItem> ProductOrderItems;
    int64_t ShuffleEndTime = 0;  ///< On the game clock; 0 when it does not wait.
    ReactiveProperty<int64_t> ShuffleTimeLeft{0};
    bool IsPending = false;  ///< It was sent, shuffled or skipped, and the server has yet to answer.
};

using SeaportSlotPtr = std::shared_ptr<SeaportOrderSlot>;

struct NetworkSeaportOrderDesk {
    void Describe(auto& fields) {
        fields("orders", OrderSlots)("skip_price", SkipPrice)("shuffle_time", ShuffleTime)("created_at", CreatedAt);
    }

    std::vector<SeaportSlotPtr> OrderSlots;
    int SkipPrice = 0;
    int ShuffleTime = 10;
    int CreatedAt = 0;
};

using ISeaportAward = SeaportAward;
using ISeaportOrderSlot = SeaportOrderSlot;

}  // namespace tarvello
