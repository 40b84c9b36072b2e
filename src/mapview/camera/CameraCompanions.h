#pragma once

#include "platform/context/View.h"
#include "platform/math/Vectors.h"

namespace tarvello {

class Camera;
class IGameCameraModel;

/// Makes the camera of its node see as much as another does.
class CameraSettingsCopier final : public Component {
public:
    void Describe(Fields& fields) override;

    Ref<Camera> Target;

private:
    void OnUpdate() override;
};

/// Sizes the layout element of its node by the camera's zoom.
class LayoutElementDependCamera final : public View {
public:
    void Describe(Fields& fields) override;

    Vec2 MinSize{};
    Vec2 MaxSize{};

private:
    void OnUpdate() override;

    Inject<IGameCameraModel> jGameCameraModel{this};
};

/// Spins its target, or else its own node, about that one's own axes.
class AxisRotation final : public Component {
public:
    void Describe(Fields& fields) override;

    Vec3 RotationSpeed{0};  ///< Degrees per second.
    Ref<Node> Target;       ///< Starts from where it was at first, whenever this is enabled.

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

    Quat _startRot = NoRotation;
};

}  // namespace tarvello
