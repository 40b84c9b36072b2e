#pragma once

#include "platform/canvas/RectTransform.h"

namespace tarvello {

class Painter;
struct PaintState;

/// A component that takes part in the layout, painting or hit tests of its node's rectangle, which it adds if there is
/// none. The canvas asks it only while it is enabled. Whoever overrides a life-cycle hook calls the base's first.
class Widget : public Component {
public:
    RectTransform& GetRect() const;

    /// Raises `size` to what the content needs. Heights are asked for after widths have been settled.
    virtual void Measure(Axis, LayoutSize& /*size*/) {}

    /// Has the last word on `size`.
    virtual void Constrain(Axis, LayoutSize& /*size*/) const {}

    /// Sizes and places what it is in charge of along one axis.
    virtual void Arrange(Axis) {}
    virtual bool PlacesChildren() const { return false; }

    /// Changes how this node and all below it are painted and hit.
    virtual void Influence(PaintState&) const {}
    virtual void Paint(Painter&) {}

    /// Whether a pointer within the rectangle stops here.
    virtual bool CatchesPointer() const { return false; }

    virtual void OnRectChanged() {}
    virtual void OnLanguageChanged() {}

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

    /// For when `Measure` or `Arrange` would now give something else.
    void InvalidateLayout() const;

    /// Sets a field that the layout depends on.
    template <class T>
    void SetForLayout(T& field, const T& value) {
        if (std::exchange(field, value) != value) InvalidateLayout();
    }

private:
    mutable Ref<RectTransform> _rect;
};

}  // namespace tarvello
