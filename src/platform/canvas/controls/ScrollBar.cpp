/*
 * Links a handle with a scroll view in both directions. A press or drag changes only the view's
 * position, and `OnLateUpdate` then places the handle from whatever position the view has, so it
 * also follows drags and the wheel. All lengths are shares of the bar, from 0 at its left or
 * bottom end to 1.
 */
#include "platform/canvas/controls/ScrollBar.h"

#include "platform/canvas/Canvas.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(ScrollBar);
static constexpr float ShortestHandle = 0.12f;

void ScrollBar::Describe(Fields& fields) {
    Control::Describe(fields);
    fields("View", _view)("Handle", _handle);
}

void ScrollBar::Influence(PaintState& state) const {
    Control::Influence(state);
    if (_view && HandleShare() < 1) return;
    state.Tint.A = 0;
    state.CatchesPointer = false;
}

void ScrollBar::OnPointerDown(const Pointer& pointer) {
    Control::OnPointerDown(pointer);
    _grip = ShareAt(pointer) - _handle->AnchorMin()[Direction()];
    // A press beside the handle takes it by its middle, so the handle jumps to centre on the
    // pointer.
    if (_grip < 0 || _grip > HandleShare()) _grip = HandleShare() / 2;
    OnDrag(pointer);
}

void ScrollBar::OnDrag(const Pointer& pointer) {
    if (!CanBeUsed() || !_view->IsEnabled()) return;
    // The handle's low end can travel only over what the handle leaves free. With a handle of 0.25
    // held at 0.125 and the pointer at 0.5, the position is 0.375 / 0.75 = 0.5.
    const float position = InverseLerp(0, 1 - HandleShare(), ShareAt(pointer) - _grip);
    _view->SetNormalizedPosition(Direction(), IsReversed() ? 1 - position : position);
}

void ScrollBar::OnLateUpdate() {
    if (!_view || !_handle) return;
    const Axis axis = Direction();
    // A view pulled past its end must not push the handle out of the bar.
    const float position = Clamp01(_view->NormalizedPosition()[axis]);
    Vec2 min{0};
    Vec2 max{1};
    min[axis] = (IsReversed() ? 1 - position : position) * (1 - HandleShare());
    max[axis] = min[axis] + HandleShare();
    _handle->SetAnchors(min, max);
}

Axis ScrollBar::Direction() const {
    return GetRect().Width() > GetRect().Height() ? AxisX : AxisY;
}

float ScrollBar::HandleShare() const {
    // A view that shows 0.05 of its content still gets a handle of 0.12, large enough to grab.
    return std::max(_view->VisibleShare(Direction()), ShortestHandle);
}

bool ScrollBar::IsReversed() const {
    return Direction() == AxisX && _view->StartsAtRight();
}

float ScrollBar::ShareAt(const Pointer& pointer) const {
    const Axis axis = Direction();
    const Rect bar = GetRect().LocalRect();
    return InverseLerp(bar.Min()[axis], bar.Max()[axis],
                       ScreenToLocal(GetRect(), pointer.Position).value_or(Vec2{})[axis]);
}

}  // namespace tarvello
