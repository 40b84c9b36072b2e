#pragma once

#include <vector>

#include "platform/math/Vectors.h"

namespace tarvello {

/// Marks on the cells of one map. Rectangles may reach beyond it.
class CellMarks {
public:
    explicit CellMarks(Vec2i mapSize) : _mapSize(mapSize), _marks(mapSize.x * mapSize.y) {}

    void Mark(Vec2i cell, Vec2i size, bool isMarked = true);
    int Count(Vec2i cell, Vec2i size) const;
    bool HoldsAll(Vec2i cell, Vec2i size) const { return Count(cell, size) == size.x * size.y; }

private:
    Vec2i _mapSize;
    std::vector<bool> _marks;
};

}  // namespace tarvello
