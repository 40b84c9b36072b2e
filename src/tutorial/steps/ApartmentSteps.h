#pragma once

#include "tutorial/steps/HardTutorialView.h"

namespace tarvello {

/// Buying the plot of the apartments.
class BuildApartmentsTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::BuildApartments};

    void AddTutorialActions() override;
};

/// Seeing that they need ore.
class StartApartmentConstructionTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::StartApartmentConstruction};

    void AddTutorialActions() override;
};

/// Loading the ore.
class FinishApartmentConstructionTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::FinishApartmentConstruction};

    void AddTutorialActions() override;
};

/// Paying to finish them at once.
class SkipTimerTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::SkipTimer};

    void AddTutorialActions() override;
};

}  // namespace tarvello
