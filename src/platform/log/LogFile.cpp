/*
 * Registers a writer with the device log that strips markup from each line, copies errors to the
 * terminal and appends the line with its time to the file. Past 16 MiB, the next line starts a new
 * file.
 */
#include "platform/log/LogFile.h"

#include <array>
#include <ctime>
#include <iostream>

#include <fmt/chrono.h>

namespace tarvello {

namespace {

constexpr std::streamoff LargestFile = 16 << 20;
// Indexed by LogLevel, so the order must follow the enum.
constexpr std::array LevelNames{"info ", "warn ", "error", "error"};

std::string WithoutMarkup(std::string_view line) {
    std::string plain;
    while (!line.empty()) {
        const bool isTag =
            line[0] == '<' && (line.starts_with("<b>") || line.starts_with("</b>") || line.starts_with("<color=") ||
                               line.starts_with("</color>") || line.starts_with("</Color>"));
        const size_t tagEnd = isTag ? line.find('>') : std::string_view::npos;
        // A tag without a closing '>' stays as text: "<b>Hi</b>" becomes "Hi", but "<b" is kept.
        if (tagEnd == std::string_view::npos) plain += line[0];
        line.remove_prefix(tagEnd == std::string_view::npos ? 1 : tagEnd + 1);
    }
    return plain;
}

}  // namespace

LogFile::LogFile(std::filesystem::path path)
    : _path(std::move(path)), _sink([this](LogLevel level, std::string_view line) { Write(level, line); }) {
    StartFile();
}

// A log that cannot be written is no reason not to play.
void LogFile::StartFile() {
    std::error_code ignored;
    // Opening a stream that is still open would fail.
    _file.close();
    std::filesystem::create_directories(_path.parent_path(), ignored);
    std::filesystem::rename(_path, _path.string() + ".old", ignored);
    _file.open(_path);
}

void LogFile::Write(LogLevel level, std::string_view line) {
    const std::string plain = WithoutMarkup(line);
    if (level >= LogLevel::Error) std::cerr << plain + '\n';  // Unlike fmt's, it never throws.

    // After a failed open tellp gives -1, so no new file is tried for each line.
    if (_file.tellp() > LargestFile) StartFile();
    _file << fmt::format("{:%T} {} {}", fmt::localtime(std::time(nullptr)), LevelNames[static_cast<size_t>(level)],
                         plain)
          << std::endl;
}

}  // namespace tarvello
