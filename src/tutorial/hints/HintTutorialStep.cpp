/*
 * Gives the hints their shared tools: placing a building, locking a panel, and dealing with popups
 * that interrupt a script. A derived hint fills its action list with these helpers. Meanwhile the
 * listeners set up in PostConstruct watch for purchase popups. The first such popup starts
 * AwaitDecision, which waits until no popup is left and then reads _hasBought to choose between
 * Resume and ForceCompleteStep. _isAwaitingDecision keeps a chain of popups down to one such wait.
 */
#include "tutorial/hints/HintTutorialStep.h"

#include "core/values/VectorExtensions.h"
#include "mapview/placing/PlotFinder.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/construction/IMapObjectPlacementService.h"
#include "model/objects/IMapObjectsData.h"
#include "platform/canvas/controls/Control.h"
#include "tutorial/actions/WaitingActions.h"
#include "ui/framework/WindowSignals.h"
#include "ui/hud/HudView.h"
#include "ui/popups/BasePopupView.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

// Declarations are enough here, as these popups are only told apart by TypeId.
class NotEnoughMoneyPopupView;
class NotEnoughResourcesPopupView;
class PopulationLimitPopupView;
class PurchaseByPremiumPopupView;
class WarehousePopUpView;

void HintTutorialStep::PostConstruct() {
    LessonView::PostConstruct();
    jPopupOpenedSignal->AddListener(WhileRunning(), this, &HintTutorialStep::OnPopupOpened);
    jSignalOnBuyMissingProductsAction->AddListener(WhileRunning(), [this] { _hasBought = true; });
}

void HintTutorialStep::BaseInit() {
    LessonView::BaseInit();
    // This wait goes into the list before the derived hint's own actions. The condition also
    // covers the case in which no popup is open to begin with, when waiting for the signal alone
    // could hold the hint up.
    auto& wait = CreateActionAndAdd<TutorialActionWaitForCondition>();
    wait.SignalToReact = &jPopupManager->AllPopupsClosed;
    wait.SetDependencyWithAction([this] { return jPopupManager->HasNoActivePopup(); });
}

void HintTutorialStep::ForceCompleteStep() {
    // Set before completing, so that whoever is told of the completion already finds HasGivenUp()
    // true.
    _hasGivenUp = true;
    CompleteAtOnce();
}

bool HintTutorialStep::HasSpoken() const {
    return std::ranges::any_of(ActionsToDoList, [](const auto& action) { return action->IsDialogEnabled; });
}

void HintTutorialStep::Introduce(const MapObjectView& building, std::string_view key, DialogCharacter character) {
    if (!IsLedOn) Say(key, character, CharacterExpression::Idle).SetCamera(*building.MapObjectModel());
}

// Works on a clone, because the sector and the id are overwritten and the prototype in the map
// objects' data must keep its own.
MapObjectPtr HintTutorialStep::NewBuilding(const BuildingPlace& place) const {
    const MapObjectPtr prototype = jMapObjectsData->GetByBuildingIdAndLevel(place.BuildingType, 0);
    if (!prototype) return nullptr;

    const auto building = prototype->Clone(hudView().GetScene()).As<IMapObject>();
    building->SectorId = GetBusinessSectorId(place.Sector);
    building->MapID = Id_IMapObject{-1};
    return building;
}

bool HintTutorialStep::HasRoomFor(const BuildingPlace& place) const {
    const MapObjectPtr building = NewBuilding(place);
    if (!building) return false;
    // The service answers for the building it was last given, so this has to come before either
    // question.
    jPlacementService->SetContextData(*building);
    return place.IsAnyCell() ? jPlacementService->HasConstructionPosition()
                             : jPlacementService->Constructable(ToVector2Int(place.Position));
}

BuildingPlace HintTutorialStep::ProposePlace(const BuildingPlace& any, Vector2F cell) const {
    const MapObjectPtr building = NewBuilding(any);
    // For an unknown type the place comes back as it was given, without a cell chosen.
    if (!building) return any;
    return {any.Sector, any.BuildingType, jPlotFinder->FindNear(ToVector2Int(cell), *building), true};
}

void HintTutorialStep::SkipHint(std::string_view reason) const {
    Skip(fmt::format("{}. HintStep: ", reason));
}

void HintTutorialStep::LockControls(const UIPanelView& panel) {
    for (Control* control : panel.GetNode().GetAllInChildren<Control>(Search::All)) {
        // Skipping these also makes a second call harmless: AddVisit locks a panel once as it
        // opens and again when the visit completes. What the first call switched off is passed
        // over, so each control gets one listener that restores it.
        if (!control->IsEnabled() || !control->IsInteractable()) continue;  // What is grey stays so.
        control->SetEnabled(false);
        OnDeactivate.AddListener(control, [control] { control->SetEnabled(true); });
    }
    panel.KeepOpenWhile(WhileRunning());
}

// While the panel comes in, the veil's hole is still where the building was: a double click would go through it.
void HintTutorialStep::LockOnOpening(TypeId panel) {
    // The listener lasts as long as the hint, so a panel that is closed and opened again is locked
    // again.
    jWindowOpenedSignal->AddListener(WhileRunning(), [this, panel](TypeId opened) {
        const auto* view = dynamic_cast<UIPanelView*>(jUIManager->GetActiveView(opened));
        if (opened == panel && view) LockControls(*view);
    });
}

// Sorts popups into offers, which a script may lead through, and refusals, which pause it in any
// case. Other popups leave the hint alone.
void HintTutorialStep::OnPopupOpened(BasePopupView& popup) {
    const TypeId kind = popup.ClassId();
    const bool isOffer =
        kind == TypeId::Of<NotEnoughResourcesPopupView>() || kind == TypeId::Of<PurchaseByPremiumPopupView>();
    const bool isRefusal = kind == TypeId::Of<NotEnoughMoneyPopupView>() || kind == TypeId::Of<WarehousePopUpView>() ||
                           kind == TypeId::Of<PopulationLimitPopupView>();
    if (!isOffer && !isRefusal) return;

    if (isRefusal || !LeadsThroughPurchases()) Pause();
    // With three popups in a row, the first starts the routine and the next two find the flag set.
    // They can still pause the script, though.
    if (!std::exchange(_isAwaitingDecision, true)) StartRoutine(WhileRunning(), AwaitDecision());
}

// One popup leads to the next: from the missing goods to their price, and from there to the missing cash.
Routine HintTutorialStep::AwaitDecision() {
    _hasBought = false;
    co_await Until([this] { return jPopupManager->HasNoActivePopup(); });
    // Cleared before the hint ends or goes on, so that a later popup starts a wait of its own.
    _isAwaitingDecision = false;
    if (!_hasBought) co_return ForceCompleteStep();
    // An offer that the script leads through has not paused it, so there may be nothing to resume.
    if (IsPaused()) Resume();
}

}  // namespace tarvello
