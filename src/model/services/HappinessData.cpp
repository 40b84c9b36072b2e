/*
 * Passes each happiness value from the server on to the city and the listeners; level-ups and
 * changed status effects request a fresh one, which UpdateData takes in.
 */
#include "model/services/HappinessData.h"

#include "model/city/IUserCity.h"
#include "model/player/PlayerSignals.h"
#include "model/services/ICityStatusEffectService.h"
#include "net/IServerCommunicator.h"

namespace tarvello {

void HappinessData::PostConstruct() {
    jUserLevelUpSignal->AddListener(this, &HappinessData::Reload);
    jCityStatusEffectService->StatusEffectsChanged.AddListener(this, &HappinessData::Reload);
}

int HappinessData::TotalHappinessPercent() const {
    return jUserCity->Happiness;
}

void HappinessData::UpdateData(int percent) {
    // Both values are set before either signal, so listeners can compare old and new.
    _previousHappinessPercent = std::exchange(jUserCity->Happiness, percent);
    jUpdatePopulationSatisfactionSignal->Dispatch(*this);
    jSignalUpdateHappiness->Dispatch();
}

void HappinessData::Reload() {
    jServerCommunicator->GetHappinessInfo({this, &HappinessData::UpdateData});
}

}  // namespace tarvello
