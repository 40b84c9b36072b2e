#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

/// The tutorial or a hint has begun or ended.
struct SignalSoftAndHardTutorialCommonStateChanged : Signal<bool> {};

}  // namespace tarvello
