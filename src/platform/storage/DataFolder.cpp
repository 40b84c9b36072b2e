/*
 * Finds the game's data folder, claims it for one process with a file lock, and tests whether it
 * can be written. `Claim` tries for the lock again and again, and between tries passes the
 * holder's id to `call`.
 */
#include "platform/storage/DataFolder.h"

#include <chrono>
#include <cstdlib>
#include <stdexcept>
#include <thread>

#include <fcntl.h>
#include <pwd.h>
#include <unistd.h>

#include "platform/storage/Files.h"

namespace tarvello {
namespace {

bool IsAbsolute(const char* path) {
    return path && *path == '/';
}

std::filesystem::path Home() {
    if (const char* home = std::getenv("HOME"); IsAbsolute(home)) return home;
    if (const passwd* user = getpwuid(getuid()); user && IsAbsolute(user->pw_dir)) return user->pw_dir;
    throw std::runtime_error("There is no home folder to keep the game's data in");
}

/// The process that holds the lock. None when this one has got it, or when there are no locks to be had there.
std::optional<pid_t> HolderOf(int file) {
    flock lock{.l_type = F_WRLCK, .l_whence = SEEK_SET, .l_start = 0, .l_len = 0, .l_pid = 0};
    if (fcntl(file, F_SETLK, &lock) == 0 || (errno != EACCES && errno != EAGAIN)) return std::nullopt;
    // If the holder let go since the failed try, `l_pid` stays 0; `Claim` then skips `call` and
    // simply tries again.
    fcntl(file, F_GETLK, &lock);
    return lock.l_pid;
}

}  // namespace

DataFolder DataFolder::Default() {
    const char* chosen = std::getenv("XDG_DATA_HOME");
    return {(IsAbsolute(chosen) ? chosen : Home() / ".local/share") / "tarvello"};
}

bool DataFolder::Claim(const std::function<bool(int process)>& call, double patience) const {
    std::error_code ignored;
    std::filesystem::create_directories(Path, ignored);
    const int file = open((Path / "tarvello.lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);

    constexpr std::chrono::milliseconds Pause{100};
    for (std::chrono::duration<double> waited{}; const auto holder = HolderOf(file); waited += Pause) {
        // With a patience of 20 that makes about 200 tries, 100 ms apart; with 0 there is one, and
        // `call` is not used.
        if (waited.count() >= patience || (*holder > 0 && call(*holder))) {
            close(file);
            return false;
        }
        std::this_thread::sleep_for(Pause);
    }
    // The file stays open on purpose: closing it would drop the lock.
    return true;
}

std::error_code DataFolder::WriteError() const try {
    const std::filesystem::path trial = Path / "trial";
    // A whole MiB, so that a full disk shows up and not just a lack of permission.
    Files::Write(trial, std::string(1 << 20, ' '));
    std::filesystem::remove(trial);
    for (const auto& entry : std::filesystem::directory_iterator{Path}) {
        // Asks without opening: to open and close the lock file here would give up this process's
        // claim.
        if (access(entry.path().c_str(), R_OK | W_OK) != 0) return {errno, std::generic_category()};
    }
    return {};
} catch (const std::system_error& error) {
    return error.code();
}

}  // namespace tarvello
