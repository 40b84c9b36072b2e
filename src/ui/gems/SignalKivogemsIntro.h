#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

class Node;

struct SignalKivogemsIntro : Signal<Callback<Node&>> {};

}  // namespace tarvello
