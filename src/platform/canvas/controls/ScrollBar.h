#pragma once

#include "platform/canvas/controls/Control.h"

namespace tarvello {

class ScrollView;

/// Shows which part of a scroll view's content is in sight, and can be dragged. It is neither seen nor hit while all
/// of the content is.
class ScrollBar final : public Control, public IDragHandler {
public:
    void Describe(Fields& fields) override;

    void Influence(PaintState& state) const override;
    void OnPointerDown(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;

private:
    void OnLateUpdate() override;

    Axis Direction() const;
    float HandleShare() const;
    bool IsReversed() const;

    /// Of the bar's length, from its left or bottom end.
    float ShareAt(const Pointer& pointer) const;

    Ref<ScrollView> _view;
    Ref<RectTransform> _handle;
    float _grip = 0;  // From the handle's low end to the pointer, as a share of the bar.
};

}  // namespace tarvello
