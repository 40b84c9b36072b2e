#include "model/services/MCityPopulation.h"

#include "app/IGameManager.h"
#include "model/city/ICityMap.h"
#include "model/objects/IMapObjectsData.h"
#include "model/objects/MapObjectSignals.h"
#include "model/services/IDwellingHouseMapObject.h"
#include "net/player/PlayerSignals.h"

namespace tarvello {

void MCityPopulation::PostConstruct() {
    using enum MapObjectintTypes;
    const auto announce = [this] { jSignalOnCityPopulationUpdated->Dispatch(); };
    jUserLevelUpSignal->AddListener(this, announce);
    jSignalMoveMapObject->AddListener(this, [announce](const MapObjectPtr& object) {
        if (object->MapObjectType() == DwellingHouse) announce();
    });
    jSignalBuildFinishVerified->AddListener(this, [announce](const MapObjectPtr& object) {
        if (object->MapObjectType() == DwellingHouse || object->MapObjectType() == CityHall) announce();
    });
    jSignalOnBuildingRoadConnectionChanged->AddListener(this, [announce](const MapObjectPtr& object) {
        if (object->MapObjectType() == DwellingHouse && !object->IsUpgradingNow()) announce();
    });
}

const std::vector<std::shared_ptr<IDwellingHouseMapObject>>& MCityPopulation::Dwellings() const {
    static const MapObjectList None;
    const ICityMap* town = jGameManager->GetMap(BusinessSectorsTypes::Town);
    const MapObjectList* found = town ? town->FindAllMapObjects(MapObjectintTypes::DwellingHouse) : nullptr;
    const MapObjectList& objects = found ? *found : None;
    if (objects == _listed) return _dwellings;

    _listed = objects;
    _dwellings.clear();
    for (const MapObjectPtr& object : objects) _dwellings.push_back(object->As<IDwellingHouseMapObject>());
    return _dwellings;
}

int MCityPopulation::GetPopulationCapacity() const {
    int64_t capacity = 0;
    for (const auto& dwelling : Dwellings()) capacity += dwelling->MaxPopulation;
    return SaturatingCast<int>(capacity);
}

int MCityPopulation::GetTotalCityPopulation() const {
    int64_t population = 0;
    for (const auto& dwelling : Dwellings()) {
        const auto inhabited = dwelling->IsUpgradingNow()
                                   ? jMapObjectsData->GetPreviousBuildingLevelData<IDwellingHouseMapObject>(*dwelling)
                                   : dwelling;
        if (inhabited) population += inhabited->CurrentPopulation();
    }
    return SaturatingCast<int>(population);
}

}  // namespace tarvello
