/*
 * Declares the logic behind the city's camera, which keeps its position and zoom in an injected
 * `IGameCameraModel` rather than in fields of its own. The public methods take requests from the
 * game, while the private handlers answer input signals subscribed to in `PostConstruct`. Results
 * leave through the injected camera signals. The scene's camera is held for enabling it and for
 * converting points, not for moving it.
 */
#pragma once

#include "client/camera/IGameCamera.h"
#include "platform/inject/Inject.h"
#include "platform/object/Ref.h"
#include "platform/reactive/Routine.h"

namespace tarvello {

class IGameManager;
struct GameCameraSettings;
struct ICityMapSettings;
struct InertiaCameraSignal;
struct SignalCameraSwipe;
struct SignalOnAutoSwipeCamera;
struct SignalOnCameraSwiped;
struct SignalOnPinch;
struct SignalOnPinchEnd;
struct SignalOnSwipeEnd;
struct StartCameraAutoZoomSignal;
struct ZoomCameraSignal;

class GameCameraModel final : public IGameCameraModel {};

/// Decides where the camera goes. It only changes the model and says so; `CameraView` moves the scene's camera.
class MGameCamera final : public IGameCamera, public Injectable {
public:
    // Call this before `SetActive`, the point conversions or `RenderTheWholeObject`, which use the
    // camera without checking for it. Bounds may be null, and positions are then not clamped.
    void Init(CameraBounds* bounds, Vector3F position, float angle, Camera& camera) override;
    void SetActive(bool active) override;
    void SetGrayscaleActive(bool active) override;
    // Stops pinches in `Zoom`, but not `AutoZoom` or the spring back.
    void SetZoomStatus(bool enabled) override { _isZoomEnabled = enabled; }
    bool InZoomRange() const override;

    void Zoom(float zoomStrenght) override;
    // The direction is multiplied by a sensitivity that depends on the zoom. The call does nothing
    // while input is locked.
    void Swipe(Vector3F swipeDirection) override;

    void AutoZoom(float zoomStrenght, float speed, bool hardAutoZoom) override;
    // This overload takes the position of the camera itself, and the next one the ground point to
    // look at, from which the camera's position is worked out.
    void SwipeTo(Vector3F cameraPosition, CameraSwipeMode mode, float speed, bool hardAutoSwipe) override;
    void SwipeTo(Vector2F point, CameraSwipeMode mode, float speed, bool hardAutoSwipe) override;
    void ZoomTo(Vector2F point, CameraSwipeMode mode, float zoomStrenght, float speed, bool hardAutoSwipe) override;
    void ZoomTo(const IMapObject& target, CameraSwipeMode mode, float zoomStrenght, float speed,
                bool hardAutoSwipe) override;
    void ZoomTo(const MapObjectView& view, CameraSwipeMode mode, float zoomPercent, float speed,
                bool hardAutoSwipe) override;
    void FocusOnMapObject(const IMapObject& object) override;
    void AlignCamera(ICityMap& map, CameraAlignPosition position, CameraSwipeMode mode, float speed) override;
    Vector2F GetMapObjectPosition(const IMapObject& object) const override;

    Vec3 WorldToScreenPoint(Vec3 point) const override;
    Vec3 ScreenToWorldPoint(Vec3 point) const override;
    Vec3 WorldToViewportPoint(Vec3 point) const override;
    Vec3 ScreenToViewportPoint(Vec3 point) const override;
    bool RenderTheWholeObject(const Bounds& box) const override;

private:
    void PostConstruct() override;

    // False before `Init` and while the model locks swiping. Requests such as `SwipeTo` and
    // `AutoZoom` do not ask it.
    bool TakesInput() const;
    void SetCurrentZoom(float zoom);
    // `Swipe` for the hand, which also records the offset that `SwipeEnd` turns into a swing.
    void Pan(Vector3F swipeDirection);
    Vector3F OffsetOf(Vector3F swipe) const;
    void SwipeEnd();
    void ZoomFinish();
    Routine Inertia(Vector3F offset);
    void StopInertia();

    /// Returns where the bounds let it come to.
    Vector3F MoveBy(Vector3F offset);
    float GetGroundOffset() const;

    Inject<IGameManager> jGameManager{this};
    Inject<GameCameraSettings> jGameCameraSettings{this};
    Inject<ICityMapSettings> jCityMapSettings{this};
    Inject<SignalOnPinch> jSignalOnPinch{this};
    Inject<SignalOnPinchEnd> jSignalOnPinchEnd{this};
    Inject<SignalCameraSwipe> jSignalCameraSwipe{this};
    Inject<SignalOnSwipeEnd> jSignalOnSwipeEnd{this};
    Inject<SignalOnCameraSwiped> jSignalOnSwipeCamera{this};
    Inject<InertiaCameraSignal> jInertiaOnSwipeCamera{this};
    Inject<ZoomCameraSignal> jSignalOnZoomCamera{this};
    Inject<StartCameraAutoZoomSignal> jStartCameraAutoZoomSignal{this};
    Inject<SignalOnAutoSwipeCamera> jSignalOnAutoSwipeCamera{this};
    // Shared with `CameraView`, which writes the position too, so read it afresh and do not keep a
    // copy between frames.
    Inject<IGameCameraModel> jGameCameraModel{this};

    Ref<Camera> _camera;
    Ref<CameraBounds> _bounds;
    // Taken from the position given to `Init`, and used for every swipe to a ground point.
    float _height = 0;
    bool _isInitialized = false;
    bool _isZoomEnabled = true;
    Vector3F _lastSwipeOffset;  // For a frame of one `InertialLag`.
    // The running swing. It is cancelled before another starts, so two never add up.
    Subscription _inertia;
};

}  // namespace tarvello
