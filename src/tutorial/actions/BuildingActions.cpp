/*
 * Implements the tutorial steps about building, finishing, skipping, upgrading and repairing, and
 * about the attention bubble over a building. IsAlreadyDone, where overridden, tells whether the
 * goal is met beforehand, and Begin subscribes to the game signals that lead to DoCompleteAction.
 * Some steps also move the highlight along as panels and buttons appear. Begin relies on
 * IsAlreadyDone having returned false first, since the skip step stores its model there and the
 * upgrade step rules out a null building there.
 */
#include "tutorial/actions/BuildingActions.h"

#include <algorithm>

#include "client/input/InputSignals.h"
#include "core/logging/Logging.h"
#include "mapview/MapObjectView.h"
#include "mapview/bubbles/BuildingAttentionComponent.h"
#include "mapview/bubbles/BuildingStatesAttentionView.h"
#include "mapview/floating/ConstructionProgressBar.h"
#include "mapview/sites/MapObjectProgressBarComponent.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/IGameManager.h"
#include "model/objects/MapObjectSignals.h"
#include "panels/upgrade/UpgradePanelView.h"
#include "platform/canvas/controls/Button.h"
#include "platform/reactive/Timers.h"
#include "tutorial/TutorialControls.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/PaymentPopups.h"
#include "ui/widgets/PriceButton.h"

namespace tarvello {

// One existing object of any listed type is enough. With an empty list this is false, and the
// signal in Begin cannot complete the step either.
bool TutorialActionStartBuildBuilding::IsAlreadyDone() {
    return std::ranges::any_of(MapObjectTypesNeedToBuild, [this](Id_IMapObjectType type) {
        return jGameManager->FindMapObjectByTypeId(type) != nullptr;
    });
}

void TutorialActionStartBuildBuilding::Begin() {
    Listen(*jSignalOnBuildStartedVerified, [this](const MapObjectPtr& object) {
        if (std::ranges::count(MapObjectTypesNeedToBuild, object->ObjectTypeID) > 0) DoCompleteAction();
    });
}

// Subscribes first and then checks the present state, so a building that was finished earlier does
// not leave the step waiting for a signal that has already passed.
void WaitFinishConstructionTutorialAction::Begin() {
    jSignalBuildFinishVerificated->AddListener(WhileWaiting(), this, &WaitFinishConstructionTutorialAction::Check);
    Check(jGameManager->FindMapObjectByTypeId(_place.BuildingType));
}

// Accepts null, because the lookup in Begin may find nothing. A building of the right type at the
// wrong place, or one still under construction, is ignored.
void WaitFinishConstructionTutorialAction::Check(const MapObjectPtr& object) {
    if (object && _place.Matches(object.get(), object->MapPosition) && object->IsConstructed()) DoCompleteAction();
}

// There is no target yet; IsAlreadyDone fills in the site later. The type is written with its
// namespace because the action has a member named VeilParams that hides it.
TutorialAction& TutorialActionSkipConstructionTime::Init(Id_IMapObjectType buildingType, bool needArrow) {
    _buildingTypeId = buildingType;
    return SetHighlight(nullptr, true, tarvello::VeilParams{needArrow ? PointerMode::TapRight : PointerMode::Invisible})
        .LockBuildings();
}

// Also prepares the step: it stores the model and the view, aims the camera and sets the
// highlight. A missing model or view counts as done, with a warning, so that the tutorial moves on
// instead of waiting for a site that cannot be shown.
bool TutorialActionSkipConstructionTime::IsAlreadyDone() {
    const auto passOver = [this](std::string_view reason) {
        Logging::LogWarning(LoggingChannel::Tutorial,
                            fmt::format("{} with building type id: {}", reason, _buildingTypeId));
        return true;
    };
    _model = jGameManager->FindMapObjectByTypeId<IMapBuilding>(_buildingTypeId);
    if (!_model) return passOver("There is no map object model");
    if (_model->IsConstructed()) return true;
    MapObjectView = jGameManager->GetMapObjectView(_model);
    if (!MapObjectView) return passOver("There is not map object view");

    SetCamera(*_model).LockBuildings(MapObjectView.Get());
    ObjectToHighlight = MapObjectView->GetNode();
    return false;
}

void TutorialActionSkipConstructionTime::Begin() {
    Listen(*jSignalOnMapObjectViewTap, [this](tarvello::MapObjectView& view) {
        if (MapObjectView == &view) OnSiteTapped();
    });
    Listen(*jSignalOnFastFinishButtonActivated, [this](tarvello::MapObjectView& view) {
        if (MapObjectView == &view) HighlightSkipButton();
    });
    // Compares the map id and not the type, so another building of the same type does not end the
    // step.
    Listen(*jSignalOnMapObjectBuildFinished, [this](const MapObjectPtr& object) {
        if (object->MapID == _model->MapID) DoCompleteAction();
    });
    // A premium purchase popup is confirmed by dispatching its Yes click, so the player need not
    // press it. Other popups are left alone.
    Listen(*jPopupOpenedSignal, [](BasePopupView& popup) {
        if (const auto* payment = dynamic_cast<PurchaseByPremiumPopupView*>(&popup))
            payment->YesButton().OnClick.Dispatch();
    });
}

void TutorialActionSkipConstructionTime::OnSiteTapped() {
    HideDialog();
    MapObjectView->Interactable = false;
    jControls->SetMapInput({InputActionType::None});
}

// If the progress bar is not there, the highlight stays where it was.
void TutorialActionSkipConstructionTime::HighlightSkipButton() {
    const auto* progress = MapObjectView->GetCachedComponent<MapObjectProgressBarComponent>();
    if (progress && progress->ProgressBar())
        SwitchHighlight(&progress->ProgressBar()->SpeedUpButton().GetNode(), true, VeilParams);
}

void TutorialActionUpgradeBuilding::SetBuilding(MapBuildingPtr building, int level) {
    _building = std::move(building);
    _level = level;
}

// With a target level of 3, a building at level 3 or above is done, and one at level 2 is done
// only if it cannot be upgraded. The null test must stay first, as the others dereference the
// building.
bool TutorialActionUpgradeBuilding::IsAlreadyDone() {
    return !_building || _building->Level >= _level || !_building->CanBeUpgraded();
}

void TutorialActionUpgradeBuilding::Begin() {
    LeadThroughPurchases();
    Listen(*jSignalOnShownPanel, [this](UIPanelView& panel) {
        if (const auto* upgrade = dynamic_cast<UpgradePanelView*>(&panel))
            SwitchHighlight(&upgrade->ButtonUpgrade().GetNode());
    });
    // The dialog panel is excepted, or its own closing would take the lookers away as well.
    Listen(*jSignalOnHidePanel, [this](UIPanelView& panel) {
        if (panel.ClassId() != TypeId::Of<DialogPanelView>()) HideLookersAndDialog();
    });
    // The start of the upgrade only clears the screen; the step completes on the verification
    // signal below.
    Listen(*jSignalOnMapBuildingsUpgradeStarted, [this](const MapBuildingPtr& building) {
        if (building->MapID == _building->MapID) HideLookersAndDialog();
    });
    Listen(*jSignalOnMapBuildingUpgradeVerificated, [this](const MapBuildingPtr& building) {
        if (building->MapID != _building->MapID) return;
        HideDialog();
        DoCompleteAction();
    });
}

// Unlike in the skip step, a missing building is not done here, and the step goes on to wait for
// the repair signal.
bool RepairBuildingTutorialAction::IsAlreadyDone() {
    const auto building = jGameManager->FindMapObjectByTypeId<IMapBuilding>(MapObjectTypeToRepair);
    return building && !building->IsLocked;
}

void RepairBuildingTutorialAction::Begin() {
    Listen(*jSignalOnBuildingRepaired, [this](Id_IMapObjectType type, Id_IMapObject) {
        if (type == MapObjectTypeToRepair) DoCompleteAction();
    });
}

// A bubble click, the shown panel and the timeout can all arrive here, so the guard keeps a second
// arrival from completing the step twice.
void TutorialActionBuildingAttention::CompleteAction() {
    if (!IsCompleted) DoCompleteAction();
}

bool TutorialActionBuildingAttention::IsAlreadyDone() {
    return jUIManager->IsViewVisible(TargetPanelType);
}

void TutorialActionBuildingAttention::Begin() {
    EveryFrame({WhileWaiting(), this, &TutorialActionBuildingAttention::LookForBubble});
    // Gives up after 5 seconds only if the bubble is the sole target and none has been found.
    // Otherwise the step keeps waiting.
    AfterReal(PatienceSeconds, {WhileWaiting(), [this] {
                                    if (OnlyButton && !_attentionButton) CompleteAction();
                                }});
    Listen(*jSignalOnMapObjectViewTap, [this](tarvello::MapObjectView& tapped) {
        if (MapObjectView == &tapped && IsDialogEnabled) HideLookers();
    });
    Listen(*jSignalOnShownPanel, [this](UIPanelView& panel) {
        if (panel.ClassId() == TargetPanelType) CompleteAction();
    });
}

void TutorialActionBuildingAttention::LookForBubble() {
    const auto* attention = TargetBuilding ? TargetBuilding->GetCachedComponent<BuildingAttentionComponent>() : nullptr;
    if (!attention || !attention->IsShown()) return;

    // The bubble is pooled, and may be exchanged at any time.
    BuildingStatesAttentionView& bubble = *attention->AttentionView();
    // Set on each pass, before the early return, so the button is made interactable again even if
    // it is the one already known.
    bubble.SetButtonInteractability(true);
    if (_attentionButton == &bubble.AttentionButton()) return;

    _attentionButton = bubble.AttentionButton();
    if (OnlyButton) SwitchHighlight(&_attentionButton->GetNode());
    // The old subscription goes first, so that a click on a bubble that has been exchanged no
    // longer completes the step.
    _clicking.Cancel();
    _clicking = Listen(_attentionButton->OnClick, [this] { CompleteAction(); });
}

}  // namespace tarvello
