#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

struct OnHudBottomPanelIsVisibleSignal : Signal<bool> {};

}  // namespace tarvello
