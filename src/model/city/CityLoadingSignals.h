#pragma once

#include "core/values/ModelIds.h"
#include "platform/object/Signal.h"

namespace tarvello {

class ICityMap;
class IGlobalCityMap;

/// What the commands of the city's loading share.
struct LoadCityMapCommandData {
    Id_IPlayerProfile PlayerProfileId;
    Id_IUserCity CityId;
    BusinessSectorsTypes BusinessSector = BusinessSectorsTypes::Town;
    OrderedMap<BusinessSectorsTypes, std::shared_ptr<ICityMap>> LoadedCityMaps;
    std::vector<BusinessSectorsTypes> AvailableBusinessSectors;
    std::shared_ptr<IGlobalCityMap> GlobalCityMap;
};

struct SignalLoadCityMapSequence : Signal<std::shared_ptr<LoadCityMapCommandData>> {};

/// Every sector's map has placed its objects.
struct SignalOnFinishLoadCityMapSequence : Signal<std::shared_ptr<LoadCityMapCommandData>> {};

/// The city is the game manager's current one. The map is always null.
struct SignalOnCityMapLoaded : Signal<Id_IPlayerProfile, IUserCity*, ICityMap*> {};

}  // namespace tarvello
