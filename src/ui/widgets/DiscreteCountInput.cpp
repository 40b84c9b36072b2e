/*
 * Changes a bounded number by clicks and by holding a button. HoverEventTrigger, on each button's
 * node, reports the press, the held frames after a delay, and the release. Between press and
 * release DiscreteCountInput keeps a _hold, whose step and pace OnUpdate adjusts. Each change of
 * the value goes through SetValue.
 */
#include "ui/widgets/DiscreteCountInput.h"

#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Time.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(HoverEventTrigger, DiscreteCountInput);

}  // namespace

void HoverEventTrigger::Describe(Fields& fields) {
    fields("HoverStartDelay", HoverStartDelay);
}

void HoverEventTrigger::OnPointerDown(const Pointer&) {
    _isPressed = true;
    _isOutside = false;
    // OnUpdate lets the time run even when nothing is pressed, so each press starts it from zero.
    _timeSinceHover = 0;
    SignalOnButtonHoverStart.Dispatch();
}

void HoverEventTrigger::OnPointerUp(const Pointer&) {
    _isPressed = false;
    SignalOnButtonHoverEnd.Dispatch();
}

void HoverEventTrigger::OnUpdate() {
    _timeSinceHover += Time::Delta();
    // Leaving the control only pauses the signal. The time runs on, so a pointer that returns
    // still pressed needn't wait for the whole delay again.
    if (!_isPressed || _isOutside || _timeSinceHover <= HoverStartDelay) return;
    // UpdateButtonsStatus disables a button at its bound, which also ends the repeating here.
    if (GetNode().Require<Control>().IsInteractable()) SignalOnButtonHover.Dispatch();
}

void DiscreteCountInput::Describe(Fields& fields) {
    fields("IncerementButton", _incerementButton)("DecrementButton", _decrementButton)("TextValue", _textValue);
    fields("OnHoverValueChangeDeltaTime", _onHoverValueChangeDeltaTime)("DeltaTimeMultiplier", _deltaTimeMultiplier);
    fields("ValueChangeDeltaPerDeltaTime", _valueChangeDeltaPerDeltaTime);
}

void DiscreteCountInput::OnCreate() {
    _textValue->SetText(std::to_string(_value));
    Listen(*_incerementButton, 1);
    Listen(*_decrementButton, -1);
}

void DiscreteCountInput::Listen(Button& button, int direction) {
    button.OnClick.AddListener(this, [=, this] { Step(direction); });

    auto& trigger = button.GetNode().GetOrAdd<HoverEventTrigger>();
    trigger.SignalOnButtonHoverStart.AddListener(this, [this] {
        // A running hold is kept, so pressing the other button meanwhile doesn't reset the step.
        if (!_hold) _hold = Hold{_delta, _onHoverValueChangeDeltaTime};
    });
    trigger.SignalOnButtonHover.AddListener(
        this, [=, this] { SetValue(_value + direction * (_hold ? _hold->Delta : _delta)); });
    trigger.SignalOnButtonHoverEnd.AddListener(this, [this] { _hold.reset(); });
}

void DiscreteCountInput::OnUpdate() {
    if (!_hold || (_hold->Elapsed += Time::Delta()) < _hold->Interval) return;
    // The new Hold starts with no time elapsed. From the default fields, a step of 1 and an
    // interval of 133 become 6 and 106.4, then 11 and 85.12.
    _hold = Hold{_hold->Delta + _valueChangeDeltaPerDeltaTime, _hold->Interval * _deltaTimeMultiplier};
    SignalOnDiscreteIncremented.Dispatch(_hold->Delta);
}

void DiscreteCountInput::Step(int direction) {
    // During a hold the held frames change the value, so a click then only sends the signal.
    if (!_hold) SetValue(_value + direction * _delta);
    SignalOnDiscreteIncremented.Dispatch(_hold ? _hold->Delta : _delta);
}

void DiscreteCountInput::Init(int minValue, int maxValue, int delta, int value) {
    if (maxValue < minValue) return;
    _minValue = minValue;
    _maxValue = maxValue;
    _delta = delta;
    SetValue(value);
}

void DiscreteCountInput::SetValue(int value) {
    // The clamp needs ordered bounds, which is why Init and both setters refuse reversed ones.
    _value = std::clamp(value, _minValue, _maxValue);
    _textValue->SetText(std::to_string(_value));
    // Comes before the signal, so a listener's own SetInteractable isn't overwritten by this
    // update.
    UpdateButtonsStatus();
    SignalOnDiscreteInputCahnged.Dispatch(*this);
}

void DiscreteCountInput::SetMinValue(int minValue) {
    if (minValue > _maxValue) return;
    _minValue = minValue;
    KeepInBounds();
}

void DiscreteCountInput::SetMaxValue(int maxValue) {
    if (maxValue <= _minValue) return;
    _maxValue = maxValue;
    KeepInBounds();
}

void DiscreteCountInput::KeepInBounds() {
    // SetValue does the clamping: 12 under a new maximum of 10 becomes 10.
    if (_value < _minValue || _value > _maxValue) SetValue(_value);
    // Needed even if the value stays, since a moved bound may now meet it or no longer do so.
    UpdateButtonsStatus();
}

void DiscreteCountInput::SetInteractable(bool interactable) {
    _incerementButton->SetInteractable(interactable);
    _decrementButton->SetInteractable(interactable);
}

void DiscreteCountInput::UpdateButtonsStatus() {
    _incerementButton->SetInteractable(!IsMax());
    _decrementButton->SetInteractable(!IsMin());
}

}  // namespace tarvello
