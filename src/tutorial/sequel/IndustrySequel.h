/*
 * Declares the heavy industry steps of the tutorial, with the StepType of a class in its static
 * Attribute. They share no fields with one another; what links them is the map, where a later step
 * looks for what an earlier one had the player build.
 */
#pragma once

#include "tutorial/sequel/SequelStep.h"

namespace tarvello {

class BuildIronMineTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::BuildIronMine};

    void AddTutorialActions() override;
};

class BuildSmelterTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::BuildSmelter};

    void AddTutorialActions() override;
};

// Adds no lesson if the road is there, and skips with a log if the entrance road is missing.
class BuildRoadToSmelterTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::BuildSmelterRoad};

    void AddTutorialActions() override;
};

class ProduceIronBarTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::ProduceIronBar};

    void AddTutorialActions() override;
};

class CollectIronBarTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::CollectIronBar};

    void AddTutorialActions() override;
};

class FinishIndustryQuestTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::FinishIndustryQuest};

    void AddTutorialActions() override;
};

}  // namespace tarvello
