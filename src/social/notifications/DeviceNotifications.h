#pragma once

#include <map>
#include <set>
#include <string>

#include "platform/inject/Inject.h"
#include "platform/math/Color.h"
#include "platform/object/Signal.h"
#include "platform/values/Enum.h"

namespace tarvello {

class Application;
class IDesktopMessages;
struct IdleSignal;

NAMED_ENUM(NotificationImportance, None = 0, Low = 2, Default = 3, High = 4);
NAMED_ENUM(NotificationStyle, None = 0, BigTextStyle = 2);

struct NotificationChannel {
    void Describe(auto& fields) {
        fields("Id", Id)("Name", Name)("Description", Description)("Importance", Importance);
    }

    std::string Id;
    std::string Name;
    std::string Description;
    NotificationImportance Importance = NotificationImportance::Default;
};

struct DeviceNotification {
    std::string Channel;
    std::string Title;
    std::string Text;
    NotificationStyle Style = NotificationStyle::None;
    Color Tint;
    double DelaySeconds = 0;
    double RepeatSeconds = 0;  ///< 0 for once.
};

/// The device's own notifications.
class IDeviceNotifications : public Injectable {
public:
    virtual void RegisterChannel(const NotificationChannel& channel) = 0;
    /// Returns its identifier.
    virtual int Schedule(const DeviceNotification& notification) = 0;
    /// Whether it is scheduled or displayed.
    virtual void Cancel(int identifier) = 0;
    virtual void CancelAllScheduled() = 0;
    virtual void CancelAllDisplayed() = 0;
    virtual bool WasOpenedFromNotification() const = 0;

    /// One has come due while the game runs.
    Signal<int, const DeviceNotification&> OnReceived;
};

/// Keeps a schedule while the game runs. What comes due is logged, and shown on the desktop if the game is paused,
/// until that ends.
class LocalDeviceNotifications final : public IDeviceNotifications {
public:
    void RegisterChannel(const NotificationChannel& channel) override { _channelNames[channel.Id] = channel.Name; }
    int Schedule(const DeviceNotification& notification) override;
    void Cancel(int identifier) override;
    void CancelAllScheduled() override { _scheduled.clear(); }
    void CancelAllDisplayed() override;
    bool WasOpenedFromNotification() const override { return false; }

    struct ScheduledNotification : DeviceNotification {
        double DueAt = 0;  // In real time.
    };

    const std::map<int, ScheduledNotification>& Scheduled() const { return _scheduled; }

private:
    void PostConstruct() override;
    void DeliverDue();
    void Deliver(int identifier);

    Inject<Application> jApplication{this};
    Inject<IdleSignal> jIdleSignal{this};
    Inject<IDesktopMessages> jDesktopMessages{this};

    std::map<std::string, std::string> _channelNames;
    std::map<int, ScheduledNotification> _scheduled;
    std::set<int> _displayed;
    int _lastIdentifier = 0;
};

}  // namespace tarvello
