/*
 * Feeds counting conditions from production, currency and tax events. InitLocalStateData brings in
 * what the city's statistics already know, or starts from zero for taxes, and
 * StartEvaluateCondition then listens for changes. Listeners belong to _waiting, so they end when
 * the condition is met.
 */
#include "quests/conditions/EconomyConditions.h"

#include "client/localization/LocalizationUtils.h"
#include "model/city/IUserCity.h"
#include "model/objects/MapObjectSignals.h"
#include "model/production/ProducingItemData.h"
#include "model/production/ProductProduceUtils.h"
#include "model/production/ProductionSignals.h"
#include "model/services/ICityTaxesService.h"
#include "platform/log/Log.h"

namespace tarvello {

void ProductsProducedCondition::InitLocalStateData() {
    // Replaces the count with the city's statistic for this product, and may meet the condition
    // before it has started to listen.
    CountTo(City().CityStatistics.ProducedProducts.ValueOr(ProductType()));
}

void ProductsProducedCondition::StartEvaluateCondition() {
    jOnProductProduceAndCollectSignal->AddListener(_waiting, [this](MapObjectPtr, Id_Product product, int amount) {
        if (amount != 0 && product == ProductType()) Advance(amount);
    });
    jSignalOnStartProduceGoodOnFactory->AddListener(_waiting, [this](const ProductionStartInfo& start) {
        // Starting production only marks the condition as begun; the count moves when the product
        // is collected.
        if (start.ProducingItemData->OutcomingProducts == ProductType()) IsInProgress = true;
    });
    IsInProgress = Count() > 0 || ProductProduceUtils::FindProductInProgress(*jGameManager, ProductType());
}

std::string ProductsProducedCondition::Description() const {
    return DescribeCount(LocalizationUtils::GetProductText(ProductType()));
}

// SetCount stores without checking. With a target of 10 and 40 units already made, the count
// becomes 10, and the next collected unit meets the condition through Advance.
void MProductsTotalProducedCondition::InitLocalStateData() {
    SetCount(City().CityStatistics.TotalProducedProducts());
}

void MProductsTotalProducedCondition::StartEvaluateCondition() {
    jOnProductProduceAndCollectSignal->AddListener(_waiting, [this](MapObjectPtr, Id_Product, int amount) {
        if (amount != 0) Advance(amount);
    });
}

void MUniqueProductsAmountProducedCondition::InitLocalStateData() {
    if (const int total = City().CityStatistics.TotalProducedProducts(); total != 0) Advance(total);
}

void MGoldGainedCondition::OnTargetsSet() {
    Log::Info("Count gold to achive: {}", Needed());
}

void MPremiumGoldGainedCondition::OnTargetsSet() {
    Log::Info("Count premium gold to achive: {}", Needed());
}

void MCollectCoinsFromCommercialBuildingsCondition::InitLocalStateData() {
    const CityStatistics& statistics = City().CityStatistics;
    CountCoins(TakesAnyBuilding() ? statistics.TotalCollectCommercialBuilingCoins()
                                  : statistics.CollectedCoinsData.ValueOr(BuildingTypeId()));
}

void MCollectCoinsFromCommercialBuildingsCondition::StartEvaluateCondition() {
    jSignalOnBuildingShipAward->AddListener(_waiting, [this](Id_IMapObjectType type, int coins) {
        if (TakesAnyBuilding() || type == BuildingTypeId()) CountCoins(coins);
    });
}

// A collection of zero coins is dropped before it can check or report anything. Otherwise progress
// is reported whether or not the coins meet the target, unlike in Advance.
void MCollectCoinsFromCommercialBuildingsCondition::CountCoins(int coins) {
    if (coins == 0) return;
    Add(coins);
    ReportProgress();
}

void CollectTaxesCondition::InitLocalStateData() {
    SetCount(0);
    // Adding nothing still checks and reports, so listeners learn of the fresh zero, and a target
    // of 0 is met at once.
    CountCoins(0);
}

void CollectTaxesCondition::StartEvaluateCondition() {
    jCityTaxesService->TaxesCollected.AddListener(_waiting, this, &CollectTaxesCondition::CountCoins);
}

void CollectTaxesCondition::CountCoins(int coins) {
    Add(coins);
    ReportProgress();
}

}  // namespace tarvello
