/*
 * Holds four effects that change opacity, driven in two ways. Two compute it in Advance from a
 * position that the paced base class hands them; the other two leave a canvas group's alpha to a
 * tween, which they keep so that a new run can kill the old one. FadeAlphaEffect judges its end by
 * the alphas themselves, and FadeCanvasGroupEffect by its tween's completion.
 */
#include "ui/effects/FadeEffects.h"

#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(FadeAlphaEffect, FadeCanvasGroupEffect, DelayFadeAlphaEffect, SpecialTransparentEffect);

void FadeAlphaEffect::Describe(Fields& fields) {
    PacedEffect::Describe(fields);
    fields("TargetsToActivate", _targetsToActivate)("TargetsToDeactivate", _targetsToDeactivate);
    fields("FadeCurve", _fadeCurve)("SetToNonOpacityAfterEffectEnds", _setToNonOpacityAfterEffectEnds);
    fields("TurnOffDeactivatedObjects", _turnOffDeactivatedObjects)("ForceFadeIn", _forceFadeIn);
}

void FadeAlphaEffect::Play() {
    PacedEffect::Play();
    for (const Ref<Graphic>& graphic : _targetsToActivate) {
        // What is already visible keeps its alpha, so it does not blink; _forceFadeIn makes it
        // start from 0 all the same.
        if (graphic->GetNode().IsActiveInHierarchy() && !_forceFadeIn) continue;
        graphic->SetAlpha(0);
        graphic->GetNode().SetActive(true);
    }
}

void FadeAlphaEffect::Advance(float position) {
    const float share = Clamp01(_fadeCurve.Evaluate(position));
    bool allDone = true;
    for (const Ref<Graphic>& graphic : _targetsToActivate) {
        // Looks at the alpha left by the previous step, not at the share. If a step writes 0.99,
        // the next one counts the graphic as done and sets it to exactly 1.
        const bool done = graphic->GetColor().A > 0.98f;
        graphic->SetAlpha(done ? 1 : share);
        allDone &= done;
    }
    for (const Ref<Graphic>& graphic : _targetsToDeactivate) {
        // An inactive graphic counts as gone, or else it would hold up the end for the others.
        const bool done = graphic->GetColor().A < 0.02f || !graphic->GetNode().IsActiveInHierarchy();
        graphic->SetAlpha(done ? 0 : 1 - share);
        allDone &= done;
    }
    if (!allDone) return;
    // A loop never gets to Stop here: it puts the alphas back to their start and begins again.
    if (EffectMode != SpecialEffectMode::Loop) return Stop();
    SetAlphas(0, 1);
    RestartClock();
}

void FadeAlphaEffect::Stop() {
    PacedEffect::Stop();
    if (!_setToNonOpacityAfterEffectEnds) return;
    // Those that faded out become opaque again too, so they are visible when next activated.
    // Switching them off below depends on this flag as well.
    SetAlphas(1, 1);
    if (!_turnOffDeactivatedObjects) return;
    for (const Ref<Graphic>& graphic : _targetsToDeactivate) graphic->GetNode().SetActive(false);
}

void FadeAlphaEffect::SetAlphas(float appearing, float vanishing) {
    for (const Ref<Graphic>& graphic : _targetsToActivate) graphic->SetAlpha(appearing);
    for (const Ref<Graphic>& graphic : _targetsToDeactivate) graphic->SetAlpha(vanishing);
}

void FadeCanvasGroupEffect::Describe(Fields& fields) {
    BaseSpecialEffect::Describe(fields);
    fields("TargetCanvasGroup", _targetCanvasGroup)("FadeDuration", _fadeDuration);
}

void FadeCanvasGroupEffect::Play() {
    _targetCanvasGroup->Alpha = 0;
    FadeTo(1);
    BaseSpecialEffect::Play();
}

void FadeCanvasGroupEffect::PlayReverse() {
    // Unlike Play, this sets no starting alpha, so it fades out from wherever the group is now.
    FadeTo(0);
    BaseSpecialEffect::PlayReverse();
}

void FadeCanvasGroupEffect::Stop() {
    // Must come before the base class, which clears the playing flag that Arrive checks.
    Arrive();
    BaseSpecialEffect::Stop();
}

void FadeCanvasGroupEffect::Cancel() {
    Arrive();
    BaseSpecialEffect::Cancel();
}

void FadeCanvasGroupEffect::FadeTo(float alpha) {
    // Otherwise the earlier tween would go on pulling the same alpha towards its own end, and its
    // completion would stop the new run.
    _fade.Kill();
    _endAlpha = alpha;
    _fade = Tweens::Fade(*_targetCanvasGroup, alpha, _fadeDuration).OnComplete({this, &FadeCanvasGroupEffect::Stop});
}

void FadeCanvasGroupEffect::Arrive() {
    _fade.Kill();
    // An idle effect leaves the alpha alone. One stopped halfway jumps to its end: fading in at
    // 0.5, it goes to 1.
    if (IsPlaying() && _targetCanvasGroup) _targetCanvasGroup->Alpha = _endAlpha;
}

void DelayFadeAlphaEffect::Describe(Fields& fields) {
    BaseSpecialEffect::Describe(fields);
    fields("Target", _target)("Duration", _duration)("Delay", _delay);
}

void DelayFadeAlphaEffect::Play() {
    _fade.Kill();
    _fade = Tweens::Fade(*_target, 1, _duration).From(0.0f).SetDelay(_delay);
    BaseSpecialEffect::Play();
}

void DelayFadeAlphaEffect::PlayReverse() {
    _fade.Kill();
    _fade = Tweens::Fade(*_target, 0, _duration);
    BaseSpecialEffect::PlayReverse();
}

void SpecialTransparentEffect::Describe(Fields& fields) {
    PacedEffect::Describe(fields);
    fields("Target", _target)("StartOpacity", _startOpacity)("EndOpacity", _endOpacity);
}

void SpecialTransparentEffect::Advance(float position) {
    // The image gets a copy of its own, so that the tint does not change others that share the
    // material. A new copy is made when the image has been given another material. The first check
    // covers an image with none, where both pointers are null and would compare equal.
    if (const MaterialRef& present = _target->GetMaterial(); !_material || present != _material) {
        _target->SetMaterial(_material = std::make_shared<Material>(present ? *present : *Material::Default()));
    }
    _material->Tint.A = Lerp(_startOpacity, _endOpacity, position);
}

}  // namespace tarvello
