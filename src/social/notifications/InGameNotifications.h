/*
 * A common base for in-game messages, with their type, read state and time of arrival; they are
 * held by shared pointer and announced in batches by a signal.
 */
#pragma once

#include <memory>
#include <vector>

#include "core/time/DateTimeUtils.h"
#include "platform/object/Signal.h"
#include "platform/values/Enum.h"

namespace tarvello {

// Pvp follows System as 2, Gift is set to 4 and Help follows as 5, so 3 belongs to no type.
NAMED_ENUM(NotificationTypes, System = 1, Pvp, Gift = 4, Help);

/// A message to the player inside the game. Nothing sends one.
class IInGameNotification {
public:
    virtual ~IInGameNotification() = default;

    virtual void OnNotificationLoad() = 0;
    virtual void UseNotification() = 0;

    DateTime RecivedTime() const { return DateTime{std::chrono::seconds{RecivedUnixTime}}; }

    int NotificationId = 0;
    int64_t RecivedUnixTime = 0;
    bool IsRead = false;
    NotificationTypes NotificationType = NotificationTypes::System;
};

using InGameNotificationPtr = std::shared_ptr<IInGameNotification>;

struct SignalOnRecivedNewInGameNotifications : Signal<const std::vector<InGameNotificationPtr>&> {};

}  // namespace tarvello
