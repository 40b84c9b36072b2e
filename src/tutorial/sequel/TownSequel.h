/*
 * Declares the town's tutorial steps, with the StepType of a class in its static Attribute. Four
 * of them queue lessons of their own, while the two city order steps inherit AddTutorialActions
 * unchanged.
 */
#pragma once

#include "tutorial/sequel/SequelStep.h"

namespace tarvello {

// Applies only while the city hall is locked; UpgradeCityHall does not look at the lock.
class RepairCityHallTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::RepairCityHall};

    void AddTutorialActions() override;
};

// These two have nothing to teach, so they only clear the screen.

class SendCityOrderTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::SendCityOrder};
};

class CollectCityOrderTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::CollectCityOrder};
};

class FinishCityOrderQuestTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::FinishCityOrderQuest};

    void AddTutorialActions() override;
};

// Starts itself over if the warehouse has not opened in time for its upgrade button to be shown.
class UpgradeWarehouseTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::UpgradeWarehouse};

    void AddTutorialActions() override;
};

class UpgradeCityHallTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::UpgradeCityHall};

    void AddTutorialActions() override;
};

}  // namespace tarvello
