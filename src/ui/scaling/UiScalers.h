#pragma once

#include "platform/canvas/layout/LayoutGroup.h"
#include "ui/scaling/BaseUiScaler.h"

namespace tarvello {

// Each changes the component of its kind on its own node. No template has one yet, since the canvas fits all screens.

/// Without a size, it sets the four insets instead.
class RectTransformUiScaler final : public TargetRatioUiScaler {
public:
    void Describe(Fields& fields) override;

private:
    void ApplyState() override;

    Insets _insets;
    Vec2 _size{0};
    Vec2 _localPosition{0};
};

class TransformScalerUi final : public TargetRatioUiScaler {
public:
    void Describe(Fields& fields) override;

private:
    void ApplyState() override;

    Vec3 _targetScale{1};
    std::optional<Vec2> _targetLocalPositon;
};

class GridLayoutScaler final : public TargetRatioUiScaler {
public:
    void Describe(Fields& fields) override;

private:
    void ApplyState() override;

    Insets _padding;
    Vec2 _cellSize{0};
    Vec2 _spacing{0};
    int _constraintCount = 0;
};

class HorizontalOrVerticalLayoutScaler final : public TargetRatioUiScaler {
public:
    void Describe(Fields& fields) override;

private:
    void ApplyState() override;

    Insets _padding;
    float _spacing = 0;
};

class LayoutElementScaler final : public TargetRatioUiScaler {
public:
    void Describe(Fields& fields) override;

private:
    void ApplyState() override;

    float _prefferedWidth = -1;
    float _prefferedHeight = -1;
};

/// Changes the clip that the animator plays whenever it is enabled.
class AnimationSwapScaler final : public TargetRatioUiScaler {
public:
    void Describe(Fields& fields) override;

private:
    void ApplyState() override;

    std::string _clip;
};

class FontScaler final : public TargetRatioUiScaler {
public:
    void Describe(Fields& fields) override;

private:
    void ApplyState() override;

    float _targetFontSize = 19;
};

/// Blends its node's scale and position between those for two shapes of the screen.
class AspectRatioScaler final : public ScreenShapeReader {
public:
    struct Params {
        void Describe(Fields& fields);
        float Aspect() const {
            return static_cast<float>(std::max(Width, 1)) / static_cast<float>(std::max(Height, 1));
        }

        int Width = 4;
        int Height = 3;
        Vec3 Scale{1};
        Vec3 Position{0};
    };

    void Describe(Fields& fields) override;

private:
    void OnCreate() override { CalculateIf(_onCreate); }
    void OnStart() override { CalculateIf(_onStart); }
    void OnUpdate() override { CalculateIf(_everyFrame); }
    void CalculateIf(bool due);

    Params _from;
    Params _to;
    bool _onCreate = true;
    bool _onStart = false;
    bool _everyFrame = false;
};

/// Moves a rectangle to a better place on a wide screen.
class RectTransformPositioner final : public ScreenShapeReader {
public:
    void Describe(Fields& fields) override;

private:
    void OnEnable() override;

    Ref<RectTransform> _target;
    Ref<RectTransform> _optimalPosition;
};

}  // namespace tarvello
