/*
 * Lets a rectangle change what it asks of the layout above it, through Constrain, which edits a
 * size already measured. One widget puts fixed values in place of the measured ones; the other
 * derives one side from the other or from the parent, and also resizes its rectangle in Arrange.
 */
#include "platform/canvas/layout/LayoutElement.h"

#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(LayoutElement, AspectFitter);

void LayoutElement::Describe(Fields& fields) {
    fields("Min", _min)("Max", _max)("Preferred", _preferred)("Flexible", _flexible);
}

void LayoutElement::Constrain(Axis axis, LayoutSize& size) const {
    const auto limit = [&size](float length) {
        // The minimum comes down too, so that it does not exceed the new length.
        size.Min = std::min(size.Min, length);
        size.Preferred = length;
    };
    if (_preferred[axis] >= 0) limit(_preferred[axis]);
    // Works on the result of the line above: a preferred 200 with a maximum of 150 ends as 150.
    if (_max[axis] >= 0) limit(std::min(size.Preferred, _max[axis]));
    // Comes after the limits, so they cannot lower a minimum that was set explicitly.
    if (_min[axis] >= 0 && !GetRect().HasOwnSize(axis)) size.Min = _min[axis];
    if (_flexible[axis] >= 0) size.Flexible = _flexible[axis];
}

void AspectFitter::Describe(Fields& fields) {
    fields("Mode", _mode)("Ratio", _ratio);
}

void AspectFitter::Constrain(Axis axis, LayoutSize& size) const {
    if (const auto length = LengthAlong(axis)) size.Min = size.Preferred = *length;
}

// The width may follow from a height, which is only known in the second pass.
void AspectFitter::Arrange(Axis) {
    for (const Axis axis : {AxisX, AxisY}) {
        if (const auto length = LengthAlong(axis)) GetRect().Resize(axis, *length);
    }
}

std::optional<float> AspectFitter::LengthAlong(Axis axis) const {
    const RectTransform& rect = GetRect();
    // Written this way round, the test turns away NaN along with zero and negative ratios.
    if (!(_ratio > 0)) return std::nullopt;
    if (_mode == AspectMode::HeightFromWidth)
        return axis == AxisY ? std::optional{rect.Width() / _ratio} : std::nullopt;
    if (_mode == AspectMode::WidthFromHeight)
        return axis == AxisX ? std::optional{rect.Height() * _ratio} : std::nullopt;
    if (!rect.Parent()) return std::nullopt;

    const Vec2 room = rect.Parent()->Size();
    // Both candidates are widths. In a parent of 400 by 300 with ratio 2 they are 400 and 600:
    // fitting gives 400 by 200, covering 600 by 300.
    const auto [fitting, covering] = std::minmax({room.x, room.y * _ratio});
    const float width = _mode == AspectMode::FitInParent ? fitting : covering;
    return axis == AxisX ? width : width / _ratio;
}

}  // namespace tarvello
