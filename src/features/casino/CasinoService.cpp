/*
 * Starts the casino service and then watches the free spin. `OnInitialize` holds the start open
 * until `OnLoaded` has stored the server's answer and started the tick.
 */
#include "features/casino/CasinoService.h"

#include <limits>

#include "core/time/ITimerManager.h"
#include "model/player/IPlayerProfile.h"
#include "net/IServerCommunicator.h"

namespace tarvello {

void CasinoService::OnInitialize() {
    // Without this, `Init` would finish the start before the wheel is loaded.
    Retain();
    _hasFreeSpin = jPlayerProfile->CasinoHasFreeSpin();
    jServerCommunicator->LoadUserCasino({_untilDisposed, this, &CasinoService::OnLoaded});
}

void CasinoService::OnLoaded(const CasinoData* data) {
    // Null clears the wheel's data, and the start is released all the same.
    jUserCasino->SetData(data ? std::optional(*data) : std::nullopt);
    jTimerManager->StartRealTimer(std::numeric_limits<float>::max(), {},
                                  {_untilDisposed, this, &CasinoService::OnTick});
    Release();
}

void CasinoService::OnTick() {
    if (jPlayerProfile->CasinoHasFreeSpin() == _hasFreeSpin) return;
    // Flips before the signal, so that a listener asking `HasFreeSpin` gets the new state.
    _hasFreeSpin = !_hasFreeSpin;
    (_hasFreeSpin ? OnFreeSpinCooldownEnded : OnFreeSpinCooldownStarted).Dispatch();
}

}  // namespace tarvello
