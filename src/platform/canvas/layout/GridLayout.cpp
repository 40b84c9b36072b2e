/*
 * Puts children into equal cells, filling one row before starting the next. Arranging the width
 * settles how many columns there are and keeps that in _arrangedColumns; the number of rows and
 * each child's cell follow from it, so the width pass has to precede measuring and arranging the
 * height. Measuring the width does not touch the stored number.
 */
#include "platform/canvas/layout/GridLayout.h"

#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(GridLayout);

GridLayout::GridLayout() {
    _justify = Align::Center;
    _align = Align::Start;
}

void GridLayout::Describe(Fields& fields) {
    LayoutGroup::Describe(fields);
    fields("CellSize", _cellSize)("Columns", _columns)("Rows", _rows);
}

void GridLayout::Measure(Axis axis, LayoutSize& size) {
    const std::span<Item> items = MeasureItems(axis);
    const int count = static_cast<int>(items.size());
    const float cell = CellLength(axis, items);
    // Lines beyond the number of children are not counted: five fixed columns with three children
    // ask for three cells.
    const auto lengthOf = [&](int lines) { return std::min(lines, count) * cell + Gaps(axis, std::min(lines, count)); };
    if (axis == AxisY) return Report(axis, lengthOf(LineCount(axis, count)), 0, size);

    // With neither count fixed, no room gives one column as the minimum, and endless room one
    // column per child as the preferred width.
    Report(axis, lengthOf(ColumnCount(count, cell, 0)), lengthOf(ColumnCount(count, cell, INFINITY)), size);
}

void GridLayout::Arrange(Axis axis) {
    const std::span<Item> items = MeasureItems(axis);
    const int count = static_cast<int>(items.size());
    float cell = CellLength(axis, items);
    if (axis == AxisX) _arrangedColumns = ColumnCount(count, cell, Room(axis));

    // At least one, since stretching divides by it even when there are no children.
    const int lines = std::max(LineCount(axis, count), 1);
    const Align align = axis == AxisX ? _justify : _align;
    if (align == Align::Stretch) cell = (Room(axis) - Gaps(axis, lines)) / lines;

    const float first = Offset(align, Room(axis) - lines * cell - Gaps(axis, lines));
    for (int index = 0; index < count; ++index) {
        const int line = axis == AxisX ? index % _arrangedColumns : index / _arrangedColumns;
        Place(*items[index].Child, axis, first + line * (cell + Spacing()[axis]), cell);
    }
}

float GridLayout::CellLength(Axis axis, std::span<const Item> items) const {
    if (_cellSize[axis] > 0) return _cellSize[axis];
    float largest = 0;
    for (const Item& item : items) largest = std::max(largest, item.Size.Preferred);
    return largest;
}

int GridLayout::ColumnCount(int items, float cellWidth, float room) const {
    if (_columns > 0) return _columns;
    if (_rows > 0) return std::max((items + _rows - 1) / _rows, 1);
    // A row has one gap fewer than cells, so one spacing is added to the room: cells of 100 with
    // spacing 10 in 320 give 330 / 110, three columns. The small extra absorbs rounding.
    const float fitting = (room + Spacing().x + 0.01f) / std::max(cellWidth + Spacing().x, 1.0f);
    return static_cast<int>(std::clamp<float>(fitting, 1, std::max(items, 1)));
}

int GridLayout::LineCount(Axis axis, int items) const {
    return axis == AxisX ? _arrangedColumns : (items + _arrangedColumns - 1) / _arrangedColumns;
}

}  // namespace tarvello
