#pragma once

#include "platform/canvas/controls/Control.h"

namespace tarvello {

/// A value in a range, set by pressing or dragging along a track. It moves the anchors of its fill and its handle,
/// whose parent is the track.
class Slider : public Control, public IDragHandler {
public:
    void Describe(Fields& fields) override;

    float Value() const { return _value; }
    void SetValue(float value);
    void SetValueSilently(float value);

    /// From 0 to 1.
    float NormalizedValue() const;
    void SetNormalizedValue(float share);

    float MinValue() const { return _min; }
    float MaxValue() const { return _max; }

    void OnPointerDown(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;

    Signal<float> OnValueChanged;

protected:
    void OnEnable() override;

private:
    float _value = 0;
    float _min = 0;
    float _max = 1;
    Ref<RectTransform> _fill;
    Ref<RectTransform> _handle;
};

}  // namespace tarvello
