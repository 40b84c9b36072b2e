#pragma once

#include <array>

#include "platform/math/Bounds.h"
#include "platform/math/Color.h"
#include "platform/math/Ray.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Screen;

/// An orthographic view of the scene along its node's forward axis, filling the screen. Its node's scale is ignored.
///
/// A screen point is in pixels and a viewport point in shares of the screen, both from the bottom left; the z of either
/// is the distance in front of the camera.
class Camera final : public Component {
public:
    /// The scene's first enabled camera that `IsMain`, or null.
    static Camera* Main(Scene& scene);

    Vec3 WorldToScreen(Vec3 point) const;
    Vec3 ScreenToWorld(Vec3 point) const;
    Vec3 WorldToViewport(Vec3 point) const;
    Vec3 ViewportToWorld(Vec3 point) const;
    Vec3 ScreenToViewport(Vec3 point) const;
    Vec3 ViewportToScreen(Vec3 point) const;
    Mat4 WorldToScreenMatrix() const;

    /// Starts on the near plane.
    Ray ScreenPointToRay(Vec2 point) const;

    /// Left, right, bottom, top, near, far, with their normals pointing inward.
    std::array<Plane, 6> FrustumPlanes() const;

    /// What it sees, in its own axes.
    Bounds ViewBox() const;

    /// From its own axes to the world.
    Mat4 ViewToWorld() const;

    float Aspect() const;
    float PixelsPerUnit() const;

    void Describe(Fields& fields) override;

    float OrthographicSize = 5;  ///< Half the height of what it sees, in world units.
    float NearClip = 0.3f;
    float FarClip = 1000;
    int Depth = 0;  ///< Cameras draw from the lowest to the highest, and the first clears the screen.
    bool IsMain = true;
    Color Background = Colors::Black;

    /// Draws all in grey but what has a material of `RenderType::Highlight`.
    bool Grayscale = false;

    /// The colour that the corners fade to; clear for none.
    Color Vignette = Colors::Clear;

private:
    void OnEnable() override;
    void OnDisable() override;

    Vec2 ScreenSize() const;

    mutable const Screen* _screen = nullptr;
};

}  // namespace tarvello
