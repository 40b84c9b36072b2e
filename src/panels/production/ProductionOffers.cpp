/*
 * Sorts recipes into unlocked and locked by the player's level, and prices the time left on a job.
 * Both filters rest on IsLocked, so a recipe falls into exactly one of the two lists. The lists
 * are passed by value and filtered in place, leaving the caller's own untouched.
 */
#include "panels/production/ProductionOffers.h"

#include <limits>

#include "client/localization/LocalizationUtils.h"
#include "core/game/IHardTutorial.h"
#include "model/player/IPlayerExperience.h"
#include "model/prices/ISkipIntervalsData.h"
#include "model/production/IProduceSlot.h"
#include "model/products/IProductsData.h"

namespace tarvello {

RecipeList ProductionOffers::UnlockAvailableProducts(RecipeList recipes) const {
    std::erase_if(recipes, [this](const RecipePtr& recipe) { return IsLocked(recipe); });
    return recipes;
}

RecipeList ProductionOffers::LockAvailableProducts(RecipeList recipes) const {
    std::erase_if(recipes, [this](const RecipePtr& recipe) { return !IsLocked(recipe); });
    return recipes;
}

RecipeList ProductionOffers::GetNextAvailablePlantsQuery(RecipeList recipes) const {
    RecipeList locked = LockAvailableProducts(std::move(recipes));
    if (locked.empty()) return locked;
    // The first locked recipe sets the tier, even if a later one unlocks sooner: levels 7, 9, 7
    // keep both 7s, while 9, 7 keeps only the 9.
    std::erase_if(
        locked, [this, tier = UnlockLevel(locked.front())](const auto& recipe) { return UnlockLevel(recipe) != tier; });
    return locked;
}

int ProductionOffers::TimePrice(const IProduceSlot& slot) const {
    return jSkipIntervalsData->GetCurrencyForTime(SaturatingCast<int>(slot.CurrentProducingTime()));
}

int ProductionOffers::SkipPrice(const IProduceSlot& slot) const {
    // Only this price is waived before the tutorial is completed; callers of TimePrice still get
    // the full one.
    return jHardTutorial->IsTutorialCompleted() ? TimePrice(slot) : 0;
}

int ProductionOffers::UnlockLevel(const RecipePtr& recipe) const {
    const Product* product = jProductsData->GetProduct(recipe->OutcomingProducts);
    // A recipe whose product is unknown gets the highest possible level, so it counts as locked
    // instead of failing.
    return product ? product->UnlockLevel : std::numeric_limits<int>::max();
}

bool ProductionOffers::IsLocked(const RecipePtr& recipe) const {
    // Reaching the level is enough: a product of level 5 is open to a player at level 5.
    return UnlockLevel(recipe) > jPlayerExperience->CurrentLevel;
}

std::string PriceText(int price) {
    return price == 0 ? LocalizationUtils::Localize("FREE_LABEL") : std::to_string(price);
}

}  // namespace tarvello
