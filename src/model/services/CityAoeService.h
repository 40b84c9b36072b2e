/*
 * Declares the service that keeps coverage current: requests go out through LoadAoeData, and
 * answers come back through Apply, which hands buildings to Serve.
 */
#pragma once

#include "model/services/ICityAoeService.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IGameManager;
class IHappinessData;
class IServerCommunicator;
struct SignalOnDeleteRoads;
struct SignalOnMountObjects;
struct UserLevelUpSignal;

class CityAoeService final : public ICityAoeService, public Injectable {
public:
    void Init() override;
    void LoadAoeData(Callback<> answered) override;
    void LoadAoeDataWithDelay(float seconds) override;

private:
    // Gives the signals and the delay a handler without arguments; nobody waits for these loads.
    void Reload() { LoadAoeData({}); }
    void Apply(const CityAoeData& data);
    void Serve(IMapObject& building, const std::vector<ServiceBuildingType>& services);

    Inject<ICityTaxesService> jCityTaxesService{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IHappinessData> jHappinessData{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<SignalOnDeleteRoads> jDeleteRoadSignal{this};
    Inject<SignalOnMountObjects> jMountObjectsSignal{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};

    // The one pending delayed request; a new delayed call replaces it, while LoadAoeData leaves it
    // running.
    Subscription _loadRequestDelay;
};

}  // namespace tarvello
