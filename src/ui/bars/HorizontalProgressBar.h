#pragma once

#include "platform/object/Callback.h"
#include "ui/bars/PercentSprites.h"

namespace tarvello {

class Label;
class RectTransform;

/// A bar whose fill is a rectangle stretched over its background, and grows from where the language begins to read. A
/// nearly empty one shows no sliver.
class HorizontalProgressBar : public Component {
public:
    void Describe(Fields& fields) override;

    float FillAmount() const { return _fillAmount; }
    virtual void SetFillAmount(float amount);

protected:
    void OnEnable() override { SetFillAmount(_fillAmount); }

    Ref<RectTransform> _fillImage;

private:
    Ref<RectTransform> _background;
    float _fillAmount = 0;
    float _minFillAmount = 0.03f;
};

class AnimatedProgressBar final : public HorizontalProgressBar {
public:
    /// Grows over a second; shrinks at once.
    void FillAmountTo(float value, Callback<> onComplete = {});
};

/// Changes the sprite of its fill with the amount.
class DynamicHorizontalProgressBar final : public HorizontalProgressBar {
public:
    void Describe(Fields& fields) override;
    void SetFillAmount(float amount) override;

private:
    ProgressBarStates _barStates;
};

/// A bar with its count: "3/10".
class UISlider final : public Component {
public:
    void Describe(Fields& fields) override;
    void UpdateSlider(int current, int max);

private:
    Ref<HorizontalProgressBar> _slider;
    Ref<Label> _counter;
};

}  // namespace tarvello
