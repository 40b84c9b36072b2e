#pragma once

#include "platform/vendors/DeviceNotifications.h"

struct DBusConnection;
struct DBusMessage;
struct DBusPendingCall;

namespace tarvello {

/// The messages of a desktop that has the usual notification service on its session bus. On any other, nothing shows.
class DesktopMessages final : public IDesktopMessages {
public:
    ~DesktopMessages() override;

    void Show(int identifier, const std::string& title, const std::string& text) override;
    void Withdraw(int identifier) override;

private:
    bool Connect();

    DBusConnection* _bus = nullptr;
    std::map<int, std::shared_ptr<DBusPendingCall>> _shown;  // Whose answers name the messages.
};

}  // namespace tarvello
