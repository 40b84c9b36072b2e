#pragma once

#include "tutorial/steps/HardTutorialView.h"

namespace tarvello {

/// Plays nothing.
class StorylineTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::Storyline};

    void BaseInit() override {}
};

/// The welcome, and the first road.
class BuildCityRoadTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::BuildCityRoad};

    void AddTutorialActions() override;
};

/// Moving the duplex to that road.
class ReplaceDuplexTutorialView final : public HardTutorialView {
public:
    static constexpr TutorialStepAttribute Attribute{StepType::ReplaceDuplex};

    void AddTutorialActions() override;
};

}  // namespace tarvello
