/*
 * Gives a dwelling its population limit, carries it through loading and copying, and checks its
 * growth against the city hall's limit.
 */
#include "model/services/MDwellingHouseMapObject.h"

#include "model/city/IGameManager.h"
#include "model/objects/IMapObjectsData.h"
#include "model/services/ICityHall.h"
#include "platform/json/Fields.h"

namespace tarvello {

void MDwellingHouseMapObject::Describe(Fields& fields) {
    MapBuilding::Describe(fields);
    fields("max_population", MaxPopulation);
}

void MDwellingHouseMapObject::InitFromPrototype(const IMapObject& prototype) {
    MapBuilding::InitFromPrototype(prototype);
    if (const auto* level = dynamic_cast<const IDwellingHouseMapObject*>(&prototype))
        MaxPopulation = level->MaxPopulation;
}

void MDwellingHouseMapObject::CopyMembersTo(MMapObject& copy) const {
    MapBuilding::CopyMembersTo(copy);
    static_cast<MDwellingHouseMapObject&>(copy).MaxPopulation = MaxPopulation;
}

bool MDwellingHouseMapObject::CanBeUpgraded() const {
    if (!MapBuilding::CanBeUpgraded()) return false;
    const auto hall = jGameManager->FindMapObjectByType<ICityHall>(MapObjectintTypes::CityHall);
    if (!hall) return true;
    const auto next = jMapObjectsData->GetNextBuildingLevelData<IDwellingHouseMapObject>(*this);
    // Only the increase is checked, as the present people are in the capacity already. With a
    // limit of 100 and a capacity of 95, growing from 10 to 15 fits, and to 16 doesn't.
    return next && hall->CanFitMorePeople(next->MaxPopulation - MaxPopulation);
}

bool MDwellingHouseMapObject::UpgradeObject(int seconds) {
    const auto next = jMapObjectsData->GetNextBuildingLevelData<IDwellingHouseMapObject>(*this);
    // Without a next level this refuses before the base class starts anything.
    if (!next || !MapBuilding::UpgradeObject(seconds)) return false;
    // Raised as the upgrade starts, not when it ends, so the room is taken at once and other
    // dwellings' upgrades are checked against it.
    MaxPopulation = next->MaxPopulation;
    return true;
}

}  // namespace tarvello
