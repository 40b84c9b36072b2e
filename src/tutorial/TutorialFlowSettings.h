#pragma once

#include <vector>

#include "core/game/IHardTutorial.h"

namespace tarvello {

struct ButtonState {
    void Describe(auto& fields) { fields("IsActive", IsActive)("IsInteractable", IsInteractable); }

    bool IsActive = false;
    bool IsInteractable = false;
};

/// Which parts of the HUD a step shows.
struct HudStateData {
    void Describe(auto& fields) {
        fields("LevelPanel", LevelPanel)("HappinessPanel", HappinessPanel)("PopulationPanel", PopulationPanel);
        fields("WarehousePanel", WarehousePanel)("QuestsPanel", QuestsPanel)("BuildingsPanel", BuildingsPanel);
        fields("RoadPanel", RoadPanel)("BalancePanel", BalancePanel)("SettingsPanel", SettingsPanel);
        fields("FoodSupplyPanel", FoodSupplyPanel);
    }

    ButtonState LevelPanel;
    ButtonState HappinessPanel;
    ButtonState PopulationPanel;
    ButtonState WarehousePanel;
    ButtonState QuestsPanel;
    ButtonState BuildingsPanel;
    ButtonState RoadPanel;
    ButtonState BalancePanel;
    ButtonState SettingsPanel;
    ButtonState FoodSupplyPanel;
};

struct TutorialStepData {
    void Describe(auto& fields) { fields("Step", Step)("HudState", HudState); }

    StepType Step = StepType::None;
    HudStateData HudState;
};

/// How the HUD grows during the tutorial. An entry holds until the next; with the last, the tutorial counts as done.
struct TutorialFlowSettings {
    void Describe(auto& fields) { fields("TutorialSteps", TutorialSteps); }

    /// The first entry of exactly that step, or null.
    const TutorialStepData* GetStepData(StepType step) const;

    /// The entry that holds at that step, or null.
    const TutorialStepData* InForceAt(StepType step) const;

    StepType LastStep() const { return TutorialSteps.empty() ? StepType::TutorialFinished : TutorialSteps.back().Step; }

    std::vector<TutorialStepData> TutorialSteps;
};

}  // namespace tarvello
