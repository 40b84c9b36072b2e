#include "quests/links/ConditionTaskRouter.h"

#include "platform/log/Log.h"
#include "quests/conditions/ICondition.h"

namespace tarvello {

namespace {

using Link = TaskLinks::Task (TaskLinks::*)(const ICondition&);

Link GetTaskLink(const ICondition& condition) {
    using enum ConditionTypes;
    switch (condition.ConditionType) {
        case HaveBuilding:
        case BuildingHaveById:
        case BuildingHaveByType:
            return condition.Level <= 1 ? &TaskLinks::OpenBuildingsShop : &TaskLinks::OpenOwnedBuilding;
        case ConstructBuilding:
        case BuildingConstructById:
        case BuildingConstructByType: return &TaskLinks::UpgradeBuilding;
        case ProductProduced: return &TaskLinks::OpenProductProduce;
        case PopulationAmount: return &TaskLinks::PopulationAchieved;
        case SatisfactionLevel:
        case CoverAmountBuildingsByService: return &TaskLinks::CoverBuildingsWithAreaOfEffect;
        case CollectSoftCoinsFromCommercialBuildings: return &TaskLinks::CollectCoinsFromCommercialBuilding;
        case AuctionSales:
        case AuctionPurchases: return &TaskLinks::OpenAuction;
        case GetCoinsFromAuction:
        case SpendCoinsAuction: return &TaskLinks::AuctionCoins;
        case UnlockSectorsForConstructions: return &TaskLinks::GoToLockedSector;
        case OrderDeskOrders: return &TaskLinks::OpenOrderDesk;
        case CityRenamed: return &TaskLinks::CityRename;
        case CollectTaxes: return &TaskLinks::CollectTaxes;
        case OrderDeskOrdersWithSectors:
        case ShuffleOrderTable:
        case ReceiveItemFromOrderTable: return &TaskLinks::OpenOrderDeskWithSector;
        case WinBurgerGame: return &TaskLinks::WinInBurger;
        case UseCasinoFreeSpin: return &TaskLinks::CasinoFreeSpin;
        case BazaarPurchaseLootBox:
        case BazaarPurchaseProduct:
        case BazaarSpendAmountGoldBars: return &TaskLinks::OpenBazaar;
        case FoodSupplyCookAmountOfMeals:
        case FoodSupplyFillBar: return &TaskLinks::OpenFoodSupply;
        default: Log::Error("Can't get task by condition{}", condition.ConditionType); return nullptr;
    }
}

}  // namespace

bool ConditionTaskRouter::HasTask(const ICondition& condition) const {
    return GetTaskLink(condition) != nullptr;
}

bool ConditionTaskRouter::ChargeForTask(const ICondition& condition) {
    const Link link = GetTaskLink(condition);
    TaskLinks::Task task = link ? (*jLinks.*link)(condition) : nullptr;
    if (!task) return false;

    _chargedTask = std::move(task);
    return true;
}

}  // namespace tarvello
