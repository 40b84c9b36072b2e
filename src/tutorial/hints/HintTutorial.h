#pragma once

#include <deque>
#include <map>

#include "core/game/IHintTutorial.h"
#include "platform/inject/Inject.h"
#include "tutorial/LostStepWatch.h"
#include "tutorial/StepTable.h"

namespace tarvello {

class HintTrigger;
class HintTutorialStep;
class IServerCommunicator;
class IUIManager;
class TutorialControls;
class TutorialMapObjects;
struct AnaliticsTutorialStepCompletedSignal;
struct HintTriggeredSignal;
struct PlayerOpenedPanelSignal;
struct TutorialStepCompleteSignal;

/// Runs the hints in the order in which their triggers fire, and reports each to the server when it is done.
class HintTutorial final : public Injectable, public IHintTutorial {
public:
    bool IsHintTutorialActive() const override { return _activeHintStep != nullptr; }
    void StartTutorial() override;
    void SkipTutorial(Callback<> skipped) override;
    void UpdateStepsStatus(const std::vector<HintStepStatus>& steps) override;
    bool IsHintCompleted(HintType hint) const override;
    bool IsBuildingApprovedByHintTutorial(Vector2F gridPosition) const override;

private:
    void PostConstruct() override;
    void SetHintTriggers();

    template <class Trigger>
    Trigger& AddTrigger(HintType hint);

    void OnTriggered(HintTrigger& trigger);
    void RunHint(HintType hint);
    void RestartHint();
    void StopHint();
    void OnStepCompleted(const TutorialViewBase& step);
    void SaveCompletedStep(HintType hint, bool takesAnswer);
    void CallBackWhenReported();

    Inject<Injector> jInjectionBinder{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IUIManager> jUIManager{this};
    Inject<TutorialControls> jControls{this};
    Inject<TutorialMapObjects> jTutorialMapObjects{this};
    Inject<HintTriggeredSignal> jHintTriggeredSignal{this};
    Inject<PlayerOpenedPanelSignal> jPlayerOpenedPanelSignal{this};
    Inject<TutorialStepCompleteSignal> jTutorialStepCompleteSignal{this};
    Inject<AnaliticsTutorialStepCompletedSignal> jAnaliticsTutorialStepCompletedSignal{this};

    StepTable<HintType, HintTutorialStep> _boundHintSteps;
    std::map<HintType, bool> _completionStatus;
    std::vector<std::shared_ptr<HintTrigger>> _triggers;
    std::deque<HintType> _triggeredQueue;

    HintType _activeHint = HintType::None;
    std::shared_ptr<HintTutorialStep> _activeHintStep;
    LostStepWatch _watch;
    int _restarts = 0;

    int _unansweredReports = 0;
    Callback<> _whenReported;
};

}  // namespace tarvello
