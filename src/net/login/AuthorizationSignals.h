#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

struct AuthorizationStartedSignal : Signal<> {};
struct AuthorizationSuccessSignal : Signal<int /*player id*/> {};

}  // namespace tarvello
