/*
 * Takes a text bubble from its placing to its destruction, and lets a holder keep one bubble at a
 * time. Init resets the transform and starts the animation, whose end removes the node.
 */
#include "ui/tooltips/TooltipSettings.h"

#include "platform/animation/Animator.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(TooltipSettings);

}  // namespace

void TooltipSettings::Describe(Fields& fields) {
    fields("Message", _message);
}

void TooltipSettings::Init() {
    Node& node = GetNode();
    node.SetLocalPosition(Vec3{0});
    node.SetLocalScale(1);
    node.SetLocalRotation(NoRotation);

    auto& animator = node.Require<Animator>();
    // Attached before the trigger is set, so that the end can't come unheard.
    animator.OnEnd.AddOnce(this, &TooltipSettings::OnAnimationEnd);
    animator.SetTrigger("Show");
}

void TooltipSettings::Init(std::string_view text) {
    Init();
    _message->SetText(text);
}

void TooltipSettings::OnAnimationEnd() {
    // Dispatched first, while the bubble still exists for its listeners.
    OnAnimationEndSignal.Dispatch();
    GetNode().Destroy();
}

void HintHolder::Describe(Fields& fields) {
    fields("HintPrefub", _hintPrefub)("HintHolder", _hintHolder);
}

TooltipSettings& HintHolder::NewBubble() {
    RemoveBubble();
    _textTooltip = &_hintHolder->Instantiate(*_hintPrefub);
    return *_textTooltip;
}

void HintHolder::RemoveBubble() {
    // Does nothing when no bubble is held, as on the first NewBubble.
    if (const auto bubble = std::exchange(_textTooltip, nullptr)) bubble->GetNode().Destroy();
}

}  // namespace tarvello
