/*
 * Converts between the map's space and that of a camera with a fixed tilt and turn, to give things
 * a depth that follows from their place on the screen.
 */
#include "mapview/depth/MapObjectGeometry.h"

#include <algorithm>

namespace tarvello {

Vec3 MapObjectGeometry::PlaceObjectInDepth(Vec3 point, float depthShift) {
    static const Quat view = FromEuler({ViewPitch, ViewYaw, 0});
    Vec3 seen = glm::conjugate(view) * point;
    // The old depth is dropped. With a shift of 2, a point seen at height 3 gets -(2 + 100 - 2) =
    // -100, and one at height 0 gets -102.
    seen.z = -(depthShift + 100 - seen.y / 1.5f);
    return view * seen;
}

// The middle is half a diagonal further back, and `PlaceObjectInDepth` gives a third of that way.
float MapObjectGeometry::ShiftOfFootprint(Vec2 size) {
    return 2 - glm::length(size) / 6;
}

float MapObjectGeometry::GetHeightOffset(float height, float pitchDegrees) {
    return std::abs(std::tan(glm::radians(90 - pitchDegrees)) * height) * std::sqrt(0.5f);
}

bool MapObjectGeometry::TestPlanesAABBInside(std::span<const Plane> planes, Vec3 min, Vec3 max) {
    return std::ranges::all_of(planes, [&](const Plane& plane) {
        // Takes the corner that lies furthest against the normal: if even that one is inside, the
        // whole box is.
        const Vec3 outermost = glm::mix(min, max, glm::lessThan(plane.Normal, Vec3{0}));
        return plane.DistanceTo(outermost) > 0;
    });
}

}  // namespace tarvello
