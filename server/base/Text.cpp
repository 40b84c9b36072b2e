/*
 * Holds small helpers for parsing numbers, splitting text and loading files, which report unusable
 * input as an empty optional instead of throwing.
 */
#include "server/base/Text.h"

#include <charconv>
#include <fstream>
#include <sstream>

namespace tarvello::server {

std::optional<std::int64_t> ParseInteger(std::string_view text) {
    std::int64_t value = 0;
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, value);
    // "12a" stops before the end, and a number beyond 64 bits sets the error. A leading plus sign
    // or space is refused too.
    if (error != std::errc() || stop != end) return std::nullopt;
    return value;
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> pieces;
    for (std::size_t start = 0; start < text.size();) {
        // Without a further separator, find returns npos, which min turns into the end of the
        // text. The pieces are views and need the text to stay alive.
        const std::size_t end = std::min(text.find(separator, start), text.size());
        if (end > start) pieces.push_back(text.substr(start, end - start));
        start = end + 1;
    }
    return pieces;
}

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
    std::error_code ignored;
    std::ifstream file(path, std::ios::binary);
    // On Linux a directory can be opened as a stream, so that alone does not prove a file.
    if (!file || !std::filesystem::is_regular_file(path, ignored)) return std::nullopt;

    std::ostringstream bytes;
    bytes << file.rdbuf();
    return std::move(bytes).str();
}

}  // namespace tarvello::server
