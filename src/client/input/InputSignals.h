#pragma once

#include "core/values/Vector3F.h"
#include "platform/math/Vectors.h"
#include "platform/object/Signal.h"

namespace tarvello {

class MapObjectView;
class Node;
class NonPlayableBuildingView;
struct CityLockedSector;
struct RayHit;

/// At every press, also over the interface.
struct SignalOnBeginTouch : Signal<> {};

// At every release, in this order.
struct SignalOnSwipeEnd : Signal<> {};
struct SignalOnReleaseTouch : Signal<> {};

struct SignalOnMapObjectViewTap : Signal<MapObjectView&> {};

/// With the milliseconds of the press and its point on the screen.
struct SignalOnLongTapMapObjectView : Signal<int, Vec2, MapObjectView&> {};
struct SignalOnGroundTap : Signal<> {};
struct SignalOnTerrainTap : Signal<const RayHit&> {};
struct SignalOnLockedSubSectorTap : Signal<std::shared_ptr<CityLockedSector>> {};
struct SignalOnNonPlayableBuildTap : Signal<NonPlayableBuildingView&> {};

/// With the selected control, if there is one.
struct SignalOnUiTap : Signal<Node*> {};

/// With this frame's displacement on the ground, which points against the finger's motion.
struct SignalCameraSwipe : Signal<Vector3F> {};
struct SignalOnManualSwipe : Signal<> {};

/// While a road is drawn, with the point on the screen.
struct SignalOnSwipe : Signal<Vector3F> {};

struct BuildingDragBegin : Signal<> {};

/// With the point of the ground under the finger.
struct SignalDragObject : Signal<Vec3> {};
struct MapObjectMovedSignal : Signal<MapObjectView&> {};

/// Before each `SignalOnPinch`.
struct SignalOnManualZoom : Signal<> {};

/// Positive zooms out.
struct SignalOnPinch : Signal<float> {};
struct SignalOnPinchEnd : Signal<> {};

// What others tell the input.

/// Puts a building under the finger, at this point of the screen, as if it had been held.
struct SignalSimulateLongTap : Signal<MapObjectView&, Vec2> {};

/// The camera has moved, so the press is no tap any more.
struct SignalOnMapMovedUnderTouch : Signal<> {};

// A panel drags one of its items over the map.
struct OnItemDragStartedSignal : Signal<> {};
struct OnItemDragEndedSignal : Signal<> {};

struct SignalOnInputEnable : Signal<bool> {};

}  // namespace tarvello
