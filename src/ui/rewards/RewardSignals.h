#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

/// After it, flying rewards find their targets on the balance panel.
struct InitFlyingPanelSignal : Signal<> {};

}  // namespace tarvello
