#pragma once

#include "platform/picking/Picking.h"

namespace tarvello::InputTools {

/// The nearest collider under a point of the screen.
std::optional<RayHit> RaycastScene(Scene& scene, Vec2 screenPoint, LayerMask layers = LayerMask::All());

/// From pixels on the screen to shares of it along the isometric map's axes.
Vec3 ConvertDisplacement(const Scene& scene, Vec2 screenDelta);

}  // namespace tarvello::InputTools
