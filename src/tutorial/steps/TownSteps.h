/*
 * Declares the town steps from the first quest to the farewell, each tied to its StepType by a
 * constant that the runner reads. A step puts its actions together in AddTutorialActions. Where a
 * panel must be open first, a private method adds the rest later, called from a listener of the
 * same step.
 */
#pragma once

#include "tutorial/steps/HardTutorialView.h"

namespace tarvello {

class ICityTaxesService;

/// Collecting the reward of the first quest.
class FinishFirstQuestTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::FinishCityQuest};

    void AddTutorialActions() override;

private:
    // Must run with the quest panel open, since it searches the panel for the card.
    void AddCollectReward();
};

/// Waiting out the celebration of the level that it brings.
class LevelUpTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::LevelUp};

    void AddTutorialActions() override;
};

class BuildSchoolTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::BuildSchool};

    void AddTutorialActions() override;
};

/// Turning the school's area over both dwellings.
class SchoolAoeTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::SchoolAoE};

    void AddTutorialActions() override;

private:
    // Must run after the tap on the school, when its panel and the pad are open.
    void AddTurning(const std::shared_ptr<IAoeBuilding>& school);
};

class CollectTaxesTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::CollectTaxes};

    void AddTutorialActions() override;

private:
    // Copes with a closed panel and with no taxes due; the step then ends after a short wait.
    void AddCollecting();

    Inject<ICityTaxesService> jCityTaxesService{this};
};

/// The farewell.
class CollectTaxesFinishTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::CollectTaxesFinish};

    void AddTutorialActions() override;
};

}  // namespace tarvello
