#pragma once

#include "platform/canvas/Widget.h"

namespace tarvello {

/// Overrides what its rectangle asks of a layout. A negative value leaves that part as it is.
class LayoutElement final : public Widget {
public:
    void Describe(Fields& fields) override;

    Vec2 MinSize() const { return _min; }
    Vec2 PreferredSize() const { return _preferred; }
    void SetMinSize(Vec2 size) { SetForLayout(_min, size); }
    void SetPreferredSize(Vec2 size) { SetForLayout(_preferred, size); }

    void Constrain(Axis axis, LayoutSize& size) const override;

private:
    Vec2 _min{-1.0f};
    Vec2 _max{-1.0f};
    Vec2 _preferred{-1.0f};
    Vec2 _flexible{-1.0f};
};

NAMED_ENUM(AspectMode, HeightFromWidth, WidthFromHeight, FitInParent, CoverParent);

/// Keeps its rectangle at one ratio of width to height.
class AspectFitter final : public Widget {
public:
    void Describe(Fields& fields) override;

    void SetRatio(float widthPerHeight) { SetForLayout(_ratio, widthPerHeight); }

    void Constrain(Axis axis, LayoutSize& size) const override;
    void Arrange(Axis axis) override;

private:
    std::optional<float> LengthAlong(Axis axis) const;

    AspectMode _mode = AspectMode::FitInParent;
    float _ratio = 1;
};

}  // namespace tarvello
