#pragma once

#include "core/values/Vector2F.h"
#include "platform/object/Callback.h"
#include "platform/values/Enum.h"

namespace tarvello {

/// The server chooses the next step. Any from `TutorialFinished` up ends the tutorial.
NAMED_ENUM(StepType, None, Storyline, BuildCityRoad, ReplaceDuplex, BuildApartments, StartApartmentConstruction,
           BuildIndustryPowerPlant, IndustryPowerPlantAoE, AddMineProductionSlot, ProduceIronOre, CollectIronOre,
           FinishApartmentConstruction, SkipTimer, FinishCityQuest, LevelUp, BuildSchool, SchoolAoE, CollectTaxes,
           CollectTaxesFinish, TutorialFinished = 1000, RepairCityHall, BuildIronMine, BuildSmelter, BuildSmelterRoad,
           ProduceIronBar, CollectIronBar, FinishIndustryQuest, BuildAgroField, ProduceWheat, CollectWheat,
           FinishAgroQuest, SendCityOrder, CollectCityOrder, FinishCityOrderQuest, IndustryOrder, UpgradeWarehouse,
           StartUpgradeCityHall, BuildMill, BuildAgroPowerPlant, ProduceFlour, CollectFlour, SendFlourToOrderDesk,
           UpgradeCityHall);

/// The scripted introduction. Until it is over, many features hold back.
class IHardTutorial {
public:
    virtual ~IHardTutorial() = default;

    /// Takes the step from the player's profile.
    virtual void UpdateStep() = 0;
    virtual bool IsTutorialCompleted() const = 0;

    /// Whether the running step lets something be built on this cell.
    virtual bool IsBuildingApprovedByTutorial(Vector2F gridPosition) const = 0;

    virtual void StartTutorial() = 0;
    virtual void CompleteCurrentStep() = 0;
    virtual void JumpStep(StepType step, Callback<> success) = 0;
    virtual void SkipTutorial(Callback<> success = {}) = 0;
};

}  // namespace tarvello
