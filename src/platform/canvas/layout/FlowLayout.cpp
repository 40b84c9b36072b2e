/*
 * Breaks the children into lines and stacks these from the top. Measuring heights and both
 * arranging passes peel lines off the front of the measured items with TakeLine until none are
 * left, so they agree on where a line ends. Heights depend on those breaks, and the breaks on the
 * children's widths, so the width has to be arranged before the height is measured.
 */
#include "platform/canvas/layout/FlowLayout.h"

namespace tarvello {

REGISTER_COMPONENTS(FlowLayout);

void FlowLayout::Measure(Axis axis, LayoutSize& size) {
    std::span<Item> items = MeasureItems(axis);
    float length = 0;
    if (axis == AxisX) {
        for (const Item& item : items) {
            length += item.Size.Preferred;
            Report(axis, item.Size.Min, 0, size);
        }
        // Report only raises, so the minimum stays that of the widest child, while the preferred
        // width puts all of them on a single line.
        return Report(axis, 0, length + Gaps(axis, items.size()), size);
    }

    size_t lines = 0;
    for (; !items.empty(); ++lines) length += HeightOf(TakeLine(items, axis));
    Report(axis, length + Gaps(axis, lines), 0, size);
}

void FlowLayout::Arrange(Axis axis) {
    std::span<Item> items = MeasureItems(axis);
    for (float top = 0; !items.empty();) {
        const std::span<Item> line = TakeLine(items, axis);
        if (axis == AxisX) {
            float width = Gaps(axis, line.size());
            for (const Item& item : line) width += WidthOf(item, axis);
            float left = Offset(_justify, Room(axis) - width);
            for (const Item& item : line) {
                Place(*item.Child, axis, left, WidthOf(item, axis));
                left += WidthOf(item, axis) + Spacing().x;
            }
        } else {
            const float height = HeightOf(line);
            for (const auto& [child, size] : line) {
                const float own = _align == Align::Stretch ? height : size.Preferred;
                Place(*child, axis, top + Offset(_align, height - own), own);
            }
            top += height + Spacing().y;
        }
    }
}

std::span<LayoutGroup::Item> FlowLayout::TakeLine(std::span<Item>& items, Axis measured) const {
    // Needs at least one item. The first is taken untested, so a child wider than the room gets a
    // line to itself and the callers' loops always advance. With room for 100, spacing 10 and
    // widths 40, 40 and 30, the second item makes 90 and the third 130, so the line holds two.
    size_t count = 1;
    for (float width = WidthOf(items[0], measured); count < items.size(); ++count) {
        width += Spacing().x + WidthOf(items[count], measured);
        if (width > Room(AxisX) + 0.01f) break;
    }
    return std::exchange(items, items.subspan(count)).first(count);
}

// By the time that heights are measured, the children have their widths.
float FlowLayout::WidthOf(const Item& item, Axis measured) const {
    // The minimum is applied last and wins over the room, so such a child may stick out.
    return measured == AxisX ? std::max(std::min(item.Size.Preferred, Room(AxisX)), item.Size.Min)
                             : item.Child->Width();
}

float FlowLayout::HeightOf(std::span<const Item> line) {
    float height = 0;
    for (const Item& item : line) height = std::max(height, item.Size.Preferred);
    return height;
}

}  // namespace tarvello
