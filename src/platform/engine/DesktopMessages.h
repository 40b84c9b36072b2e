#pragma once

#include <map>
#include <memory>
#include <string>

struct DBusConnection;
struct DBusPendingCall;

namespace tarvello {

/// The desktop's messages, which the player sees while the game's window is away.
class IDesktopMessages {
public:
    virtual ~IDesktopMessages() = default;

    // Neither waits for the desktop.
    virtual void Show(int identifier, const std::string& title, const std::string& text) = 0;
    virtual void Withdraw(int identifier) = 0;
};

class NoDesktopMessages final : public IDesktopMessages {
public:
    void Show(int, const std::string&, const std::string&) override {}
    void Withdraw(int) override {}
};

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
