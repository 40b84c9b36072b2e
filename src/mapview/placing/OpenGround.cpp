/*
 * Floods the sector's free cells from the streets outwards, so that each cell knows how many cells
 * of road would lead to it. The distances and the ways on are computed once in the constructor,
 * and the queries read them. Only IsCutBy floods again, with the footprint treated as blocked, and
 * compares the two results.
 */
#include "mapview/placing/OpenGround.h"

#include <algorithm>

#include "core/values/Directions.h"

namespace tarvello {

namespace {

constexpr int WayOnLength = 4;
constexpr int CellsOfPlot = 9;

bool IsWithin(Vec2i cell, Vec2i corner, Vec2i size) {
    return cell == glm::clamp(cell, corner, corner + size - 1);
}

}  // namespace

// _steps is filled by Spread, which reads _size and _streets, so those two must stay declared
// before it.
OpenGround::OpenGround(Vec2i size, std::vector<Vec2i> streets, const std::function<bool(Vec2i)>& isFree)
    : _size(size), _streets(std::move(streets)), _steps(Spread(isFree)) {
    FindWaysOn();
}

bool OpenGround::Contains(Vec2i cell) const {
    return IsWithin(cell, {0, 0}, _size);
}

int OpenGround::StepsTo(Vec2i cell) const {
    return Contains(cell) ? _steps[cell.y * _size.x + cell.x] : OutOfReach;
}

std::vector<int> OpenGround::Spread(const std::function<bool(Vec2i)>& isFree) const {
    std::vector<int> steps(_size.x * _size.y, OutOfReach);
    std::vector<Vec2i> reached = _streets;
    for (const Vec2i street : _streets) At(steps, street) = 0;
    // Breadth first: a cell is first reached by a shortest way, so its number needs no revision.
    // The loop goes by index because push_back may move the vector's storage.
    for (size_t i = 0; i < reached.size(); ++i) {
        const Vec2i cell = reached[i];
        for (const Directions side : AllSides) {
            const Vec2i next = cell + StepTo(side);
            if (!Contains(next) || At(steps, next) != OutOfReach || !isFree(next)) continue;
            At(steps, next) = At(steps, cell) + 1;
            reached.push_back(next);
        }
    }
    return steps;
}

// Ahead of a dead end, and inwards from an entrance at which no street begins yet.
void OpenGround::FindWaysOn() {
    for (const Vec2i end : _streets) {
        const auto comesFrom = [&](Directions side) { return StepsTo(end - StepTo(side)) == 0; };
        const auto joined = std::ranges::count_if(AllSides, comesFrom);
        if (joined > 1) continue;
        for (const Directions side : AllSides) {
            // With one neighbouring street, the way leads away from it; with none, inwards from
            // the map's edge. An entrance at (0, 5) has (-1, 5) outside the map, so its way on
            // covers (1, 5) to (4, 5) if a road can reach them.
            if (joined ? !comesFrom(side) : Contains(end - StepTo(side))) continue;
            for (int i = 1; i <= WayOnLength && StepsTo(end + StepTo(side) * i) != OutOfReach; ++i) {
                _waysOn.push_back(end + StepTo(side) * i);
            }
        }
    }
}

int OpenGround::RoadTo(Vec2i cell, Vec2i footprint) const {
    int least = OutOfReach;
    for (int x = 0; x < footprint.x; ++x) {
        // Only cells that share a side with the footprint count, not those at its corners.
        least = std::min({least, StepsTo(cell + Vec2i{x, -1}), StepsTo(cell + Vec2i{x, footprint.y})});
    }
    for (int y = 0; y < footprint.y; ++y) {
        least = std::min({least, StepsTo(cell + Vec2i{-1, y}), StepsTo(cell + Vec2i{footprint.x, y})});
    }
    return least;
}

bool OpenGround::IsOpen(Vec2i cell, Vec2i footprint) const {
    for (int y = 0; y < footprint.y; ++y) {
        for (int x = 0; x < footprint.x; ++x) {
            const int steps = StepsTo(cell + Vec2i{x, y});
            if (steps == 0 || steps == OutOfReach) return false;
        }
    }
    return true;
}

std::vector<Vec2i> OpenGround::Within(int steps) const {
    std::vector<Vec2i> cells;
    for (int y = 0; y < _size.y; ++y) {
        for (int x = 0; x < _size.x; ++x) {
            if (const int needed = StepsTo({x, y}); needed > 0 && needed <= steps) cells.emplace_back(x, y);
        }
    }
    return cells;
}

bool OpenGround::IsAheadOfStreet(Vec2i cell, Vec2i footprint) const {
    return std::ranges::any_of(_waysOn, [&](Vec2i way) { return IsWithin(way, cell, footprint); });
}

bool OpenGround::IsCutBy(Vec2i cell, Vec2i footprint) const {
    const auto left = Spread([&](Vec2i at) { return StepsTo(at) != OutOfReach && !IsWithin(at, cell, footprint); });
    int lost = 0;
    for (size_t i = 0; i < _steps.size(); ++i) lost += _steps[i] != OutOfReach && left[i] == OutOfReach;
    // The footprint's own cells are lost too: a 2 by 2 building on open ground loses 4, so it
    // takes 13 lost cells, 9 of them elsewhere, to count as a cut.
    return lost >= footprint.x * footprint.y + CellsOfPlot;
}

}  // namespace tarvello
