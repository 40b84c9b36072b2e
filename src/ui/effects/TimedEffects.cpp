/*
 * Plays effects frame by frame. The waiting effect adds up frame times and hands `Advance` the
 * share that has passed, which the scale effect turns into a point on its curve. The paced effect
 * measures from a start time and multiplies by its speed instead, while the rotating one turns its
 * node until the angles match. `Play` and `PlayReverse` reset the clock before they hand on to the
 * base.
 */
#include "ui/effects/TimedEffects.h"

#include "platform/json/Fields.h"
#include "platform/reactive/Time.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(WaitForSecondsEffect, GameObjectScaleEffect, GameObjectRotateEffect);

void WaitForSecondsEffect::Describe(Fields& fields) {
    BaseSpecialEffect::Describe(fields);
    fields("AnimationPlayTime", _animationPlayTime);
}

void WaitForSecondsEffect::Play() {
    _runningTime = 0;
    BaseSpecialEffect::Play();
}

void WaitForSecondsEffect::PlayReverse() {
    _runningTime = 0;
    BaseSpecialEffect::PlayReverse();
}

void WaitForSecondsEffect::Stop() {
    if (PlaysWithSubEffects()) return BaseSpecialEffect::Stop();
    _isPlaying = false;
    EffectStopped.Dispatch(*this);
}

void WaitForSecondsEffect::OnUpdate() {
    if (!IsPlaying()) return;
    // A duration of zero counts as complete, which also avoids a division by zero. The time is
    // added only afterwards: with 0.3 s and frames of 0.2 s the shares are 0 and 0.67, and the
    // third one never comes because the effect has ended.
    Advance(_animationPlayTime > 0 ? _runningTime / _animationPlayTime : 1);
    _runningTime += Time::Delta();
    if (_runningTime < _animationPlayTime) return;

    _runningTime = 0;
    if (Loops()) return;
    // Virtual, so the scale effect can put its curve's end value on the node here.
    Stop();
    if (!PlaysWithSubEffects()) ForEachSubEffect(&BaseSpecialEffect::Play);
}

void GameObjectScaleEffect::Describe(Fields& fields) {
    WaitForSecondsEffect::Describe(fields);
    fields("Target", _target)("ScaleMode", _scaleMode);
    fields("ScaleAnimationCurve", ScaleAnimationCurve)("CustomBaseVector", CustomBaseVector);
}

void GameObjectScaleEffect::Play() {
    // Read before the first `Apply` overwrites it, for the axis that the scale mode leaves alone.
    _startScale = _target->LocalScale();
    _backwards = false;
    Apply(0, CustomBaseVector);
    WaitForSecondsEffect::Play();
}

void GameObjectScaleEffect::PlayReverse() {
    _backwards = true;
    Apply(1, Vec3{1});
    WaitForSecondsEffect::PlayReverse();
}

void GameObjectScaleEffect::Stop() {
    Apply(1, CustomBaseVector);
    WaitForSecondsEffect::Stop();
}

void GameObjectScaleEffect::Cancel() {
    Apply(1, Vec3{1});
    WaitForSecondsEffect::Cancel();
}

void GameObjectScaleEffect::Apply(float curvePosition, Vec3 base) {
    if (!_target) return;
    Vec3 scale = base * ScaleAnimationCurve.Evaluate(curvePosition);
    // From a start scale of 2 and a curve value of 0.3 with base 1, x becomes 0.3 and y stays 2.
    if (_scaleMode == ScaleMode::Horizontal) scale.y = _startScale.y;
    if (_scaleMode == ScaleMode::Vertical) scale.x = _startScale.x;
    _target->SetLocalScale(scale);
}

void PacedEffect::Describe(Fields& fields) {
    BaseSpecialEffect::Describe(fields);
    fields("Speed", _speed);
}

void PacedEffect::Play() {
    RestartClock();
    BaseSpecialEffect::Play();
}

void PacedEffect::PlayReverse() {
    RestartClock();
    BaseSpecialEffect::PlayReverse();
}

void PacedEffect::RestartClock() {
    _startTime = Time::Now();
}

void PacedEffect::OnUpdate() {
    // The difference is taken in double and only then narrowed, so a long-running clock costs no
    // precision. Nothing here ends the effect.
    if (IsPlaying()) Advance((static_cast<float>(Time::Now() - _startTime) + Time::Delta()) * Speed());
}

void GameObjectRotateEffect::Describe(Fields& fields) {
    BaseSpecialEffect::Describe(fields);
    fields("RotationSpeed", RotationSpeed)("Angle", Angle)("Cicle", Cicle);
}

void GameObjectRotateEffect::OnUpdate() {
    if (!IsPlaying()) return;
    Node& node = GetNode();
    // A zero vector cannot be normalized.
    if (Angle != Vec3{0}) {
        const Quat turn = glm::angleAxis(glm::radians(Time::Delta() * RotationSpeed), glm::normalize(Angle));
        // Normalized each time, or rounding errors would add up over the frames.
        node.SetRotation(glm::normalize(turn * node.Rotation()));
    }
    if (!Cicle && glm::distance(node.Euler(), Angle) < 0.1f) Stop();
}

}  // namespace tarvello
