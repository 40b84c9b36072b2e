#include "platform/storage/DataFolder.h"

#include <cstdlib>
#include <stdexcept>

#include <pwd.h>
#include <unistd.h>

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

}  // namespace

DataFolder DataFolder::Default() {
    const char* chosen = std::getenv("XDG_DATA_HOME");
    return {(IsAbsolute(chosen) ? chosen : Home() / ".local/share") / "tarvello"};
}

}  // namespace tarvello
