/*
 * Declares the runner of the scripted tutorial, which the rest of the game reaches through
 * IHardTutorial. The public calls start, complete, jump or skip, and the private ones form the
 * chain from a server reply to a running step. That chain shares three fields: the table of step
 * classes, the step in force and its live view. PostConstruct has to fill the table before
 * StartTutorial, since Launch looks steps up in it.
 */
#pragma once

#include <optional>

#include "core/game/IHardTutorial.h"
#include "platform/inject/Inject.h"
#include "tutorial/StepTable.h"

namespace tarvello {

class HardTutorialView;
class IDebug;
class IPlayerProfile;
class IPopupManager;
class IServerCommunicator;
class IUIManager;
class Injector;
class LostStepWatch;
class TutorialControls;
class TutorialMapObjects;
struct AnaliticsTutorialStepCompletedSignal;
struct BalancePanelModel;
struct HudPanelModel;
struct IBuildSettings;
struct SignalOnFinishTutorial;
struct SignalOnTutorialStepChanged;
struct SignalOnTutorialStepStarted;
struct StartTutorialSignal;
struct TutorialFlowSettings;
struct TutorialStepCompleteSignal;

/// Runs the step that the server names, and asks it for the next when that is done.
class HardTutorial final : public Injectable, public IHardTutorial {
public:
    void UpdateStep() override;
    bool IsTutorialCompleted() const override;
    bool IsBuildingApprovedByTutorial(Vector2F gridPosition) const override;
    void StartTutorial() override;
    void CompleteCurrentStep() override;
    void JumpStep(StepType step, Callback<> success) override;
    void SkipTutorial(Callback<> success) override;

private:
    void PostConstruct() override;

    StepType CurrentStep() const;
    void MoveOnTo(StepType step);
    // Also used to restart the current step. It stops whatever runs before it does anything else.
    void Launch(StepType step);
    void RunStep();
    void LetGo();
    void StopStep();
    void FinishTutorial();
    void ApplyHudLayout();
    void Log(std::string_view line) const;

    Inject<Injector> jInjectionBinder{this};
    Inject<IBuildSettings> jBuildSettings{this};
    Inject<IDebug> jDebug{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IUIManager> jUIManager{this};
    Inject<LostStepWatch> jWatch{this};
    Inject<TutorialControls> jControls{this};
    Inject<TutorialFlowSettings> jTutorialFlowSettings{this};
    Inject<TutorialMapObjects> jTutorialMapObjects{this};
    Inject<BalancePanelModel> jBalancePanelModel{this};
    Inject<HudPanelModel> jHudPanelModel{this};
    Inject<StartTutorialSignal> jStartTutorialSignal{this};
    Inject<SignalOnTutorialStepChanged> jSignalOnTutorialStepChanged{this};
    Inject<SignalOnTutorialStepStarted> jSignalOnTutorialStepStarted{this};
    Inject<SignalOnFinishTutorial> jSignalOnFinishTutorial{this};
    Inject<TutorialStepCompleteSignal> jTutorialStepCompleteSignal{this};
    Inject<AnaliticsTutorialStepCompletedSignal> jAnaliticsTutorialStepCompletedSignal{this};

    StepTable<StepType, HardTutorialView> _boundSteps;
    // Empty until the first Launch or UpdateStep; CurrentStep reads the profile until then.
    std::optional<StepType> _currentStep;
    // Null between steps and after the end, when IsBuildingApprovedByTutorial accepts every
    // position.
    std::shared_ptr<HardTutorialView> _currentStepView;
};

}  // namespace tarvello
