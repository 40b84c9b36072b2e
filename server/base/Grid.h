#pragma once

#include <compare>
#include <vector>

namespace tarvello::server {

struct Cell {
    int X = 0;
    int Y = 0;

    auto operator<=>(const Cell&) const = default;
};

/// A rectangle of cells, from its lower-left one.
struct Rect {
    int X = 0;
    int Y = 0;
    int Width = 0;
    int Height = 0;

    bool Contains(Cell cell) const { return cell.X >= X && cell.X < X + Width && cell.Y >= Y && cell.Y < Y + Height; }
    bool Contains(const Rect& other) const;
    bool Overlaps(const Rect& other) const;

    std::vector<Cell> Cells() const;
    /// The cells outside that share a side with it.
    std::vector<Cell> Border() const;
};

/// The smallest rectangle that holds both cells.
Rect Span(Cell from, Cell to);

}  // namespace tarvello::server
