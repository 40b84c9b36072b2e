#pragma once

#include "platform/canvas/Widget.h"
#include "platform/json/Codec.h"

namespace tarvello {

/// The start is the top, and the side on which reading begins.
NAMED_ENUM(Align, Start, Center, End, Stretch);

/// Room kept free inside a rectangle. A template gives "ALL", "SIDES ENDS" or "LEFT BOTTOM RIGHT TOP".
struct Insets {
    float Left = 0;
    float Bottom = 0;
    float Right = 0;
    float Top = 0;

    float Leading(Axis axis) const { return axis == AxisX ? Left : Top; }
    float Total(Axis axis) const { return axis == AxisX ? Left + Right : Top + Bottom; }
    bool operator==(const Insets&) const = default;
};

template <>
struct Codec<Insets> {
    static void Read(const Json& json, Insets& insets, const ReadContext& context);
    static Json Write(const Insets& insets);
};

/// Sizes and places the active children of its node, except those that float. Under a right-to-left language it
/// mirrors them, unless told not to.
class LayoutGroup : public Widget {
public:
    void Describe(Fields& fields) override;

    const Insets& Padding() const { return _padding; }
    void SetPadding(const Insets& padding) { SetForLayout(_padding, padding); }

    /// Between neighbours: side by side, and one above the other.
    Vec2 Spacing() const { return _spacing; }
    void SetSpacing(Vec2 spacing) { SetForLayout(_spacing, spacing); }
    void SetSpacing(float spacing) { SetSpacing(Vec2{spacing}); }

    bool PlacesChildren() const override { return true; }
    void OnLanguageChanged() override { InvalidateLayout(); }

protected:
    struct Item {
        RectTransform* Child;
        LayoutSize Size;
    };

    /// The children to place, measured along `axis`. Valid until the next call.
    std::span<Item> MeasureItems(Axis axis);

    /// The size within the padding.
    float Room(Axis axis) const { return GetRect().Size()[axis] - _padding.Total(axis); }

    /// `start` counts from the padding.
    void Place(RectTransform& child, Axis axis, float start, float size) const;

    /// Raises `size` to hold content of these sizes and the padding.
    void Report(Axis axis, float min, float preferred, LayoutSize& size) const;

    float Gaps(Axis axis, size_t count) const { return count > 1 ? _spacing[axis] * (count - 1) : 0; }
    static float Offset(Align align, float spare);

    Align _justify = Align::Start;
    Align _align = Align::Center;

private:
    Insets _padding;
    Vec2 _spacing{};
    bool _mirrors = true;
    std::vector<Item> _items;
};

}  // namespace tarvello
