#pragma once

#include <optional>

#include "platform/math/Vectors.h"

namespace tarvello {

struct Ray {
    Vec3 Origin{};
    Vec3 Direction{0, 0, 1};

    Vec3 At(float distance) const { return Origin + Direction * distance; }
};

/// The points p with dot(Normal, p) + Distance = 0. The default one is the ground.
struct Plane {
    Vec3 Normal{0, 1, 0};
    float Distance = 0;

    static Plane Through(Vec3 point, Vec3 normal) { return {normal, -glm::dot(normal, point)}; }

    /// Positive on the side to which the normal points.
    float DistanceTo(Vec3 point) const { return glm::dot(Normal, point) + Distance; }

    /// How far along the ray's line it is met, which may be behind the origin; nothing when the two are parallel.
    std::optional<float> Intersect(const Ray& ray) const {
        const float approach = glm::dot(Normal, ray.Direction);
        if (std::abs(approach) < 1e-6f) return std::nullopt;
        return -DistanceTo(ray.Origin) / approach;
    }
};

}  // namespace tarvello
