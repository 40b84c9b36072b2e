/*
 * Drives the scale and alpha of its node from one share that runs from 0 to 1 and back, where 0 is
 * the resting state that disabling restores.
 */
#include "ui/celebration/FadeInOutScale.h"

#include "platform/animation/Tweens.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(FadeInOutScale);

void FadeInOutScale::Describe(Fields& fields) {
    fields("Duration", _duration)("Swell", _swell);
}

void FadeInOutScale::OnEnable() {
    Tweens::Between(WhileEnabled(), 0.0f, 1, _duration, [this](float share) {
        Show(share);
    }).SetLoops(Tween::Endless, LoopType::Yoyo);
}

void FadeInOutScale::Show(float share) {
    // With the default swell, a share of 0.5 gives a scale of 1.15 and an alpha of 0.5.
    GetNode().SetLocalScale(1 + _swell * share);
    if (auto* group = GetNode().Get<CanvasGroup>()) group->Alpha = 1 - share;
}

}  // namespace tarvello
