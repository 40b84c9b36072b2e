/*
 * An interface through which game code reports events by direct call, with enums that label where
 * a currency came from or went. The currency calls pair such a label with free text that narrows
 * it down. No method returns anything, so a caller can't tell from the call whether an event was
 * sent.
 */
#pragma once

#include <string>

#include "core/game/CurencyType.h"

namespace tarvello {

// Declared only, which is enough for reference parameters; code that builds one must include its
// definition.
struct CustomEventData;
struct ErrorData;
struct Price;

// Numbering runs on from -1, so `FinishBuilding` is 0 and `Tax` is 18. A name added in the middle
// shifts those after it, up to the fixed 100, and a zeroed value reads as `FinishBuilding`, not
// `None`.
NAMED_ENUM(AwardSourcePlace, None = -1, FinishBuilding, BuildingRepaired, SeaportReward, OrderDeskReward,
           AgriculturalHarvest, FinishProduction, QuestsAwards, DailyBonus, AchievementReward, CinemaReward, LevelUp,
           ChestsReward, TradeMarketLot, RestaurantReward, RestaurantReturnBet, FoodSupplyReward, BuyCurrency,
           MetroReward, Tax, Cheating = 100);

/// Reported by name.
NAMED_ENUM(CurrenciesSpendingPlace, UnlockSector = 3, ConstructMapObject = 5, SkipRestaurantCooldown = 8,
           SkipBuilding = 13, SkipFactorySlot, UnlockFactorySlot, SkipGrowingTimer, SkipShuffleSeaport = 19,
           SkipShuffleMetro, SkipWaitingMetro, NotEnoughtResourcesBuy, WarehouseBuyProduct, BuyBazaarProducts,
           BuyChests, BuySoftCurrency = 30);

/// Turns what happens in the game into named analytics events. The rest reaches it through signals.
class IKivoAnalytics {
public:
    virtual ~IKivoAnalytics() = default;

    virtual void OnPlayerCurrenciesDecrease(CurencyType currency, int amount, CurrenciesSpendingPlace place,
                                            const std::string& target) = 0;
    virtual void OnPlayerCurrenciesDecrease(const Price& price, CurrenciesSpendingPlace place,
                                            const std::string& target) = 0;
    virtual void OnPlayerCurrenciesIncrease(CurencyType currency, int amount, AwardSourcePlace place,
                                            const std::string& source) = 0;
    // Experience is no `CurencyType`, so it can't go through the calls above; the number comes
    // last here.
    virtual void OnExperienceUpdate(AwardSourcePlace place, const std::string& source, int experience) = 0;

    virtual void SendEvent(const CustomEventData& event) = 0;
    virtual void SendRequestError(const ErrorData& error) = 0;
    virtual void SkipIntroVideo() = 0;
    virtual void OnAdsWatched(const std::string& source) = 0;
    virtual void OnUiClick(const std::string& target) = 0;

    virtual void OnOrderSent(const std::string& sector, int orderId, const std::string& reward) = 0;
    // `slotId` is text here, but a number in `BuySoukSlot` and `UnlockSlotEvent`.
    virtual void OnShuffle(const std::string& target, const std::string& price, const std::string& slotId) = 0;
    virtual void BuySoukSlot(const std::string& target, int slotId, const std::string& rewards) = 0;
    virtual void UnlockSlotEvent(const std::string& target, int slotId, const std::string& position) = 0;
    virtual void FoodSupplyCook(const std::string& recipeId, const std::string& mealId) = 0;
    virtual void FoodSupplyFeed(int resourcesAmount, int resourcesUsed, float totalFoodSupply) = 0;
    virtual void FoodSupplyGift(int giftId) = 0;
};

}  // namespace tarvello
