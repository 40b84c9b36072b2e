/*
 * Maps the type of a condition to a member function of TaskLinks, then calls it to get a task.
 * HasTask stops at the mapping, while ChargeForTask runs the link and keeps its result for
 * ExecuteChargedTask. Running a link can move the camera at once, so a mere question must not do
 * it.
 */
#include "quests/links/ConditionTaskRouter.h"

#include "model/quests/ICondition.h"
#include "platform/log/Log.h"

namespace tarvello {

namespace {

using Link = TaskLinks::Task (TaskLinks::*)(const ICondition&);

// Returns a pointer to the link without calling it, or null for a type that has none.
Link GetTaskLink(const ICondition& condition) {
    using enum ConditionTypes;
    switch (condition.ConditionType) {
        case HaveBuilding:
        case BuildingHaveById:
        case BuildingHaveByType:
            // Level 1 goes to the link that picks a building still short of the level or else the
            // shop; level 2 goes to the one that takes a building the player has.
            return condition.Level <= 1 ? &TaskLinks::OpenBuildingsShopLink : &TaskLinks::OpenOwnedBuildingLink;
        case ConstructBuilding:
        case BuildingConstructById:
        case BuildingConstructByType: return &TaskLinks::UpgradeBuildingTask;
        case ProductProduced: return &TaskLinks::OpenProductProduceLink;
        case PopulationAmount: return &TaskLinks::PopulationAchievedLink;
        case SatisfactionLevel:
        case CoverAmountBuildingsByService: return &TaskLinks::CoverBuildingsWithAreaOfEffectTask;
        case CollectSoftCoinsFromCommercialBuildings: return &TaskLinks::CollectCoinsFromCommercialBuildingLink;
        case AuctionSales:
        case AuctionPurchases: return &TaskLinks::OpenAuctionLink;
        case GetCoinsFromAuction:
        case SpendCoinsAuction: return &TaskLinks::AuctionCoinsLink;
        case UnlockSectorsForConstructions: return &TaskLinks::GoToLockedSectorLink;
        case OrderDeskOrders: return &TaskLinks::OpenOrderDeskLink;
        case CityRenamed: return &TaskLinks::CityRenameLink;
        case CollectTaxes: return &TaskLinks::CollectTaxesLink;
        case OrderDeskOrdersWithSectors:
        case ShuffleOrderTable:
        case ReceiveItemFromOrderTable: return &TaskLinks::OpenOrderDeskWithSectorkLink;
        case WinBurgerGame: return &TaskLinks::WinInBurgerLink;
        case UseCasinoFreeSpin: return &TaskLinks::CasinoFreeSpinLink;
        case BazaarPurchaseLootBox:
        case BazaarPurchaseProduct:
        case BazaarSpendAmountGoldBars: return &TaskLinks::OpenBazaarLink;
        case FoodSupplyCookAmountOfMeals:
        case FoodSupplyFillBar: return &TaskLinks::OpenFoodSupplyLink;
        // Both public methods come through here, so each of them logs an unmapped type.
        default: Log::Error("Can't get task by condition{}", condition.ConditionType); return nullptr;
    }
}

}  // namespace

// True means only that the type has a link. ChargeForTask can still return false when that link
// finds nowhere to go.
bool ConditionTaskRouter::HasTask(const ICondition& condition) const {
    return GetTaskLink(condition) != nullptr;
}

bool ConditionTaskRouter::ChargeForTask(const ICondition& condition) {
    const Link link = GetTaskLink(condition);
    // An unmapped type and a link that finds nothing both end as an empty task.
    TaskLinks::Task task = link ? (*jLinks.*link)(condition) : nullptr;
    // Returning here leaves a task from an earlier charge in place.
    if (!task) return false;

    _chargedTask = std::move(task);
    return true;
}

}  // namespace tarvello
