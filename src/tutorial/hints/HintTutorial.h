#pragma once

#include <deque>
#include <map>

#include "core/game/IHintTutorial.h"
#include "platform/inject/Inject.h"
#include "tutorial/StepTable.h"

namespace tarvello {

class HintTrigger;
class HintTutorialStep;
class IServerCommunicator;
class IUIManager;
class LostStepWatch;
class PlayersHands;
class TutorialControls;
class TutorialMapObjects;
class TutorialViewBase;
struct AnaliticsTutorialStepCompletedSignal;
struct HintTriggeredSignal;
struct MetroOrderShippingSignal;
struct SignalMoveMapObjectView;
struct SignalSeaportOrderSent;
struct TutorialStepCompleteSignal;
struct UserLevelUpSignal;

/// Runs the hints in the order in which their triggers fire, and reports each to the server when it is done. The first
/// waits until the player is through with what is open. The others follow at once, unless he has something to do first:
/// to follow what a refusal offers, or to celebrate a new level. Whoever would not follow one has peace for a while.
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
    void AskAbout(HintType hint);
    void OnLevelUp();
    void SetHintTriggers();

    template <class Trigger>
    Trigger& AddTrigger(HintType hint);

    void OnTriggered(HintTrigger& trigger);
    void RunNextWhenIdle();
    HintTrigger* TakeNext();
    bool RunNext(bool isLedOn);
    void RunHint(HintType hint);
    void RestartHint();
    void LetGo();
    void StopHint();
    void OnStepCompleted(const TutorialViewBase& step);
    void SaveCompletedStep(HintType hint, bool takesAnswer);
    void CallBackWhenReported();

    Inject<Injector> jInjectionBinder{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IUIManager> jUIManager{this};
    Inject<LostStepWatch> jWatch{this};
    Inject<PlayersHands> jPlayersHands{this};
    Inject<TutorialControls> jControls{this};
    Inject<TutorialMapObjects> jTutorialMapObjects{this};
    Inject<HintTriggeredSignal> jHintTriggeredSignal{this};
    Inject<TutorialStepCompleteSignal> jTutorialStepCompleteSignal{this};
    Inject<AnaliticsTutorialStepCompletedSignal> jAnaliticsTutorialStepCompletedSignal{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};
    Inject<SignalMoveMapObjectView> jSignalMoveMapObjectView{this};
    Inject<SignalSeaportOrderSent> jSignalSeaportOrderSent{this};
    Inject<MetroOrderShippingSignal> jMetroOrderShippingSignal{this};

    StepTable<HintType, HintTutorialStep> _boundHintSteps;
    std::map<HintType, bool> _completionStatus;
    std::vector<std::shared_ptr<HintTrigger>> _triggers;
    std::deque<HintTrigger*> _triggeredQueue;
    Scope _waiting;
    bool _isPlayersTurn = false;
    bool _isUnwilling = false;  // He has been let go, and has followed none since.
    bool _isLedOn = false;
    double _peaceEnds = 0;

    HintType _activeHint = HintType::None;
    std::shared_ptr<HintTutorialStep> _activeHintStep;

    int _unansweredReports = 0;
    Callback<> _whenReported;
};

}  // namespace tarvello
