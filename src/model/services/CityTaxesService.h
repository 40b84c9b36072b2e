/*
 * Declares the tax counter: one record, the balance its counting starts from, and the timer.
 */
#pragma once

#include "core/time/ITimer.h"
#include "model/services/ICityTaxesService.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IKivoAnalytics;
class IPlayerProfile;
class IServerCommunicator;
class ITimerManager;

class CityTaxesService final : public ICityTaxesService, public Injectable {
public:
    // The default record has no time left, so with it this starts no timer and just dispatches
    // TaxesChanged.
    void Init() override { Update(); }

    const CityTaxes& GetCityTaxes() const override { return _cityTaxes; }
    void Collect(Callback<int> collected) override;
    void Update() override;
    void LoadNewTaxes(Callback<> loaded) override;

private:
    void OnTick(float elapsed);
    void OnCollected(int coins, const CityTaxes& taxes);

    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<ITimerManager> jTimerManager{this};

    // Ticks and Collect rewrite its CurrentCoins, so it is no plain copy of the last reading.
    CityTaxes _cityTaxes;
    int _coinsBeforeTimerStart = 0;
    TimerRef _timer;
};

}  // namespace tarvello
