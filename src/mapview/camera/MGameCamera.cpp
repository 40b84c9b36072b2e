/*
 * Turns swipes, pinches and requests from the game into a position and a zoom, stores them in the
 * shared model and dispatches signals for the view to follow. A hand's swipe goes through `Pan`,
 * `Swipe` and `MoveBy`, and its release starts `Inertia`; a pinch goes through `Zoom` and springs
 * back in `ZoomFinish`. Requests from the game come down to `AutoZoom` and the `SwipeTo` that
 * takes a camera position. Either of these, like a new swipe, ends the inertia. `Init` has to come
 * first, since it supplies the camera, the bounds and the zoom limits.
 */
#include "mapview/camera/MGameCamera.h"

#include "client/input/InputSignals.h"
#include "core/logging/Logging.h"
#include "core/values/VectorExtensions.h"
#include "mapview/MapObjectView.h"
#include "mapview/camera/CameraBounds.h"
#include "mapview/camera/CameraSignals.h"
#include "mapview/camera/GameCameraSettings.h"
#include "mapview/depth/MapObjectGeometry.h"
#include "mapview/maps/CityMapView.h"
#include "model/city/ICityMap.h"
#include "model/city/ICityMapSettings.h"
#include "model/city/IGameManager.h"
#include "platform/reactive/Time.h"
#include "platform/render/Camera.h"

namespace tarvello {
namespace {

constexpr float FocusSpeed = 10;
// Keeps the division in `Pan` finite when a frame takes no time. With the default lag of 0.016 it
// limits the factor there to 16.
constexpr float ShortestFrame = 0.001f;

}  // namespace

void MGameCamera::PostConstruct() {
    // Input can arrive from here on, even before `Init`; the handlers check `_isInitialized` or
    // have no swing to act on.
    jSignalCameraSwipe->AddListener(this, &MGameCamera::Pan);
    jSignalOnSwipeEnd->AddListener(this, &MGameCamera::SwipeEnd);
    jSignalOnPinch->AddListener(this, &MGameCamera::Zoom);
    jSignalOnPinchEnd->AddListener(this, &MGameCamera::ZoomFinish);
}

void MGameCamera::Init(CameraBounds* bounds, Vector3F position, float angle, Camera& camera) {
    _bounds = bounds;
    _camera = camera;
    _height = position.Y;

    IGameCameraModel& model = *jGameCameraModel;
    model.PositionProperty.Set(position);
    model.AngleDegreesProperty.Set(angle);
    model.MaxZoomProperty.Set(jGameCameraSettings->MaxZoom);
    model.MinZoomProperty.Set(jGameCameraSettings->MinZoom);
    model.DefaultZoomProperty.Set(jGameCameraSettings->DefaultZoom);
    // Comes after the limits, because `SetCurrentZoom` reads them back from the model to work out
    // the percentage.
    SetCurrentZoom(camera.OrthographicSize);
    _isInitialized = true;
}

void MGameCamera::SetCurrentZoom(float zoom) {
    IGameCameraModel& model = *jGameCameraModel;
    model.CurrentZoomProperty.Set(zoom);
    // `OffsetOf` derives the sensitivity of a pan from this percentage, so a zoom written to the
    // model without it would leave pans at the old speed.
    model.CurrentZoomPercentProperty.Set(MathUtilities::ConvertTo01Range(zoom, model.MaxZoom(), model.MinZoom()));
}

void MGameCamera::SetActive(bool active) {
    _camera->SetEnabled(active);
}

void MGameCamera::SetGrayscaleActive(bool active) {
    jGameCameraModel->GrayscaleActiveProperty.Set(active);
}

bool MGameCamera::InZoomRange() const {
    const float zoom = jGameCameraModel->CurrentZoom();
    // Both ends are excluded: with the defaults, a camera at rest at 4 or 10 is out of range, and
    // `FocusOnMapObject` then zooms to `NormalZoom`, while a zoom of 7 is kept.
    return zoom > jGameCameraSettings->MinZoomRange && zoom < jGameCameraSettings->MaxZoomRange;
}

bool MGameCamera::TakesInput() const {
    return _isInitialized && !jGameCameraModel->IsNeedToLockSwipe();
}

void MGameCamera::Zoom(float zoomStrenght) {
    if (!TakesInput() || !_isZoomEnabled) return;

    const GameCameraSettings& settings = *jGameCameraSettings;
    // A pinch may pass the resting limits. By the defaults, a strength of 5 at zoom 10 asks for 16
    // and gets 15.
    const float zoom = Clamp(jGameCameraModel->CurrentZoom() + settings.ZoomSensitivity * zoomStrenght,
                             settings.MinZoomOverflow, settings.MaxZoomOverflow);
    SetCurrentZoom(zoom);
    jSignalOnZoomCamera->Dispatch(zoom);

    // The wider view may reach past the bounds.
    Swipe(Vector3F::Zero);
}

void MGameCamera::ZoomFinish() {
    // The current zoom is passed as it is, and the clamp in `AutoZoom` makes the spring back: 15
    // returns to 10, which takes 2.5 seconds at the default speed of 2. Neither the swipe lock nor
    // `_isZoomEnabled` is checked, so a pinch interrupted by one of them still comes to rest
    // within the limits.
    if (_isInitialized) AutoZoom(jGameCameraModel->CurrentZoom(), jGameCameraSettings->AutoZoomDefaultSpeed, false);
}

void MGameCamera::Swipe(Vector3F swipeDirection) {
    if (!TakesInput()) return;

    StopInertia();
    jSignalOnSwipeCamera->Dispatch(MoveBy(OffsetOf(swipeDirection)));
}

// Only the hand gives the map a swing, and not what scrolls it while a building is dragged.
void MGameCamera::Pan(Vector3F swipeDirection) {
    if (!TakesInput()) return;

    Swipe(swipeDirection);
    // Rescales the offset of this frame to one `InertialLag`, so the swing does not depend on the
    // frame rate. A frame of 0.032 seconds with a lag of 0.016 gives 0.5, so an offset of 2 is
    // kept as 1.
    const float steps = jGameCameraSettings->InertialLag / std::max(Time::Delta(), ShortestFrame);
    // Has to follow `Swipe`, whose `StopInertia` clears this field.
    _lastSwipeOffset = OffsetOf(swipeDirection) * steps;
}

Vector3F MGameCamera::OffsetOf(Vector3F swipe) const {
    const GameCameraSettings& settings = *jGameCameraSettings;
    return swipe *
           Lerp(settings.SwipeSensitivityMin, settings.SwipeSensitivityMax, jGameCameraModel->CurrentZoomPercent());
}

void MGameCamera::SwipeEnd() {
    // Copied before `StopInertia` wipes it. Zero means that there was no pan, or that something
    // has stopped its swing since.
    const Vector3F offset = _lastSwipeOffset;
    if (offset == Vector3F::Zero) return;

    StopInertia();
    _inertia = StartRoutine(this, Inertia(offset));
}

// One step in each `InertialLag`, spread evenly over the frames.
Routine MGameCamera::Inertia(Vector3F offset) {
    const GameCameraSettings& settings = *jGameCameraSettings;
    // The sum of 0.9 + 0.81 + 0.729 and so on, which for a damp of 0.9 is 0.9 / 0.1 = 9. The damp
    // must stay below one for this sum to exist.
    const float reach = settings.InertialDamp / (1 - settings.InertialDamp);  // All that an offset of one comes to.
    for (;;) {
        const Vector3F next = offset * std::pow(settings.InertialDamp, Time::Delta() / settings.InertialLag);
        if (std::max({std::abs(next.X), std::abs(next.Y), std::abs(next.Z)}) < settings.InertialThreshold) break;

        // Moves by exactly the steps that this frame spans. With an offset of 1 and a frame of two
        // lags, `next` is 0.81 and the move is 0.19 * 9 = 1.71, the same as 0.9 + 0.81 in two
        // frames of one lag.
        jInertiaOnSwipeCamera->Dispatch(MoveBy((offset - next) * reach));
        offset = next;
        co_await NextFrame();
    }
    jInertiaOnSwipeCamera->Dispatch(MoveBy(Vector3F::Zero));
}

void MGameCamera::StopInertia() {
    _inertia.Cancel();
    // Forgotten too, or a `SwipeEnd` that comes later would start a swing from an old pan.
    _lastSwipeOffset = Vector3F::Zero;
}

Vector3F MGameCamera::MoveBy(Vector3F offset) {
    IGameCameraModel& model = *jGameCameraModel;
    // Starts from the model and stores the clamped result there, so pushing against a border
    // builds up no distance to be undone later. An offset of zero serves to clamp again after a
    // change of zoom.
    Vector3F position = model.Position() + offset;
    if (_bounds) {
        position = ToVector3F(_bounds->ClampCamera(ToVector3(position), model.AngleDegrees(), model.CurrentZoom()));
    }
    model.PositionProperty.Set(position);
    return position;
}

float MGameCamera::GetGroundOffset() const {
    // How far the camera stands back from the ground point it looks at, along X and Z alike.
    return MapObjectGeometry::GetHeightOffset(_height, jGameCameraModel->AngleDegrees());
}

void MGameCamera::AutoZoom(float zoomStrenght, float speed, bool hardAutoZoom) {
    StopInertia();
    // Held to the resting limits, which are narrower than those of a pinch by default: a request
    // for 12 becomes 10.
    const float zoom = Clamp(zoomStrenght, jGameCameraModel->MinZoom(), jGameCameraModel->MaxZoom());
    SetCurrentZoom(zoom);
    // Follows the new zoom, since `MoveBy` clamps by the model's. The model thus has the final
    // zoom at once, while the view is still on its way there.
    MoveBy(Vector3F::Zero);
    jStartCameraAutoZoomSignal->Dispatch(zoom, speed, hardAutoZoom);
}

void MGameCamera::SwipeTo(Vector3F cameraPosition, CameraSwipeMode mode, float speed, bool hardAutoSwipe) {
    Logging::Log(LoggingChannel::Camera,
                 fmt::format("Swipe camera to: {} Mode: {}", cameraPosition.ToString(), EnumName(mode)));
    StopInertia();
    // The model is given the destination ahead of the view, whose `OnSwipe` writes each step over
    // it as the camera moves.
    jGameCameraModel->PositionProperty.Set(cameraPosition);
    jSignalOnAutoSwipeCamera->Dispatch(cameraPosition, mode, speed, hardAutoSwipe);
}

void MGameCamera::SwipeTo(Vector2F point, CameraSwipeMode mode, float speed, bool hardAutoSwipe) {
    const float offset = GetGroundOffset();
    SwipeTo(Vector3F{point.X - offset, _height, point.Y - offset}, mode, speed, hardAutoSwipe);
}

void MGameCamera::ZoomTo(Vector2F point, CameraSwipeMode mode, float zoomStrenght, float speed, bool hardAutoSwipe) {
    // The zoom goes first: its `MoveBy` rewrites the model's position, and would otherwise clamp
    // the destination just set. One speed serves both movements, but `hardAutoSwipe` applies to
    // the swipe alone.
    AutoZoom(zoomStrenght, speed, false);
    SwipeTo(point, mode, speed, hardAutoSwipe);
}

void MGameCamera::ZoomTo(const IMapObject& target, CameraSwipeMode mode, float zoomStrenght, float speed,
                         bool hardAutoSwipe) {
    ZoomTo(GetMapObjectPosition(target), mode, zoomStrenght, speed, hardAutoSwipe);
}

// Only the view is used here. The rest is fixed: a soft flight at the default speed, to the middle
// of the zoom limits, which is 7 between 4 and 10.
void MGameCamera::ZoomTo(const MapObjectView& view, CameraSwipeMode, float, float, bool) {
    const Vec3 position = view.WorldPosition();
    const float zoom = Lerp(jGameCameraModel->MinZoom(), jGameCameraModel->MaxZoom(), 0.5f);
    ZoomTo(Vector2F{position.x + 2, position.z + 2}, CameraSwipeMode::Fly, zoom, DefaultSpeed, false);
}

void MGameCamera::FocusOnMapObject(const IMapObject& object) {
    if (!InZoomRange()) AutoZoom(jGameCameraSettings->NormalZoom, FocusSpeed, false);
    // Hard, so that a new focus takes over from a glide under way.
    SwipeTo(GetMapObjectPosition(object), CameraSwipeMode::Fly, FocusSpeed, true);
}

void MGameCamera::AlignCamera(ICityMap& map, CameraAlignPosition position, CameraSwipeMode mode, float speed) {
    const ICityGrid& grid = map.CityGrid();
    // An empty grid has no corner cells to measure from, so the camera stays where it is.
    if (grid.Width() == 0 || grid.Height() == 0) return;

    const Vector2F min = grid.Cell(0, 0).GlobalPosition;
    const Vector2F max = grid.Cell(grid.Width() - 1, grid.Height() - 1).GlobalPosition;
    switch (position) {
        // The sides are those of a map seen along its diagonal: the top has the greatest X and Y,
        // and the left the least X with the greatest Y.
        case CameraAlignPosition::Top: return SwipeTo(max, mode, speed, false);
        case CameraAlignPosition::Left: return SwipeTo(Vector2F{min.X, max.Y}, mode, speed, false);
        case CameraAlignPosition::Right: return SwipeTo(Vector2F{max.X, min.Y}, mode, speed, false);
        case CameraAlignPosition::Bottom: return SwipeTo(min, mode, speed, false);
        case CameraAlignPosition::Center: return SwipeTo((min + max) / 2, mode, speed, false);
    }
}

Vector2F MGameCamera::GetMapObjectPosition(const IMapObject& object) const {
    const float cell = jCityMapSettings->GridCellScale;
    // From the object's corner to its middle: 2 by 4 cells of 1.5 give 1.5 and 3.
    const Vector2F toMiddle = object.Dimensions / 2 * cell;

    // The object must already be owned by a shared pointer, or `shared_from_this` throws.
    const auto shared = std::const_pointer_cast<IMapObject>(object.shared_from_this());
    if (const MapObjectView* view = jGameManager->GetMapObjectView(shared)) {
        const Vec3 lifted = view->WorldPosition();
        // A raised view appears over a different ground point than its own X and Z, so its height
        // is converted to a shift along both axes.
        const float offset = MapObjectGeometry::GetHeightOffset(lifted.y, jGameCameraModel->AngleDegrees());
        return Vector2F{lifted.x + offset, lifted.z + offset} + toMiddle;
    }

    const CityMapView* mapView = jGameManager->GetMapView(object.SectorId);
    // With neither a view nor a map for its sector, the object has no known place, and callers get
    // the origin.
    if (!mapView) return Vector2F::zero;

    const Vec3 origin = mapView->GetNode().Position();
    return Vector2F{origin.x, origin.z} + object.MapPosition * cell + toMiddle;
}

Vec3 MGameCamera::WorldToScreenPoint(Vec3 point) const {
    return _camera->WorldToScreen(point);
}

Vec3 MGameCamera::ScreenToWorldPoint(Vec3 point) const {
    return _camera->ScreenToWorld(point);
}

Vec3 MGameCamera::WorldToViewportPoint(Vec3 point) const {
    return _camera->WorldToViewport(point);
}

Vec3 MGameCamera::ScreenToViewportPoint(Vec3 point) const {
    return _camera->ScreenToViewport(point);
}

bool MGameCamera::RenderTheWholeObject(const Bounds& box) const {
    return MapObjectGeometry::TestPlanesAABBInside(_camera->FrustumPlanes(), box.Min, box.Max);
}

}  // namespace tarvello
