#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

/// A map has numbered its views anew, so whatever floats over them must sort itself again.
struct UpdateWorldSpaceDepth : Signal<> {};

}  // namespace tarvello
