/*
 * Counts taxes up between server readings and pays them out. A reading replaces the record, and
 * Update starts a timer whose ticks compute CurrentCoins until the hall is full. Collect empties
 * the record at once, then waits for the server, whose answer brings the coins paid and the record
 * to count from next.
 */
#include "model/services/CityTaxesService.h"

#include "core/game/IKivoAnalytics.h"
#include "core/time/ITimerManager.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "net/IServerCommunicator.h"
#include "platform/values/Numbers.h"

namespace tarvello {

void CityTaxesService::LoadNewTaxes(Callback<> loaded) {
    const auto answered = [this, loaded](const CityTaxes& taxes) {
        _cityTaxes = taxes;
        Update();
        loaded();
    };
    jServerCommunicator->GetTaxesInfo({this, answered});
}

void CityTaxesService::Update() {
    CancelAndReset(_timer);
    if (_cityTaxes.LeftCityHallTime > 0) {
        _coinsBeforeTimerStart = _cityTaxes.CurrentCoins;
        _timer =
            jTimerManager->StartServerTimer(ITimer::Forever, {}, {_untilDisposed, this, &CityTaxesService::OnTick});
    }
    TaxesChanged.Dispatch();
}

void CityTaxesService::OnTick(float elapsed) {
    const bool isFull = elapsed > _cityTaxes.LeftCityHallTime;
    const float seconds = std::min(elapsed, _cityTaxes.LeftCityHallTime);
    const float accrued = _cityTaxes.CoinsPerSecond > 0 ? seconds / (1 / _cityTaxes.CoinsPerSecond) : 0;
    const double before = _coinsBeforeTimerStart;
    // Worked out from the starting balance on each tick, so rounding errors don't add up. At 0.5
    // coins per second, with 9.5 seconds left and 3 coins before, 5 seconds accrue 2.5, cut to 2,
    // which gives 5; past 9.5 seconds the 4.75 stays uncut, and 7.75 rounds to 8.
    const int coins = RoundToInt(before + (isFull ? accrued : std::trunc(accrued)));

    if (isFull) CancelAndReset(_timer);
    // A full hall is announced even when the last tick adds no coin.
    if (std::exchange(_cityTaxes.CurrentCoins, coins) != coins || isFull) TaxesChanged.Dispatch();
}

void CityTaxesService::Collect(Callback<int> collected) {
    if (!AnyTaxesAccrued()) return;

    // The timer must stop too, or a tick would bring the coins back. With none left, a second
    // Collect returns early unless a new reading arrives in between.
    CancelAndReset(_timer);
    _cityTaxes.CurrentCoins = 0;
    TaxesChanged.Dispatch();
    const auto answered = [this, collected](int coins, const CityTaxes& taxes) {
        collected(coins);
        OnCollected(coins, taxes);
    };
    jServerCommunicator->CollectTaxes({this, answered});
}

void CityTaxesService::OnCollected(int coins, const CityTaxes& taxes) {
    TaxesCollected.Dispatch(coins);
    jPlayerProfile->PlayerResources().AddSoftCurrency(coins);
    _cityTaxes = taxes;
    Update();
    jKivoAnalytics->OnPlayerCurrenciesIncrease(CurencyType::Coins, coins, AwardSourcePlace::Tax, "");
}

}  // namespace tarvello
