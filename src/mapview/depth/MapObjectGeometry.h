#pragma once

#include <span>

#include "platform/math/Ray.h"

namespace tarvello {

/// The geometry of the map as the game's camera sees it.
namespace MapObjectGeometry {

inline constexpr float ViewPitch = 30;
inline constexpr float ViewYaw = 45;

/// Slides a point along the view axis, so that it stays where it is on the screen. What lies lower on the screen, or
/// has a larger shift, comes nearer and is drawn in front.
Vec3 PlaceObjectInDepth(Vec3 point, float depthShift);

/// The shift with which upright things are sorted by the middles of their footprints. A point's footprint is zero.
float ShiftOfFootprint(Vec2 size);

/// How far back, on both x and z, something lifted that high must go to be seen over the same spot of ground.
float GetHeightOffset(float height, float pitchDegrees = ViewPitch);

/// Whether the box lies strictly on the inner side of every plane.
bool TestPlanesAABBInside(std::span<const Plane> planes, Vec3 min, Vec3 max);

}  // namespace MapObjectGeometry

}  // namespace tarvello
