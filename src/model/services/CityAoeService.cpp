/*
 * Fetches the city's coverage from the server and spreads the answer over the model. Mounted
 * objects, deleted roads and level-ups lead to Reload, as does the delayed call once its time is
 * up. Apply then writes the happiness, the services of the listed buildings and the providers'
 * lists of served buildings, and asks for new taxes. It dispatches the data last, when listeners
 * can already read the updated buildings.
 */
#include "model/services/CityAoeService.h"

#include "model/city/CitySignals.h"
#include "model/city/IGameManager.h"
#include "model/player/PlayerSignals.h"
#include "model/production/IProductionBuilding.h"
#include "model/services/BuildingNeedHappiness.h"
#include "model/services/IAoeBuilding.h"
#include "model/services/ICityPopulation.h"
#include "net/IServerCommunicator.h"
#include "platform/reactive/Timers.h"

namespace tarvello {

void CityAoeService::Init() {
    jMountObjectsSignal->AddUniqueListener(_untilDisposed, this, &CityAoeService::Reload);
    jDeleteRoadSignal->AddUniqueListener(_untilDisposed, this, &CityAoeService::Reload);
    jUserLevelUpSignal->AddUniqueListener(_untilDisposed, this, &CityAoeService::Reload);
}

void CityAoeService::LoadAoeData(Callback<> answered) {
    const auto apply = [this, answered](const CityAoeData& data) {
        answered();
        Apply(data);
    };
    jServerCommunicator->LoadAoeDataNew({this, apply});
}

void CityAoeService::LoadAoeDataWithDelay(float seconds) {
    // Dropping the pending wait restarts it: with a delay of 1, calls at 0 and 0.6 seconds make
    // one request, at 1.6.
    _loadRequestDelay.Cancel();
    _loadRequestDelay = After(seconds, {_untilDisposed, this, &CityAoeService::Reload});
}

void CityAoeService::Apply(const CityAoeData& data) {
    jHappinessData->UpdateData(data.Happiness);
    for (const auto& [mapId, services] : data.AoeData) {
        // Ids that find no object are skipped, and a building that the answer omits keeps its old
        // state.
        if (const MapObjectPtr building = jGameManager->FindMapObjectById(mapId)) Serve(*building, services);
    }
    for (const auto& [mapId, served] : data.ConnectedToServices) {
        if (const auto provider = jGameManager->FindMapObjectById<IAoeBuilding>(mapId)) provider->AoeConnected = served;
    }
    jCityTaxesService->LoadNewTaxes();
    OnCityAoeDataReceived.Dispatch(data);
}

void CityAoeService::Serve(IMapObject& building, const std::vector<ServiceBuildingType>& services) {
    if (const auto dwelling = building.As<BuildingNeedHappiness>()) {
        // An unfinished building is marked verified below, but keeps its previous service flags.
        if (dwelling->IsFunctionalConstructionComplete()) dwelling->SetActiveServices(services);
        dwelling->IsVerificated = true;
    } else if (const auto consumer = building.As<IBuildingWithElectricity>()) {
        const bool isPowered = !services.empty();
        if (consumer->IsEnabledEnergy() != isPowered) consumer->SetEnabledEnergy(isPowered);
        consumer->IsVerificated = true;
    }
}

}  // namespace tarvello
