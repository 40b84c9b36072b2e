#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

// Nothing dispatches these.
struct SignalBlockExitGamePopup : Signal<> {};
struct SignalUnBlockExitGamePopup : Signal<> {};
struct SignalDisableStandardUICanvas : Signal<> {};

}  // namespace tarvello
