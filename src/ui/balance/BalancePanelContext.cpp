/*
 * Answers each question about the player's level, experience, happiness and population from the
 * game's data at the moment it is asked, and keeps only the city hall once found. The stored level
 * is one below the shown one: lookups and unlock checks use the stored number, and only
 * CurrentLevel adds the one.
 */
#include "ui/balance/BalancePanelContext.h"

#include "core/values/KnownIds.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/city/IGameManager.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IUserLevelsData.h"
#include "model/services/ICityHall.h"

namespace tarvello {

const IPlayerResources& BalancePanelContext::Resources() const {
    return jPlayerProfile->PlayerResources();
}

int BalancePanelContext::CurrentLevel() const {
    return jPlayerExperience->CurrentLevel + 1;
}

int BalancePanelContext::CurrentExp() const {
    return jPlayerExperience->CurrentExperience;
}

int BalancePanelContext::NextExp() const {
    const UserLevel* level =
        jPlayerExperience->ObjectUserLevelsesBalanceData().GetLevel(jPlayerExperience->CurrentLevel);
    // A level that the table does not have gives 0, so callers must expect a zero here.
    return level ? level->Experience : 0;
}

bool BalancePanelContext::GoldBarAvailable() const {
    // The earlier of the two counts: with unlock levels 12 and 9, a stored level of 9 is enough,
    // which the player sees as 10.
    return jPlayerExperience->CurrentLevel >= std::min(jBuildingsUnlockService->GetBuildingUnlockLevel(Known::Metro),
                                                       jBuildingsUnlockService->GetBuildingUnlockLevel(Known::Bazaar));
}

int BalancePanelContext::Happiness() const {
    return jPlayerProfile->UserCity->Happiness;
}

int BalancePanelContext::TotalPopulation() {
    return CityHall() ? CityHall()->TotalPopulation() : 0;
}

int BalancePanelContext::MaxPopulation() {
    return CityHall() ? CityHall()->MaxPopulation() : 0;
}

const ICityHall* BalancePanelContext::CityHall() {
    // Searched again at each call until one is found, then kept.
    if (!_cityHall) _cityHall = jGameManager->FindMapObjectByType<ICityHall>(MapObjectintTypes::CityHall);
    return _cityHall.get();
}

}  // namespace tarvello
