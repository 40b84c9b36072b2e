#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

// The player wants to log in, or out: with the game's account, and with the social network.
struct SignalGameAuthorize : Signal<> {};
struct SignalSocialAuthorize : Signal<> {};

}  // namespace tarvello
