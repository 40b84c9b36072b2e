#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

// Each asks a counter to read the player's data again.
struct SignalSoftCurrencyUpdate : Signal<> {};
struct SignalHardCurrencyUpdate : Signal<> {};
struct SignalGoldCurrencyUpdate : Signal<> {};
struct SignalPopulationUpdate : Signal<> {};
struct SignalInfoKivoGemsCurrencyUpdate : Signal<> {};

struct HideBalancePanelTooltipSignal : Signal<> {};

// Nothing dispatches these.
struct SignalUpdateBalancePanelCounters : Signal<> {};
struct SignalWarehouseChangeState : Signal<bool> {};

}  // namespace tarvello
