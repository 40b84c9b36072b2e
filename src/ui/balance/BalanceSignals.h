#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

// Each asks a counter to read the player's data again.
struct SignalSoftCurrencyUpdate : Signal<> {};
struct SignalHardCurrencyUpdate : Signal<> {};
struct SignalGoldCurrencyUpdate : Signal<> {};
struct SignalPopulationUpdate : Signal<> {};
struct SignalInfoKivoGemsCurrencyUpdate : Signal<> {};
struct SignalUpdateBalancePanelCounters : Signal<> {};

struct HideBalancePanelTooltipSignal : Signal<> {};
struct SignalWarehouseChangeState : Signal<bool> {};

}  // namespace tarvello
