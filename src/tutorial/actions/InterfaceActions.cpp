/*
 * Runs the tutorial steps that wait for the player to use the interface: open a panel or popup,
 * press a button, turn on a toggle, drag a building out of the shop or press an item. Most steps
 * check first whether their goal is already met, and otherwise attach listeners in Begin that
 * complete them. A click on a highlighted opener merely clears the pointers; the signal that the
 * window was shown completes the step. The highlight steps share a base that finds the target,
 * possibly late, and leaves it to the subclass which signal counts.
 */
#include "tutorial/actions/InterfaceActions.h"

#include "client/input/InputSignals.h"
#include "core/logging/Logging.h"
#include "mapview/MapObjectView.h"
#include "mapview/MapViewSignals.h"
#include "panels/shop/BuildingItem.h"
#include "panels/shop/BuildingShopData.h"
#include "panels/shop/BuildingsShopPanelView.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "ui/drag/DraggableItem.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/BasePopupView.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

namespace {

// Null covers both a missing node and a node without a button; the callers then attach no click
// listener.
Button* ButtonOn(const Ref<Node>& node) {
    return node ? node->Get<Button>() : nullptr;
}

}  // namespace

bool TutorialActionShowPanel::IsAlreadyDone() {
    const auto* panel = dynamic_cast<UIPanelView*>(jUIManager->GetActiveView(TargetPanelType));
    // A panel on its way out does not count, or the step would be passed just as its panel
    // disappears.
    return panel && !panel->IsHiding();
}

// If the click or tap opens nothing, the step goes on waiting, although its pointers and dialog
// are hidden by then.
void TutorialActionShowPanel::Begin() {
    if (Button* button = ButtonOn(ObjectToHighlight)) Listen(button->OnClick, [this] { HideLookersAndDialog(); });
    Listen(*jSignalOnMapObjectViewTap, [this](tarvello::MapObjectView& tapped) {
        if (MapObjectView == &tapped && IsDialogEnabled) HideLookersAndDialog();
    });
    Listen(*jSignalOnShownPanel, [this](UIPanelView& panel) {
        if (panel.ClassId() == TargetPanelType) DoCompleteAction();
    });
}

bool TutorialActionWaitForPopupShow::IsAlreadyDone() {
    return jPopupManager->IsPopupActive(TargetPopupType);
}

void TutorialActionWaitForPopupShow::Begin() {
    if (Button* button = ButtonOn(ObjectToHighlight)) Listen(button->OnClick, [this] { HideLookersAndDialog(); });
    Listen(*jPopupOpenedSignal, [this](BasePopupView& popup) {
        if (popup.ClassId() == TargetPopupType) DoCompleteAction();
    });
}

// The question has a side effect: it runs the finder and stores what it brings. True is returned
// when there is neither an object nor a finder, which skips the step. A finder that brings nothing
// yet gives false, and the step waits.
bool HighlightControlTutorialAction::IsAlreadyDone() {
    if (ObjectToHighlight) return false;
    if (!GetObjectToHighlight) {
        Logging::LogError(LoggingChannel::Tutorial, "There is no object to highlight and no way to find it!");
        return true;
    }
    ObjectToHighlight = GetObjectToHighlight();
    if (!ObjectToHighlight)
        Logging::Log(LoggingChannel::Tutorial, "Waiting for next try to retrieve object to highlight!");
    return false;
}

void HighlightControlTutorialAction::Begin() {
    if (ObjectToHighlight) OnFoundObjectToHighlight(*ObjectToHighlight);
}

void HighlightControlTutorialAction::OnFoundObjectToHighlight(Node& target) {
    // The exchange returns the old flag while setting it, so the first report attaches the
    // listener and a repeated one does not attach a second.
    if (!std::exchange(_isListening, true)) ListenTo(target);
}

std::string HighlightPressButtonTutorialAction::ToString() const {
    return TutorialAction::ToString() + " HighlightButton:" + (ObjectToHighlight ? ObjectToHighlight->Name() : "");
}

void HighlightPressButtonTutorialAction::ListenTo(Node& target) {
    if (auto* button = target.Get<Button>()) CompleteOn(button->OnClick);
}

void HighlightToggleTutorialAction::ListenTo(Node& target) {
    auto* toggle = target.Get<Toggle>();
    if (!toggle) return;
    // Both signals share this check, which reads the toggle's state itself, so turning it off
    // completes nothing.
    const auto check = [this, toggle] {
        if (toggle->IsOn()) DoCompleteAction();
    };
    Listen(toggle->OnValueChanged, check);
    Listen(toggle->OnSelected, check);  // A panel may turn its tab on at the press already, silently.
}

void HighlightBuildingInShopTutorialAction::SetBuildingCategory(BuildingsCategories category,
                                                                BuildingSubCategories subCategory) {
    TargetBuildingCategory = category;
    TargetBuildingSubCategory = subCategory;
}

void HighlightBuildingInShopTutorialAction::Begin() {
    // Attached before the shop opens, so that no selection made after that is missed. Selecting a
    // map object of the wanted type is what completes the step.
    Listen(*jSignalOnMapObjectChangedSelect, [this](tarvello::MapObjectView& view, bool isSelected) {
        if (isSelected && view.ObjectTypeId == TargetBuildingTypeId) DoCompleteAction();
    });
    jShowWindowSignal->Show<BuildingsShopPanelView>(
        BuildingShopData{SectorID, TargetBuildingCategory, TargetBuildingSubCategory});

    auto& shop = jUIManager->GetView<BuildingsShopPanelView>();
    for (Control* control : shop.GetNode().GetAllInChildren<Control>(Search::All)) {
        // Controls on the cards are locked in any case, the rest of the shop when the looker
        // colliders are active. The locks are bound to WhileWaiting().
        const bool isOnCard = control->GetNode().GetInParent<BuildingItem>() != nullptr;
        if (IsLookerCollidersActive || isOnCard) control->LockWhile(WhileWaiting());
    }
    Node& destination = DragDestination ? *DragDestination : shop.GetNode();
    for (BuildingItem* card : shop.BuildingItems()) {
        // When no card has the wanted type, nothing is highlighted, but the step still waits for
        // the selection.
        if (card->CurrentMapObject->ObjectTypeID != TargetBuildingTypeId) continue;
        shop.ScrollToAndLock(*card);
        SwitchHighlight(&card->GetNode(), true, tarvello::VeilParams::DragTo(destination));
    }
}

void HoldDragItemTutorialAction::Init(DraggableItem& item) {
    _targetItem = item;
}

void HoldDragItemTutorialAction::Begin() {
    // Without an item there is nothing to press, so the step completes at once instead of waiting
    // forever.
    if (!_targetItem) return DoCompleteAction();
    // The press completes the step, and the drag is cancelled so that the item stays in its place.
    Listen(_targetItem->OnItemClickSignal, [this](DraggableItem& item) {
        DoCompleteAction();
        item.CancelDrag();
    });
    // A drag that starts is cancelled without completing the step; the press is still awaited.
    Listen(_targetItem->DragStarted, [](DraggableItem& item) { item.CancelDrag(); });
    // Its count hangs over the lower edge of its card.
    SwitchHighlight(&_targetItem->ParentTransform(), true, tarvello::VeilParams{0, -16, 0, 0, PointerMode::Tap});
}

}  // namespace tarvello
