/*
 * Keeps notifications inside the running program: a timer per notification leads to `Deliver`,
 * which records it as displayed, logs it and dispatches it to listeners.
 */
#include "platform/vendors/DeviceNotifications.h"

#include "platform/log/Log.h"
#include "platform/reactive/Timers.h"

namespace tarvello {

int LocalDeviceNotifications::Schedule(const DeviceNotification& notification) {
    const int identifier = ++_lastIdentifier;
    _scheduled[identifier] = notification;
    AfterReal(notification.DelaySeconds, {this, [=, this] { Deliver(identifier); }});
    return identifier;
}

void LocalDeviceNotifications::Cancel(int identifier) {
    _scheduled.erase(identifier);
    _displayed.erase(identifier);
}

void LocalDeviceNotifications::Deliver(int identifier) {
    // `Cancel` leaves the timer running, so a cancelled notification is stopped here, and its
    // repeats with it.
    if (!_scheduled.contains(identifier)) return;
    // A copy, because the erase below, or a listener that cancels, removes the stored entries.
    const DeviceNotification due = _displayed[identifier] = _scheduled.at(identifier);
    if (due.RepeatSeconds > 0) {
        AfterReal(due.RepeatSeconds, {this, [=, this] { Deliver(identifier); }});
    } else {
        _scheduled.erase(identifier);
    }
    Log::Info("{}: {} {}", _channelNames[due.Channel], due.Title, due.Text);
    OnReceived.Dispatch(identifier, due);
}

}  // namespace tarvello
