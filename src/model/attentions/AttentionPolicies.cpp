/*
 * Works out which attention flags a building raises. The policies for dwellings, quest buildings
 * and production start from the flags of the base policy and then add or remove their own, while
 * the city hall puts its set together itself. Only the coin flag depends on earlier calls, through
 * _isCoinShown.
 */
#include "model/attentions/AttentionPolicies.h"

#include "core/game/IHardTutorial.h"
#include "features/IGameConfigData.h"
#include "model/production/IProductionBuilding.h"
#include "model/services/ICityTaxesService.h"
#include "model/services/IDwellingHouseMapObject.h"

namespace tarvello {
namespace {

// Capacity is the income a second times MaxTaxes: at 2 coins and 3600 it is 7200, so 1800 coins
// give 0.25. With coins but no capacity it counts as full, which also avoids a division by zero.
float FilledShare(const CityTaxes& taxes) {
    if (taxes.CurrentCoins <= 0) return 0;
    const float capacity = taxes.CoinsPerSecond * static_cast<float>(taxes.MaxTaxes);
    return capacity > 0 ? Clamp01(static_cast<float>(taxes.CurrentCoins) / capacity) : 1;
}

}  // namespace

AttentionData CityHallAttentionPolicy::CalculateAttention() {
    // Returns before CoinAttention, so _isCoinShown keeps its value while the building is locked.
    if (BuildingModel().IsLocked) return {BasicAttention()};
    return {CoinAttention() | BasicAttention() | UpgradeAttention()};
}

AttentionsTypes CityHallAttentionPolicy::CoinAttention() {
    if (!jHardTutorial->IsTutorialCompleted()) return AttentionsTypes::None;
    const CityTaxes& taxes = jCityTaxesService->GetCityTaxes();
    // The threshold counts only for showing the coin. At 0.5 it appears once half full, then stays
    // through a partial collection until no coins are left, so it does not flicker around the
    // threshold.
    _isCoinShown =
        (_isCoinShown && taxes.CurrentCoins > 0) || FilledShare(taxes) >= jGameConfigData->CollectedCoinsToShow;
    return _isCoinShown ? AttentionsTypes::Coin : AttentionsTypes::None;
}

AttentionData DwellingBuildingAttentionPolicy::CalculateAttention() {
    AttentionData data = BuildingAttentionPolicy::CalculateAttention();
    const auto& dwelling = BuildingModel<IDwellingHouseMapObject>();
    if (dwelling.CurrentPopulation() < dwelling.MaxPopulation) data.AttentionType |= AttentionsTypes::HungryPopulation;
    return data;
}

AttentionData QuestBuildingAttentionPolicy::CalculateAttention() {
    AttentionData data = BuildingAttentionPolicy::CalculateAttention();
    const auto& house = BuildingModel<IQuestsBuilding>();
    if (house.AchievedQuestsCount() > 0) {
        // Achieved quests take precedence, so this policy never adds both flags.
        data.AttentionType |= AttentionsTypes::QuestsAchieved;
    } else if (house.ActiveQuestsCount() > 0) {
        data.AttentionType |= AttentionsTypes::QuestsAvailable;
    }
    return data;
}

AttentionData ProductionAttentionPolicy::CalculateAttention() {
    AttentionData data = BuildingAttentionPolicy::CalculateAttention();
    // Takes away only the upgrade flag while something is in production; the base policy's other
    // flags stay.
    if (!BuildingModel<IProductionBuilding>().IsProductionEmpty())
        data.AttentionType &= ~AttentionsTypes::ReadyForUpgrade;
    return data;
}

}  // namespace tarvello
