#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

/// Comes a few times a second while the game is paused, when no frames run.
struct IdleSignal : Signal<> {};

}  // namespace tarvello
