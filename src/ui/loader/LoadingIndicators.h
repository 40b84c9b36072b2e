#pragma once

#include "platform/animation/Tween.h"
#include "platform/canvas/graphics/Image.h"

namespace tarvello {

/// Turns its node by a few degrees every frame.
class LoadingIconView final : public Component {
public:
    void Describe(Fields& fields) override;
    void Show();
    void Hide();

    float RotationSpeed = 5;

private:
    void OnUpdate() override;
};

/// Spins, and is seen, only while something is being waited for.
class LoadingSpinner final : public Component {
public:
    void Describe(Fields& fields) override;
    void StartSpin();
    void StopSpin();

private:
    void OnDisable() override { _rotationTween.Kill(); }

    int _angle = 360;
    float _duration = 0.3f;
    Tween _rotationTween;
};

/// An image that wears its spinner material while it has no picture.
class LoadableImage final : public Image {
public:
    void Describe(Fields& fields) override;
    void SetLoadedSprite(SpriteRef sprite);
    void SetLoadingImage() { SetLoadedSprite(nullptr); }

    MaterialRef Spinner;
};

}  // namespace tarvello
