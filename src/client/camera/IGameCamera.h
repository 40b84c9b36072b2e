#pragma once

#include "core/values/Vector2F.h"
#include "core/values/Vector3F.h"
#include "platform/math/Bounds.h"
#include "platform/reactive/ReactiveProperty.h"
#include "platform/values/Enum.h"

namespace tarvello {

class Camera;
class CameraBounds;
class ICityMap;
class IMapObject;
class MapObjectView;

NAMED_ENUM(CameraSwipeMode, Jump, Fly);
enum class CameraAlignPosition { Top, Left, Right, Bottom, Center };

/// The state of the city's camera. A zoom is an orthographic size.
class IGameCameraModel {
public:
    virtual ~IGameCameraModel() = default;

    bool GrayscaleActive() const { return GrayscaleActiveProperty.Value(); }
    bool IsNeedToLockSwipe() const { return IsNeedToLockSwipeProperty.Value(); }
    Vector3F Position() const { return PositionProperty.Value(); }
    float AngleDegrees() const { return AngleDegreesProperty.Value(); }
    float CurrentZoom() const { return CurrentZoomProperty.Value(); }
    float DefaultZoom() const { return DefaultZoomProperty.Value(); }
    float MinZoom() const { return MinZoomProperty.Value(); }
    float MaxZoom() const { return MaxZoomProperty.Value(); }
    float CurrentZoomPercent() const { return CurrentZoomPercentProperty.Value(); }

    ReactiveProperty<bool> GrayscaleActiveProperty{false};
    ReactiveProperty<bool> IsNeedToLockSwipeProperty{false};  ///< Pans and pinches are ignored.
    ReactiveProperty<Vector3F> PositionProperty;
    ReactiveProperty<float> AngleDegreesProperty;  ///< The pitch.
    ReactiveProperty<float> CurrentZoomProperty;
    ReactiveProperty<float> DefaultZoomProperty;
    ReactiveProperty<float> MinZoomProperty;
    ReactiveProperty<float> MaxZoomProperty;
    ReactiveProperty<float> CurrentZoomPercentProperty;  ///< From 0 at `MinZoom` to 1 at `MaxZoom`.
};

/// Moves the city's camera. A `Vector2F` is a point on the ground, as the world's x and z.
class IGameCamera {
public:
    /// Leaves the speed to the camera's settings.
    static constexpr float DefaultSpeed = -1;

    virtual ~IGameCamera() = default;

    virtual void Init(CameraBounds* bounds, Vector3F position, float angle, Camera& camera) = 0;
    virtual void SetActive(bool active) = 0;
    virtual void SetGrayscaleActive(bool active) = 0;
    virtual void SetZoomStatus(bool enabled) = 0;
    virtual bool InZoomRange() const = 0;

    // One step of a pinch or a pan.
    virtual void Zoom(float zoomStrenght) = 0;
    virtual void Swipe(Vector3F swipeDirection) = 0;

    virtual void AutoZoom(float zoomStrenght, float speed, bool hardAutoZoom) = 0;
    virtual void SwipeTo(Vector3F cameraPosition, CameraSwipeMode mode, float speed, bool hardAutoSwipe) = 0;
    virtual void SwipeTo(Vector2F point, CameraSwipeMode mode, float speed, bool hardAutoSwipe) = 0;
    virtual void ZoomTo(Vector2F point, CameraSwipeMode mode, float zoomStrenght, float speed, bool hardAutoSwipe) = 0;
    virtual void ZoomTo(const IMapObject& target, CameraSwipeMode mode, float zoomStrenght, float speed,
                        bool hardAutoSwipe) = 0;
    virtual void ZoomTo(const MapObjectView& view, CameraSwipeMode mode, float zoomPercent, float speed,
                        bool hardAutoSwipe) = 0;
    virtual void FocusOnMapObject(const IMapObject& object) = 0;
    virtual void AlignCamera(ICityMap& map, CameraAlignPosition position, CameraSwipeMode mode, float speed) = 0;

    virtual Vector2F GetMapObjectPosition(const IMapObject& object) const = 0;
    virtual Vec3 WorldToScreenPoint(Vec3 point) const = 0;
    virtual Vec3 ScreenToWorldPoint(Vec3 point) const = 0;
    virtual Vec3 WorldToViewportPoint(Vec3 point) const = 0;
    virtual Vec3 ScreenToViewportPoint(Vec3 point) const = 0;

    /// Whether all of the box is in view.
    virtual bool RenderTheWholeObject(const Bounds& box) const = 0;
};

}  // namespace tarvello
