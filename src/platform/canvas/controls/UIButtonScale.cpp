/*
 * Tweens a node up by `_punchScale` on a press and back on the release, from a resting scale read
 * once at creation, so that quick presses do not add up.
 */
#include "platform/canvas/controls/UIButtonScale.h"

#include "platform/animation/Tweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(UIButtonScale);

void UIButtonScale::Describe(Fields& fields) {
    fields("PunchScale", _punchScale)("Duration", _duration);
}

void UIButtonScale::OnCreate() {
    _defaultScale = GetNode().LocalScale();
}

void UIButtonScale::OnPointerDown(const Pointer&) {
    if (!GetNode().Require<Button>().IsInteractable()) return;
    _isSwollen = true;
    // Paused before the new tween starts, so that only the older ones wait.
    Tweens::Pause(&GetNode());
    Tweens::Scale(GetNode(), _defaultScale + _punchScale, _duration);
}

// The button may have been disabled meanwhile.
void UIButtonScale::OnPointerUp(const Pointer&) {
    if (!std::exchange(_isSwollen, false)) return;
    Tweens::Scale(GetNode(), _defaultScale, _duration);
    Tweens::Resume(&GetNode());
}

}  // namespace tarvello
