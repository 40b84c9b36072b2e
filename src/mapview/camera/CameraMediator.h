/*
 * Declares the go-between of `MGameCamera` and `CameraView`, which share a model but otherwise
 * meet through the signals injected here. The swipe, inertia, zoom, auto-swipe and auto-zoom
 * signals are dispatched by the logic and carry absolute positions and sizes, not offsets.
 */
#pragma once

#include "mapview/camera/CameraView.h"

namespace tarvello {

struct InertiaCameraSignal;
struct SignalDisableCamera;
struct SignalEnableCamera;
struct SignalOnAutoSwipeCamera;
struct SignalOnCameraSwiped;
struct SignalOnFireworksStart;
struct SignalOnManualSwipe;
struct SignalOnManualZoom;
struct StartCameraAutoZoomSignal;
struct StartCityMapInitializationSignal;
struct ZoomCameraSignal;

/// Starts the camera's logic from the scene's camera, and hands what it decides to the view.
class CameraMediator final : public AMediator<CameraView> {
    void OnRegister() override;
    // Takes a position in the form that `MGameCamera::MoveBy` returns for both the swipe and the
    // inertia signal: already clamped if there are bounds.
    void OnSwiped(Vector3F position);
    void OnManualZoom();
    void StartFireworks();

    Inject<IGameCamera> jGameCamera{this};
    Inject<GameCameraSettings> jGameCameraSettings{this};
    Inject<StartCityMapInitializationSignal> jStartCityMapInitializationSignal{this};
    Inject<ZoomCameraSignal> jSignalOnZoomCamera{this};
    Inject<SignalOnCameraSwiped> jSignalOnSwipeCamera{this};
    Inject<InertiaCameraSignal> jSignalOnInertiaCamera{this};
    Inject<SignalOnManualSwipe> jSignalOnManualSwipe{this};
    Inject<SignalOnManualZoom> jSignalOnManualZoom{this};
    Inject<SignalOnAutoSwipeCamera> jSignalOnAutoSwipeCamera{this};
    Inject<StartCameraAutoZoomSignal> jStartCameraAutoZoomSignal{this};
    Inject<SignalOnFireworksStart> jSignalOnFireworksStart{this};
    Inject<SignalEnableCamera> jSignalEnableCamera{this};
    Inject<SignalDisableCamera> jSignalDisableCamera{this};
};

}  // namespace tarvello
