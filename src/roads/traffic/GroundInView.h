#pragma once

#include "platform/math/Vectors.h"

namespace tarvello {

class Camera;

/// The part of a sector's ground that the camera shows, with a margin for what stands on it and for a frame's panning.
class GroundInView {
public:
    GroundInView() = default;

    /// `origin` is the sector's, in the world.
    GroundInView(const Camera& camera, Vec3 origin);

    /// `point` is relative to the origin.
    bool Contains(Vec3 point) const {
        const Vec2 fromMiddle = _origin + _alongX * point.x + _alongZ * point.z;
        return std::abs(fromMiddle.x) <= _reach.x && std::abs(fromMiddle.y) <= _reach.y;
    }

private:
    // In shares of the screen, from its middle.
    Vec2 _origin{};
    Vec2 _alongX{};
    Vec2 _alongZ{};
    Vec2 _reach{};
};

}  // namespace tarvello
