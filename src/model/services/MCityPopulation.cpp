/*
 * Works out the city's population from the Town's dwellings on demand, and signals when the
 * figures may have changed. Nothing is cached: the listeners set up in PostConstruct only
 * announce, and whoever hears them has to ask again through the getters. Both getters go through
 * Sum, each with its own rule for the people in one dwelling.
 */
#include "model/services/MCityPopulation.h"

#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/objects/IMapObjectsData.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/PlayerSignals.h"
#include "model/services/IDwellingHouseMapObject.h"

namespace tarvello {

void MCityPopulation::PostConstruct() {
    using enum MapObjectintTypes;
    const auto announce = [this] { jSignalOnCityPopulationUpdated->Dispatch(); };
    jUserLevelUpSignal->AddListener(this, announce);
    jSignalMoveMapObject->AddListener(this, [announce](const MapObjectPtr& object) {
        if (object->MapObjectType() == DwellingHouse) announce();
    });
    // The hall counts too: once its upgrade ends, its MaxPopulation switches to the new limit.
    jSignalBuildFinishVerified->AddListener(this, [announce](const MapObjectPtr& object) {
        if (object->MapObjectType() == DwellingHouse || object->MapObjectType() == CityHall) announce();
    });
    jSignalOnBuildingRoadConnectionChanged->AddListener(this, [announce](const MapObjectPtr& object) {
        if (object->MapObjectType() == DwellingHouse && !object->IsUpgradingNow()) announce();
    });
}

int MCityPopulation::Sum(auto peopleIn) const {
    const ICityMap* town = jGameManager->GetMap(BusinessSectorsTypes::Town);
    const MapObjectList* dwellings = town ? town->FindAllMapObjects(MapObjectintTypes::DwellingHouse) : nullptr;
    if (!dwellings) return 0;

    // Summed in 64 bits and then clamped, so that many dwellings can't overflow an int.
    int64_t sum = 0;
    for (const MapObjectPtr& dwelling : *dwellings) sum += peopleIn(dynamic_cast<IDwellingHouseMapObject&>(*dwelling));
    return SaturatingCast<int>(sum);
}

int MCityPopulation::GetPopulationCapacity() const {
    return Sum([](const IDwellingHouseMapObject& dwelling) { return dwelling.MaxPopulation; });
}

int MCityPopulation::GetTotalCityPopulation() const {
    return Sum([this](const IDwellingHouseMapObject& dwelling) {
        // A dwelling going from 10 to 15 people counts 10 here while it upgrades, but already 15
        // in the capacity. Without data for an earlier level it counts as empty.
        if (!dwelling.IsUpgradingNow()) return dwelling.CurrentPopulation();
        const auto before = jMapObjectsData->GetPreviousBuildingLevelData<IDwellingHouseMapObject>(dwelling);
        return before ? before->CurrentPopulation() : 0;
    });
}

}  // namespace tarvello
