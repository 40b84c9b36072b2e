#include "platform/storage/AddressOpener.h"

#include <cstring>
#include <thread>

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "platform/log/Log.h"
#include "platform/values/Text.h"

namespace tarvello {

bool DesktopAddressOpener::Open(const std::string& address) {
    const std::string lower = ToLower(address);
    if (!lower.starts_with("https://") && !lower.starts_with("http://") && !lower.starts_with("mailto:")) {
        Log::Warning("\"{}\" is not a web or mail address", address);
        return false;
    }

    std::string argument = address;
    char* const arguments[] = {_program.data(), argument.data(), nullptr};
    pid_t child = 0;
    if (const int error = posix_spawnp(&child, _program.c_str(), nullptr, nullptr, arguments, environ)) {
        Log::Warning("Cannot open {} with {}: {}", address, _program, std::strerror(error));
        return false;
    }
    std::thread([child] { waitpid(child, nullptr, 0); }).detach();  // It may last as long as the browser does.
    return true;
}

}  // namespace tarvello
