#pragma once

#include "core/values/ModelIds.h"
#include "platform/math/Vectors.h"

namespace tarvello {

/// Keeps a quick finger on the line of its sketch. One that rests on a cell means that cell.
class RoadSnapping {
public:
    Vec2i ApplySnapping(Vec2i cell, const MapObjectList& sketch);

private:
    Vec2i _lastSnappingPoint{};
    double _lastSnappingPointUpdateTime = 0;
};

}  // namespace tarvello
