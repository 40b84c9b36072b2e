/*
 * Drives the tutorial as a loop with the server: Launch puts a step in force and RunStep creates
 * its view, the view's completion signal leads to CompleteCurrentStep, and the server's reply
 * comes back through MoveOnTo into Launch. JumpStep and SkipTutorial enter the same path with a
 * step that the caller names. The step in force is kept in both _currentStep and the player
 * profile, and Launch writes the two together before it tells the listeners. LostStepWatch runs
 * beside the step and either launches it again or ends the tutorial through LetGo.
 */
#include "tutorial/HardTutorial.h"

#include "core/game/IBuildSettings.h"
#include "core/logging/IDebug.h"
#include "model/player/IPlayerProfile.h"
#include "net/IServerCommunicator.h"
#include "tutorial/LostStepWatch.h"
#include "tutorial/TutorialControls.h"
#include "tutorial/TutorialFlowSettings.h"
#include "tutorial/TutorialSignals.h"
#include "tutorial/markers/TutorialMapObjects.h"
#include "tutorial/sequel/FarmSequel.h"
#include "tutorial/sequel/IndustrySequel.h"
#include "tutorial/sequel/TownSequel.h"
#include "tutorial/steps/ApartmentSteps.h"
#include "tutorial/steps/IndustrySteps.h"
#include "tutorial/steps/OpeningSteps.h"
#include "tutorial/steps/TownSteps.h"
#include "ui/balance/BalancePanelModel.h"
#include "ui/framework/IUIManager.h"
#include "ui/hud/HudPanelModel.h"
#include "ui/hud/HudQuestButtonsView.h"
#include "ui/hud/HudView.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

namespace {

/// Whoever is let go loses all lessons that are left, so it takes long.
constexpr LostStepWatch::Patience Patience{.InVain = 300};

}  // namespace

void HardTutorial::PostConstruct() {
    // The order in these lists doesn't set the order of play, since each class is filed under its
    // own Attribute.Step. If two classes had the same key, the first one bound would stay.
    _boundSteps
        .Bind<StorylineTutorialView, BuildCityRoadTutorialView, ReplaceDuplexTutorialView, BuildApartmentsTutorialView,
              StartApartmentConstructionTutorialView, BuildIndustryPowerPlantTutorialView,
              IndustryPowerPlantAoeTutorialView, AddMineProductionSlotTutorialView, ProduceIronOreTutorialView,
              CollectIronOreTutorialView, FinishApartmentConstructionTutorialView, SkipTimerTutorialView,
              FinishFirstQuestTutorialView, LevelUpTutorialView, BuildSchoolTutorialView, SchoolAoeTutorialView,
              CollectTaxesTutorialView, CollectTaxesFinishTutorialView>();
    _boundSteps.Bind<RepairCityHallTutorialView, BuildIronMineTutorialView, BuildSmelterTutorialView,
                     BuildRoadToSmelterTutorialView, ProduceIronBarTutorialView, CollectIronBarTutorialView,
                     FinishIndustryQuestTutorialView, BuildAgroFieldTutorialView, ProduceWheatTutorialView,
                     CollectWheatTutorialView, FinishAgroQuestTutorialView, SendCityOrderTutorialView,
                     CollectCityOrderTutorialView, FinishCityOrderQuestTutorialView, UpgradeWarehouseTutorialView,
                     BuildMillTutorialView, BuildAgroPowerPlantTutorialView, ProduceFlourTutorialView,
                     CollectFlourTutorialView, UpgradeCityHallTutorialView>();

    // The signal carries its sender, so a late one from a step that was already dropped, or from a
    // view that isn't run here, doesn't complete the current step.
    jTutorialStepCompleteSignal->AddListener(this, [this](TutorialViewBase& step) {
        if (&step == _currentStepView.get()) CompleteCurrentStep();
    });
}

// The features that hold back ask while the game is still loading, before the tutorial is started.
StepType HardTutorial::CurrentStep() const {
    return _currentStep.value_or(jPlayerProfile->TutorialStep);
}

void HardTutorial::UpdateStep() {
    // Once _currentStep is set, a change to the profile alone goes unnoticed until this copies it.
    _currentStep = jPlayerProfile->TutorialStep;
}

bool HardTutorial::IsTutorialCompleted() const {
    // The settings say from which step on the tutorial counts as completed, whereas Launch
    // finishes it at StepType::TutorialFinished.
    return CurrentStep() >= jTutorialFlowSettings->LastStep();
}

bool HardTutorial::IsBuildingApprovedByTutorial(Vector2F gridPosition) const {
    return !_currentStepView || _currentStepView->IsAllowedBuildPosition(gridPosition);
}

void HardTutorial::StartTutorial() {
    if (jBuildSettings->DisableHardTutorial) return SkipTutorial({});
    jTutorialMapObjects->SetActive(!IsTutorialCompleted());
    if (IsTutorialCompleted()) return;

    if (CurrentStep() == StepType::Storyline) jStartTutorialSignal->Dispatch(StepType::Storyline);
    Launch(CurrentStep());
}

void HardTutorial::CompleteCurrentStep() {
    Log("<b>Complete HardTutorial Step:</b> " + EnumName(CurrentStep()));
    // The view stays until the reply launches the next step, so the watch has to stop here, or it
    // could start the finished step anew in the meantime.
    jWatch->Stop();

    // An open popup may be the offer to reload, and then no answer will come.
    if (jPopupManager->HasNoActivePopup()) jControls->SetScreenBlocked(true);
    jServerCommunicator->HardTutorialStepCompleted({this, &HardTutorial::MoveOnTo});
}

void HardTutorial::JumpStep(StepType step, Callback<> success) {
    // No request goes out for the step already in force. Skipping a finished tutorial therefore
    // just reports success.
    if (step == CurrentStep()) return success();
    Log("Tutorial Jump: " + EnumName(step));
    const auto arrive = [this, step, success] {
        // The new step is launched before the caller hears of success, so the caller already finds
        // it in force.
        MoveOnTo(step);
        success();
    };
    jServerCommunicator->JumpHardTutorialStep(step, {this, arrive});
}

void HardTutorial::SkipTutorial(Callback<> success) {
    JumpStep(StepType::TutorialFinished, std::move(success));
}

void HardTutorial::MoveOnTo(StepType step) {
    jControls->SetScreenBlocked(false);
    // This has to precede Launch, while CurrentStep still names the step being left.
    jAnaliticsTutorialStepCompletedSignal->Dispatch(CurrentStep(), HintType::None);
    Launch(step);
}

void HardTutorial::Launch(StepType step) {
    StopStep();
    const bool isOver = step >= StepType::TutorialFinished;
    if (!isOver && !_boundSteps.Has(step)) {
        jDebug->LogError(fmt::format("Bound TutorialViewType for step {} not found.", EnumName(step)));
        // A step without a class can't be played, so the server is asked to move on from it. The
        // return comes before the assignment below, so such a step is never put in force here.
        return CompleteCurrentStep();
    }

    // Both copies are written before the signal, so that its listeners, and RunStep after them,
    // read the new step.
    _currentStep = jPlayerProfile->TutorialStep = step;
    jSignalOnTutorialStepChanged->Dispatch(step);
    isOver ? FinishTutorial() : RunStep();
    ApplyHudLayout();
}

void HardTutorial::RunStep() {
    const StepType step = CurrentStep();
    Log(fmt::format("Start HardTutorial Step: <b>{}</b>", EnumName(step)));

    jControls->TakeOver();
    _currentStepView = _boundSteps.Create(step, *jInjectionBinder);
    const auto startAnew = [this] { Launch(CurrentStep()); };
    // The watch starts before the step does, because its answer tells the step whether this is a
    // repeat. A restart goes through Launch with the same step, which creates a fresh view and
    // signals the step change again.
    const bool isAnew = jWatch->Start(*_currentStepView, Patience, {this, startAnew}, {this, &HardTutorial::LetGo});
    _currentStepView->StartTutorialStep(isAnew);
    jSignalOnTutorialStepStarted->Dispatch(step);
}

// What keeps the player from one step would keep him from the next ones too, since they build on each other.
void HardTutorial::LetGo() {
    // The step ends at once rather than when the server answers, so no step is running while the
    // skip is under way.
    StopStep();
    SkipTutorial({});
}

void HardTutorial::StopStep() {
    // The watch holds a reference to the view, so it has to stop before the view is released.
    jWatch->Stop();
    // The member is already null while Deactivate runs, so a nested StopStep finds nothing left to
    // deactivate.
    if (const auto view = std::exchange(_currentStepView, nullptr)) view->Deactivate();
}

void HardTutorial::FinishTutorial() {
    Log("<b>HardTutorial finished</b>");
    jSignalOnFinishTutorial->Dispatch();
    // Counterpart of the TakeOver that RunStep calls for each step.
    jControls->GiveBack();
    jUIManager->GetView<HudView>().HudQuestsPanel().UpdateQuestButtons();
    jTutorialMapObjects->SetActive(false);
}

void HardTutorial::ApplyHudLayout() {
    const TutorialStepData* entry = jTutorialFlowSettings->InForceAt(CurrentStep());
    // With no entry in force the HUD keeps the layout it had.
    if (!entry) return;
    const HudStateData& shown = entry->HudState;

    BalancePanelModel& balance = *jBalancePanelModel;
    balance.HappinessModelActive.Set(shown.HappinessPanel.IsActive);
    balance.LevelModelActive.Set(shown.LevelPanel.IsActive);
    balance.PopulationModelActive.Set(shown.PopulationPanel.IsActive);
    balance.WarehouseModelActive.Set(shown.WarehousePanel.IsActive);
    balance.BalanceModelActive.Set(shown.BalancePanel.IsActive);
    balance.FoodSupplyPanelActive.Set(shown.FoodSupplyPanel.IsActive);

    HudPanelModel& hud = *jHudPanelModel;
    hud.BuildingsPanelModel.IsActive = shown.BuildingsPanel.IsActive;
    hud.RoadPanelModel.IsActive = shown.RoadPanel.IsActive;
    hud.QuestsPanelModel.IsActive = shown.QuestsPanel.IsActive;
    hud.SettingsModel.IsActive = shown.SettingsPanel.IsActive;
    // These flags are plain fields, unlike the balance values above, so the HUD has to be told of
    // them. For a step below BuildCityRoad they are stored without notice.
    if (CurrentStep() >= StepType::BuildCityRoad) hud.SetChangedAndNotify();
}

void HardTutorial::Log(std::string_view line) const {
    jDebug->Log(fmt::format("<color=#FF8C00FF>{}</color>", line));
}

}  // namespace tarvello
