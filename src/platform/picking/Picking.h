#pragma once

#include <optional>

#include "platform/math/Ray.h"
#include "platform/scene/Scene.h"

namespace tarvello {

class Collider;

struct RayHit {
    Node* Target = nullptr;  ///< The collider's node; see `Node` on how long the pointer is good.
    Vec3 Point{};
    float Distance = 0;
};

/// Finds what a ray hits first: `GetScene().System<Picking>().Raycast(...)`.
class Picking final : public SceneSystem {
public:
    static constexpr float DefaultReach = 1000;

    explicit Picking(Scene& scene) : _scene(scene) {}

    /// Of colliders at one distance, the one enabled last wins.
    std::optional<RayHit> Raycast(const Ray& ray, LayerMask layers = LayerMask::All(),
                                  float reach = DefaultReach) const;

    /// Through the main camera; without one nothing is hit.
    std::optional<RayHit> RaycastScreen(Vec2 point, LayerMask layers = LayerMask::All(),
                                        float reach = DefaultReach) const;

private:
    friend class Collider;

    Scene& _scene;
    std::vector<Collider*> _colliders;
};

}  // namespace tarvello
