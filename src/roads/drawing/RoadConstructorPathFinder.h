#pragma once

#include <functional>
#include <vector>

#include "platform/math/Vectors.h"

/// Joins the cells that a finger has jumped between.
namespace tarvello::RoadConstructorPathFinder {

using CellTest = std::function<bool(Vec2i)>;

/// A shortest way over open cells, with both its ends; empty when there is none of at most 100 steps.
std::vector<Vec2i> FindPath(Vec2i start, Vec2i end, const CellTest& isOpen);

}  // namespace tarvello::RoadConstructorPathFinder
