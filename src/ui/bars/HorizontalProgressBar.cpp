/*
 * Draws bars by resizing a stretched rectangle. Every change of amount ends in SetFillAmount,
 * which the variants build on: one reaches it through a tween, one adds a sprite, and UISlider
 * drives a bar from a count.
 */
#include "ui/bars/HorizontalProgressBar.h"

#include "platform/animation/Tweens.h"
#include "platform/canvas/CanvasSystem.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(HorizontalProgressBar, AnimatedProgressBar, DynamicHorizontalProgressBar, UISlider);

void HorizontalProgressBar::Describe(Fields& fields) {
    fields("Background", _background)("FillImage", _fillImage);
    fields("FillAmount", _fillAmount)("MinFillAmount", _minFillAmount);
}

void HorizontalProgressBar::SetFillAmount(float amount) {
    // A share of 0 out of 0 is not a number, and is taken as empty.
    _fillAmount = std::isnan(amount) ? 0 : Clamp01(amount);
    _fillImage->GetNode().SetActive(_fillAmount > _minFillAmount);

    // A bar that takes what room is left has its true width only once its panel is laid out.
    _background->UpdateLayout();
    const float span = _background->Width() * (_fillImage->AnchorMax().x - _fillImage->AnchorMin().x);
    // The pivot sits on the edge where reading begins, so that edge stays put as the width
    // changes.
    _fillImage->SetPivot({IsRightToLeft(GetNode()) ? 1 : 0, 0.5f});
    // The size is relative to the anchors: with a span of 200, 0.25 gives -150, which leaves 50.
    _fillImage->SetSizeDelta({(_fillAmount - 1) * span, 0});
}

void AnimatedProgressBar::FillAmountTo(float value, Callback<> onComplete) {
    // Stops a tween still running, which would otherwise go on overwriting the new amount.
    Tweens::Kill(this);
    if (value > FillAmount()) {
        Tweens::Between(this, FillAmount(), value, 1, [this](float amount) {
            SetFillAmount(amount);
        }).OnComplete(onComplete);
    } else {
        SetFillAmount(value);
        onComplete();
    }
}

void DynamicHorizontalProgressBar::Describe(Fields& fields) {
    HorizontalProgressBar::Describe(fields);
    _barStates.Describe(fields);
}

void DynamicHorizontalProgressBar::SetFillAmount(float amount) {
    HorizontalProgressBar::SetFillAmount(amount);
    // Asks with the stored amount, already clamped, and keeps the old sprite if there is none for
    // it.
    if (const SpriteRef sprite = _barStates.GetSprite(FillAmount()))
        _fillImage->GetNode().Require<Image>().SetSprite(sprite);
}

void UISlider::Describe(Fields& fields) {
    fields("Slider", _slider)("Counter", _counter);
}

void UISlider::UpdateSlider(int current, int max) {
    _counter->SetText(max > 0 ? fmt::format("{}/{}", current, max) : std::to_string(current));
    // Without a maximum there is no share to show, so the bar stays as it was and the label has
    // the count alone.
    if (max > 0) _slider->SetFillAmount(Share(current, max));
}

}  // namespace tarvello
