/*
 * Supplies the listeners of the special buildings' conditions and the starting counts of the
 * auction ones. The former run only after AttractionCondition has found the count too low, and
 * each adds to or raises that count until the target ends the listening. The auction conditions go
 * the other way: they take their count from the city's statistics and hear nothing later.
 */
#include "quests/conditions/TradeConditions.h"

#include "client/localization/LocalizationUtils.h"
#include "core/logging/Logging.h"
#include "features/bazaar/BazaarSignals.h"
#include "features/casino/ICasinoService.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "features/restaurant/IRestaurant.h"
#include "model/city/IGameManager.h"
#include "model/city/IUserCity.h"
#include "platform/values/Numbers.h"

namespace tarvello {

void FoodSupplyCookMealsCondition::Listen() {
    jFoodSupplyService->FoodSupplyProductCooked.AddListener(_waiting, [this] { Add(1); });
}

void FoodSupplyFillBarCondition::Listen() {
    // The bar reports a fraction, which becomes a percentage rounded up: 0.421 counts as 43.
    // Taking the larger of old and new keeps the count from falling when the bar empties.
    jFoodSupplyService->FoodSupplyAmountChanged.AddListener(
        _waiting, [this](float fill) { CountTo(std::max(Count(), CeilToInt(fill * 100))); });
}

void BazaarPurchaseLootBoxCondition::Listen() {
    jBazaarBuyLootBoxSignal->AddListener(_waiting, [this] { Add(1); });
}

std::string BazaarPurchaseProductCondition::Description() const {
    return DescribeCount(LocalizationUtils::GetProductText(Id_Product{Subject()}));
}

void BazaarPurchaseProductCondition::Listen() {
    jBazaarBuyProductSignal->AddListener(_waiting, [this](const SoukTopSlot& slot) {
        // One purchase can hold several units, so the slot's count is added and not 1.
        if (slot.ProductId.Value == Subject()) Add(slot.Count);
    });
}

// Both kinds of purchase feed the same count, by price and not by number. Whichever reaches the
// target ends both listeners, as they share _waiting.
void BazaarSpendGoldBarCondition::Listen() {
    jBazaarBuyProductSignal->AddListener(_waiting, [this](const SoukTopSlot& slot) { Add(slot.Price); });
    jBazaarBuyLootBoxSignal->AddListener(_waiting, [this](const BazaarLootBox& box) { Add(box.BoxPrice); });
}

Requirement UseCasinoFreeSpinCondition::GetConditionRequirement() const {
    // The subject is looked up in the city, as no target names it; it is 0 while there is no
    // casino.
    const MapObjectPtr casino = jGameManager->FindMapObjectByType(MapObjectintTypes::Casino);
    return {casino ? casino->ObjectTypeID.Value : 0, Needed(), Count()};
}

void UseCasinoFreeSpinCondition::Listen() {
    // AttractionCondition looks only at the count. This also keeps a condition from listening that
    // was marked as met with a lower count.
    if (!IsAchived()) jSignalOnFreeSpinCompleted->AddListener(_waiting, [this] { Add(1); });
}

void WinBurgerGameCondition::Listen() {
    // Unlike Add alone, Advance also reports each win that does not yet reach the target.
    jSignalOnPlayerWinBurgers->AddListener(_waiting, [this] { Advance(1); });
}

void AuctionSalesCondition::InitLocalStateData() {
    // Replaces the count with the statistic and checks it at once, as no later event would do so.
    CountTo(City().CityStatistics.AuctionSellItemsCount);
}

void AuctionPurchaseCondition::InitLocalStateData() {
    CountTo(City().CityStatistics.AuctionPurchasedItemsCount);
}

void AuctionGetCoinsCondition::InitLocalStateData() {
    Add(City().CityStatistics.AuctionEarnedCoins);
    ReportProgress();
}

void AuctionSpendCoinsCondition::InitLocalStateData() {
    Add(City().CityStatistics.AuctionSpendCoins);
    ReportProgress();
}

void AuctionCondition::StartEvaluateCondition() {
    // Only logs, with the condition's id and kind to find it by. The count stays as
    // InitLocalStateData left it.
    Logging::LogError(LoggingChannel::Quests,
                      fmt::format("Condition {} cannot be evaluated: nothing reports {}", ConditionId, ConditionType));
}

}  // namespace tarvello
