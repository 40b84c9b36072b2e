/*
 * Turns a horizontal list page by page with two buttons, and shows each button only while there is
 * more on its side. The scroll view counts its position from 0 at the start of the list to 1 at
 * the end, and the start may be at the right, so both the direction of a turn and the test for the
 * buttons allow for that.
 */
#include "ui/levelup/ScrollPager.h"

#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(ScrollPager);

constexpr float TurnSeconds = 0.3f;
constexpr float EndTolerance = 0.01f;

}  // namespace

void ScrollPager::Describe(Fields& fields) {
    fields("Scroll", _scroll)("LeftButton", _leftButton)("RightButton", _rightButton);
}

void ScrollPager::OnCreate() {
    _leftButton->OnClick.AddListener(this, [this] { Turn(_scroll->StartsAtRight() ? 1 : -1); });
    _rightButton->OnClick.AddListener(this, [this] { Turn(_scroll->StartsAtRight() ? -1 : 1); });
}

void ScrollPager::Rewind() {
    _turning.Kill();
    // Left running, the list's own movement would carry it away from the start again.
    _scroll->StopMovement();
    _scroll->SetHorizontalPosition(0);
}

void ScrollPager::OnLateUpdate() {
    const bool scrolls = _scroll->VisibleShare(AxisX) < 1;
    const float position = _scroll->NormalizedPosition().x;
    // A list that starts at the right has position 0 there, which gives 1 here: the right button
    // goes and the left one stays.
    const float fromLeft = _scroll->StartsAtRight() ? 1 - position : position;
    _leftButton->GetNode().SetActive(scrolls && fromLeft > EndTolerance);
    _rightButton->GetNode().SetActive(scrolls && fromLeft < 1 - EndTolerance);
}

void ScrollPager::Turn(float pages) {
    const float share = _scroll->VisibleShare(AxisX);
    // With everything in view there is nothing to turn, and a share of 1 would divide by zero
    // below.
    if (share >= 1) return;

    Vec2 position = _scroll->NormalizedPosition();
    // Positions from 0 to 1 span only the part out of view. With a quarter in view, a page is 0.25
    // / 0.75, a third of the way, so three turns reach the end.
    position.x = Clamp01(position.x + pages * share / (1 - share));
    _turning.Kill();
    _turning = Tweens::Scroll(*_scroll, position, TurnSeconds);
}

}  // namespace tarvello
