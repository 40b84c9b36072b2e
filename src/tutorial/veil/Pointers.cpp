/*
 * Drives the pointers shown at a veil's hole: a hand for holds and drags, an arrow for taps.
 * ShowPointer on either one switches its own node on or off by the mode, so a caller can pass the
 * same mode to both. The hand's clip steers the flight through named events: one puts the flying
 * object back at its start, the other sends it off. The third component works by itself at each
 * late update, and turns towards a destination near or beyond the screen's edge.
 */
#include "tutorial/veil/Pointers.h"

#include "platform/animation/Animator.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Find.h"
#include "ui/effects/FlyEffects.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(AnimatedHand, AnimatedArrow, TutorialHandFlyEffect);

struct ArrowPlace {
    PointerMode Mode;
    Vec2 Side;  // Of the hole, in shares.
    float Degrees;
};

// Shares count from the lower left corner, so a y of 1 is the top edge. A mode without a row here
// has no arrow.
const ArrowPlace ArrowPlaces[] = {{PointerMode::Tap, {0.5f, 1}, 0},
                                  {PointerMode::TapLeft, {0, 0.5f}, 90},
                                  {PointerMode::TapRight, {1, 0.5f}, -90},
                                  {PointerMode::TapBottom, {0.5f, 0}, 180}};

}  // namespace

void AnimatedHand::Describe(Fields& fields) {
    fields("Animation", _animation)("FlyEffect", _flyEffect)("HelpText", _helpText);
}

void AnimatedHand::OnCreate() {
    View::OnCreate();
    _animation->OnEvent.AddListener(this, &AnimatedHand::OnAnimationEvent);
    // Runs a copy, because the callback may call ShowPointer, which assigns `_arrived` while it
    // would still be running.
    _flyEffect->Completed.AddListener(this, [this] { Callback<>{_arrived}(); });
}

void AnimatedHand::ShowPointer(PointerMode mode, Callback<> arrived) {
    _arrived = std::move(arrived);
    const bool isHold = mode == PointerMode::LongTap;
    GetNode().SetActive(isHold || mode == PointerMode::Drag);
    _helpText->GetNode().SetActive(isHold);
    // Also true under an inactive parent. The new callback is stored by then, but nothing is
    // animated.
    if (!GetNode().IsActiveInHierarchy()) return;

    MoveObjectToStartPositionByAnimation();
    _animation->Play(isHold ? "LongTapAnimation" : "DragAnimation");
}

void AnimatedHand::OnAnimationEvent(const std::string& name) {
    if (name == "MoveObjectToStartPositionByAnimation") MoveObjectToStartPositionByAnimation();
    if (name == "MoveObjectToTargetPositionByAnimation") _flyEffect->Play();
}

void AnimatedHand::MoveObjectToStartPositionByAnimation() {
    // Stopped first, so that a flight under way cannot carry the object off again after the reset.
    _flyEffect->Stop();
    _flyEffect->Target->Require<RectTransform>().SetAnchoredPosition({0, 0});
}

void AnimatedArrow::Describe(Fields& fields) {
    fields("Shaft", _shaft)("Along", _along);
}

void AnimatedArrow::ShowPointer(PointerMode mode) {
    const ArrowPlace* place = FindBy(ArrowPlaces, &ArrowPlace::Mode, mode);
    GetNode().SetActive(place);
    // The node is active only if a row was found, so `place` is not null below.
    if (!GetNode().IsActive()) return;

    Vec2 side = place->Side;
    const Vec2 hole = GetNode().Require<RectTransform>().Size();
    // A hole of 300 by 100 is wide, as 300 > 200, and takes `_along`. One of 150 by 100 keeps the
    // middle.
    if (mode == PointerMode::Tap && hole.x > 2 * hole.y) side.x = _along;
    _shaft->SetAnchors(side, side);
    _shaft->SetAnchoredPosition({0, 0});
    _shaft->GetNode().SetLocalEuler({0, 0, place->Degrees});
}

void TutorialHandFlyEffect::Describe(Fields& fields) {
    fields("Target", Target)("Destination", Destination)("HandImage", HandImage);
}

void TutorialHandFlyEffect::OnLateUpdate() {
    constexpr float Margin = 0.1f;
    constexpr float ShownBeyond = 200;
    const Canvas* canvas = Canvas::RootOf(GetNode());
    if (!canvas || !Target || !Destination) return;

    const Vec2 screen = canvas->GetRect().Size() * canvas->ScaleFactor();
    const Vec3 goal = Destination->Position();
    // On a screen of 1000 by 600 the hand stays within 100 to 900 across and 60 to 540 up.
    Target->SetPosition({glm::clamp(Vec2{goal}, screen * Margin, screen * (1 - Margin)), goal.z});

    const Vec3 way = goal - GetNode().Position();
    // A goal straight below gives -90 + 90 = 0, so the unturned picture points down.
    GetNode().SetEuler({0, 0, glm::degrees(std::atan2(way.y, way.x)) + 90});
    // With the right limit at 900, a goal at 1050 is 150 away and hides the hand, while one at
    // 1150 is 250 away and shows it.
    HandImage->SetEnabled(glm::distance(Target->Position(), goal) > ShownBeyond);
}

}  // namespace tarvello
