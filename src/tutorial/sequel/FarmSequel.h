/*
 * Declares the farm's tutorial steps, one class to a StepType, which the class names in its static
 * Attribute. The steps hold no state of their own: they override AddTutorialActions to queue their
 * work anew from what stands on the map. The two wheat steps share theirs through
 * FieldTutorialView.
 */
#pragma once

#include "tutorial/sequel/SequelStep.h"

namespace tarvello {

class BuildAgroFieldTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::BuildAgroField};

    void AddTutorialActions() override;
};

/// A step that has the player work the first field through its panel.
class FieldTutorialView : public SequelStep {
protected:
    /// The action, one of those about a field, follows the farmer's line.
    template <class Action>
    void AddFieldWork(std::string term);
};

class ProduceWheatTutorialView final : public FieldTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::ProduceWheat};

    void AddTutorialActions() override;
};

// Harvests by the same path as planting, but makes the base call first, so it starts from a
// cleared screen.
class CollectWheatTutorialView final : public FieldTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::CollectWheat};

    void AddTutorialActions() override;
};

class FinishAgroQuestTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::FinishAgroQuest};

    void AddTutorialActions() override;
};

class BuildMillTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::BuildMill};

    void AddTutorialActions() override;
};

class BuildAgroPowerPlantTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::BuildAgroPowerPlant};

    void AddTutorialActions() override;
};

class ProduceFlourTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::ProduceFlour};

    void AddTutorialActions() override;
};

// Carries on from ProduceFlour: an open factory panel is kept for collecting and is closed half a
// second after the products are out.
class CollectFlourTutorialView final : public SequelStep {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::CollectFlour};

    void AddTutorialActions() override;
};

}  // namespace tarvello
