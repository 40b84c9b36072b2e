#pragma once

#include "journey/TownPlan.h"
#include "model/buildings/IBuildingService.h"

namespace tarvello {

/// Builds whatever the shop offers and raises whatever can be raised, by the calls that the panels make. Each chore
/// tells whether it did anything.
class Builder : private Estate {
public:
    using Estate::Estate;

    bool BuildOne();
    bool Upgrade();
    bool TurnAreas();

    /// A hint builds away from the road when there is no room beside it.
    bool MoveOneToTheRoad();

    /// Where there is no room, or else the cheapest.
    bool BuyLand();

    /// For something that finds no room.
    std::optional<TownPlan::Street> NeededStreet() const;

private:
    /// The cheapest first, but homes and the first of each type are worth more.
    std::vector<BuildingsShopItemData> ShoppingList() const;

    bool IsSavingForUpgrade(int coins) const;
    bool Deliver(IMapBuilding& building);
};

}  // namespace tarvello
