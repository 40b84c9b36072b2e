#pragma once

#include "core/values/ModelIds.h"
#include "platform/object/Signal.h"

namespace tarvello {

NAMED_ENUM(ConditionTypes, QuestAchived = -1, UserLevelAchived = 1, HaveBuilding, ConstructBuilding, ProductProduced,
           BuildingUnlocked, CoinsGained, PremiumCoinsGained, QuestsDoneCount, PopulationAmount, SatisfactionLevel,
           CertainBuildingTypeBuilded, GlobalUpgradeEquipmentToTheNextClass, UpgradeEquipmentToTheNextClass,
           GlobalUpgradeEquipmentToTheNextLevel, UpgradeEquipmentToTheNextLevel, EducateSchoolPeoples,
           CollectSoftCoinsFromCommercialBuildings, ResearchingsAmount, CitiesOpened, SectorsOpened,
           ProductsTotalProduced, CertainSectorOpened, ProductsUniqueAmountProduced, AuctionSales, AuctionPurchases,
           AmountFriends, GetCoinsFromAuction, SpendCoinsAuction, UnlockSectorsForConstructions, InviteFriends,
           OrderDeskOrders, CityRenamed, RepairBuilding, CollectTaxes, OrderDeskOrdersWithSectors = 36,
           CertainQuestDone, LoginSocialNetwork, UpgradePowerStation, WinBurgerGame, CoverBuildingsWithAreaOfEffect,
           UseCasinoFreeSpin, ConnectBuildingToRoad, DateTime, ChangeAoeForCoverAmountBuildings, ShuffleOrderTable,
           CoverAmountBuildingsByService, BazaarPurchaseLootBox, BazaarPurchaseProduct, BazaarSpendAmountGoldBars,
           FoodSupplyCookAmountOfMeals, FoodSupplyFillBar, ReceiveItemFromOrderTable, BuildingConstructById,
           BuildingHaveById, BuildingConstructByType, BuildingHaveByType);

/// A condition's progress, as a view shows it.
struct Requirement {
    int Id = 0;  ///< Of the building type, product or quest that it is about; 0 for none.
    int NeededCount = 0;
    int CurrentCount = 0;
};

class ICondition;
using ConditionPtr = std::shared_ptr<ICondition>;
using ConditionList = std::vector<ConditionPtr>;

/// A target of a quest or an achievement. The balance's copy holds the target, and the player's copy the progress.
/// Each class is bound with `BindKind`; the plain binding of `ICondition` serves every kind that has none.
class ICondition {
public:
    virtual ~ICondition() = default;

    virtual void Describe(Fields& fields) = 0;
    virtual ConditionPtr Clone() const = 0;

    virtual void InitServerBalanceData() = 0;
    virtual void InitServerStatesData() = 0;
    virtual void InitAchievedStateData() = 0;
    virtual void InitLocalStateData() = 0;
    virtual void InitFromPrototype(const ICondition& prototype) = 0;
    virtual void StartEvaluateCondition() = 0;

    virtual bool IsAchived() const = 0;
    /// Signals every time that it is set to true.
    virtual void SetAchived(bool achieved) = 0;
    virtual std::string Description() const = 0;
    virtual Requirement GetConditionRequirement() const = 0;
    /// The building type, product or quest that it is about.
    int Subject() const { return GetConditionRequirement().Id; }

    int ConditionId = 0;
    ConditionTypes ConditionType{};
    int Level = 0;
    MapObjectintTypes BuildingType = MapObjectintTypes::None;
    BusinessSectorsTypes SectorsType = BusinessSectorsTypes::Global;
    Signal<ICondition&> SignalOnAchived;
};

}  // namespace tarvello
