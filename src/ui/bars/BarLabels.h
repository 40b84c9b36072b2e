#pragma once

#include "platform/scene/Component.h"

namespace tarvello {

class Image;
class Label;
class Slider;

/// Keeps a label riding on the end of a filled image, and hides it while there is no room.
class FillImageText final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnCreate() override;
    void Follow(float fillAmount);

    Ref<Label> _targetText;
    Ref<Image> _targetFillImage;
    float _minimalTextWidth = 0;
    bool _fillImageText = false;  ///< The label is as wide as the filled part.
};

/// Shows a slider's value as a count, a percentage, or both.
class SliderChangeValue final : public Component {
public:
    void Describe(Fields& fields) override;

    int MinCount = 0;
    int MaxCount = 0;

private:
    void OnUpdate() override;

    Ref<Slider> _slider;
    Ref<Label> _unitsTextField;
    Ref<Label> _percentsTextField;
    int _cachedUnitsSliderValue = -1;
    int _cachedPercentageSliderValue = -1;
};

}  // namespace tarvello
