#pragma once

#include <functional>
#include <vector>

#include "platform/math/Vectors.h"

namespace tarvello {

/// The free ground of a sector, as its streets open it up.
class OpenGround {
public:
    /// No road leads there.
    static constexpr int OutOfReach = 1000;

    /// `streets` are the cells of the roads that lead out of town, and `isFree` tells where more can be laid.
    OpenGround(Vec2i size, std::vector<Vec2i> streets, const std::function<bool(Vec2i)>& isFree);

    Vec2i Size() const { return _size; }

    /// How many cells of road it takes to reach a building there; none beside a street.
    int RoadTo(Vec2i cell, Vec2i footprint) const;

    /// Whether all of a footprint is free ground that a road can be led to.
    bool IsOpen(Vec2i cell, Vec2i footprint) const;

    /// The free cells that this many cells of road, or fewer, would reach.
    std::vector<Vec2i> Within(int steps) const;

    /// Whether a building there would stand where a street can be led straight on.
    bool IsAheadOfStreet(Vec2i cell, Vec2i footprint) const;

    /// Whether a building there would part the streets from ground on which others could stand.
    bool IsCutBy(Vec2i cell, Vec2i footprint) const;

private:
    bool Contains(Vec2i cell) const;
    int& At(std::vector<int>& steps, Vec2i cell) const { return steps[cell.y * _size.x + cell.x]; }
    int StepsTo(Vec2i cell) const;
    std::vector<int> Spread(const std::function<bool(Vec2i)>& isFree) const;
    void FindWaysOn();

    Vec2i _size;
    std::vector<Vec2i> _streets;
    std::vector<int> _steps;  ///< By cell: how much road leads there, itself included; 0 on a street.
    std::vector<Vec2i> _waysOn;
};

}  // namespace tarvello
