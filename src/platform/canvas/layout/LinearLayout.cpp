/*
 * Sets children in one line. Along the direction their sizes add up and they compete for the room;
 * across it, each is sized by itself. ArrangeAlong adjusts the measured items step by step: it
 * equalizes them if stretched, drops growing ones to their minimum if the room is short, then
 * shares out what is spare or shrinks what is left.
 */
#include "platform/canvas/layout/LinearLayout.h"

#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(RowLayout, ColumnLayout);

void LinearLayout::Measure(Axis axis, LayoutSize& size) {
    const std::span<Item> items = MeasureItems(axis);
    if (axis == _direction) {
        const LayoutSize total = Total(items);
        return Report(axis, total.Min, total.Preferred, size);
    }
    // Makes a group without children still ask for its padding.
    Report(axis, 0, 0, size);
    for (const Item& item : items) Report(axis, item.Size.Min, item.Size.Preferred, size);
}

void LinearLayout::Arrange(Axis axis) {
    axis == _direction ? ArrangeAlong(axis) : ArrangeAcross(axis);
}

// Also settles how much each item grows.
LayoutSize LinearLayout::Total(std::span<Item> items) const {
    // Gaps count in full towards both sums, since they do not shrink.
    const float gaps = Gaps(_direction, items.size());
    LayoutSize total{gaps, gaps};
    for (auto& [child, size] : items) {
        size.Flexible = std::max({size.Flexible, child->Grow(), _justify == Align::Stretch ? 1.0f : 0.0f});
        total = {total.Min + size.Min, total.Preferred + size.Preferred, total.Flexible + size.Flexible};
    }
    return total;
}

// Stretched children come out equal, provided that the largest fits into an equal share.
void LinearLayout::Equalize(std::span<Item> items) const {
    const float share = (Room(_direction) - Gaps(_direction, items.size())) / std::max<size_t>(items.size(), 1);
    // One child above the share leaves all at their own sizes; they then split the spare room
    // evenly, as Total lets each grow by at least 1.
    if (std::ranges::any_of(items, [share](const Item& item) { return item.Size.Preferred > share; })) return;
    for (Item& item : items) item.Size.Preferred = share;
}

void LinearLayout::ArrangeAlong(Axis axis) {
    const std::span<Item> items = MeasureItems(axis);
    if (_justify == Align::Stretch) Equalize(items);
    LayoutSize total = Total(items);
    if (total.Preferred > Room(axis) + 0.01f) {
        // With room for 100, a fixed child of 60 and a growing one of minimum 10 and preferred 80,
        // the latter drops to 10. The new total of 70 leaves 30 spare, which it gets back, ending
        // at 40.
        for (Item& item : items) item.Size.Preferred = item.Size.Flexible > 0 ? item.Size.Min : item.Size.Preferred;
        total = Total(items);
    }
    const float spare = std::max(Room(axis) - total.Preferred, 0.0f);
    // How far each child gets from its minimum to its preferred length. Totals of 60 and 100 in a
    // room of 80 give 0.5.
    const float granted = Room(axis) >= total.Preferred ? 1 : InverseLerp(total.Min, total.Preferred, Room(axis));

    // Growing children use up the spare room, leaving none to align with.
    float start = total.Flexible > 0 ? 0 : Offset(_justify, spare);
    for (const auto& [child, size] : items) {
        const float growth = total.Flexible > 0 ? spare * size.Flexible / total.Flexible : 0;
        const float length = Lerp(size.Min, size.Preferred, granted) + growth;
        Place(*child, axis, start, length);
        start += length + Spacing()[axis];
    }
}

void LinearLayout::ArrangeAcross(Axis axis) {
    const float room = Room(axis);
    for (const auto& [child, size] : MeasureItems(axis)) {
        const bool wantsAll = _align == Align::Stretch || (axis == AxisX && child->FillsWidth());
        // A size of its own holds a child back from stretching, but not when it is flexible.
        const bool stretches = size.Flexible > 0 || (wantsAll && !child->HasOwnSize(axis));
        const float length = std::max(stretches ? room : std::min(size.Preferred, room), size.Min);
        // Under Stretch, a child that keeps its own size is centred.
        Place(*child, axis, Offset(_align == Align::Stretch ? Align::Center : _align, room - length), length);
    }
}

}  // namespace tarvello
