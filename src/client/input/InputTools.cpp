/*
 * Turns points of the screen into picking hits, and ways on it into ways on the ground.
 */
#include "client/input/InputTools.h"

#include "platform/engine/Screen.h"

namespace tarvello::InputTools {

std::optional<RayHit> RaycastScene(Scene& scene, Vec2 screenPoint, LayerMask layers) {
    return scene.System<Picking>().RaycastScreen(screenPoint, layers);
}

Vec3 ConvertDisplacement(const Scene& scene, Vec2 screenDelta) {
    constexpr float Cos45 = 0.70710677f;
    // A height of 1080 gives a width of 1920, so 192 pixels to the right become about (0.14, 0,
    // -0.14).
    const float width = scene.Service<Screen>().Size().y * 16.0f / 9;
    const Vec2 share = screenDelta * Vec2{1, 2} / width / Cos45;
    return {share.x + share.y, 0, share.y - share.x};
}

}  // namespace tarvello::InputTools
