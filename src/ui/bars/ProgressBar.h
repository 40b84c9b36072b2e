#pragma once

#include <vector>

#include "platform/assets/Sprite.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Image;
class RectTransform;

/// A bar that shows a value from 0 to 1.
class ProgressBar : public Component {
public:
    virtual float Value() const = 0;
    virtual void SetValue(float value) = 0;

    Signal<float> ProgressChanged;
};

/// A bar that is a filled image. It ignores a change too small to see, until such changes have added up.
class FillImageProgressBar : public ProgressBar {
public:
    static constexpr float ValueDelta = 0.005f;

    void Describe(Fields& fields) override;
    float Value() const override { return _progressValue; }
    void SetValue(float value) override;

private:
    Ref<Image> _progressFillImage;
    float _progressValue = -1;
};

/// The same, with marks where its stages end.
class DividableProgressBar final : public FillImageProgressBar {
public:
    void Describe(Fields& fields) override;
    void SetDividers(const std::vector<int>& durations);

private:
    Ref<RectTransform> _progressBarTransform;
    std::vector<Ref<Node>> _dividers;
};

/// An icon for each range of a bar's value.
class ProgressBarIcon final : public Component {
public:
    struct ProgressIconSettings {
        void Describe(Fields& fields);

        float FromValue = 0;
        float ToValue = 0;
        SpriteRef IconSprite;
    };

    void Describe(Fields& fields) override;

    /// Takes the ranges from where the stages end. The icon follows at the bar's next change.
    void SetNewIconSettings(const std::vector<float>& accumulativeValues);

private:
    void OnEnable() override;
    void ShowIconFor(float value);

    Ref<ProgressBar> _targetProgressBar;
    Ref<Image> _targetIconImage;
    std::vector<ProgressIconSettings> _iconSettings;
};

}  // namespace tarvello
