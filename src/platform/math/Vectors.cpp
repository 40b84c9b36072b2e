/*
 * Builds a rotation from three axis turns and recovers the angles from the rotated axes, the
 * columns of its matrix.
 */
#include "platform/math/Vectors.h"

#include <cmath>

namespace tarvello {

Quat FromEuler(Vec3 degrees) {
    const Vec3 radians = glm::radians(degrees);
    return glm::angleAxis(radians.y, Vec3{0, 1, 0}) * glm::angleAxis(radians.x, Vec3{1, 0, 0}) *
           glm::angleAxis(radians.z, Vec3{0, 0, 1});
}

Vec3 ToEuler(Quat rotation) {
    const glm::mat3 axes = glm::mat3_cast(rotation);
    // The horizontal length of the forward axis, near 0 when it points straight up or down.
    const float level = std::hypot(axes[2].x, axes[2].z);
    Vec3 radians{std::atan2(-axes[2].y, level), std::atan2(axes[2].x, axes[2].z), std::atan2(axes[0].y, axes[1].y)};
    // Looking straight up or down, yaw and roll are the same turn; call it yaw.
    if (level < 1e-4f) radians = {radians.x, std::atan2(-axes[0].z, axes[0].x), 0};

    const Vec3 degrees = glm::degrees(radians);
    // -90 becomes 270, but rounding noise such as -0.0005 becomes 0 rather than almost 360.
    const auto wrap = [](float angle) { return angle < -1e-3f ? angle + 360 : std::fmax(angle, 0.0f); };
    return {wrap(degrees.x), wrap(degrees.y), wrap(degrees.z)};
}

}  // namespace tarvello
