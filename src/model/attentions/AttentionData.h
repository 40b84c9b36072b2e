#pragma once

#include "platform/values/Enum.h"

namespace tarvello {

/// What a building wants from the player. The smaller the value, the more important.
NAMED_FLAGS(AttentionsTypes, None = 0, Road = 1, Electricity = 2, BuildingLocked = 4, OrderDesk = 8, Crystals = 16,
            Achievement = 32, Coin = 64, CinemaAd = 128, CityOrderDesk = 256, CustomProductToLoad = 512,
            TradeProductBought = 1024, ReadyForUpgrade = 2048, QuestsAchieved = 4096, QuestsAvailable = 8192,
            CasinoSpinAvailable = 16384, Reward = 32768, HungryPopulation = 65536, NeedWaterSupply = 131072,
            NeedWasteManagement = 262144, NotEnoughProducts = 524288);

/// The most important one of these.
constexpr AttentionsTypes GetOnlyHighest(AttentionsTypes attentions) {
    const auto bits = static_cast<unsigned>(attentions);
    return static_cast<AttentionsTypes>(bits & -bits);
}

struct AttentionData {
    bool operator==(const AttentionData&) const = default;

    AttentionsTypes AttentionType = AttentionsTypes::None;
};

}  // namespace tarvello
