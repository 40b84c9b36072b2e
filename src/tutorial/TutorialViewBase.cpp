/*
 * Runs a list of tutorial actions one at a time, and finds the map objects that they point at.
 * StartTutorialStep fills the list; ProcessNextTutorialAction ends the current action and starts
 * the next, and the completion signal calls it again until the list is used up and the step
 * reports itself complete. `_state` gates this: Paused and Lost hold back the next action, while
 * Over cannot be left. Several finders share ObjectsOfKind, which falls back from a list lookup to
 * a single one.
 */
#include "tutorial/TutorialViewBase.h"

#include <algorithm>

#include "core/logging/IDebug.h"
#include "mapview/MapObjectView.h"
#include "model/city/IGameManager.h"
#include "model/objects/IMapObject.h"
#include "platform/object/ClassName.h"
#include "platform/reactive/Timers.h"
#include "tutorial/TutorialSignals.h"
#include "tutorial/actions/WaitingActions.h"
#include "tutorial/markers/TutorialMapObjects.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/hud/HudView.h"

namespace tarvello {

namespace {

// Whoever has just done something may still be tapping, and would close the next line unread. One that follows another
// need only outlast a double click.
constexpr double FirstLineStaysFor = 1.2;
constexpr double NextLineStaysFor = 0.4;

}  // namespace

void TutorialViewBase::PostConstruct() {
    jTutorialActionCompleteSignal->AddListener(this, [this](TutorialAction& action) {
        // The signal is shared between steps, so an action that is not this step's current one
        // must not advance it.
        if (&action == _currentAction) ProcessNextTutorialAction();
    });
}

void TutorialViewBase::StartTutorialStep(bool isAnew) {
    BaseInit();
    AddTutorialActions();
    // Has to come after the list is filled and before the first action is tested, since it works
    // by giving actions a test that holds.
    if (isAnew) SkipIntroduction();
    ProcessNextTutorialAction();
}

void TutorialViewBase::SkipIntroduction() {
    const auto isLine = [](const auto& action) {
        return dynamic_cast<TutorialActionMessage*>(action.get()) != nullptr;
    };
    // A line directly followed by another is passed over. In wait, line A, line B, line C, press,
    // the tests go on A and B, and C is still shown.
    for (size_t next = 1; next < ActionsToDoList.size(); ++next) {
        if (isLine(ActionsToDoList[next - 1]) && isLine(ActionsToDoList[next]))
            ActionsToDoList[next - 1]->SetDependencyWithAction([] { return true; });
    }
}

void TutorialViewBase::BaseInit() {
    CreateActionAndAdd<TutorialActionWaitForClouds>().SetHighlight(nullptr, true);
}

void TutorialViewBase::AddTutorialActions() {
    jUIManager->HideAll();
}

bool TutorialViewBase::IsAllowedBuildPosition(Vector2F cell) const {
    return _allowedCells.empty() || std::ranges::count(_allowedCells, cell) > 0;
}

void TutorialViewBase::Enter(State state) {
    if (_state != State::Over) _state = state;
}

void TutorialViewBase::ProcessNextTutorialAction() {
    if (_state == State::Over) return;
    EndCurrentAction();
    // When paused or lost, the finished action has been ended but no other starts. Resume then
    // finds no current action and calls this again.
    if (_state != State::Running) return;
    if (_nextAction >= ActionsToDoList.size()) {
        // Over is entered before the dispatch, so a listener that calls back in cannot report the
        // step twice.
        Enter(State::Over);
        return jTutorialStepCompleteSignal->Dispatch(*this);
    }

    // The index and `_currentAction` are set before the action runs: it may complete at once, and
    // the listener advances only for the current action.
    TutorialAction& action = *ActionsToDoList[_nextAction++];
    _currentAction = &action;
    if (action.PreActivateIsCompletedCheck()) return action.DoCompleteAction();
    // The exchange yields whether the previous action talked and records this one. Two lines in a
    // row stay for 1.2 and then 0.4; after a silent action it is 1.2 again.
    action.Dialog.StaysFor = std::exchange(_isTalking, action.IsDialogEnabled) ? NextLineStaysFor : FirstLineStaysFor;
    if (action.IsDialogEnabled) jShowWindowSignal->Show<DialogPanelView>(action.Dialog);
    action.Activate();
}

void TutorialViewBase::Pause() {
    Enter(State::Paused);
    if (_currentAction) _currentAction->SetPaused(true);
}

void TutorialViewBase::Resume() {
    Enter(State::Running);
    // The action that was running may have completed during the pause; then there is none to
    // unpause, and the next one starts.
    _currentAction ? _currentAction->SetPaused(false) : ProcessNextTutorialAction();
}

void TutorialViewBase::CompleteAtOnce() {
    // Lifts a pause or a loss, which would otherwise stop the call below before it reports
    // completion. A step that is over stays so.
    Enter(State::Running);
    _nextAction = ActionsToDoList.size();
    ProcessNextTutorialAction();
}

void TutorialViewBase::Deactivate() {
    // Set first, so that a completion during the teardown cannot start another action.
    Enter(State::Over);
    _whileRunning.Reset();
    EndCurrentAction();
    OnDeactivate.Dispatch();
    // The empty callback exists for its capture, which holds a reference to the step until the
    // timer fires. This needs the step to be owned by a shared_ptr.
    AfterReal(0, {*jInjectionBinder, [keptAlive = shared_from_this()] {}});
}

void TutorialViewBase::EndCurrentAction() {
    // Cleared before the action is deactivated, so a nested call finds nothing left to end.
    TutorialAction* action = std::exchange(_currentAction, nullptr);
    if (!action) return;
    action->Deactivate();
    if (action->IsDialogEnabled && !action->IsCompleted) action->HideDialog();
    HideAllElements();
}

void TutorialViewBase::HideAllElements() {
    jTutorialMapObjects->Hide();
}

void TutorialViewBase::ClosePanel(TypeId panel) {
    if (jUIManager->IsViewVisible(panel)) jHideWindowSignal->Dispatch(panel);
}

void TutorialViewBase::Skip(std::string_view reason) const {
    jDebug->LogError(fmt::format("{}{} skipped.", reason, ClassNameOf(*this)));
}

HudView& TutorialViewBase::hudView() const {
    return jUIManager->GetView<HudView>();
}

MapObjectList TutorialViewBase::ObjectsOfKind(BusinessSectorsTypes sector, MapObjectintTypes kind) const {
    MapObjectList all = jGameManager->FindAllMapObjectsOnMapByType(sector, kind).value_or(MapObjectList{});
    if (!all.empty()) return all;
    // With no list, or an empty one, the single lookup gets a try, and its result is wrapped so
    // that callers handle one shape.
    const MapObjectPtr landmark = jGameManager->FindMapObjectOnMapByType(sector, kind);
    return landmark ? MapObjectList{landmark} : all;
}

MapObjectView* TutorialViewBase::FindMapObjectView(BusinessSectorsTypes sector, MapObjectintTypes kind) const {
    return jGameManager->FindMapObjectViewOnMapByType(sector, kind);
}

MapObjectView* TutorialViewBase::FindMapObjectViewInSector(BusinessSectorsTypes sector, MapObjectintTypes kind,
                                                           Id_IMapObjectType type, int level) const {
    for (const MapObjectPtr& object : ObjectsOfKind(sector, kind)) {
        // Type and level must match exactly; there is no wildcard and no fallback to the selection
        // here.
        if (object->ObjectTypeID == type && object->Level == level) return jGameManager->GetMapObjectView(object);
    }
    return nullptr;
}

MapObjectView* TutorialViewBase::FindMapObjectViewOnMapByType(BusinessSectorsTypes sector, MapObjectintTypes kind,
                                                              int level, int x, int y) const {
    const std::vector<MapObjectView*> views = FindMapObjectsViewOnMapByType(sector, kind, level, x, y);
    return views.empty() ? nullptr : views.front();
}

std::vector<MapObjectView*> TutorialViewBase::FindMapObjectsViewOnMapByType(BusinessSectorsTypes sector,
                                                                            MapObjectintTypes kind, int level, int x,
                                                                            int y) const {
    const MapObjectList all = ObjectsOfKind(sector, kind);
    std::vector<MapObjectView*> views;
    for (const MapObjectPtr& object : all) {
        // One negative coordinate lifts the whole cell test: x = -1 with y = 5 accepts every cell,
        // not just row 5.
        const bool isAtCell = x < 0 || y < 0 || object->MapPosition.Equals(Vec2i{x, y});
        MapObjectView* view = jGameManager->GetMapObjectView(object);
        if (view && isAtCell && (level < 0 || object->Level == level)) views.push_back(view);
    }
    MapObjectView* selected = jGameManager->CurrentSelectedObjectView.Get();
    // The selected view is taken without testing its kind, level or cell.
    if (views.empty() && !all.empty() && selected) views.push_back(selected);
    return views;
}

bool TutorialViewBase::HasBuildingOnMap(const BuildingPlace& place, int level) const {
    // Asks the manager directly, without the single lookup of ObjectsOfKind; no list counts as no
    // building.
    const auto all = jGameManager->FindAllMapObjectsOnMapByType(place.Sector, place.BuildingType);
    return all && std::ranges::any_of(*all, [&](const MapObjectPtr& object) {
               return object->Level == level && (place.IsAnyCell() || object->MapPosition == place.Position);
           });
}

}  // namespace tarvello
