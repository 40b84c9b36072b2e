/*
 * Rectangles are clipped to the map before a cell is touched, so marks beyond the edge are
 * dropped. Count sees only the clipped part, so HoldsAll fails for a rectangle that sticks out.
 */
#include "mapview/placing/CellMarks.h"

#include <algorithm>

namespace tarvello {

void CellMarks::Mark(Vec2i cell, Vec2i size, bool isMarked) {
    const Vec2i first = glm::max(cell, 0), end = glm::min(cell + size, _mapSize);
    for (int y = first.y; y < end.y; ++y) {
        for (int x = first.x; x < end.x; ++x) _marks[y * _mapSize.x + x] = isMarked;
    }
}

int CellMarks::Count(Vec2i cell, Vec2i size) const {
    const Vec2i first = glm::max(cell, 0), end = glm::min(cell + size, _mapSize);
    int count = 0;
    for (int y = first.y; y < end.y; ++y) {
        for (int x = first.x; x < end.x; ++x) count += _marks[y * _mapSize.x + x];
    }
    return count;
}

}  // namespace tarvello
