#pragma once

#include "core/values/ModelIds.h"
#include "platform/object/Signal.h"

namespace tarvello {

class ICityMap;
class IGlobalCityMap;

struct StartCityMapInitializationSignal : Signal<ICityMap&> {};
struct FinishCityMapInitSignal : Signal<ICityMap&> {};
struct SignalOnFullClearMap : Signal<ICityMap&> {};

struct SignalOnInitGlobalCityMap : Signal<IGlobalCityMap&> {};

/// The Global map's view has made its buildings' views.
struct CityMapViewInitializedSignal : Signal<BusinessSectorsTypes> {};

/// The sectors that are open to the player.
struct SignalOnUserBusinessSectorsUpdate : Signal<const std::vector<BusinessSectorsTypes>&> {};

/// These roads were placed.
struct SignalOnMountObjects : Signal<const MapObjectList&> {};

/// The server has deleted these roads.
struct SignalOnDeleteRoads : Signal<const std::vector<Id_IMapObject>&> {};

}  // namespace tarvello
