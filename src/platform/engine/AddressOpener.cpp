#include "platform/engine/AddressOpener.h"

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

    char* const arguments[] = {_program.data(), argument.data(), nullptr};
    // It may outlast the game, whose files, sockets and signals are none of its business.
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1);
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSID);

    pid_t child = 0;
    const int error = posix_spawnp(&child, _program.c_str(), &files, &attributes, arguments, environ);
    posix_spawn_file_actions_destroy(&files);
    posix_spawnattr_destroy(&attributes);
    if (error) {
        Log::Warning("Cannot open {} with {}: {}", address, _program, std::strerror(error));
        return false;
    }
    std::thread([child] { waitpid(child, nullptr, 0); }).detach();  // It may last as long as the browser does.
    return true;
}

}  // namespace tarvello
