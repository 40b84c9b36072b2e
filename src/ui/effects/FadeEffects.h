#pragma once

#include "platform/animation/Tween.h"
#include "ui/effects/TimedEffects.h"

namespace tarvello {

class CanvasGroup;
class Graphic;
class Image;
struct Material;

/// Fades some graphics in and others out.
class FadeAlphaEffect final : public PacedEffect {
public:
    void Describe(Fields& fields) override;
    void Play() override;
    void Stop() override;

private:
    void Advance(float position) override;
    void SetAlphas(float appearing, float vanishing);

    std::vector<Ref<Graphic>> _targetsToActivate;
    std::vector<Ref<Graphic>> _targetsToDeactivate;
    Curve _fadeCurve = Curve::Linear({{0, 0}, {1, 1}});
    bool _setToNonOpacityAfterEffectEnds = false;
    bool _turnOffDeactivatedObjects = false;
    bool _forceFadeIn = false;
};

/// Fades a group in, or in reverse out. However it ends, the group is left at the alpha it was heading for.
class FadeCanvasGroupEffect final : public BaseSpecialEffect {
public:
    void Describe(Fields& fields) override;
    void Play() override;
    void PlayReverse() override;
    void Stop() override;
    void Cancel() override;

private:
    void FadeTo(float alpha);
    void Arrive();

    Ref<CanvasGroup> _targetCanvasGroup;
    float _fadeDuration = 0;
    float _endAlpha = 1;
    Tween _fade;
};

/// Fades a group in after a delay, or in reverse out at once. It never ends by itself.
class DelayFadeAlphaEffect final : public BaseSpecialEffect {
public:
    void Describe(Fields& fields) override;
    void Play() override;
    void PlayReverse() override;

private:
    Ref<CanvasGroup> _target;
    float _duration = 1;
    float _delay = 0;
    Tween _fade;
};

/// Moves the opacity of an image's material from one value to another, and stays there.
class SpecialTransparentEffect final : public PacedEffect {
public:
    void Describe(Fields& fields) override;

private:
    void Advance(float position) override;

    Ref<Image> _target;
    float _startOpacity = 0;
    float _endOpacity = 1;
    std::shared_ptr<Material> _material;
};

}  // namespace tarvello
