#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

// The player wants to log in, or out: with the game's account, and with the social network.
struct SignalGameAuthorize : Signal<> {};
struct SignalSocialAuthorize : Signal<> {};

// Nothing dispatches these.
struct OnFriendsUpdatedSignal : Signal<int> {};
struct OnFriendInvitedSignal : Signal<> {};

}  // namespace tarvello
