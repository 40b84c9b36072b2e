/*
 * Shows and withdraws desktop notifications over a private connection to the session bus. `Show`
 * connects when it must, sends the message and keeps the pending reply under the caller's
 * identifier. `Withdraw` takes that reply out, reads from it the number that the desktop gave the
 * message, and asks for that number to be closed. Without a bus nothing is ever kept, so
 * `Withdraw` returns before it touches the connection.
 */
#include "platform/engine/DesktopMessages.h"

#include <dbus/dbus.h>

#include "platform/log/Log.h"

namespace tarvello {
namespace {

using MessagePtr = std::unique_ptr<DBusMessage, decltype(&dbus_message_unref)>;

MessagePtr CallTo(const char* method) {
    constexpr const char* Service = "org.freedesktop.Notifications";
    return {dbus_message_new_method_call(Service, "/org/freedesktop/Notifications", Service, method),
            dbus_message_unref};
}

MessagePtr Notification(const char* title, const char* text) {
    const char* application = "Tarvello";
    const char* icon = "";
    const char* const* noActions = nullptr;
    const uint32_t replaced = 0;
    const int32_t defaultExpiry = -1;

    MessagePtr message = CallTo("Notify");
    dbus_message_append_args(message.get(), DBUS_TYPE_STRING, &application, DBUS_TYPE_UINT32, &replaced,
                             DBUS_TYPE_STRING, &icon, DBUS_TYPE_STRING, &title, DBUS_TYPE_STRING, &text,
                             DBUS_TYPE_ARRAY, DBUS_TYPE_STRING, &noActions, 0, DBUS_TYPE_INVALID);
    // The hints are a dictionary, which `dbus_message_append_args` cannot write. The service
    // expects one even if it is empty, and the expiry after it.
    DBusMessageIter arguments;
    DBusMessageIter hints;
    dbus_message_iter_init_append(message.get(), &arguments);
    dbus_message_iter_open_container(&arguments, DBUS_TYPE_ARRAY, "{sv}", &hints);
    dbus_message_iter_close_container(&arguments, &hints);
    dbus_message_iter_append_basic(&arguments, DBUS_TYPE_INT32, &defaultExpiry);
    return message;
}

}  // namespace

DesktopMessages::~DesktopMessages() {
    _shown.clear();
    if (!_bus) return;
    // A private connection has to be closed by its owner before the last reference goes.
    dbus_connection_close(_bus);
    dbus_connection_unref(_bus);
}

void DesktopMessages::Show(int identifier, const std::string& title, const std::string& text) {
    if (!Connect()) return;
    DBusPendingCall* answer = nullptr;
    dbus_connection_send_with_reply(_bus, Notification(title.c_str(), text.c_str()).get(), &answer,
                                    DBUS_TIMEOUT_INFINITE);
    dbus_connection_flush(_bus);
    // A second message under the same identifier takes the place of the first, which can then no
    // longer be withdrawn.
    if (answer) _shown[identifier] = {answer, dbus_pending_call_unref};
}

void DesktopMessages::Withdraw(int identifier) {
    const auto shown = _shown.extract(identifier);
    if (!shown) return;
    // Reads what has come in without waiting. Only dispatching it completes the pending reply that
    // is looked at below.
    dbus_connection_read_write(_bus, 0);
    while (dbus_connection_dispatch(_bus) == DBUS_DISPATCH_DATA_REMAINS) {
    }

    // A desktop that has not answered yet is not waited for; its message goes by itself.
    if (!dbus_pending_call_get_completed(shown.mapped().get())) return;
    const MessagePtr answer{dbus_pending_call_steal_reply(shown.mapped().get()), dbus_message_unref};
    uint32_t name = 0;
    // An error reply carries no number, so there is nothing to close.
    if (!dbus_message_get_args(answer.get(), nullptr, DBUS_TYPE_UINT32, &name, DBUS_TYPE_INVALID)) return;

    const MessagePtr close = CallTo("CloseNotification");
    dbus_message_append_args(close.get(), DBUS_TYPE_UINT32, &name, DBUS_TYPE_INVALID);
    dbus_connection_send(_bus, close.get(), nullptr);
    dbus_connection_flush(_bus);
}

bool DesktopMessages::Connect() {
    if (_bus) return true;
    _bus = dbus_bus_get_private(DBUS_BUS_SESSION, nullptr);
    if (!_bus) {
        Log::Info("This desktop shows no messages");
        return false;
    }
    // Left as it is, libdbus would end the whole process when the bus goes away.
    dbus_connection_set_exit_on_disconnect(_bus, false);
    return true;
}

}  // namespace tarvello
