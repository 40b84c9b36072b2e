/*
 * Carries out camera requests on the scene: panning moves the node, zooming sets the camera's
 * orthographic size. A gradual swipe is a routine that calls `OnSwipe` once a frame, and a gradual
 * zoom is a tween that calls `OnPinch`, so both end in the same clamping as the immediate kind.
 * The two can run together, and the clamping then follows the changing size. `PreRegister` has to
 * find the camera before anything else here can work.
 */
#include "mapview/camera/CameraView.h"

#include "core/values/VectorExtensions.h"
#include "mapview/camera/CameraBounds.h"
#include "mapview/camera/CameraSignals.h"
#include "mapview/camera/GameCameraSettings.h"
#include "platform/animation/Tweens.h"
#include "platform/engine/Screen.h"
#include "platform/json/Fields.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/reactive/Time.h"
#include "platform/render/Camera.h"
#include "platform/scene/Scene.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(CameraView);

// Each step of a glide covers a share of what is left, so the remainder shrinks without quite
// vanishing; below this distance `Glide` sets the destination outright.
constexpr float ArrivalDistance = 0.001f;

}  // namespace

void CameraView::Describe(Fields& fields) {
    fields("CameraBounds", CameraBounds)("FireworksEffectsList", FireworksEffectsList);
}

void CameraView::PreRegister() {
    _camera = GetNode().Require<Camera>();
}

void CameraView::OnRegister() {
    // Goes through `OnSwipe`, and not `CheckPositionThresholds`, so that the model receives the
    // clamped position along with the node.
    GetScene().Service<Screen>().OnResized.AddListener(this, [this] { OnSwipe(Clamped(GetNode().Position())); });
}

void CameraView::EnableCamera(bool enabled) {
    _camera->SetEnabled(enabled);
}

void CameraView::OnPinch(float size) {
    // The size comes first, because the clamping that follows reads it from the camera.
    _camera->OrthographicSize = size;
    CheckPositionThresholds();
}

void CameraView::OnSwipe(Vec3 position) {
    // The model gets the position as asked and the node its clamped form, so the two differ when a
    // step leads past the border.
    jGameCameraModel->PositionProperty.Set(ToVector3F(position));
    GetNode().SetPosition(Clamped(position));
}

void CameraView::OnAutoSwipe(Vec3 position, CameraSwipeMode mode, float speed, bool hardChangeDestanation) {
    if (_isGliding && !hardChangeDestanation) return;

    if (mode == CameraSwipeMode::Jump) {
        OnSwipe(position);
        jSignalOnCameraAutoSwipeEnded->Dispatch();
        return;
    }
    // Cancelled first, or two glides would pull the node in the same frame.
    _currentSwipeRoutine.Cancel();
    _currentSwipeRoutine = StartRoutine(Glide(position, speed < 0 ? jGameCameraSettings->AutoSwipeSpeed : speed));
}

Routine CameraView::Glide(Vec3 destination, float speed) {
    _isGliding = true;
    while (!HasReached(destination)) {
        const Vec3 from = GetNode().Position();
        // At a speed of 3 and a frame of 0.02 seconds, the step is 0.06 of the remaining way, so
        // the glide starts fast and slows down.
        OnSwipe(Lerp(from, Vec3{destination.x, from.y, destination.z}, Time::Delta() * speed));
        jSignalOnCameraAutoSwipe->Dispatch();
        co_await NextFrame();
    }
    OnSwipe(destination);
    // Cleared before the dispatch, so that a soft swipe requested by a listener is not refused as
    // coming during a glide.
    _isGliding = false;
    jSignalOnCameraAutoSwipeEnded->Dispatch();
}

// A destination outside the bounds is reached at their border, once no zoom moves that border any more.
bool CameraView::HasReached(Vec3 destination) const {
    const Vec3 goal = _currentZoomRoutine.IsActive() ? destination : Clamped(destination);
    return glm::distance(GetNode().Position(), goal) <= ArrivalDistance;
}

void CameraView::StopAutoSwipe() {
    if (!std::exchange(_isGliding, false)) return;

    _currentSwipeRoutine.Cancel();
    // The last step may have left the model past the border, and the next pan adds to the model's
    // position, so it is brought back to where the node stands.
    jGameCameraModel->PositionProperty.Set(ToVector3F(GetNode().Position()));
}

void CameraView::OnAutoZoom(float zoom, float speed) {
    StopAutoZoom();
    const float from = _camera->OrthographicSize;
    // Speed is in units of size per second: from 10 to 4 at a speed of 4 takes 1.5 seconds.
    const float seconds = std::abs(from - zoom) / (speed < 0 ? jGameCameraSettings->AutoZoomSpeed : speed);
    _currentZoomRoutine = Tweens::Between(this, from, zoom, seconds, [this](float size) { OnPinch(size); })
                              .OnStepComplete({this, [this] { jOnCameraAutoZoomedSignal->Dispatch(); }})
                              .OnComplete({this, [this] { jSignalOnCameraAutoZoomEnded->Dispatch(); }});
}

Vec3 CameraView::Clamped(Vec3 position) const {
    if (!CameraBounds) return position;
    return CameraBounds->ClampCamera(position, GetNode().Euler().x, _camera->OrthographicSize);
}

void CameraView::CheckPositionThresholds() {
    GetNode().SetPosition(Clamped(GetNode().Position()));
}

}  // namespace tarvello
