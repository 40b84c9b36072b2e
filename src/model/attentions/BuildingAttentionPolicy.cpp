/*
 * Joins separate checks on one building into a single set of attention flags: its locked state,
 * its road and power, and its upgrade. The checks about cost also compare the building's needs
 * with the player's resources. No result is kept between calls, so an answer holds just for the
 * moment at which it was worked out.
 */
#include "model/attentions/BuildingAttentionPolicy.h"

#include "model/objects/IMapObjectsData.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/production/IProductionBuilding.h"

namespace tarvello {
namespace {

AttentionsTypes Affordability(bool canPay) {
    return canPay ? AttentionsTypes::ReadyForUpgrade : AttentionsTypes::NotEnoughProducts;
}

}  // namespace

AttentionData BuildingAttentionPolicy::CalculateAttention() {
    // The cast in `Initialize` leaves null for a model that is not an `IMapBuilding`. The helpers
    // dereference `_building` unchecked, so this test must come first.
    return {_building ? BasicAttention() | UpgradeAttention() : AttentionsTypes::None};
}

AttentionsTypes BuildingAttentionPolicy::BasicAttention() const {
    AttentionsTypes attention = LockedBuildingAttention();
    // During an upgrade, a missing road or missing power is not reported; just the locked state
    // remains.
    if (_building->IsUpgradingNow()) return attention;

    if (_building->IsNeedRoad() && !_building->IsConnectedToGeneralRoad()) attention |= AttentionsTypes::Road;
    const auto consumer = _building->As<IBuildingWithElectricity>();
    if (consumer && !consumer->IsEnabledEnergy()) attention |= AttentionsTypes::Electricity;
    return attention;
}

AttentionsTypes BuildingAttentionPolicy::LockedBuildingAttention() const {
    const int playerLevel = jPlayerProfile->CurrentLevelData().CurrentLevel;
    if (!_building->IsLocked || playerLevel < _building->BuildingUnlockLevel()) return AttentionsTypes::None;

    const std::optional<ProductsToUnlock>& repair = _building->ProductsToUnlock;
    if (!repair || !repair->Products) return AttentionsTypes::BuildingLocked;
    // A list that is present but empty counts as affordable, since `all_of` holds for no items.
    return Affordability(std::ranges::all_of(*repair->Products, [this](const ProductsToUnlockItem& item) {
        return jPlayerProfile->PlayerResources().HasEnoughProduct(item.ProductID, item.Count);
    }));
}

AttentionsTypes BuildingAttentionPolicy::UpgradeAttention() const {
    if (!_building->CanBeUpgraded()) return AttentionsTypes::None;
    const MapBuildingPtr next = jMapObjectsData->GetNextBuildingLevelData(*_building);
    if (!next) return AttentionsTypes::None;

    const IPlayerResources& resources = jPlayerProfile->PlayerResources();
    // The price comes from the next level's data, but the products from the building as it stands.
    return Affordability((!next->Price || resources.IsEnoughtForBuy(*next->Price)) &&
                         resources.HasEnoughProductsForUpgrade(_building->ProductsForUpgrade));
}

std::shared_ptr<BuildingAttentionPolicy> CreateAttentionPolicy(Injector& binder, TypeId buildingClass) {
    const bool hasOwn = binder.IsBound<BuildingAttentionPolicy>(buildingClass.Name());
    return binder.GetInstance<BuildingAttentionPolicy>(hasOwn ? buildingClass.Name() : "");
}

}  // namespace tarvello
