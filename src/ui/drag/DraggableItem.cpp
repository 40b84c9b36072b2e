/*
 * Carries an item from its slot to the overlay canvas and back, driven by pointer events. _home is
 * set only between the start and the end of a drag, so it tells whether one is under way and lets
 * late or repeated events fall through. Hovering items look for a new drop target after each step.
 * The animator works only from the item's signals, and the repeater hands drag events on to linked
 * nodes.
 */
#include "ui/drag/DraggableItem.h"

#include "platform/animation/Tweens.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/pointer/PointerMessage.h"
#include "platform/canvas/pointer/PointerSystem.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/Scene.h"
#include "platform/values/Numbers.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(DragReceiver, DraggableItem, HoverDraggableItem, DraggableBooster, DraggableProductItemAnimator,
                    DragEventRepeater);

constexpr double HoldSeconds = 0.2;
constexpr float LongestStep = 20;  // In pixels.

}  // namespace

Image& DraggableItem::ItemImage() const {
    return GetNode().Require<Image>();
}

void DraggableItem::SetItem(SpriteRef sprite, bool halfTransparent) {
    GetNode().SetActive(true);
    ItemImage().SetSprite(std::move(sprite));
    ItemImage().SetAlpha(halfTransparent ? 0.5f : 1);
}

void DraggableItem::SetEmpty() {
    ItemImage().SetSprite(nullptr);
    GetNode().SetActive(false);
}

DragReceiver* DraggableItem::GetDragReceiver() const {
    // Hits without a DragReceiver are passed over, so they don't block a target further along the
    // list.
    for (const Node* hit : GetScene().System<PointerSystem>().HitsAt(_pointerPosition)) {
        if (auto* receiver = hit->Get<DragReceiver>()) return receiver;
    }
    return nullptr;
}

void DraggableItem::OnPointerDown(const Pointer&) {
    if (!_isDragNow) OnItemClickSignal.Dispatch(*this);
    _isDragNow = true;
}

void DraggableItem::OnPointerUp(const Pointer&) {
    StopHold();
    OnItemUpSignal.Dispatch();
    _isDragNow = false;
}

void DraggableItem::OnBeginDrag(const Pointer& pointer) {
    // A drag needs a press first. CancelDrag clears that flag, so the drag can't begin again until
    // the next press. The test of _home keeps a second begin from recording the overlay as the
    // slot.
    if (!_isDragNow || _home || !CanBeDragged()) return;
    _pointerPosition = pointer.Position;
    _home = GetNode().Parent();
    // Read before the node changes parent, because the index belongs to the old one.
    _placeAtHome = GetNode().SiblingIndex();
    GetNode().SetParent(jUiManager->OverlayCanvasTransform().GetNode());
    GetNode().SetPosition({pointer.Position, 0});
    DragStarted.Dispatch(*this);
}

// A fast pointer leaps over whole fields and slots, so it is its way that counts, and not only where that ends.
void DraggableItem::OnDrag(const Pointer& pointer) {
    // A move of 50 pixels makes 3 steps, placed about 33 and 17 pixels short of the pointer and
    // then on it. A move of zero makes no steps, so nothing is divided by zero. _home is tested
    // before each step because OnMoved can reach listeners that cancel the drag.
    const int steps = CeilToInt(glm::length(pointer.Delta) / LongestStep);
    for (int left = steps; _home && left-- > 0;) {
        _pointerPosition = pointer.Position - pointer.Delta * (static_cast<float>(left) / steps);
        GetNode().SetPosition({_pointerPosition, 0});
        OnMoved();
    }
}

void DraggableItem::OnEndDrag(const Pointer& pointer) {
    _pointerPosition = pointer.Position;
    EndDrag(true);
}

void DraggableItem::EndDrag(bool drops) {
    _isDragNow = false;
    // Cleared before any callback, so a nested CancelDrag, or the pointer's own end of drag after
    // a cancel, stops at the next line.
    const Ref<Node> home = std::exchange(_home, nullptr);
    if (!home) return;

    // Runs while the item is still on the overlay. A hovering item tells its last target goodbye
    // here, so that exit comes before the drop.
    OnReturning();
    GetNode().SetParent(*home);
    GetNode().SetSiblingIndex(_placeAtHome);
    GetNode().Require<RectTransform>().SetAnchoredPosition({0, 0});
    // The item is already back in its slot when the target hears of it. A cancelled drag sends the
    // target an exit in place of a drop.
    if (DragReceiver* target = GetDragReceiver()) drops ? target->PutObject(*this) : target->OnDragObjectExit(*this);
    OnDragEndedSignal.Dispatch();
    DragEnded.Dispatch(*this);
}

void DraggableItem::StartHold() {
    // A new hold replaces a pending one, so at most one timer runs.
    StopHold();
    _hold = After(HoldSeconds, {WhileEnabled(), [this] { OnHoldedSignal.Dispatch(*this); }});
}

void HoverDraggableItem::HoverOver(DragReceiver* target) {
    if (target == _lastHoverTarget.Get()) return;
    // The new target is stored before anyone is told, and the old one hears of the exit before the
    // new one hears of the entry. A null target gives the exit alone.
    if (const auto left = std::exchange(_lastHoverTarget, target)) left->OnDragObjectExit(*this);
    if (target) target->OnDragObjectEnter(*this);
}

void HoverDraggableItem::OnFocus(bool focused) {
    if (!focused) CancelDrag();
}

void DraggableProductItemAnimator::Describe(Fields& fields) {
    fields("ScaleTweenDuration", _scaleTweenDuration)("ScaleWhenDrag", _scaleWhenDrag);
}

void DraggableProductItemAnimator::OnEnable() {
    GetNode().SetLocalScale(1);
    auto& item = GetNode().Require<DraggableItem>();
    item.OnItemClickSignal.AddListener(WhileEnabled(), [this] { Swell(); });
    item.DragStarted.AddListener(WhileEnabled(), [this] { _isDragPerformed = true; });
    item.OnItemUpSignal.AddListener(WhileEnabled(), [this] {
        // While a drag is marked, the release leaves the bounce to the end of the drag, which also
        // clears the mark.
        if (!_isDragPerformed) Bounce();
    });
    item.OnDragEndedSignal.AddListener(WhileEnabled(), [this] {
        if (std::exchange(_isDragPerformed, false)) Bounce();
    });
}

void DraggableProductItemAnimator::Swell() {
    _tween.Kill(true);
    _tween = Tweens::Scale(GetNode(), _scaleWhenDrag, _scaleTweenDuration).SetEase(Ease::OutElastic);
}

void DraggableProductItemAnimator::Bounce() {
    _tween.Kill();
    Node& node = GetNode();
    // A swell may have been cut short, so the scale is put back before the bounce begins.
    node.SetLocalScale(1);
    _tween = Tweens::Bounce(node);
}

void DragEventRepeater::Describe(Fields& fields) {
    fields("LinkedScrollRects", _linkedScrollRects);
}

void DragEventRepeater::OnBeginDrag(const Pointer& pointer) {
    for (const auto& linked : _linkedScrollRects) PointerMessage::BeginDrag.SendTo(*linked, pointer);
}

void DragEventRepeater::OnDrag(const Pointer& pointer) {
    for (const auto& linked : _linkedScrollRects) PointerMessage::Drag.SendTo(*linked, pointer);
}

void DragEventRepeater::OnEndDrag(const Pointer& pointer) {
    for (const auto& linked : _linkedScrollRects) PointerMessage::EndDrag.SendTo(*linked, pointer);
}

}  // namespace tarvello
