#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

class RoadMapObjectView;

/// The road tool was switched on (true) or off.
struct RoadConstructSetActiveSignal : Signal<bool> {};

/// The road tools were unfolded (true) or folded.
struct SignalOnRoadControlsSetVisible : Signal<bool> {};

/// The tool that draws was taken up.
struct SignalOnStartRoadCreation : Signal<int> {};

/// The sketch of a road has been drawn further or back, or a run was picked for removal.
struct TileOfRoadEditedSignal : Signal<> {};

/// Another run of road takes the place of the one that was selected for removal.
struct SignalRoadMapReselect : Signal<> {};

// A tile has appeared on a map, or is about to leave it.
struct SignalTutorialRoadCreate : Signal<RoadMapObjectView&> {};
struct SignalTutorialRoadRemove : Signal<RoadMapObjectView&> {};

}  // namespace tarvello
