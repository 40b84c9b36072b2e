/*
 * Keeps the camera's view inside a rectangle of ground. The rectangle is first shrunk by what the
 * camera sees at its zoom, and the point is then pushed inside each of the four edges in turn. For
 * a raised camera, the point is shifted to the ground before the test and back after it.
 */
#include "mapview/camera/CameraBounds.h"

#include "mapview/depth/MapObjectGeometry.h"
#include "platform/engine/Screen.h"
#include "platform/json/Fields.h"
#include "platform/scene/Scene.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(CameraBounds);

constexpr float Margin = 0.5f;

/// Moves a point that lies to the left of the line onto it.
Vec3 ClampLine(Vec3 from, Vec3 to, Vec3 point) {
    // Zero or more means on the line or to its right. For an edge from (-1, -1) to (-1, 1) in x
    // and z, a point at x = 0 gives 2 and stays, while x = -2 gives -2 and is moved.
    const float side = (to.z - from.z) * (point.x - from.x) - (to.x - from.x) * (point.z - from.z);
    if (side >= 0) return point;

    const Vec3 along = glm::normalize(to - from);
    return from + along * glm::dot(point - from, along);
}

}  // namespace

Vec3 CameraBounds::ClampByBorders(Vec3 point, float zoom) const {
    const Vec2 screen = GetScene().Service<Screen>().Size();
    // On a screen twice as wide as high, a zoom of 5 sees 20 by 20. Bounds of 60 by 40 then leave
    // a reach of 19.75 and 9.75 either way from the middle.
    const Vec2 seen{2 * zoom * screen.x / screen.y, 4 * zoom};

    // A window too wide for the bounds holds the camera in their middle.
    const Vec2 reach = glm::max(Vec2{Size.x, Size.z} - seen - Margin, 0.01f) / 2.0f;
    const auto corner = [&](float x, float z) { return GetNode().ToWorld({x * reach.x, Size.y / 2, z * reach.y}); };
    // This order keeps the inside to the right of each edge, as ClampLine needs; reversing it
    // would push inner points out.
    const std::array corners{corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1)};

    for (size_t edge = 0; edge < corners.size(); ++edge) {
        // Each edge starts from the result of the last, so a point beyond a corner is moved twice
        // and ends on the corner.
        point = ClampLine(corners[edge], corners[(edge + 1) % corners.size()], point);
    }
    return point;
}

Vec3 CameraBounds::ClampCamera(Vec3 position, float pitchDegrees, float zoom) const {
    const float offset = MapObjectGeometry::GetHeightOffset(position.y, pitchDegrees);
    // With an offset of 10, a camera at x = 3 is tested at 13; if that is clamped to 12, the
    // camera goes to 2.
    const Vec3 clamped = ClampByBorders({position.x + offset, 0, position.z + offset}, zoom);
    return {clamped.x - offset, position.y, clamped.z - offset};
}

void CameraBounds::Describe(Fields& fields) {
    fields("Size", Size);
}

}  // namespace tarvello
