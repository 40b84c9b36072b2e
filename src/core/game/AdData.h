#pragma once

#include <cstdint>

#include "platform/values/Enum.h"

namespace tarvello {

/// Where a video is offered.
NAMED_ENUM(AdTypePanel, None = -1, CreateNewOrder = 1, FillOneOrder, RemoveOrderInMarket, RefreshOrdersInMarket,
           FillFoodSupply, RestaurantPlay, CasinoFreeSpin, Products, KivoCoins, MetroShuffle, SeaportShuffle,
           BazaarShuffle);

/// How many videos the player may still watch in one place.
struct AdStructData {
    void Describe(auto& fields) { fields("count", AvailableAdsCount)("time", AdsGenerationTime); }

    int AvailableAdsCount = 0;
    int64_t AdsGenerationTime = 0;
};

}  // namespace tarvello
