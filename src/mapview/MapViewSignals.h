#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

class MapObjectView;

/// The view was selected (true), or let go.
struct SignalOnMapObjectChangedSelect : Signal<MapObjectView&, bool> {};

/// The view stands on another cell, or has turned its area of effect.
struct SignalOnMapObjectViewMoved : Signal<MapObjectView&> {};

}  // namespace tarvello
