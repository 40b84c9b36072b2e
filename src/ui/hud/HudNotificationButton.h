#pragma once

#include "platform/animation/Tween.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Label;

/// A badge with a count. It jumps when that changes, and is hidden at 0.
class HudNotificationButton final : public Component {
public:
    void Describe(Fields& fields) override;

    int Value() const { return _currentValue; }
    void SetValue(int value);
    void PlayCounterUpdatedAnimation();

private:
    void OnCreate() override;

    Ref<Label> _value;
    int _currentValue = 0;
    bool _isInitialized = false;
    Tween _animationTween;
};

}  // namespace tarvello
