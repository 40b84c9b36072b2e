#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

class Node;

/// Nothing dispatches it.
struct SignalKivogemsIntro : Signal<Callback<Node&>> {};

}  // namespace tarvello
