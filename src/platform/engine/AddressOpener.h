#pragma once

#include <string>

namespace tarvello {

/// Shows the player, outside the game, a web or mail address or a page that comes with it: "pages/en/help.html".
class IAddressOpener {
public:
    virtual ~IAddressOpener() = default;

    /// False, and a warning in the log, when it could not be handed over.
    virtual bool Open(const std::string& address) = 0;
};

/// Hands the address to the desktop. No shell sees it, and of the files only the game's own pages are taken, since an
/// address may come from a server.
class DesktopAddressOpener final : public IAddressOpener {
public:
    explicit DesktopAddressOpener(std::string program = "xdg-open") : _program(std::move(program)) {}

    bool Open(const std::string& address) override;

private:
    std::string _program;
};

}  // namespace tarvello
