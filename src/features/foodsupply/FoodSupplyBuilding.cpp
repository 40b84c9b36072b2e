/*
 * Keeps the kitchen's recipes sorted by how long their meals last and follows the player's level.
 * Placing the building sorts what it already holds, has the service load the city's food state and
 * starts the level listener, which removal ends. Data from a server model replaces the present
 * record and is sorted again.
 */
#include "features/foodsupply/FoodSupplyBuilding.h"

#include "core/logging/IDebug.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "model/player/IPlayerExperience.h"
#include "platform/json/Fields.h"
#include "platform/values/Find.h"

namespace tarvello {

void FoodSupplyBuilding::Describe(Fields& fields) {
    MapBuilding::Describe(fields);
    fields("food_supply_info", FoodSupplyData);
}

void FoodSupplyBuilding::OnInitOnMap(const IMapObject& prototype) {
    MapBuilding::OnInitOnMap(prototype);
    SortAvailableProducts();
    jFoodSupplyService->UpdateFoodSupply();
    jPlayerExperience->LevelChanged.AddUniqueListener(this, &FoodSupplyBuilding::OnPlayerLevelChanged);
}

void FoodSupplyBuilding::RemoveMapObject() {
    MapBuilding::RemoveMapObject();
    jPlayerExperience->LevelChanged.RemoveListeners(this);
}

void FoodSupplyBuilding::CopyMembersTo(MMapObject& copy) const {
    MapBuilding::CopyMembersTo(copy);
    static_cast<FoodSupplyBuilding&>(copy).FoodSupplyData = FoodSupplyData;
}

void FoodSupplyBuilding::SyncServerModel(const IMapBuilding& model) {
    MapBuilding::SyncServerModel(model);
    const auto* building = dynamic_cast<const IFoodSupplyBuilding*>(&model);
    // A model that carries no data leaves the present record in place.
    if (building && building->FoodSupplyData) FoodSupplyData = building->FoodSupplyData;
    SortAvailableProducts();
}

void FoodSupplyBuilding::SortAvailableProducts() {
    jDebug->LogWarning("SortAvailableProducts");
    if (!FoodSupplyData) return;
    // Durations of 600, 300 and 300 become 300, 300 and 600, with the equal two in their former
    // order. A recipe whose meal is not in the config counts as 0 and so comes first.
    std::ranges::stable_sort(FoodSupplyData->AvailableProducts, {}, [this](const FoodSupplyProductRecipe& recipe) {
        const FoodSupplyProduct* meal = jFoodSupplyService->GetProduct(recipe.Id);
        return meal ? meal->Duration : 0;
    });
}

void FoodSupplyBuilding::OnPlayerLevelChanged(int level) {
    if (FoodSupplyData && FindBy(FoodSupplyData->FeedingSlots, &FoodSupplyFeedingSlot::UnlockLevel, level)) {
        VerifyBuilding();
    }
}

}  // namespace tarvello
