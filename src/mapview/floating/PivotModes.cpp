/*
 * Turns a pivot mode into a direction of -1, 0 or 1 on each axis, scales the outline's extents by
 * it, and takes the resulting local point into the world through the node.
 */
#include "mapview/floating/PivotModes.h"

#include "platform/scene/Node.h"

namespace tarvello {

namespace {

Vec3 SideOf(PivotModes pivot) {
    using enum PivotModes;
    switch (pivot) {
        case Center:
        case CenterRoad: return {0, 0, 0};
        case Bottom: return {0, -1, -1};
        case Left: return {-1, 0, -1};
        case Right: return {1, 0, -1};
        case BottomLeft: return {-1, -1, -1};
        case BottomRight: return {1, -1, -1};
        case TopLeft: return {-1, 1, -1};
        case TopRight: return {1, 1, -1};
        default: return {0, 1, -1};
    }
}

}  // namespace

Vec3 PivotPoint(const Node& node, const Bounds& outline, PivotModes pivot) {
    // With a centre of {0, 1, 0} and extents of {2, 1, 2}, TopLeft gives the local point {-2, 2,
    // -2}.
    return node.ToWorld(outline.Center() + outline.Extents() * SideOf(pivot));
}

}  // namespace tarvello
