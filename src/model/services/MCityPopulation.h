/*
 * Declares the population count, which keeps no figures of its own and reaches the dwellings
 * through IGameManager.
 */
#pragma once

#include "model/services/ICityPopulation.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IGameManager;
class IMapObjectsData;
struct SignalBuildFinishVerificated;
struct SignalOnBuildingRoadConnectionChanged;
struct SignalOnMovedMapObjectOnServer;
struct UserLevelUpSignal;

class MCityPopulation final : public ICityPopulation, public Injectable {
public:
    // Like the total below, this walks the whole list of dwellings on each call, so keep the
    // result instead of asking repeatedly.
    int GetPopulationCapacity() const override;
    int GetTotalCityPopulation() const override;

private:
    void PostConstruct() override;

    /// Over the Town's dwellings.
    int Sum(auto peopleIn) const;

    Inject<IGameManager> jGameManager{this};
    // Supplies the earlier level's figures for dwellings that are being upgraded.
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<SignalBuildFinishVerificated> jSignalBuildFinishVerified{this};
    Inject<SignalOnBuildingRoadConnectionChanged> jSignalOnBuildingRoadConnectionChanged{this};
    Inject<SignalOnCityPopulationUpdated> jSignalOnCityPopulationUpdated{this};
    Inject<SignalOnMovedMapObjectOnServer> jSignalMoveMapObject{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};
};

}  // namespace tarvello
