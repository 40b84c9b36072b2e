/*
 * Dispatches false for each holder that is added and then checks every frame, until none is left
 * and it can dispatch true.
 */
#include "platform/reactive/VisibilitySignal.h"

#include "platform/reactive/Timers.h"

namespace tarvello {

void VisibilitySignal::HideWhile(const OwnedBy& holder) {
    _holders.Add(holder);
    _whileHidden.Reset();
    EveryFrame({_whileHidden, this, &VisibilitySignal::ShowIfFree});
    Dispatch(false);
}

void VisibilitySignal::ShowIfFree() {
    if (_holders.Any()) return;
    _whileHidden.Reset();
    Dispatch(true);
}

}  // namespace tarvello
