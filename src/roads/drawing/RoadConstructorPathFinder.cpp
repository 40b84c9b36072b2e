/*
 * Searches the grid for a way over open cells, trying vertical steps before horizontal ones.
 */
#include "roads/drawing/RoadConstructorPathFinder.h"

#include "roads/GridFlood.h"

namespace tarvello {

std::vector<Vec2i> RoadConstructorPathFinder::FindPath(Vec2i start, Vec2i end, const CellTest& isOpen) {
    constexpr size_t MaxSteps = 100;
    constexpr GridSteps Preferred{Vec2i{0, 1}, {0, -1}, {-1, 0}, {1, 0}};

    std::vector<Vec2i> way = FindGridWay(start, end, Preferred, [&](Vec2i, Vec2i to) { return isOpen(to); });
    // The way includes its start, so 100 steps make 101 cells.
    if (way.size() > MaxSteps + 1) way.clear();
    return way;
}

}  // namespace tarvello
