/*
 * Reads, replaces and deletes whole files. `Write` puts the bytes into a draft beside the target,
 * syncs it, and renames it over the target, so a reader meets either the old content or the new.
 * Drafts carry their writer's process id, by which later writes tell abandoned ones from those
 * still in use.
 */
#include "platform/storage/Files.h"

#include <csignal>
#include <fstream>
#include <system_error>

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/stat.h>
#include <unistd.h>

namespace tarvello::Files {
namespace {

namespace fs = std::filesystem;

constexpr std::string_view DraftEnding = ".tmp";

class Descriptor {
public:
    Descriptor(const fs::path& path, int flags, mode_t mode = 0) : _file(open(path.c_str(), flags | O_CLOEXEC, mode)) {}
    Descriptor(const Descriptor&) = delete;

    ~Descriptor() {
        if (_file >= 0) close(_file);
    }

    bool Sync() const { return _file >= 0 && fsync(_file) == 0; }

    // `write` may take only part of the bytes, or be interrupted by a signal; the loop goes on
    // with the rest. If the file never opened, this fails with the `errno` of `open` intact.
    bool WriteAndSync(std::string_view bytes) const {
        while (_file >= 0 && !bytes.empty()) {
            const ssize_t written = write(_file, bytes.data(), bytes.size());
            if (written < 0 && errno != EINTR) return false;
            if (written > 0) bytes.remove_prefix(written);
        }
        return Sync();
    }

private:
    int _file;
};

/// A process that was killed while it wrote has left its draft behind.
void ClearDeadDrafts(const fs::path& folder, const std::string& start) {
    std::error_code ignored;
    for (const fs::directory_entry& entry : fs::directory_iterator{folder, ignored}) {
        const std::string name = entry.path().filename();
        if (!name.starts_with(start) || !name.ends_with(DraftEnding)) continue;
        // For "save.json.4711.tmp" and the start "save.json.", `atoi` reads 4711 and stops at the
        // dot.
        const pid_t writer = std::atoi(name.c_str() + start.size());
        // Signal 0 only asks whether the process exists. Any error but ESRCH means that it may, so
        // its draft stays.
        if (writer > 0 && kill(writer, 0) != 0 && errno == ESRCH) fs::remove(entry.path(), ignored);
    }
}

}  // namespace

std::optional<std::string> Read(const fs::path& path) {
    std::error_code error;
    const auto size = fs::file_size(path, error);
    if (error) return std::nullopt;

    std::string bytes(size, '\0');
    // An empty file gives an empty string, not nothing.
    if (!std::ifstream(path, std::ios::binary).read(bytes.data(), std::ssize(bytes))) return std::nullopt;
    return bytes;
}

void Write(const fs::path& path, std::string_view bytes, Access access) {
    const fs::path folder = fs::absolute(path).parent_path();
    std::error_code shownByTheWrite;
    fs::create_directories(folder, shownByTheWrite);

    ClearDeadDrafts(folder, path.filename().string() + '.');
    const fs::path draft = fmt::format("{}.{}{}", path.string(), getpid(), DraftEnding);
    // A leftover under this very process id counts as alive above, and would make O_EXCL fail.
    unlink(draft.c_str());
    const Descriptor file{draft, O_WRONLY | O_CREAT | O_EXCL, access == Access::OwnerOnly ? 0600u : 0666u};
    // The sync must come before the rename, or a power cut could leave the final name on missing
    // content.
    if (!file.WriteAndSync(bytes) || rename(draft.c_str(), path.c_str()) != 0) {
        // Kept at once, since `unlink` may overwrite `errno`.
        const int reason = errno;
        unlink(draft.c_str());
        throw std::system_error(reason, std::generic_category(), "Cannot write " + path.string());
    }
    // Puts the rename itself on disk; a failure here is ignored, as the file is already in place.
    Descriptor{folder, O_RDONLY | O_DIRECTORY}.Sync();
}

std::optional<int64_t> WriteTime(const fs::path& path) {
    struct stat status {};
    if (stat(path.c_str(), &status) != 0) return std::nullopt;
    return status.st_mtime;
}

bool Delete(const fs::path& path) {
    std::error_code error;
    // A path that does not exist is no error, so the result is true.
    fs::remove_all(path, error);
    return !error;
}

fs::path ExecutableFolder() {
    return fs::read_symlink("/proc/self/exe").parent_path();
}

}  // namespace tarvello::Files
