#pragma once

#include "client/camera/IGameCamera.h"
#include "platform/object/Signal.h"

namespace tarvello {

// From the camera's logic to its view. A `Vector3F` is the camera's position.
struct SignalOnCameraSwiped : Signal<Vector3F> {};
struct InertiaCameraSignal : Signal<Vector3F> {};
struct ZoomCameraSignal : Signal<float> {};
/// With the zoom, the speed, and whether it is hard.
struct StartCameraAutoZoomSignal : Signal<float, float, bool> {};
/// With the speed, and whether it takes the place of a glide that is under way.
struct SignalOnAutoSwipeCamera : Signal<Vector3F, CameraSwipeMode, float, bool> {};

// From anyone to the view.
struct SignalEnableCamera : Signal<> {};
struct SignalDisableCamera : Signal<> {};
struct SignalCameraIgnoreStartZoomOnce : Signal<> {};
struct SignalOnFireworksStart : Signal<> {};

// From the view.
/// In every frame of a glide.
struct SignalOnCameraAutoSwipe : Signal<> {};
struct SignalOnCameraAutoSwipeEnded : Signal<> {};
struct OnCameraAutoZoomedSignal : Signal<> {};
struct SignalOnCameraAutoZoomEnded : Signal<> {};

}  // namespace tarvello
