/*
 * Does the geometry of rectangles on a grid of whole cells. A rectangle covers the columns from X
 * up to, but not including, X + Width, and its rows likewise.
 */
#include "server/base/Grid.h"

#include <algorithm>
#include <cstdlib>

namespace tarvello::server {

bool Rect::Contains(const Rect& other) const {
    // Only this rectangle's numbers are added, because the other's position may be anything that a client sends.
    return other.X >= X && other.Y >= Y && other.X <= X + Width - other.Width && other.Y <= Y + Height - other.Height;
}

bool Rect::Overlaps(const Rect& other) const {
    return other.X < X + Width && X < other.X + other.Width && other.Y < Y + Height && Y < other.Y + other.Height;
}

std::vector<Cell> Rect::Cells() const {
    std::vector<Cell> cells;
    for (int y = Y; y < Y + Height; ++y) {
        for (int x = X; x < X + Width; ++x) cells.push_back({x, y});
    }
    return cells;
}

std::vector<Cell> Rect::Border() const {
    std::vector<Cell> cells;
    // Corner cells touch only diagonally and are left out, so a 2 by 3 rectangle has 10 border
    // cells.
    for (int x = X; x < X + Width; ++x) cells.insert(cells.end(), {{x, Y - 1}, {x, Y + Height}});
    for (int y = Y; y < Y + Height; ++y) cells.insert(cells.end(), {{X - 1, y}, {X + Width, y}});
    return cells;
}

Rect Span(Cell from, Cell to) {
    // Both ends count: columns 3 and 1 give X = 1 and a width of 3.
    return {std::min(from.X, to.X), std::min(from.Y, to.Y), std::abs(to.X - from.X) + 1, std::abs(to.Y - from.Y) + 1};
}

}  // namespace tarvello::server
