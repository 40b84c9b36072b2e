/*
 * Measures once how far a step along x and along z goes on the screen, so that `Contains` needs no
 * camera.
 */
#include "roads/traffic/GroundInView.h"

#include "platform/render/Camera.h"

namespace tarvello {

GroundInView::GroundInView(const Camera& camera, Vec3 origin) {
    constexpr float MarginCells = 1.5f;
    const auto onScreen = [&](Vec3 offset) { return Vec2{camera.WorldToViewport(origin + offset)} - 0.5f; };
    _origin = onScreen({});
    _alongX = onScreen({1, 0, 0}) - _origin;
    _alongZ = onScreen({0, 0, 1}) - _origin;
    // Steps of 0.1 and 0.1 across the screen give a reach of 0.5 + 1.5 * 0.2 = 0.8.
    _reach = 0.5f + MarginCells * (glm::abs(_alongX) + glm::abs(_alongZ));
}

}  // namespace tarvello
