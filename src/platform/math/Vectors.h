#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace tarvello {

// The world is left-handed: x to the right, y up, z forward. On the screen and the canvas y points up too.
// These types start uninitialised: write `Vec2 offset{}`.
using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Vec2i = glm::ivec2;
using Quat = glm::quat;
using Mat4 = glm::mat4;

inline constexpr Quat NoRotation{1, 0, 0, 0};

/// Degrees of pitch (x), yaw (y) and roll (z), applied as roll, then pitch, then yaw. A positive pitch looks down.
Quat FromEuler(Vec3 degrees);

/// The inverse of `FromEuler`, each angle in [0, 360).
Vec3 ToEuler(Quat rotation);

}  // namespace tarvello
