#pragma once

#include "core/values/ModelIds.h"
#include "platform/math/Vectors.h"
#include "platform/object/Signal.h"

namespace tarvello {

class Node;
struct Achievement;

/// These products have left the warehouse for what is at this point of the screen.
struct StartSpentProductsAnimationSignal : Signal<Vec3, const ProductCounts&> {};

/// With the button that claimed it, if any.
struct SignalOnRewardClaimed : Signal<const Achievement&, Node*> {};

// Nothing dispatches these.
struct SignalEntertainmentBuildingNeedToShipMoney : Signal<Id_IMapObject> {};
struct StartEntertainmentProductionSignal : Signal<Id_IMapObject> {};
struct EndEntertainmentProductionSignal : Signal<Id_IMapObject> {};

}  // namespace tarvello
