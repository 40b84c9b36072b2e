#pragma once

#include "platform/picking/Picking.h"

namespace tarvello::InputTools {

/// The nearest collider under a point of the screen.
std::optional<RayHit> RaycastScene(Scene& scene, Vec2 screenPoint, LayerMask layers = LayerMask::All());

/// From pixels on the screen to a way on the ground, along the map's axes, in widths of a 16:9 screen of that height.
/// The ground is seen half as high as it is wide.
Vec3 ConvertDisplacement(const Scene& scene, Vec2 screenDelta);

}  // namespace tarvello::InputTools
