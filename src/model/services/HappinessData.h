/*
 * Declares the access to the city's happiness, of which only the previous value is kept here; the
 * present one lives in IUserCity.
 */
#pragma once

#include "model/services/ICityPopulation.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class ICityStatusEffectService;
class IServerCommunicator;
class IUserCity;
struct UserLevelUpSignal;

class HappinessData final : public IHappinessData, public Injectable {
public:
    int TotalHappinessPercent() const override;
    int PreviousHappinessPercent() const { return _previousHappinessPercent; }
    void UpdateData(int percent) override;

private:
    void PostConstruct() override;
    void Reload();

    Inject<ICityStatusEffectService> jCityStatusEffectService{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IUserCity> jUserCity{this};
    Inject<SignalUpdateHappiness> jSignalUpdateHappiness{this};
    Inject<UpdatePopulationSatisfactionSignal> jUpdatePopulationSatisfactionSignal{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};

    // The value before the latest update, changed or not: after updates to 60, 75 and 75 again, it
    // is 75.
    int _previousHappinessPercent = 0;
};

}  // namespace tarvello
