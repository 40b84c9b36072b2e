/*
 * Keeps a number within a range and shows it by moving anchors. Pointer input becomes a share of
 * the track, then a value, and passes through `SetValue`, so it is clamped and signalled like a
 * value set from code.
 */
#include "platform/canvas/controls/Slider.h"

#include "platform/canvas/Canvas.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(Slider);

void Slider::Describe(Fields& fields) {
    Control::Describe(fields);
    fields("Value", _value)("Min", _min)("Max", _max)("Fill", _fill)("Handle", _handle);
}

void Slider::SetValue(float value) {
    const float before = _value;
    SetValueSilently(value);
    // Compared after clamping, so asking for 1.5 when the value is already at a maximum of 1
    // dispatches nothing.
    if (_value != before) OnValueChanged.Dispatch(_value);
}

void Slider::SetValueSilently(float value) {
    // NaN has no place in the range and becomes the minimum.
    _value = std::isnan(value) ? _min : Clamp(value, _min, _max);
    const float share = NormalizedValue();
    if (_fill) _fill->SetAnchorMax({share, _fill->AnchorMax().y});
    if (_handle) _handle->SetAnchors({share, _handle->AnchorMin().y}, {share, _handle->AnchorMax().y});
}

float Slider::NormalizedValue() const {
    return InverseLerp(_min, _max, _value);
}

void Slider::SetNormalizedValue(float share) {
    SetValue(Lerp(_min, _max, share));
}

void Slider::OnPointerDown(const Pointer& pointer) {
    Control::OnPointerDown(pointer);
    OnDrag(pointer);
}

void Slider::OnDrag(const Pointer& pointer) {
    const RectTransform& track = _handle && _handle->Parent() ? *_handle->Parent() : GetRect();
    const std::optional<Vec2> point = ScreenToLocal(track, pointer.Position);
    if (!point || !CanBeUsed()) return;
    // On a track from -100 to 100, a point at 50 gives 0.75. Points beyond the track are brought
    // into range by `SetValueSilently`.
    SetNormalizedValue(InverseLerp(track.LocalRect().Min().x, track.LocalRect().Max().x, point->x));
}

void Slider::OnEnable() {
    Control::OnEnable();
    // Brings the value into range and puts the fill and handle in place, without a signal.
    SetValueSilently(_value);
}

}  // namespace tarvello
