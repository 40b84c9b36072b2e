#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

/// The player wants no notifications, so those that are scheduled must go.
struct CancelAllPushNotificationSignal : Signal<> {};

}  // namespace tarvello
