/*
 * Shows the product of a recipe as a draggable item, with a lock, a stock counter and a call for
 * its requirements. SetProduct fills the slot, a change of stock refreshes the counter, and
 * SetEmpty clears both recipe and picture. A press asks for the requirements and lights the
 * background, and OnBackgroundExit takes both back. The crop variant adds a hold, and reports its
 * way by signal instead of hovering over drop targets.
 */
#include "ui/drag/DraggableProductItem.h"

#include "core/utilities/UiUtilities.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "model/products/IProductsData.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/canvas/pointer/EventTrigger.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(DraggableProductItem, DraggableCropItem);

}  // namespace

void DraggableProductItem::Describe(Fields& fields) {
    fields("LockedProductImage", _lockedProductImage)("BackGroundHighLight", _backGroundHighLight);
    fields("BackgroundTrigger", _eventTrigger)("ShowRequirementsOnLeft", ShowRequirementsOnLeft);
    fields("CounterHolder", _counterHolder)("ProductCounter", _productCounter)("ProductCounterBack",
                                                                               _productCounterBack);
    fields("LessThanRequiredBackgr", _lessThanRequiredBackgr)("EqualToRequiredBackgr", _equalToRequiredBackgr);
}

void DraggableProductItem::OnStart() {
    HoverDraggableItem::OnStart();
    _backGroundHighLight->SetActive(false);
    _eventTrigger->OnPointerExit.AddListener(this, [this] {
        // IsDragNow is already true from the press, so this also covers a pointer that slides off
        // before a drag begins.
        if (IsDragNow()) OnBackgroundExit();
    });
    jSignalOnProductsStateChanged->AddListener(this, &DraggableProductItem::ShowStock);
}

void DraggableProductItem::OnPause(bool paused) {
    // A pause during a press counts as a release, which stops a pending hold and takes the
    // requirements away.
    if (paused && IsDragNow()) OnPointerUp({});
}

void DraggableProductItem::SetProduct(RecipePtr data, bool availableByLevel) {
    // A null recipe changes nothing; emptying the slot is left to SetEmpty.
    if (!data) return;
    Show();
    _producingItemData = std::move(data);
    _isAvailable = availableByLevel;

    SetItem(jProductTextureContainer->GetProductSprite(_producingItemData->OutcomingProducts), !_isAvailable);
    ItemImage().SetGrey(!_isAvailable);
    _lockedProductImage->SetActive(!_isAvailable);
    _lockedProductImage->SetAsLastSibling();

    if (_counterHolder) _counterHolder->SetActive(_isAvailable);
    ShowStock();
}

void DraggableProductItem::ShowStock() {
    // The signal can arrive while the slot is empty, and the counter is optional, so both are
    // checked here and not by the callers.
    if (!_counterHolder || !_producingItemData) return;
    SetProductCounter(jPlayerProfile->PlayerResources().GetProductCount(_producingItemData->OutcomingProducts));
}

void DraggableProductItem::SetProductCounter(int count) {
    _productCounter->SetText(UiUtilities::GroupThousands(count));
    // The colour depends only on whether there is any stock: 0 takes the first colour, 1 or more
    // the second. The amount a recipe needs plays no part.
    _productCounterBack->SetColor(count <= 0 ? _lessThanRequiredBackgr : _equalToRequiredBackgr);
}

void DraggableProductItem::SetEmpty() {
    HoverDraggableItem::SetEmpty();
    _producingItemData = nullptr;
    Hide();
}

bool DraggableProductItem::IsNeedToShowProducts() const {
    // An empty slot lacks nothing, so it gives true as well.
    return !_producingItemData ||
           _producingItemData->GetNotEnoughProductsList(jPlayerProfile->PlayerResources()).empty();
}

void DraggableProductItem::Clear() {
    ShowRequirementsPanel.RemoveAllListeners();
    HideRequirementsPanel.RemoveAllListeners();
}

void DraggableProductItem::OnPointerDown(const Pointer& pointer) {
    HoverDraggableItem::OnPointerDown(pointer);
    ShowRequirementsPanel.Dispatch(*this);
    _backGroundHighLight->SetActive(true);
}

void DraggableProductItem::OnPointerUp(const Pointer& pointer) {
    HoverDraggableItem::OnPointerUp(pointer);
    OnBackgroundExit();
}

void DraggableProductItem::OnBackgroundExit() {
    HideRequirementsPanel.Dispatch(*this);
    _backGroundHighLight->SetActive(false);
}

void DraggableProductItem::OnMoved() {
    // The highlight doubles as a mark that the requirements are still shown, so they are dismissed
    // at the first step and not again at each later one.
    if (_backGroundHighLight->IsActive()) OnBackgroundExit();  // The bubble would cover the way.
    // Without a recipe the item still follows the pointer, but drop targets are not told that it
    // enters.
    if (_producingItemData) HoverDraggableItem::OnMoved();
}

void DraggableCropItem::OnPointerDown(const Pointer& pointer) {
    DraggableProductItem::OnPointerDown(pointer);
    // The hold signal follows 0.2 seconds after the press, unless a release or a drag stops it.
    StartHold();
}

void DraggableCropItem::OnPointerUp(const Pointer& pointer) {
    DraggableProductItem::OnPointerUp(pointer);
    OnHoldedCancelSignal.Dispatch(*this);
}

void DraggableCropItem::OnDrag(const Pointer& pointer) {
    StopHold();
    // Sent at every drag event, whether or not a hold was pending, so listeners must bear repeats.
    OnHoldedCancelSignal.Dispatch(*this);
    DraggableProductItem::OnDrag(pointer);
}

void DraggableCropItem::OnMoved() {
    // The base version is not called, so drop targets get no enter or exit from a crop. The signal
    // goes out once for each step of a move, so a leap of 50 pixels reports three positions.
    OnDragSignal.Dispatch(Vec2{GetNode().Position()}, ProducingItemData());
}

}  // namespace tarvello
