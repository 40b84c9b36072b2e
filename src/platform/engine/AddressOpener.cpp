/*
 * Hands an address or one of the game's own pages to another program and watches how that ends.
 * `Open` checks the address and starts the program, and `Attend` polls it between frames. `failed`
 * is called at once if the address is refused or the start fails, or later if the program soon
 * ends with an error.
 */
#include "platform/engine/AddressOpener.h"

#include <algorithm>
#include <cstring>

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "platform/assets/AssetLibrary.h"
#include "platform/log/Log.h"
#include "platform/reactive/Routine.h"
#include "platform/reactive/Time.h"
#include "platform/values/Text.h"

namespace tarvello {

namespace {

constexpr std::string_view MailScheme = "mailto:";

/// A program that fails later than this has shown the page first.
constexpr double LongestAttempt = 20;

bool IsWebOrMail(const std::string& address) {
    const std::string lower = ToLower(address);
    return lower.starts_with("https://") || lower.starts_with("http://") || lower.starts_with(MailScheme);
}

// The address must equal an entry of the listing; it is not resolved as a path.
bool IsOwnPage(const std::string& address) {
    return std::ranges::count(AssetLibrary::BuiltIn().FilesIn("pages"), address) > 0;
}

/// A mail's address goes without the text that would have been filled in.
std::string PlaceFor(const std::string& address) {
    if (!ToLower(address).starts_with(MailScheme)) return address;
    // In "mailto:help?subject=Hi" the `?` is at 11, and 11 - 7 leaves the 4 letters of "help".
    // Without a `?` the count is huge and the rest is taken.
    return address.substr(MailScheme.size(), address.find('?') - MailScheme.size());
}

// Takes its parameters by value, because the coroutine outlives the call that starts it.
Routine Attend(pid_t program, std::string address, Callback<const std::string&> failed) {
    const Stopwatch stopwatch;
    int status = 0;
    while (waitpid(program, &status, WNOHANG) == 0) co_await RealSeconds{0.2};
    if (status == 0 || stopwatch.Seconds() > LongestAttempt) co_return;
    Log::Warning("Nothing on this machine opens {}", address);
    failed(PlaceFor(address));
}

}  // namespace

void DesktopAddressOpener::Open(const std::string& address, Callback<const std::string&> failed) {
    std::string argument = address;
    if (IsOwnPage(address)) {
        argument = AssetLibrary::BuiltIn().Folder() / address;
    } else if (!IsWebOrMail(address)) {
        Log::Warning("\"{}\" is no web or mail address, nor a page of the game", address);
        return failed(address);
    }

    char* const arguments[] = {_program.data(), argument.data(), nullptr};
    // It may outlast the game, whose files, sockets and signals are none of its business.
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    // Closes everything from descriptor 3 up and leaves the standard streams.
    posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1);
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    // In a session of its own, the program does not get the signals of the game's terminal.
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSID);

    pid_t child = 0;
    // Returns the error number itself instead of setting `errno`.
    const int error = posix_spawnp(&child, _program.c_str(), &files, &attributes, arguments, environ);
    posix_spawn_file_actions_destroy(&files);
    posix_spawnattr_destroy(&attributes);
    if (error) {
        Log::Warning("Cannot open {} with {}: {}", address, _program, std::strerror(error));
        return failed(PlaceFor(argument));
    }
    StartRoutine(this, Attend(child, argument, std::move(failed)));
}

}  // namespace tarvello
