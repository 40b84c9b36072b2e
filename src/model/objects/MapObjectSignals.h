#pragma once

#include "core/values/ModelIds.h"
#include "platform/math/Vectors.h"
#include "platform/object/Signal.h"

namespace tarvello {

// A construction, in order: paid and sent; mounted; given its id; ended here; confirmed by the server.
struct SignalOnBuildStared : Signal<MapObjectPtr> {};
struct BuildingConstructionStartedSignal : Signal<MapObjectPtr> {};
struct SignalOnBuildStartedVerified : Signal<MapObjectPtr> {};
struct SignalOnMapObjectBuildFinished : Signal<MapObjectPtr> {};
struct SignalBuildFinishVerificated : Signal<MapObjectPtr> {};

// An upgrade: started; applied to the map; accepted by the server. It ends as a construction does.
struct SignalOnMapBuildingsUpgradeStarted : Signal<MapBuildingPtr> {};
struct SignalOnMapObjectUpgradedOnMap : Signal<MapObjectPtr> {};
struct SignalOnMapBuildingUpgradeVerificated : Signal<MapBuildingPtr> {};

/// Its view is to be made at this cell; the callback, if any, runs once it exists.
struct MapObjectAddedSignal : Signal<Vec2i, MapObjectPtr, Callback<>> {};
struct SignalMoveMapObjectView : Signal<Vec2i, MapObjectPtr> {};
struct SignalOnMovedMapObjectOnServer : Signal<MapObjectPtr> {};
struct SignalOnMapObjectRemoved : Signal<MapObjectPtr> {};

/// The placing of a new building was cancelled.
struct SignalRemoveMapObjectView : Signal<MapObjectPtr> {};
struct SignalOnBuildingRoadConnectionChanged : Signal<MapObjectPtr> {};

/// Carries the server's copy, which has just been applied.
struct MapBuildingSyncSignal : Signal<MapBuildingPtr> {};
struct MapBuildingVerifiedSignal : Signal<MapBuildingPtr> {};

struct SignalOnBuildingUnlocked : Signal<Id_IMapObjectType> {};
struct SignalOnBuildingRepaired : Signal<Id_IMapObjectType, Id_IMapObject> {};
struct SignalOnBuildingShipAward : Signal<Id_IMapObjectType, int> {};

}  // namespace tarvello
