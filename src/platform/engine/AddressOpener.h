#pragma once

#include <string>

#include "platform/object/Callback.h"

namespace tarvello {

/// Shows the player, outside the game, a web or mail address or a page that comes with it: "pages/en/help.html".
class IAddressOpener {
public:
    virtual ~IAddressOpener() = default;

    /// When nothing on this machine opens it, `failed` gets the place at which the player can look for himself. That
    /// may be at once, or take a moment.
    virtual void Open(const std::string& address, Callback<const std::string&> failed = {}) = 0;
};

/// Hands the address to the desktop. No shell sees it, and of the files only the game's own pages are taken, since an
/// address may come from a server.
class DesktopAddressOpener final : public IAddressOpener, public Owner {
public:
    explicit DesktopAddressOpener(std::string program = "xdg-open") : _program(std::move(program)) {}

    void Open(const std::string& address, Callback<const std::string&> failed) override;

private:
    std::string _program;
};

}  // namespace tarvello
