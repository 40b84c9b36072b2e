/*
 * Gives the tools their file access, hashing and child processes, and turns failures into
 * exceptions. Files are held whole in memory as byte strings. Results that could vary between
 * runs, such as the order of a folder's files, are made repeatable.
 */
#include "base/Files.h"

#include <algorithm>
#include <array>
#include <fstream>
#include <sstream>

#include <fcntl.h>
#include <fmt/format.h>
#include <openssl/evp.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace tarvello::tools {

Bytes ReadFile(const Path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("Cannot read " + path.string());
    std::ostringstream bytes;
    // An empty file sets the fail bit of this stream, which does no harm because only the opening
    // is checked; the result is then an empty string.
    bytes << file.rdbuf();
    return std::move(bytes).str();
}

void WriteFile(const Path& path, std::string_view bytes) {
    std::filesystem::create_directories(path.parent_path());
    // The draft lies beside the target, so the rename stays within one file system and replaces
    // the old file in one step. The thread id keeps two threads that write the same path from
    // sharing a draft.
    const Path draft = fmt::format("{}.{}.draft", path.string(), gettid());
    std::ofstream file(draft, std::ios::binary);
    file.write(bytes.data(), std::ssize(bytes));
    // Closing flushes the last bytes, so the check has to come after it to notice a full disk.
    file.close();
    if (!file) throw std::runtime_error("Cannot write " + path.string());
    std::filesystem::rename(draft, path);
}

std::vector<Path> FilesBelow(const Path& folder) {
    std::vector<Path> files;
    if (!std::filesystem::is_directory(folder)) return files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (entry.is_regular_file() && !entry.path().filename().string().starts_with('.')) files.push_back(entry);
    }
    // The order in which a directory is iterated is unspecified.
    std::ranges::sort(files);
    return files;
}

std::string HashOf(std::string_view bytes) {
    std::array<unsigned char, 16> digest{};
    if (!EVP_Digest(bytes.data(), bytes.size(), digest.data(), nullptr, EVP_md5(), nullptr)) {
        throw std::runtime_error("MD5 is not available");
    }
    // The format applies to each byte, and the padding keeps leading zeros: 10 becomes "0a".
    return fmt::format("{:02x}", fmt::join(digest, ""));
}

// The command needs at least one word, the program, which is looked up on the PATH. Only standard
// output is collected.
Bytes RunProgram(const std::vector<std::string>& command) {
    std::vector<char*> arguments;
    for (const std::string& word : command) arguments.push_back(const_cast<char*>(word.c_str()));
    arguments.push_back(nullptr);

    int ends[2];
    // With the close-on-exec flag, other programs started meanwhile do not inherit the pipe and
    // hold it open. The copy made for the child's standard output does not carry the flag.
    if (pipe2(ends, O_CLOEXEC) != 0) throw std::runtime_error("Cannot make a pipe for " + command[0]);
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
    pid_t child = 0;
    const bool started = posix_spawnp(&child, arguments[0], &actions, nullptr, arguments.data(), environ) == 0;
    posix_spawn_file_actions_destroy(&actions);
    // As long as this process held a writing end, the loop below would never see the end of the
    // output.
    close(ends[1]);

    Bytes output;
    char block[16384];
    // The output is read before waiting, because a child facing a full pipe would block and never
    // exit.
    for (ssize_t size; (size = read(ends[0], block, sizeof block)) > 0;) output.append(block, size);
    close(ends[0]);

    // Reported only now, when both ends of the pipe are closed. With no child there is no writer,
    // so the loop above ended at once.
    if (!started) throw std::runtime_error(command[0] + " is not installed; see packages.txt");
    int status = 0;
    // A nonzero status covers both an error code and an end by a signal.
    if (waitpid(child, &status, 0) < 0 || status != 0) {
        throw std::runtime_error(fmt::format("This failed: {}", fmt::join(command, " ")));
    }
    return output;
}

}  // namespace tarvello::tools
