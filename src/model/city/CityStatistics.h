#pragma once

#include "core/values/ModelIds.h"

namespace tarvello {

/// What the server has counted in this city so far; quests and achievements count on from it.
struct CityStatistics {
    void Describe(Fields& fields);

    int TotalProducedProducts() const;
    int TotalCollectCommercialBuilingCoins() const;

    ProductCounts ProducedProducts;
    OrderedMap<Id_IMapObjectType, int> CollectedCoinsData;
    int AuctionEarnedCoins = 0;
    int AuctionPurchasedItemsCount = 0;
    int AuctionSpendCoins = 0;
    int AuctionSellItemsCount = 0;
    int SocialFriendsInvites = 0;
    int UnlockedSubSectors = 0;
    int ResearchCount = 0;
    int CityRenamesCount = 0;
};

}  // namespace tarvello
