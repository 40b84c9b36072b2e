/*
 * Shows the finished slots of one product as a bobbing button with a count, and answers a click
 * with the slot to collect. Init aims it at a building and starts the motion, after which slots
 * come and go. The owner must watch IsEmpty and return the bubble to the pool.
 */
#include "mapview/bubbles/ReadyProductView.h"

#include <algorithm>

#include "mapview/floating/MapObjectLooker.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(ReadyProductView);

void ReadyProductView::Describe(Fields& fields) {
    fields("Looker", _mapObjectLooker)("Button", _button)("Icon", _itemIconImage);
    fields("Badge", _badge)("Count", _itemsCountText);
    fields("FlyAnimationDuration", _flyAnimationDuration)("ItemFlyOffsetY", _itemFlyOffsetY);
}

void ReadyProductView::OnCreate() {
    View::OnCreate();
    // Added here and not in Retain, which would add it again with each reuse.
    _button->OnClick.AddListener(this, &ReadyProductView::OnPointerClick);
}

void ReadyProductView::Retain() {
    GetNode().SetActive(true);
}

void ReadyProductView::Release() {
    // The bobbing is relative to where the button stands. Killed without a rewind, it would leave
    // the button off its place, and the next Init would start from there.
    _moveTweener.Rewind();
    _moveTweener.Kill();
    _produceSlots.clear();
    _mapObjectLooker->SetTarget(nullptr);
    GetNode().SetActive(false);
}

void ReadyProductView::Init(MapObjectView& target, SpriteRef icon, Vec3 offset) {
    _itemIconImage->SetSprite(std::move(icon));
    _mapObjectLooker->RandomedOffset = offset;
    _mapObjectLooker->SetTarget(&target);
    _mapObjectLooker->UpdateLookerPosition();

    _moveTweener =
        Tweens::AnchoredMove(_button->GetNode().Require<RectTransform>(), {0, _itemFlyOffsetY}, _flyAnimationDuration)
            .SetRelative()
            .SetEase(Ease::InOutSine)
            .SetLoops(Tween::Endless, LoopType::Yoyo);
}

void ReadyProductView::AddProduceSlot(ProduceSlotPtr slot) {
    // A slot reported twice is kept once, so the count stays that of distinct slots.
    if (std::ranges::count(_produceSlots, slot) == 0) _produceSlots.push_back(std::move(slot));
    ShowCount();
}

void ReadyProductView::RemoveProduceSlot(const ProduceSlotPtr& slot) {
    std::erase(_produceSlots, slot);
    ShowCount();
}

void ReadyProductView::ShowCount() {
    _itemsCountText->SetText(fmt::format("x{}", _produceSlots.size()));
    // A single slot shows no badge, though its text is set to x1.
    _badge->SetActive(_produceSlots.size() > 1);
}

void ReadyProductView::SwitchVisibleState(bool isVisible) {
    // Only the button is switched. The node's own state belongs to Retain and Release.
    _button->GetNode().SetActive(isVisible);
}

void ReadyProductView::OnPointerClick() {
    // With no slots, min_element would return the end, which must not be dereferenced.
    if (IsEmpty()) return;
    // Among equal times the earliest added wins: 0, -4 and -4 give the second slot.
    OnProduceSlotClick.Dispatch(*std::ranges::min_element(_produceSlots, {}, &IProduceSlot::CurrentProducingTime));
}

}  // namespace tarvello
