#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

// For payments in real money, which the game does not take.
struct SignalOnFirstPay : Signal<> {};
struct PurchaseFinishedSignal : Signal<> {};

}  // namespace tarvello
