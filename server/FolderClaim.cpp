#include "server/FolderClaim.h"

#include <cerrno>
#include <chrono>
#include <thread>

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/file.h>
#include <unistd.h>

namespace tarvello::server {

FolderClaim::FolderClaim(const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder);
    _folder = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // One that was killed may take a moment to let go. Any other failure means that there are no locks to be had there.
    for (int tries = 20; flock(_folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK; --tries) {
        if (tries == 0) {
            close(_folder);
            throw FolderTaken(
                fmt::format("A game or another server is running with its players in {}", folder.string()));
        }
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
}

FolderClaim::~FolderClaim() {
    close(_folder);
}

}  // namespace tarvello::server
