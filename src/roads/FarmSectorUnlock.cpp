/*
 * Opens the farm once the player's level reaches the one computed from its buildings. Loading the
 * city map computes that level, stores it in the shared FarmState and tests it at once, while the
 * command repeats only the test. Nothing here locks the farm again.
 */
#include "roads/FarmSectorUnlock.h"

#include "model/buildings/IBuildingsUnlockService.h"
#include "model/city/CityLoadingSignals.h"
#include "model/objects/IMapObjectsData.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "roads/FarmState.h"

namespace tarvello {

namespace {

bool IsOrdinaryBuilding(const IMapObject& prototype) {
    const MapObjectintTypes kind = prototype.MapObjectType();
    if (kind == MapObjectintTypes::Museum || kind == MapObjectintTypes::GroundBlock) return false;
    return prototype.Level == 0 && IsAvailableBuildingType(prototype);
}

void OpenIfReached(FarmState& farm, const IPlayerProfile& player) {
    // If the lowest building level is 4, UnlockLevel is 5, and a CurrentLevel of 4 is enough,
    // since 4 + 1 >= 5.
    if (player.CurrentLevelData().CurrentLevel + 1 >= farm.UnlockLevel.Value()) farm.FarmLocked.Set(false);
}

}  // namespace

void FarmSectorUnlock::OnRegister() {
    jSignalOnCityMapLoaded->AddListener(this, &FarmSectorUnlock::WriteSectorUnlockInfo);
}

void FarmSectorUnlock::WriteSectorUnlockInfo() {
    const auto* prototypes =
        jMapObjectsData->GetAllMapObjectsForSector(GetBusinessSectorId(BusinessSectorsTypes::Farm));
    if (!prototypes) return;

    std::vector<int> levels;
    for (const MapObjectPtr& prototype : *prototypes) {
        if (!IsOrdinaryBuilding(*prototype)) continue;
        levels.push_back(jBuildingsUnlockService->GetBuildingUnlockLevel(prototype->ObjectTypeID));
    }
    // The minimum of an empty list is undefined, so without an ordinary building FarmState stays
    // as it was.
    if (levels.empty()) return;

    jFarmState->UnlockLevel.Set(std::ranges::min(levels) + 1);
    // The player may already have the level when the city loads, so the test does not wait for a
    // level-up.
    OpenIfReached(*jFarmState, *jPlayerProfile);
}

void FarmSectorUnlockCommand::Execute() {
    OpenIfReached(*jFarmState, *jPlayerProfile);
}

}  // namespace tarvello
