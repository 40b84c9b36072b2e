/*
 * Treats scrolling on each axis as a distance from the start, which `Distance` reads off the
 * content's place and `SetDistance` writes back as a shift. Drags set the distance directly, while
 * the wheel and a released drag leave a debt and a velocity that `OnLateUpdate` works off through
 * `Coast`. `Forward` turns distances into directions, so mirrored views share the same arithmetic.
 * `SetNormalizedPosition` and `Reveal` update the layout first, because travel depends on the
 * current sizes.
 */
#include "platform/canvas/controls/ScrollView.h"

#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasSystem.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Time.h"
#include "platform/values/Numbers.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(ScrollView);

// The rates are those of exponential decay, per second.
constexpr float Friction = 3;
constexpr float BrakeRate = 30;
constexpr float SpringRate = 14;
constexpr float WheelRate = 20;
constexpr float SpeedSmoothing = 25;
constexpr float RestingSpeed = 5;
constexpr float UnitsPerNotch = 80;

// The share that is left after a time. Two half steps multiply to the same as one whole step, so
// the decay does not depend on the frame rate.
float Remaining(float rate, float seconds) {
    return std::exp(-rate * seconds);
}

/// The further the pull, the less the content follows; it never leaves the view.
float Resist(float pull, float viewSize) {
    // In a view of 400, a pull of 100 moves the content by 50 / 1.25 = 40. However long the pull,
    // the result stays below half the view's size.
    return pull * 0.5f / (1 + std::abs(pull) / std::max(viewSize, 1.0f));
}

}  // namespace

void ScrollView::Describe(Fields& fields) {
    fields("Content", _content)("Horizontal", Horizontal)("Vertical", Vertical)("Elastic", Elastic);
    fields("Inertia", Inertia)("Mirrors", _mirrors)("IsMirrored", _isMirrored);
}

RectTransform& ScrollView::Viewport() const {
    return _content->Parent() ? *_content->Parent() : GetRect();
}

Vec2 ScrollView::NormalizedPosition() const {
    // Content that fits has no travel and counts as being at its start, which also avoids a
    // division by zero.
    const auto share = [this](Axis axis) { return Travel(axis) > 0 ? Distance(axis) / Travel(axis) : 0; };
    return {share(AxisX), 1 - share(AxisY)};
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
    for (const Axis axis : {AxisX, AxisY}) {
        if (Scrolls(axis)) SetNormalizedPosition(axis, position[axis]);
    }
}

void ScrollView::SetNormalizedPosition(Axis axis, float position) {
    GetRect().UpdateLayout();
    // Leftover speed or wheel debt would carry the view away from the position just set.
    _velocity[axis] = _wheelDebt[axis] = 0;
    SetDistance(axis, (axis == AxisX ? position : 1 - position) * Travel(axis));
}

void ScrollView::Reveal(const RectTransform& item) {
    GetRect().UpdateLayout();
    StopMovement();
    const Rect view = Viewport().LocalRect();
    const std::array<Vec3, 4> corners = item.WorldCorners();
    const Vec2 min = Viewport().GetNode().ToLocal(corners[0]);
    const Vec2 max = Viewport().GetNode().ToLocal(corners[2]);
    // Zero on an axis where the item is already in sight. In a view from 0 to 100, an item from
    // 120 to 150 needs a move of -50, which is 50 more distance where `Forward` is -1.
    const Vec2 move = glm::max(view.Min() - min, 0.0f) + glm::min(view.Max() - max, 0.0f);
    for (const Axis axis : {AxisX, AxisY}) {
        if (Scrolls(axis)) SetDistance(axis, Clamp(Distance(axis) + move[axis] * Forward(axis), 0, Travel(axis)));
    }
}

float ScrollView::VisibleShare(Axis axis) const {
    return Travel(axis) > 0 ? Viewport().Size()[axis] / ContentBounds().Size()[axis] : 1;
}

void ScrollView::StopMovement() {
    _velocity = _wheelDebt = {};
}

void ScrollView::Measure(Axis axis, LayoutSize& size) {
    if (!_content) return;
    const LayoutSize content = _content->Measure(axis);
    size.Preferred = std::max(size.Preferred, content.Preferred);
    // An axis that scrolls may be smaller than its content; one that does not must have room for
    // the content's minimum.
    if (!Scrolls(axis)) size.Min = std::max(size.Min, content.Min);
}

// The content is held by the side at which it starts, so that it grows away from the reader.
void ScrollView::Arrange(Axis axis) {
    // The content is flipped only when its present side differs from the wanted one, so repeated
    // layouts leave it alone. Anchors from 0 to 0.25 become 0.75 to 1, and a position of 10
    // becomes -10.
    if (axis != AxisX || !_content || _isMirrored == StartsAtRight()) return;
    _isMirrored = !_isMirrored;
    const Vec2 min = _content->AnchorMin();
    const Vec2 max = _content->AnchorMax();
    _content->SetAnchors({1 - max.x, min.y}, {1 - min.x, max.y});
    _content->SetPivot({1 - _content->Pivot().x, _content->Pivot().y});
    _content->SetAnchoredPosition(_content->AnchoredPosition() * Vec2{-1, 1});
}

void ScrollView::OnBeginDrag(const Pointer& pointer) {
    if (!IsActiveAndEnabled() || !_content) return;
    StopMovement();
    _dragger = pointer.Id;
    // The grab point lies before this event's own movement, so that the first step of the drag is
    // not lost.
    _grabbedAt = ScreenToLocal(Viewport(), pointer.Position - pointer.Delta).value_or(Vec2{});
    _distanceAtGrab = {Distance(AxisX), Distance(AxisY)};
}

void ScrollView::OnDrag(const Pointer& pointer) {
    if (_dragger != pointer.Id) return;
    const Vec2 way = ScreenToLocal(Viewport(), pointer.Position).value_or(_grabbedAt) - _grabbedAt;
    for (const Axis axis : {AxisX, AxisY}) {
        if (!Scrolls(axis)) continue;
        // Measured from the grab rather than added up step by step, so that a finger that returns
        // brings the content back with it, even after resistance.
        const float wanted = _distanceAtGrab[axis] + way[axis] * Forward(axis);
        const float pull = Overshoot(axis, wanted);
        SetDistance(axis, wanted - pull + (Elastic ? Resist(pull, Viewport().Size()[axis]) : 0));
    }
}

void ScrollView::OnEndDrag(const Pointer& pointer) {
    if (_dragger == pointer.Id) _dragger.reset();
}

void ScrollView::OnScroll(const Pointer& pointer) {
    const Axis axis = Vertical ? AxisY : AxisX;
    if (!_content || !Scrolls(axis) || IsDragging()) return;
    // A notch towards the end adds 80 units to what is still owed. The sum stops at the ends: at
    // distance 280 of 300, one notch leaves a debt of 20.
    const float wanted = Distance(axis) + _wheelDebt[axis] - pointer.Wheel / WheelNotch * UnitsPerNotch;
    _wheelDebt[axis] = Clamp(wanted, 0, Travel(axis)) - Distance(axis);
    _velocity = {};
}

void ScrollView::OnDisable() {
    Widget::OnDisable();
    _dragger.reset();
    StopMovement();
}

void ScrollView::OnLateUpdate() {
    const float seconds = Time::UnscaledDelta();
    if (!_content || seconds <= 0) return;
    if (IsDragging()) {
        // Taken from the content's real movement, so resistance slows it too. At 60 frames a
        // second about 66% of the old velocity is kept, which evens out a jerky last frame.
        const Vec2 speed = (_content->AnchoredPosition() - _lastPosition) / seconds;
        _velocity = Inertia ? glm::mix(speed, _velocity, Remaining(SpeedSmoothing, seconds)) : Vec2{};
    } else {
        GetRect().UpdateLayout();
        if (Horizontal) Coast(AxisX, seconds);
        if (Vertical) Coast(AxisY, seconds);
    }

    const Vec2 position = _content->AnchoredPosition();
    // The last position is renewed in each frame that gets here, dragged or not, so that the first
    // speed of the next drag does not span an older movement.
    if (std::exchange(_lastPosition, position) != position) OnValueChanged.Dispatch(NormalizedPosition());
}

void ScrollView::Coast(Axis axis, float seconds) {
    float& speed = _velocity[axis];
    float& debt = _wheelDebt[axis];
    const float start = Distance(axis);
    const bool isPastEnd = std::abs(Overshoot(axis, start)) > 0.01f;
    if (speed == 0 && debt == 0 && !isPastEnd) return;

    // At 60 frames a second a debt of 80 pays out about 23 units in the first frame. The last half
    // unit goes at once, since decay alone would never reach zero.
    const float glide = std::abs(debt) < 0.5f ? debt : debt * (1 - Remaining(WheelRate, seconds));
    debt -= glide;
    speed *= Remaining(isPastEnd ? BrakeRate : Friction, seconds);
    if (std::abs(speed) < RestingSpeed) speed = 0;

    // Velocity is in the canvas's directions and needs `Forward`; the glide is already a distance.
    const float distance = start + glide + speed * Forward(axis) * seconds;
    const float past = Overshoot(axis, distance);
    // An elastic view keeps a shrinking part of the overshoot, and drops it once it is within half
    // a unit. Without elasticity the content stops dead at the end.
    const float kept = Elastic && std::abs(past) > 0.5f ? past * Remaining(SpringRate, seconds) : 0;
    SetDistance(axis, distance - past + kept);
}

bool ScrollView::StartsAtRight() const {
    return Horizontal && _mirrors && IsRightToLeft(GetNode());
}

float ScrollView::Forward(Axis axis) const {
    // Towards the end, content moves up, and left unless it is mirrored. This follows the flag
    // that `Arrange` sets, so it agrees with how the content is anchored now.
    return axis == AxisY || _isMirrored ? 1 : -1;
}

// Content that is smaller than the view counts as padded out to it, about its pivot.
Rect ScrollView::ContentBounds() const {
    const Node& node = _content->GetNode();
    const Vec2 size = _content->Size() * Vec2{node.LocalScale()};
    const Vec2 padded = glm::max(size, Viewport().Size());
    const Vec2 min = Vec2{node.LocalPosition()} - padded * _content->Pivot();
    return Rect::Between(min, min + padded);
}

float ScrollView::Travel(Axis axis) const {
    const float travel = ContentBounds().Size()[axis] - Viewport().Size()[axis];
    return travel > 0.01f ? travel : 0;
}

float ScrollView::Distance(Axis axis) const {
    const Rect view = Viewport().LocalRect();
    const Rect content = ContentBounds();
    // Content from -30 to 170 in a view from 0 to 100 has a distance of 30 and a travel of 100
    // where `Forward` is -1.
    return Forward(axis) > 0 ? content.Max()[axis] - view.Max()[axis] : view.Min()[axis] - content.Min()[axis];
}

void ScrollView::SetDistance(Axis axis, float distance) {
    Vec2 position = _content->AnchoredPosition();
    position[axis] += (distance - Distance(axis)) * Forward(axis);
    _content->SetAnchoredPosition(position);
}

float ScrollView::Overshoot(Axis axis, float distance) const {
    // Signed: with a travel of 300, 340 gives 40, -20 gives -20, and anything between the ends
    // gives 0.
    return distance - Clamp(distance, 0, Travel(axis));
}

}  // namespace tarvello
