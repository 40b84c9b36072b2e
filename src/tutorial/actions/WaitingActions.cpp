/*
 * Holds the tutorial until something happens outside it, such as a window closing, a level gained
 * or a time elapsed. Where there is a state to ask, IsAlreadyDone asks it first, so that an event
 * which came earlier is not awaited in vain, and Begin then listens for the signal. The video
 * action listens to nothing here and ends through OnVideoWatched.
 */
#include "tutorial/actions/WaitingActions.h"

#include "core/game/ApplicationSignals.h"
#include "core/game/GameLoadingModel.h"
#include "core/game/IAdsService.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/PlayerSignals.h"
#include "platform/reactive/Timers.h"
#include "quests/panel/QuestsBuildingPanelView.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/BasePopupView.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

// Only the type is named, as an argument of IsViewVisible, so a declaration will do.
class LoaderPanelView;

void TutorialActionMessage::Begin() {
    Listen(*jWindowClosedSignal, [this](TypeId panel) {
        if (panel == TypeId::Of<DialogPanelView>()) DoCompleteAction();
    });
}

bool TutorialActionWaitForPanelClose::IsAlreadyDone() {
    return !jUIManager->IsViewVisible(TargetPanelType);
}

void TutorialActionWaitForPanelClose::Begin() {
    Listen(*jSignalOnHidePanel, [this](UIPanelView& panel) {
        if (panel.ClassId() == TargetPanelType) DoCompleteAction();
    });
}

bool TutorialActionWaitForPopupClose::IsAlreadyDone() {
    return !jPopupManager->IsPopupActive(TargetPopupType);
}

void TutorialActionWaitForPopupClose::Begin() {
    Listen(*jPopupClosedSignal, [this](BasePopupView& popup) {
        if (popup.ClassId() == TargetPopupType) DoCompleteAction();
    });
}

void TutorialActionWaitForQuestsPanelShown::SetTarget(QuestsBuildingPanelView& panel, BusinessSectorsTypes sector) {
    _panelView = panel;
    _sectorType = sector;
}

bool TutorialActionWaitForQuestsPanelShown::IsAlreadyDone() {
    return _panelView && _panelView->Visible() && _panelView->SectorType() == _sectorType;
}

void TutorialActionWaitForQuestsPanelShown::Begin() {
    // Any panel may have been shown, so the check decides whether it is the right one with the
    // right sector.
    Listen(*jSignalOnShownPanel, [this] {
        if (IsAlreadyDone()) DoCompleteAction();
    });
}

bool TutorialActionWaitForLevelUp::IsAlreadyDone() {
    // The stored level is one below the level the player sees: an expected level of 5 is reached
    // when CurrentLevel is 4.
    return jPlayerProfile->CurrentLevelData().CurrentLevel + 1 >= MinExpectedLevel;
}

void TutorialActionWaitForLevelUp::Begin() {
    // A level gained may still fall short of the expected one, so it is compared again.
    Listen(*jUserLevelUpSignal, [this] {
        if (IsAlreadyDone()) DoCompleteAction();
    });
}

void TutorialActionWaitForCondition::Begin() {
    if (!SignalToReact) return;
    Listen(*SignalToReact, [this] {
        if (PreActivateIsCompletedCheck()) DoCompleteAction();
    });
}

// The loader may still be closing when the signal has long been dispatched.
bool TutorialActionWaitForClouds::IsAlreadyDone() {
    // Either sign is enough: the loader is no longer visible, or the game is ready behind it.
    return !jUIManager->IsViewVisible<LoaderPanelView>() ||
           jGameLoadingModel->LoadingState.Value() == GameLoadingState::GameReady;
}

void TutorialActionWaitForClouds::Begin() {
    CompleteOn(*jPostLoadingActionsCompleteSignal);
}

std::string TutorialActionWaitForSecond::ToString() const {
    return fmt::format("{} WaitingTime:{}s", TutorialAction::ToString(), Seconds);
}

void TutorialActionWaitForSecond::Begin() {
    AfterReal(Seconds, {WhileWaiting(), [this] { DoCompleteAction(); }});
}

bool TutorialActionVideoWatched::IsAlreadyDone() {
    return !jAdsService->IsVideoLoaded();
}

}  // namespace tarvello
