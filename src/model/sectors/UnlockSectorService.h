/*
 * Declares the service that buys locked land, or unlocks all of it without payment. Both ways
 * share `SendUnlock`, which sends the request and announces it.
 */
#pragma once

#include "model/sectors/ICitySectorService.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IDebug;
class IGameManager;
class IKivoAnalytics;
class IReloadOffer;
class IServerCommunicator;
struct SignalOnSubSectorUnlocked;
struct SignalOnSubSectorUnlockedVerified;
struct SignalOnSubSectorsUpdated;

class UnlockSectorService final : public IUnlockSectorService, public Injectable {
public:
    void BuySector(CityLockedSectorPtr sector) override;
    void UnlockAllSectors() override;

private:
    /// A refusal is logged before `answered` hears of it.
    void SendUnlock(const CityLockedSectorPtr& sector, Callback<bool> answered);

    Inject<ICitySectorService> jCitySectorService{this};
    Inject<IDebug> jDebug{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    // Shown when the server refuses a purchase; a refusal after `UnlockAllSectors` is only logged.
    Inject<IReloadOffer> jReloadOffer{this};
    // In a purchase this goes out first, then `jSignalOnSubSectorsUpdated`; the verified signal
    // needs the server's consent. `UnlockAllSectors` dispatches only this one.
    Inject<SignalOnSubSectorUnlocked> jSignalOnSubSectorUnlocked{this};
    Inject<SignalOnSubSectorUnlockedVerified> jSignalOnSubSectorUnlockedVerified{this};
    Inject<SignalOnSubSectorsUpdated> jSignalOnSubSectorsUpdated{this};
};

}  // namespace tarvello
