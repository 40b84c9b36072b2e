#pragma once

#include "model/ModelIds.h"
#include "model/services/ICityPopulation.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IDwellingHouseMapObject;
class IGameManager;
class IMapObject;
class IMapObjectsData;
struct SignalBuildFinishVerificated;
struct SignalOnBuildingRoadConnectionChanged;
struct SignalOnMovedMapObjectOnServer;
struct UserLevelUpSignal;

class MCityPopulation final : public ICityPopulation, public Injectable {
public:
    int GetPopulationCapacity() const override;
    int GetTotalCityPopulation() const override;

private:
    void PostConstruct() override;
    const std::vector<std::shared_ptr<IDwellingHouseMapObject>>& Dwellings() const;

    Inject<IGameManager> jGameManager{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<SignalBuildFinishVerificated> jSignalBuildFinishVerified{this};
    Inject<SignalOnBuildingRoadConnectionChanged> jSignalOnBuildingRoadConnectionChanged{this};
    Inject<SignalOnCityPopulationUpdated> jSignalOnCityPopulationUpdated{this};
    Inject<SignalOnMovedMapObjectOnServer> jSignalMoveMapObject{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};

    // Every dwelling asks for the capacity when its bubble is refreshed, so the casts are kept while the list stands.
    mutable std::vector<std::shared_ptr<IMapObject>> _listed;
    mutable std::vector<std::shared_ptr<IDwellingHouseMapObject>> _dwellings;
};

}  // namespace tarvello
