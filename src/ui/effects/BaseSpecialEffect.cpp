/*
 * Runs the shared states of effects and passes each operation on to the sub-effects. Begin marks
 * the effect as playing, announces it and, for a group, listens to the members; Stop and Cancel
 * both clear the mark and drop those listeners before they tell anyone.
 */
#include "ui/effects/BaseSpecialEffect.h"

#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(BaseSpecialEffect);

void BaseSpecialEffect::Describe(Fields& fields) {
    fields("EffectMode", EffectMode)("PlayOnStart", PlayOnStart)("CancelOnDisable", CancelOnDisable);
    fields("SubEffectsPlayMode", _subEffectsPlayMode)("SubEffects", SubEffects)("TimeoutStart", TimeoutStart);
}

void BaseSpecialEffect::Play() {
    Begin();
    // Sub-effects that come after the parent are only prepared now; Stop plays them.
    ForEachSubEffect(PlaysWithSubEffects() ? &BaseSpecialEffect::Play : &BaseSpecialEffect::Initialize);
}

void BaseSpecialEffect::PlayReverse() {
    Begin();
    if (PlaysWithSubEffects()) ForEachSubEffect(&BaseSpecialEffect::PlayReverse);
}

void BaseSpecialEffect::Stop() {
    // The flag is cleared before anything else, so a member that stops in answer to this call
    // cannot start the whole round again.
    if (!std::exchange(_isPlaying, false)) return;

    _listening.Reset();
    if (PlaysWithSubEffects()) ForEachSubEffect(&BaseSpecialEffect::Stop);
    EffectStopped.Dispatch(*this);
    if (!PlaysWithSubEffects()) ForEachSubEffect(&BaseSpecialEffect::Play);
}

void BaseSpecialEffect::Cancel() {
    if (!std::exchange(_isPlaying, false)) return;

    _listening.Reset();
    EffectCanceled.Dispatch(*this);
    // Cancel reaches sub-effects in both modes, and unlike Stop it never starts those that were
    // waiting for the parent.
    ForEachSubEffect(&BaseSpecialEffect::Cancel);
}

void BaseSpecialEffect::OnEnable() {
    if (PlayOnStart) Play();
}

void BaseSpecialEffect::OnDisable() {
    if (CancelOnDisable) Cancel();
}

void BaseSpecialEffect::ForEachSubEffect(void (BaseSpecialEffect::*operation)()) {
    for (const Ref<BaseSpecialEffect>& effect : SubEffects) {
        if (effect) ((*effect).*operation)();
    }
}

void BaseSpecialEffect::Begin() {
    _isPlaying = true;
    EffectStarted.Dispatch(*this);
    if (!PlaysWithSubEffects()) return;

    // Begin runs before the members are played, so even one that ends within its own Play is
    // heard.
    for (const Ref<BaseSpecialEffect>& effect : SubEffects) {
        if (!effect) continue;
        effect->EffectStopped.AddUniqueListener(_listening, this, &BaseSpecialEffect::Stop);
        effect->EffectCanceled.AddUniqueListener(_listening, this, &BaseSpecialEffect::Cancel);
    }
}

}  // namespace tarvello
