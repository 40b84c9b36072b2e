/*
 * Removes locked land from the player's maps and reports each unlock to the server. A purchase is
 * applied locally without waiting for the answer, and the answer then leads to either a confirming
 * signal or an offer to reload.
 */
#include "model/sectors/UnlockSectorService.h"

#include "core/game/IKivoAnalytics.h"
#include "core/game/IReloadOffer.h"
#include "core/logging/IDebug.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/sectors/SectorSignals.h"
#include "net/IServerCommunicator.h"

namespace tarvello {

void UnlockSectorService::BuySector(CityLockedSectorPtr sector) {
    // `land` refers into `sector`, which is held by value and so keeps the land alive after it is
    // erased from the map below.
    const LockedSector& land = sector->LockedSector;
    ICityMap* map = jGameManager->GetMap(sector->BusinessSectorId);
    IPlayerResources& resources = jPlayerProfile->PlayerResources();
    if (!map || !resources.IsEnoughtForBuy(land.Price)) return;

    // A refusal puts nothing back here; the reload offer is shown instead.
    const auto answered = [this, sector](bool isUnlocked) {
        if (!isUnlocked) return jReloadOffer->Show();
        jSignalOnSubSectorUnlockedVerified->Dispatch(sector->LockedSector);
    };
    SendUnlock(sector, {this, answered});

    // The land must be gone before the update, so that its cells count as open and its neighbours
    // can become `Unlockable`.
    std::erase(map->SubLockedMap.LockedSectors, sector);
    jCitySectorService->UpdateLockedMap(map->MapSize, map->SubLockedMap.LockedSectors, map->BusinessSector);
    jSignalOnSubSectorsUpdated->Dispatch();

    resources.BuyItem(land.Price);
    jKivoAnalytics->OnPlayerCurrenciesDecrease(land.Price, CurrenciesSpendingPlace::UnlockSector, land.Id.ToString());
}

void UnlockSectorService::UnlockAllSectors() {
    for (const auto& map : jGameManager->CurrentUserCity->CityMaps) {
        // The exchange empties the map's list before the first request, so listeners to the unlock
        // signal already see no locked land on that map.
        for (const auto& sector : std::exchange(map->SubLockedMap.LockedSectors, {})) SendUnlock(sector, {});
    }
}

void UnlockSectorService::SendUnlock(const CityLockedSectorPtr& sector, Callback<bool> answered) {
    const Id_IUserCity city = jGameManager->CurrentUserCity->Id;
    const Id_ILockedSector land = sector->LockedSector.Id;
    const auto report = [this, city, land, answered](bool isUnlocked) {
        if (!isUnlocked) jDebug->LogError(fmt::format("Locked sector {} in city {} failed to unlock", land, city));
        answered(isUnlocked);
    };
    jServerCommunicator->UnlockSubSector(city, land, {this, report});
    // Does not wait for the answer. In a purchase the land is still in the map's list at this
    // point.
    jSignalOnSubSectorUnlocked->Dispatch(sector);
}

}  // namespace tarvello
