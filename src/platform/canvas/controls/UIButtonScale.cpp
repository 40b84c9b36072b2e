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

bool UIButtonScale::IsInteractable() const {
    return GetNode().Require<Button>().IsInteractable();
}

void UIButtonScale::OnPointerDown(const Pointer&) {
    if (!IsInteractable()) return;
    Tweens::Pause(&GetNode());
    Tweens::Scale(GetNode(), _defaultScale + _punchScale, _duration);
}

void UIButtonScale::OnPointerUp(const Pointer&) {
    if (!IsInteractable()) return;
    Tweens::Scale(GetNode(), _defaultScale, _duration);
    Tweens::Resume(&GetNode());
}

}  // namespace tarvello
