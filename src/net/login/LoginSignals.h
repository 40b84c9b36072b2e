#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

struct AuthorizeResult;

// The player wants to log in, or out: with the game's account, and with the social network.
struct SignalGameAuthorize : Signal<> {};
struct SignalSocialAuthorize : Signal<> {};

/// An interactive login has ended, well or not.
struct SignalOnAuthorizeSocialProfile : Signal<const AuthorizeResult&> {};
/// An account that is not linked to the profile was logged out.
struct SocialNetworkLogout : Signal<> {};

// Nothing dispatches these.
struct OnFriendsUpdatedSignal : Signal<int> {};
struct OnFriendInvitedSignal : Signal<> {};
struct SignalOnUserInvited : Signal<> {};

}  // namespace tarvello
