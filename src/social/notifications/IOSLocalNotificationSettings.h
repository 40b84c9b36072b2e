#pragma once

#include <string>
#include <vector>

#include "platform/values/OrderedMap.h"
#include "social/notifications/NotificationData.h"

namespace tarvello {

// What the notifications would say on iOS, for which there is no service.

struct IOSNotificationDataConfig {
    void Describe(auto& fields) {
        fields("Identifier", Identifier)("Title", Title)("SubTitles", SubTitles)("Repeat", Repeat);
    }

    std::string Identifier;
    std::string Title;
    std::vector<std::string> SubTitles;
    bool Repeat = false;
};

struct IOSLocalNotificationSettings {
    void Describe(auto& fields) { fields("ConfigPerType", ConfigPerType); }

    OrderedMap<LocalNotificationType, IOSNotificationDataConfig> ConfigPerType;
};

}  // namespace tarvello
