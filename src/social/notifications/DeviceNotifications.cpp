/*
 * Runs a notification schedule inside the process. Schedule stores an entry with its due time, and
 * DeliverDue, called by a one-second timer and by the idle signal, hands what has come due to
 * Deliver. Deliver re-arms or drops the entry, then either dispatches OnReceived or, while the
 * application is paused, shows a desktop message that stays in _displayed until it is withdrawn.
 */
#include "social/notifications/DeviceNotifications.h"

#include "platform/engine/Application.h"
#include "platform/engine/DesktopMessages.h"
#include "platform/engine/IdleSignal.h"
#include "platform/log/Log.h"
#include "platform/reactive/Time.h"
#include "platform/reactive/Timers.h"

namespace tarvello {

void LocalDeviceNotifications::PostConstruct() {
    EveryReal(1, {this, &LocalDeviceNotifications::DeliverDue});
    jIdleSignal->AddListener(this, &LocalDeviceNotifications::DeliverDue);
    jApplication->OnPause.AddListener(this, [this] { CancelAllDisplayed(); });
}

int LocalDeviceNotifications::Schedule(const DeviceNotification& notification) {
    // The first identifier is 1, which leaves 0 free to mean none.
    _scheduled[++_lastIdentifier] = {notification, Time::Real() + notification.DelaySeconds};
    return _lastIdentifier;
}

void LocalDeviceNotifications::Cancel(int identifier) {
    _scheduled.erase(identifier);
    if (_displayed.erase(identifier) > 0) jDesktopMessages->Withdraw(identifier);
}

void LocalDeviceNotifications::CancelAllDisplayed() {
    for (const int identifier : std::exchange(_displayed, {})) jDesktopMessages->Withdraw(identifier);
}

void LocalDeviceNotifications::DeliverDue() {
    // Collected first, because Deliver erases from _scheduled and its listeners may cancel other
    // entries.
    std::vector<int> due;
    for (const auto& [identifier, notification] : _scheduled) {
        if (notification.DueAt <= Time::Real()) due.push_back(identifier);
    }
    for (const int identifier : due) Deliver(identifier);
}

void LocalDeviceNotifications::Deliver(int identifier) {
    const auto scheduled = _scheduled.find(identifier);
    // A listener of an earlier delivery in the same pass may have cancelled this one.
    if (scheduled == _scheduled.end()) return;
    const DeviceNotification due = scheduled->second;
    if (due.RepeatSeconds > 0) {
        // Counted from the due time, not from now: due at 100 with a repeat of 60 and delivered at
        // 103, it is next due at 160.
        scheduled->second.DueAt += due.RepeatSeconds;
    } else {
        _scheduled.erase(scheduled);
    }

    Log::Info("{}: {} {}", _channelNames[due.Channel], due.Title, due.Text);
    if (!jApplication->IsPaused()) return OnReceived.Dispatch(identifier, due);
    _displayed.insert(identifier);
    jDesktopMessages->Show(identifier, due.Title, due.Text);
}

}  // namespace tarvello
