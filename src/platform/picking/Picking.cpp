/*
 * Goes through the enabled colliders on the wanted layers and keeps the nearest hit; a screen
 * point is first turned into a ray by the main camera.
 */
#include "platform/picking/Picking.h"

#include "platform/picking/Collider.h"
#include "platform/render/Camera.h"

namespace tarvello {

std::optional<RayHit> Picking::Raycast(const Ray& ray, LayerMask layers, float reach) const {
    std::optional<RayHit> nearest;
    for (Collider* collider : _colliders) {
        if (!layers.Contains(collider->GetNode().GetLayer())) continue;
        // A hit at 5 limits the remaining colliders to 5, which spares them work and still lets an
        // equal distance replace it.
        const std::optional<float> distance = collider->Intersect(ray, nearest ? nearest->Distance : reach);
        if (distance) nearest = {&collider->GetNode(), ray.At(*distance), *distance};
    }
    return nearest;
}

std::optional<RayHit> Picking::RaycastScreen(Vec2 point, LayerMask layers, float reach) const {
    const Camera* camera = Camera::Main(_scene);
    return camera ? Raycast(camera->ScreenPointToRay(point), layers, reach) : std::nullopt;
}

}  // namespace tarvello
