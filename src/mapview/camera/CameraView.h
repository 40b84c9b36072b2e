#pragma once

#include "client/camera/IGameCamera.h"
#include "core/framework/Views.h"
#include "platform/animation/Tween.h"

namespace tarvello {

class ParticleSystem;
struct GameCameraSettings;
struct OnCameraAutoZoomedSignal;
struct SignalOnCameraAutoSwipe;
struct SignalOnCameraAutoSwipeEnded;
struct SignalOnCameraAutoZoomEnded;

/// Moves and zooms the camera of its node, at once or gradually, and keeps it within its bounds.
class CameraView final : public AViewMediator {
public:
    void Describe(Fields& fields) override;

    Camera& GetCamera() const { return *_camera; }
    void EnableCamera(bool enabled);

    void OnPinch(float size);
    void OnSwipe(Vec3 position);

    // A negative speed is the settings' own.
    /// During a glide, only a hard request is heeded.
    void OnAutoSwipe(Vec3 position, CameraSwipeMode mode, float speed, bool hardChangeDestanation);
    void OnAutoZoom(float zoom, float speed);

    // Neither announces an end.
    void StopAutoSwipe();
    void StopAutoZoom() { _currentZoomRoutine.Kill(); }

    Ref<tarvello::CameraBounds> CameraBounds;
    std::vector<Ref<ParticleSystem>> FireworksEffectsList;

private:
    void PreRegister() override;
    void OnRegister() override;

    Routine Glide(Vec3 destination, float speed);
    bool HasReached(Vec3 destination) const;
    Vec3 Clamped(Vec3 position) const;
    void CheckPositionThresholds();

    Inject<IGameCameraModel> jGameCameraModel{this};
    Inject<GameCameraSettings> jGameCameraSettings{this};
    Inject<SignalOnCameraAutoSwipe> jSignalOnCameraAutoSwipe{this};
    Inject<SignalOnCameraAutoSwipeEnded> jSignalOnCameraAutoSwipeEnded{this};
    Inject<OnCameraAutoZoomedSignal> jOnCameraAutoZoomedSignal{this};
    Inject<SignalOnCameraAutoZoomEnded> jSignalOnCameraAutoZoomEnded{this};

    Ref<Camera> _camera;
    bool _isGliding = false;
    Subscription _currentSwipeRoutine;
    Tween _currentZoomRoutine;
};

}  // namespace tarvello
