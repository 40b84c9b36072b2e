#pragma once

#include <array>
#include <functional>
#include <vector>

#include "platform/math/Vectors.h"

namespace tarvello {

using GridSteps = std::array<Vec2i, 4>;

/// A shortest way between two cells, with both its ends; empty when there is none. `canStep` must bound the grid.
/// The way is traced back from its end, and where several are as short, the earliest of `steps` decides.
std::vector<Vec2i> FindGridWay(Vec2i start, Vec2i end, const GridSteps& steps,
                               const std::function<bool(Vec2i from, Vec2i to)>& canStep);

}  // namespace tarvello
