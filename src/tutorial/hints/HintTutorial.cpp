/*
 * Runs the hints one at a time, from trigger to saved completion. Triggers that fire are queued;
 * once the player is idle, the first that is still due becomes the active step, watched so that it
 * can be restarted or let go. On completion the step is reported to the server, and the next
 * follows directly or the controls go back to the player. The queue holds plain pointers to
 * triggers owned by the list, so the two must be cleared together.
 */
#include "tutorial/hints/HintTutorial.h"

#include <algorithm>

#include "core/logging/Logging.h"
#include "core/values/KnownIds.h"
#include "features/metro/MetroSignals.h"
#include "features/seaport/SeaportSignals.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/PlayerSignals.h"
#include "net/IServerCommunicator.h"
#include "platform/object/ClassName.h"
#include "platform/reactive/Time.h"
#include "platform/reactive/Timers.h"
#include "tutorial/LostStepWatch.h"
#include "tutorial/TutorialControls.h"
#include "tutorial/TutorialSignals.h"
#include "tutorial/hints/FarmHints.h"
#include "tutorial/hints/HappinessHints.h"
#include "tutorial/hints/HintTriggers.h"
#include "tutorial/hints/MetroHints.h"
#include "tutorial/hints/SeaportHints.h"
#include "tutorial/hints/ServiceHints.h"
#include "tutorial/markers/TutorialMapObjects.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/PlayersHands.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

namespace {

constexpr LostStepWatch::Patience Patience{.InVain = 10};
// Used once a hint has been let go, until the player follows one again.
constexpr LostStepWatch::Patience PatienceWithTheUnwilling{.WithoutNews = 10, .InVain = 10};
constexpr double PeaceSeconds = 120;

void LogHint(const std::string& line) {
    Logging::Log(LoggingChannel::Tutorial, line);
}

}  // namespace

void HintTutorial::PostConstruct() {
    // RunHint creates steps from this list by their HintType, so a new hint needs its class here
    // as well as a trigger.
    _boundHintSteps.Bind<StartSeaportHintStep, SendSeaportOrderHintTutorialStep, ShuffleSeaportHintStep,
                         FinalSeaportHintStep, BuildFirstFarmStep, BuildSecondFarmStep, ProduceWheatTutorialHintStep,
                         SkipHarvestTutorialHintStep, SkipSecondHarvestTutorialHintStep, CollectWheatTutorialHintStep,
                         MetroOrderHintStep, MetroGetRewardHintStep, BuildHospitalStep, OpenHospitalStep,
                         BuildFoodSupplyStep, OpenFoodSupplyStep, HappinessHintStep, AoeHintStep>();

    jHintTriggeredSignal->AddListener(this, &HintTutorial::OnTriggered);
    jTutorialStepCompleteSignal->AddListener(this, [this](TutorialViewBase& step) { OnStepCompleted(step); });
    jUserLevelUpSignal->AddListener(this, &HintTutorial::OnLevelUp);
    jSignalMoveMapObjectView->AddListener(this, [this] { jWatch->CountAsNews(); });  // He is choosing a place.

    jSignalSeaportOrderSent->AddListener(this, [this] { AskAbout(HintType::SendSeaportOrder); });
    jMetroOrderShippingSignal->AddListener(this, [this] { AskAbout(HintType::GetMetroRewardHint); });
}

// What the player sends before its lesson, the server may take for the lesson's.
void HintTutorial::AskAbout(HintType hint) {
    if (IsHintCompleted(hint)) return;
    // The reply replaces the completion map, and TakeNext then drops the lesson if the server
    // counts it as done.
    jServerCommunicator->GetHintTutorialStatus({this, &HintTutorial::UpdateStepsStatus});
}

// A new level ends the peace early and marks the turn as the player's. A running hint is not cut
// short, but the flag keeps OnStepCompleted from going straight on to the next.
void HintTutorial::OnLevelUp() {
    _isPlayersTurn = true;
    _peaceEnds = 0;
    if (!_activeHintStep) RunNextWhenIdle();
}

// The list holds pointers, so the returned reference stays valid as more triggers are added.
template <class Trigger>
Trigger& HintTutorial::AddTrigger(HintType hint) {
    const auto trigger = jInjectionBinder->Create<Trigger>();
    trigger->HintType = hint;
    _triggers.push_back(trigger);
    return *trigger;
}

// Hints that are due together run in this order.
void HintTutorial::SetHintTriggers() {
    using enum HintType;
    const auto atLevel = [this](int level, std::initializer_list<HintType> hints, Id_IMapObjectType building = {}) {
        for (const HintType hint : hints) {
            auto& trigger = AddTrigger<UserLevelUpHintTrigger>(hint);
            trigger.TriggerUserLevel = level;
            trigger.TargetBuildingId = building;
        }
    };
    // The queue points into the triggers, so it may not outlive them.
    _triggeredQueue.clear();
    _triggers.clear();
    // Level 2 here is shown to the player as 3. Apartments that are still a site hold these hints
    // back, but having none does not.
    atLevel(2, {StartSeaport, SeaportShuffle, SendSeaportOrder, SeaportFinal}, Known::Apartments);
    atLevel(4, {BuildFirstFarmHint, BuildSecondFarmHint, ProduceWheatHint, SkipFirstHarvestWheatHint,
                SkipSecondHarvestWheatHint, CollectWheat, SendMetroHint, GetMetroRewardHint, BuildHospitalHint,
                OpenHospitalHint});
    atLevel(7, {BuildFoodSupplyHint});
    AddTrigger<BuildingNearRoadHintTrigger>(OpenFoodSupplyHint).TargetBuildingId = Known::FoodSupply;
}

void HintTutorial::StartTutorial() {
    SetHintTriggers();
    for (const auto& trigger : _triggers) {
        const std::string hint = EnumName(trigger->HintType);
        // A hint missing from the status map counts as not completed, so the statuses must be in
        // before this runs.
        if (IsHintCompleted(trigger->HintType)) {
            LogHint(fmt::format("Hint Tutorial Trigger not activated. It is already completed. Step:<b>{}</b>", hint));
            continue;
        }
        LogHint(fmt::format("<b>Hint Tutorial Trigger</b> activated. Step:{} TriggerType:<b>{}</b> ", hint,
                            ClassNameOf(*trigger)));
        trigger->Activate();
    }
}

// Marks the hints in the status map as done, reports those that were not, and calls back when no
// report is unanswered. Triggers, queue and waiting are emptied before the active step is forced
// to complete, so that its completion finds no next hint to run.
void HintTutorial::SkipTutorial(Callback<> skipped) {
    _triggers.clear();
    _triggeredQueue.clear();
    _waiting.Reset();
    for (auto& [hint, isCompleted] : _completionStatus) {
        // The exchange reports only hints that were still open. Passing false keeps a reply to one
        // report from overwriting the marks just set for the others.
        if (!std::exchange(isCompleted, true)) SaveCompletedStep(hint, false);
    }
    jTutorialMapObjects->SetActive(false);
    if (_activeHintStep) _activeHintStep->ForceCompleteStep();

    _whenReported = std::move(skipped);
    // Needed here too, for when nothing had to be reported or the answers are already in.
    CallBackWhenReported();
}

void HintTutorial::UpdateStepsStatus(const std::vector<HintStepStatus>& steps) {
    _completionStatus.clear();
    for (const HintStepStatus& step : steps) _completionStatus[step.StepType] = step.IsCompleted;
}

bool HintTutorial::IsHintCompleted(HintType hint) const {
    const auto status = _completionStatus.find(hint);
    return status != _completionStatus.end() && status->second;
}

bool HintTutorial::IsBuildingApprovedByHintTutorial(Vector2F gridPosition) const {
    return !_activeHintStep || _activeHintStep->IsAllowedBuildPosition(gridPosition);
}

void HintTutorial::OnTriggered(HintTrigger& trigger) {
    // Keeps the trigger from being queued twice. If a hint is running, the entry waits until
    // OnStepCompleted looks at the queue.
    trigger.Deactivate();
    _triggeredQueue.push_back(&trigger);
    if (!_activeHintStep) RunNextWhenIdle();
}

void HintTutorial::RunNextWhenIdle() {
    // Drops an earlier wait, so that only one is pending. The rest of the peace runs first, then
    // the wait for empty hands: with the peace ending at 1120, a call at 1030 waits 90 seconds,
    // and one at 1200 none.
    _waiting.Reset();
    const auto waitUntilIdle = [this] { jPlayersHands->WhenEmpty({_waiting, [this] { RunNext(false); }}); };
    AfterReal(std::max(_peaceEnds - Time::Real(), 0.0), {_waiting, waitUntilIdle});
}

// While it waited, the player may have done what it teaches, or undone what it needs.
HintTrigger* HintTutorial::TakeNext() {
    while (!_triggeredQueue.empty()) {
        HintTrigger* next = _triggeredQueue.front();
        _triggeredQueue.pop_front();
        if (IsHintCompleted(next->HintType)) continue;
        if (next->IsDue()) return next;
        // No longer due, so it goes back to watching and can join the queue again later.
        next->Activate();
    }
    return nullptr;
}

// Changes nothing but the queue when no hint is found, which leaves the caller to hand back the
// controls. isLedOn is true only for a hint that directly follows one the player went along with.
bool HintTutorial::RunNext(bool isLedOn) {
    const HintTrigger* next = TakeNext();
    if (!next) return false;
    _isPlayersTurn = false;
    _isLedOn = isLedOn;
    RunHint(next->HintType);
    return true;
}

void HintTutorial::RunHint(HintType hint) {
    // Outlives the step itself: RestartHint and OnStepCompleted still need it after StopHint has
    // dropped the step.
    _activeHint = hint;
    _activeHintStep = _boundHintSteps.Create(hint, *jInjectionBinder);
    LogHint(fmt::format("Tutorial hint step: <b>{}</b> started", ClassNameOf(*_activeHintStep)));

    jControls->TakeOver();
    _activeHintStep->IsLedOn = _isLedOn;
    const auto& patience = _isUnwilling ? PatienceWithTheUnwilling : Patience;
    // The watch has to start first, as its result tells the step whether it begins anew.
    const bool isAnew =
        jWatch->Start(*_activeHintStep, patience, {this, &HintTutorial::RestartHint}, {this, &HintTutorial::LetGo});
    _activeHintStep->StartTutorialStep(isAnew);
}

// Not every hint clears the screen by itself.
void HintTutorial::RestartHint() {
    StopHint();
    jUIManager->HideAll();
    RunHint(_activeHint);
}

void HintTutorial::LetGo() {
    _isUnwilling = true;
    // Set before the step is completed, because completion may schedule the next hint, which reads
    // this time.
    _peaceEnds = Time::Real() + PeaceSeconds;
    _activeHintStep->ForceCompleteStep();
}

void HintTutorial::StopHint() {
    jWatch->Stop();
    // Clears the member before deactivating, while the temporary keeps the step alive until the
    // call returns. There must be an active step.
    std::exchange(_activeHintStep, nullptr)->Deactivate();
}

void HintTutorial::OnStepCompleted(const TutorialViewBase& step) {
    // The signal also carries steps of other kinds, which are not handled here.
    if (!dynamic_cast<const HintTutorialStep*>(&step)) return;
    if (&step != _activeHintStep.get()) {
        return Logging::LogError(LoggingChannel::Tutorial,
                                 "Completed hint step isn't equal to current active hint step.");
    }
    LogHint(fmt::format("Tutorial hint step {} completed", ClassNameOf(step)));
    // Read before StopHint, which gives up the step and may destroy it; the step parameter must
    // not be used after that either.
    const bool hasGivenUp = _activeHintStep->HasGivenUp();
    const bool wasFollowed = !hasGivenUp && _activeHintStep->HasSpoken();
    if (wasFollowed) _isUnwilling = false;
    StopHint();
    SaveCompletedStep(_activeHint, true);
    // Goes straight on without giving back the controls, unless the player gave up or gained a
    // level meanwhile. In those cases a queued hint waits until the player is idle.
    if (!_isPlayersTurn && !hasGivenUp && RunNext(wasFollowed)) return;

    jControls->GiveBack();
    if (!_triggeredQueue.empty()) RunNextWhenIdle();
}

void HintTutorial::SaveCompletedStep(HintType hint, bool takesAnswer) {
    jAnaliticsTutorialStepCompletedSignal->Dispatch(StepType::None, hint);
    // Counted before the request is sent, so even an immediate answer finds its report in the
    // count.
    ++_unansweredReports;
    const auto onAnswer = [this, takesAnswer](const std::vector<HintStepStatus>& steps) {
        if (takesAnswer) UpdateStepsStatus(steps);
        --_unansweredReports;
        CallBackWhenReported();
    };
    jServerCommunicator->HintTutorialStepCompleted(hint, {this, onAnswer});
}

// Whoever skips may reload next, which drops the requests that still wait.
void HintTutorial::CallBackWhenReported() {
    // Taken out as it is called, so it runs once. Ordinary completions come here with no callback
    // set, so this relies on calling an empty one doing nothing.
    if (_unansweredReports == 0) std::exchange(_whenReported, {})();
}

}  // namespace tarvello
