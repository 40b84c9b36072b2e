#pragma once

#include <string>
#include <vector>

#include "platform/object/Signal.h"
#include "platform/object/TypeId.h"
#include "platform/values/Enum.h"

namespace tarvello {

NAMED_ENUM(LocalNotificationType, None, BuildingConstructed, BuildingUpgraded, TimeToCook = 6, FoodIsReady, Auction,
           AuctionPurchase, StorageFull, FriendVisit, LongAgoNotPlay, ProductionComplete, HarvestReady, TaxesReady);

/// A request to be told when some work is done.
struct NotificationData {
    // The key by which it is cancelled.
    TypeId SourceType;
    int Id = 0;

    LocalNotificationType Type = LocalNotificationType::None;
    int FireTime = 0;                 ///< Seconds from now.
    std::vector<std::string> Params;  ///< For its title and its description.
};

struct PushNotificationSignal : Signal<const NotificationData&> {};
struct CancelPushNotificationSignal : Signal<TypeId, int> {};
/// With whether the game was opened from a notification.
struct NotificationInitSignal : Signal<bool> {};

}  // namespace tarvello
