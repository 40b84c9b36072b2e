#pragma once

#include "platform/math/Bounds.h"
#include "platform/values/Enum.h"

namespace tarvello {

class Node;

NAMED_ENUM(PivotModes, Center, Bottom, Top, TopSomeMore, TopMiddleRight, Left, Right, BottomLeft, BottomRight, TopLeft,
           TopRight, Random, CenterRoad);

/// The world point on the front of a node's `outline` that the mode names. The modes that lie beyond the outline give
/// the middle of its top, for the looker to go on from.
Vec3 PivotPoint(const Node& node, const Bounds& outline, PivotModes pivot);

}  // namespace tarvello
