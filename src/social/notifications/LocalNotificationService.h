#pragma once

#include <unordered_map>

#include "core/framework/IGameService.h"
#include "platform/vendors/DeviceNotifications.h"
#include "social/notifications/NotificationData.h"

namespace tarvello {

class Fields;
class IGameSettings;
class SettingsLibrary;
struct CancelAllPushNotificationSignal;

/// What one type of notification says, and where.
struct AndroidNotificationConfig {
    void Describe(Fields& fields);

    LocalNotificationType Type = LocalNotificationType::None;
    // Keys of the terms "Notifications/". Any one description is chosen.
    std::string Title;
    std::vector<std::string> Descriptions;
    NotificationStyle Style = NotificationStyle::None;
    Color Tint;
    int RepeatSeconds = 0;
    NotificationChannel Channel;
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
    void Dispose() override { _untilDisposed.Reset(); }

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
    std::unordered_map<TypeId, std::map<int, int>> _identifiers;
    Scope _untilDisposed;
};

using AndroidLocalNotificationService = LocalNotificationService;

}  // namespace tarvello
