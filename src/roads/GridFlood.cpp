/*
 * Finds a shortest way by a breadth-first search. The flood numbers cells by their distance from
 * the start until it meets the end, then the way is read back through falling distances and
 * reversed. If start and end are the same cell, the way is that one cell.
 */
#include "roads/GridFlood.h"

#include <algorithm>
#include <map>
#include <queue>

namespace tarvello {

namespace {

struct CellOrder {
    bool operator()(Vec2i a, Vec2i b) const { return std::pair{a.x, a.y} < std::pair{b.x, b.y}; }
};

}  // namespace

std::vector<Vec2i> FindGridWay(Vec2i start, Vec2i end, const GridSteps& steps,
                               const std::function<bool(Vec2i, Vec2i)>& canStep) {
    std::map<Vec2i, int, CellOrder> distances{{start, 0}};
    std::queue<Vec2i> front{{start}};
    for (; !front.empty() && !distances.contains(end); front.pop()) {
        const Vec2i cell = front.front();
        for (const Vec2i step : steps) {
            // Cells are reached in order of distance, so the first number a cell gets is its
            // smallest and is not revised.
            if (distances.contains(cell + step) || !canStep(cell, cell + step)) continue;
            distances[cell + step] = distances[cell] + 1;
            front.push(cell + step);
        }
    }
    if (!distances.contains(end)) return {};

    std::vector<Vec2i> way{end};
    for (int distance = distances[end] - 1; distance >= 0; --distance) {
        // From an end at distance 3 this looks for 2, 1 and 0 in turn. The steps must include the
        // opposite of each step, so that the cell it was reached from is among those tried.
        const auto step = std::ranges::find_if(steps, [&](Vec2i step) {
            const auto reached = distances.find(way.back() + step);
            return reached != distances.end() && reached->second == distance;
        });
        way.push_back(way.back() + *step);
    }
    std::ranges::reverse(way);
    return way;
}

}  // namespace tarvello
