/*
 * Maps the city's counters to their serialized field names and totals the two counters that are
 * kept per key. Both totals are computed on each call, so they follow the maps without any update
 * step.
 */
#include "model/city/CityStatistics.h"

#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

int SumOf(const auto& counts) {
    // Summed in 64 bits and narrowed once at the end: two counts of 2,000,000,000 make
    // 4,000,000,000, which an `int` cannot hold, so the result stops at 2,147,483,647. An empty
    // map gives 0.
    int64_t sum = 0;
    for (const auto& [key, count] : counts) sum += count;
    return SaturatingCast<int>(sum);
}

}  // namespace

void CityStatistics::Describe(Fields& fields) {
    fields("produced_products", ProducedProducts)("collected_coins", CollectedCoinsData);
    fields("auction_earn_coins", AuctionEarnedCoins)("auction_buy_lots", AuctionPurchasedItemsCount);
    fields("auction_spend_coins", AuctionSpendCoins)("auction_sell_lots", AuctionSellItemsCount);
    fields("social_friends", SocialFriendsInvites)("unlock_sub_sectors", UnlockedSubSectors);
    fields("research", ResearchCount)("CityRenamesCount", CityRenamesCount);
}

int CityStatistics::TotalProducedProducts() const {
    return SumOf(ProducedProducts);
}

int CityStatistics::TotalCollectCommercialBuilingCoins() const {
    return SumOf(CollectedCoinsData);
}

}  // namespace tarvello
