/*
 * Hands an address to the desktop's opener program, after checking that it is a web or mail
 * address or one of the game's own pages. A true result means that the program was started, not
 * that it showed anything.
 */
#include "platform/storage/AddressOpener.h"

#include <algorithm>
#include <cstring>
#include <thread>

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "platform/assets/AssetLibrary.h"
#include "platform/log/Log.h"
#include "platform/values/Text.h"

namespace tarvello {

namespace {

bool IsWebOrMail(const std::string& address) {
    const std::string lower = ToLower(address);
    return lower.starts_with("https://") || lower.starts_with("http://") || lower.starts_with("mailto:");
}

bool IsOwnPage(const std::string& address) {
    return std::ranges::count(AssetLibrary::BuiltIn().FilesIn("pages"), address) > 0;
}

}  // namespace

bool DesktopAddressOpener::Open(const std::string& address) {
    std::string argument = address;
    if (IsOwnPage(address)) {
        argument = AssetLibrary::BuiltIn().Folder() / address;
    } else if (!IsWebOrMail(address)) {
        Log::Warning("\"{}\" is no web or mail address, nor a page of the game", address);
        return false;
    }

    // No shell reads this, so spaces or '&' in the address stay within one argument.
    char* const arguments[] = {_program.data(), argument.data(), nullptr};
    pid_t child = 0;
    // The error comes as the return value, not in `errno`.
    if (const int error = posix_spawnp(&child, _program.c_str(), nullptr, nullptr, arguments, environ)) {
        Log::Warning("Cannot open {} with {}: {}", address, _program, std::strerror(error));
        return false;
    }
    // Without the wait, the ended child would stay behind as a zombie.
    std::thread([child] { waitpid(child, nullptr, 0); }).detach();  // It may last as long as the browser does.
    return true;
}

}  // namespace tarvello
