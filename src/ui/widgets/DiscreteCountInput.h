#pragma once

#include "platform/canvas/pointer/Pointer.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Button;
class Label;

/// Tells, in every frame, that the control beside it has been held for a while.
class HoverEventTrigger final : public Component,
                                public IPointerDownHandler,
                                public IPointerUpHandler,
                                public IPointerEnterHandler,
                                public IPointerExitHandler {
public:
    void Describe(Fields& fields) override;

    void OnPointerDown(const Pointer&) override;
    void OnPointerUp(const Pointer&) override;
    void OnPointerEnter(const Pointer&) override { _isOutside = false; }
    void OnPointerExit(const Pointer&) override { _isOutside = true; }

    float HoverStartDelay = 0.67f;
    Signal<> SignalOnButtonHoverStart;
    Signal<> SignalOnButtonHover;
    Signal<> SignalOnButtonHoverEnd;

private:
    void OnUpdate() override;

    bool _isPressed = false;
    bool _isOutside = false;
    float _timeSinceHover = 0;
};

/// A number between a minus and a plus button, which repeat, ever faster, while they are held.
class DiscreteCountInput final : public Component {
public:
    void Describe(Fields& fields) override;

    /// Ignored when the bounds are the wrong way round.
    void Init(int minValue, int maxValue, int delta, int value);

    int Value() const { return _value; }
    void SetValue(int value);
    bool IsMin() const { return _value == _minValue; }
    bool IsMax() const { return _value == _maxValue; }

    int MinValue() const { return _minValue; }
    int MaxValue() const { return _maxValue; }
    /// Ignored above the maximum.
    void SetMinValue(int minValue);
    /// Ignored at or below the minimum.
    void SetMaxValue(int maxValue);

    /// Holds until the value or its bounds next change.
    void SetInteractable(bool interactable);
    Button& IncrementButton() const { return *_incerementButton; }

    void IncrementCount() { Step(1); }
    void DecrementCount() { Step(-1); }

    Signal<DiscreteCountInput&> SignalOnDiscreteInputCahnged;
    Signal<int> SignalOnDiscreteIncremented;  ///< With the size of the step.

private:
    /// The step and its pace while a button is held.
    struct Hold {
        int Delta = 0;
        float Interval = 0;
        float Elapsed = 0;
    };

    void OnCreate() override;
    void OnUpdate() override;
    void Listen(Button& button, int direction);
    void Step(int direction);
    void UpdateButtonsStatus();
    void KeepInBounds();

    Ref<Button> _incerementButton;
    Ref<Button> _decrementButton;
    Ref<Label> _textValue;
    float _onHoverValueChangeDeltaTime = 133;
    int _valueChangeDeltaPerDeltaTime = 5;
    float _deltaTimeMultiplier = 0.8f;

    int _value = 0;
    int _minValue = 0;
    int _maxValue = 0;
    int _delta = 1;
    std::optional<Hold> _hold;
};

}  // namespace tarvello
