/*
 * Three small helpers that run each frame: one copies the settings of another camera, one sizes a
 * layout element by zoom, and one spins a node. They share no state.
 */
#include "mapview/camera/CameraCompanions.h"

#include "client/camera/IGameCamera.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Time.h"
#include "platform/render/Camera.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(CameraSettingsCopier, LayoutElementDependCamera, AxisRotation);

void CameraSettingsCopier::Describe(Fields& fields) {
    fields("Target", Target);
}

void CameraSettingsCopier::OnUpdate() {
    if (!Target) return;

    auto& camera = GetNode().Require<Camera>();
    camera.OrthographicSize = Target->OrthographicSize;
    camera.FarClip = Target->FarClip;
    camera.NearClip = Target->NearClip;
    // The enabled flag is copied too, so this camera goes on and off with its target.
    camera.SetEnabled(Target->IsEnabled());
}

void LayoutElementDependCamera::Describe(Fields& fields) {
    fields("MinSize", MinSize)("MaxSize", MaxSize);
}

void LayoutElementDependCamera::OnUpdate() {
    // The injected model can't be relied on before registration, so earlier frames are skipped.
    if (!IsRegisteredWithContext()) return;

    const float share = jGameCameraModel->CurrentZoomPercent();
    // At a share of 0.25, sizes of 100 and 200 give 125.
    GetNode().Require<LayoutElement>().SetPreferredSize(Lerp(MinSize, MaxSize, share));
}

void AxisRotation::Describe(Fields& fields) {
    fields("RotationSpeed", RotationSpeed)("Target", Target);
}

void AxisRotation::OnCreate() {
    // Remembered once, before any spinning, for OnEnable to return to. Without a target, the node
    // just goes on from its present angle.
    if (Target) _startRot = Target->LocalRotation();
}

void AxisRotation::OnEnable() {
    if (Target) Target->SetLocalRotation(_startRot);
}

void AxisRotation::OnUpdate() {
    Node& node = Target ? *Target : GetNode();
    // Multiplying on the right turns the node about its own axes. At 90 degrees per second, a
    // frame of 0.02 seconds adds 1.8 degrees, and normalizing stops rounding errors from building
    // up.
    node.SetLocalRotation(glm::normalize(node.LocalRotation() * FromEuler(RotationSpeed * Time::Delta())));
}

}  // namespace tarvello
