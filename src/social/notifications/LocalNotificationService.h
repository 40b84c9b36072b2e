/*
 * Holds the configuration of each notification type and the service that applies it to requests.
 * An AndroidNotificationConfig ties a type to its wording, its look and the channel it goes out
 * on. PostConstruct withdraws what is still displayed, while Init, a separate step, attaches the
 * signals and loads the settings. Until Init has run, requests are not heard.
 */
#pragma once

#include <unordered_map>

#include "core/framework/IGameService.h"
#include "social/notifications/DeviceNotifications.h"
#include "social/notifications/NotificationData.h"

namespace tarvello {

class Fields;
class IGameSettings;
class SettingsLibrary;
struct CancelAllPushNotificationSignal;

/// All zero for a notification that comes once.
struct RepeatInterval {
    void Describe(Fields& fields);
    // For 1 day, 2 hours, 3 minutes and 4 seconds: 26 hours, then 1563 minutes, then 93784
    // seconds. With a 32-bit int the result overflows beyond about 24855 days.
    int TotalSeconds() const { return ((Days * 24 + Hours) * 60 + Minutes) * 60 + Seconds; }

    int Days = 0;
    int Hours = 0;
    int Minutes = 0;
    int Seconds = 0;
};

/// What one type of notification says.
struct AndroidNotificationDataConfig {
    void Describe(Fields& fields);

    // Keys of the terms "Notifications/". Any one description is chosen.
    std::string Title;
    std::vector<std::string> Descriptions;

    // The device shows the game's own icon instead.
    std::string SmallIconName;
    std::string LargeIconName;

    // The type is qualified because the member has the same name and hides it inside this struct.
    tarvello::RepeatInterval RepeatInterval;
    NotificationStyle Style = NotificationStyle::None;
    tarvello::Color Color;
};

using AndroidNotificationChannelConfig = NotificationChannel;

struct AndroidNotificationConfig {
    void Describe(Fields& fields);

    LocalNotificationType Type = LocalNotificationType::None;
    AndroidNotificationDataConfig Notification;
    AndroidNotificationChannelConfig Channel;
};

struct AndroidNotificationSettings {
    void Describe(Fields& fields);

    std::vector<AndroidNotificationConfig> Configs;
};

class ILocalNotificationService : public IGameService {};

/// Turns requests into the device's notifications, while the player wants them.
class LocalNotificationService final : public ILocalNotificationService, public Injectable {
public:
    void Init() override;

private:
    void PostConstruct() override { jDevice->CancelAllDisplayed(); }
    void SendNotification(const NotificationData& data);
    void Cancel(TypeId sourceType, int id);
    void OnReceived(int identifier, const DeviceNotification& notification);

    Inject<IDeviceNotifications> jDevice{this};
    Inject<IGameSettings> jGameSettings{this};
    Inject<SettingsLibrary> jSettingsLibrary{this};
    Inject<PushNotificationSignal> jPushNotificationSignal{this};
    Inject<CancelPushNotificationSignal> jCancelPushNotificationSignal{this};
    Inject<CancelAllPushNotificationSignal> jCancelAllPushNotificationSignal{this};
    Inject<NotificationInitSignal> jNotificationInitSignal{this};

    std::shared_ptr<AndroidNotificationSettings> _settings;
    // From source type and request id to the device's identifier. Only Cancel removes a record;
    // delivery and cancelling everything leave it, so a value may name a notification that no
    // longer exists.
    std::unordered_map<TypeId, std::map<int, int>> _identifiers;
};

using AndroidLocalNotificationService = LocalNotificationService;

}  // namespace tarvello
