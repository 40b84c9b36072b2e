#pragma once

#include "platform/canvas/layout/LayoutGroup.h"

namespace tarvello {

/// Puts the children into cells of one size, row by row.
class GridLayout final : public LayoutGroup {
public:
    GridLayout();
    void Describe(Fields& fields) override;

    /// Along an axis where this is 0, a cell is as large as the largest child.
    Vec2 CellSize() const { return _cellSize; }
    void SetCellSize(Vec2 size) { SetForLayout(_cellSize, size); }

    /// With neither count fixed, there are as many columns as fit.
    void SetColumns(int columns) { SetForLayout(_columns, columns); }

    void Measure(Axis axis, LayoutSize& size) override;
    void Arrange(Axis axis) override;

private:
    float CellLength(Axis axis, std::span<const Item> items) const;
    int ColumnCount(int items, float cellWidth, float room) const;
    int LineCount(Axis axis, int items) const;

    Vec2 _cellSize{};
    int _columns = 0;
    int _rows = 0;
    int _arrangedColumns = 1;
};

}  // namespace tarvello
