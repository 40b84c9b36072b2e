#pragma once

#include <string>

#include "model/production/ProducingItemData.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IHardTutorial;
class IPlayerExperience;
class IProduceSlot;
class IProductsData;
class ISkipIntervalsData;

/// What the panels of factories, mines and fields offer the player, and for how much.
class ProductionOffers final : public Injectable {
public:
    // What the player has the level for, and what is still locked. Each keeps the order of its argument.
    RecipeList UnlockAvailableProducts(RecipeList recipes) const;
    RecipeList LockAvailableProducts(RecipeList recipes) const;
    /// The first locked recipe, and those that unlock together with it.
    RecipeList GetNextAvailablePlantsQuery(RecipeList recipes) const;

    /// Of the whole seconds that are left.
    int TimePrice(const IProduceSlot& slot) const;
    /// The same, but nothing during the first lessons.
    int SkipPrice(const IProduceSlot& slot) const;

private:
    int UnlockLevel(const RecipePtr& recipe) const;
    bool IsLocked(const RecipePtr& recipe) const;

    Inject<IProductsData> jProductsData{this};
    Inject<IPlayerExperience> jPlayerExperience{this};
    Inject<ISkipIntervalsData> jSkipIntervalsData{this};
    Inject<IHardTutorial> jHardTutorial{this};
};

/// The number, or "Free".
std::string PriceText(int price);

}  // namespace tarvello
