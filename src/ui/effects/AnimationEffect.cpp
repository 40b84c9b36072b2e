/*
 * Ties an effect's life to an animator's clip: both ways of playing first listen for the clip's
 * end, and that end calls Stop, which settles the animator and then lets the base class announce
 * it.
 */
#include "ui/effects/AnimationEffect.h"

#include "platform/animation/Animator.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(AnimationEffect);

void AnimationEffect::Describe(Fields& fields) {
    BaseSpecialEffect::Describe(fields);
    fields("TargetAnimation", _targetAnimation)("TargetClip", _targetClip)("ControlClip", _controlClip);
}

void AnimationEffect::Play() {
    AwaitEnd();
    _targetAnimation->Play(_targetClip);
    BaseSpecialEffect::Play();
}

void AnimationEffect::PlayReverse() {
    AwaitEnd();
    _targetAnimation->PlayBackwards(_targetClip);
    BaseSpecialEffect::PlayReverse();
}

void AnimationEffect::Stop() {
    // Goes first, so that nothing the animator does below can call Stop again.
    _targetAnimation->OnEnd.RemoveListener(this, &AnimationEffect::Stop);
    _targetAnimation->PlayBackwards(_targetClip);
    _targetAnimation->Stop();
    if (!_controlClip.empty()) _targetAnimation->Play(_controlClip);
    BaseSpecialEffect::Stop();
}

void AnimationEffect::AwaitEnd() {
    // Unique, so playing again during a run does not add a second listener.
    _targetAnimation->OnEnd.AddUniqueListener(this, &AnimationEffect::Stop);
}

}  // namespace tarvello
