#pragma once

#include "model/production/ProducingItemData.h"
#include "tutorial/steps/HardTutorialView.h"

namespace tarvello {

class IGameConfigData;
class IProductionBuilding;

class BuildIndustryPowerPlantTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::BuildIndustryPowerPlant};

    void AddTutorialActions() override;
};

/// Turning the plant's area towards the mine.
class IndustryPowerPlantAoeTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::IndustryPowerPlantAoE};

    void AddTutorialActions() override;
};

/// A step at the mine, whose panel stays open from one such step to the next.
class MineTutorialView : public HardTutorialView {
public:
    void AddTutorialActions() final;

protected:
    virtual void AddMineActions(MapObjectView& view, const std::shared_ptr<IProductionBuilding>& mine) = 0;

    /// Until the step ends.
    void TakeSlotsOffSale();
};

/// Opening the second slot, for free.
class AddMineProductionSlotTutorialView final : public MineTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::AddMineProductionSlot};

private:
    void AddMineActions(MapObjectView& view, const std::shared_ptr<IProductionBuilding>& mine) override;
};

/// Starting ore in both slots, which takes only a moment this once.
class ProduceIronOreTutorialView final : public MineTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::ProduceIronOre};

    void Deactivate() override;

private:
    void AddMineActions(MapObjectView& view, const std::shared_ptr<IProductionBuilding>& mine) override;
    void AddProduction();
    void RestoreRecipe();
    void LockSlots();

    Inject<IGameConfigData> jGameConfigData{this};

    RecipePtr _ironOreRecipe;
    float _keptProducingTime = 0;
};

class CollectIronOreTutorialView final : public MineTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::CollectIronOre};

private:
    void AddMineActions(MapObjectView& view, const std::shared_ptr<IProductionBuilding>& mine) override;
};

}  // namespace tarvello
