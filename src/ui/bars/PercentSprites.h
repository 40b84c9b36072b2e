#pragma once

#include <vector>

#include "platform/assets/Sprite.h"
#include "platform/scene/Component.h"

namespace tarvello {

class HorizontalProgressBar;
class Image;
class Slider;

/// The sprite for a range of percentages, both ends included.
struct SliderFill {
    void Describe(Fields& fields);

    SpriteRef Fill;
    int MinValueToShowInPercents = 0;
    int MaxValueToShowInPercents = 0;
};

struct ProgressBarStates {
    void Describe(Fields& fields);

    /// That of the first range which holds the amount; null when none does.
    SpriteRef FindSprite(float fillAmount) const;

    /// The same, but when none does, the first range's.
    SpriteRef GetSprite(float fillAmount) const;

    std::vector<SliderFill> SliderFills;
};

/// An image that shows the sprite for a value from 0 to 1.
class SpriteChanger final : public Component {
public:
    void Describe(Fields& fields) override;
    float Value() const { return _value; }
    void SetValue(float value);

private:
    Ref<Image> _targetImage;
    ProgressBarStates _barStates;
    float _value = 0;
};

/// Keeps an image's sprite in step with a bar.
class FillImagePercentSprites final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnUpdate() override;

    ProgressBarStates _states;
    Ref<Image> _image;
    Ref<HorizontalProgressBar> _progressBar;
};

/// Changes the sprite of the image on its own node as a slider moves.
class SliderChangePercentageGraphics final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnUpdate() override;

    ProgressBarStates _states;
    Ref<Slider> _slider;
    int _cachedPercentageSliderValue = 0;
};

}  // namespace tarvello
