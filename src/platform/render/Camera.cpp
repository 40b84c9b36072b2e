/*
 * Converts points between the world, the camera's own axes, the screen and the viewport. The
 * node's position and rotation lead to the camera's axes, `PixelsPerUnit` and half the screen size
 * lead on to pixels, and dividing by the screen size gives the viewport. While enabled, a camera
 * is registered with the scene's `RenderWorld`, where `Main` looks for it.
 */
#include "platform/render/Camera.h"

#include <glm/gtc/matrix_transform.hpp>

#include "platform/engine/Screen.h"
#include "platform/json/Fields.h"
#include "platform/render/RenderWorld.h"

namespace tarvello {

REGISTER_COMPONENTS(Camera);

Camera* Camera::Main(Scene& scene) {
    for (Camera* camera : scene.System<RenderWorld>().Cameras()) {
        if (camera->IsMain) return camera;
    }
    return nullptr;
}

Vec3 Camera::WorldToScreen(Vec3 point) const {
    // The conjugate undoes the rotation only as long as the quaternion has unit length.
    const Vec3 seen = glm::conjugate(GetNode().Rotation()) * (point - GetNode().Position());
    // With an `OrthographicSize` of 5 on a 1000 by 500 screen a unit is 50 pixels, so a point 2
    // units right of the axis lands at x = 600.
    return {Vec2{seen} * PixelsPerUnit() + ScreenSize() / 2.0f, seen.z};
}

Vec3 Camera::ScreenToWorld(Vec3 point) const {
    const Vec3 seen{(Vec2{point} - ScreenSize() / 2.0f) / PixelsPerUnit(), point.z};
    return GetNode().Position() + GetNode().Rotation() * seen;
}

Vec3 Camera::WorldToViewport(Vec3 point) const {
    return ScreenToViewport(WorldToScreen(point));
}

Vec3 Camera::ViewportToWorld(Vec3 point) const {
    return ScreenToWorld(ViewportToScreen(point));
}

Vec3 Camera::ScreenToViewport(Vec3 point) const {
    // Dividing z by 1 leaves it a distance.
    return point / Vec3{ScreenSize(), 1};
}

Vec3 Camera::ViewportToScreen(Vec3 point) const {
    return point * Vec3{ScreenSize(), 1};
}

Mat4 Camera::WorldToScreenMatrix() const {
    const Mat4 centered = glm::translate(Mat4{1}, Vec3{ScreenSize() / 2.0f, 0});
    const Mat4 viewToScreen = glm::scale(centered, {PixelsPerUnit(), PixelsPerUnit(), 1});
    // Read from right to left, this takes the same steps as `WorldToScreen`: move, turn, scale,
    // centre. The two must change together.
    return glm::translate(viewToScreen * glm::mat4_cast(glm::conjugate(GetNode().Rotation())), -GetNode().Position());
}

Ray Camera::ScreenPointToRay(Vec2 point) const {
    return {ScreenToWorld({point, NearClip}), GetNode().Forward()};
}

std::array<Plane, 6> Camera::FrustumPlanes() const {
    const Mat4 toWorld = ViewToWorld();
    const Bounds box = ViewBox();
    std::array<Plane, 6> planes;
    for (int axis = 0; axis < 3; ++axis) {
        // The first three columns of `toWorld` are the camera's axes in the world. Planes at the
        // box's minimum face along them and those at its maximum face against them, so both look
        // inward.
        planes[axis * 2] = Plane::Through(toWorld * Vec4{box.Min, 1}, toWorld[axis]);
        planes[axis * 2 + 1] = Plane::Through(toWorld * Vec4{box.Max, 1}, -toWorld[axis]);
    }
    return planes;
}

Bounds Camera::ViewBox() const {
    const Vec2 half{OrthographicSize * Aspect(), OrthographicSize};
    return {{-half, NearClip}, {half, FarClip}};
}

Mat4 Camera::ViewToWorld() const {
    return glm::translate(Mat4{1}, GetNode().Position()) * glm::mat4_cast(GetNode().Rotation());
}

float Camera::Aspect() const {
    return ScreenSize().x / ScreenSize().y;
}

float Camera::PixelsPerUnit() const {
    // Depends on the height alone, so a wider screen shows more of the world at the same scale.
    return ScreenSize().y / (2 * OrthographicSize);
}

void Camera::Describe(Fields& fields) {
    fields("OrthographicSize", OrthographicSize)("NearClip", NearClip)("FarClip", FarClip)("Depth", Depth);
    fields("IsMain", IsMain)("Background", Background);
    fields("Grayscale", Grayscale)("Vignette", Vignette);
}

void Camera::OnEnable() {
    GetScene().System<RenderWorld>().AddCamera(*this);
}

void Camera::OnDisable() {
    GetScene().System<RenderWorld>().RemoveCamera(*this);
}

Vec2 Camera::ScreenSize() const {
    if (!_screen) _screen = &GetScene().Service<Screen>();
    return _screen->Size();
}

}  // namespace tarvello
