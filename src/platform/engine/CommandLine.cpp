/*
 * Turns the program's arguments into the fields of `CommandLine` with the help of CLI11. Each text
 * option hands its text to a callback, and the ones for size and address check it before it is
 * stored. What they refuse is thrown as one of CLI11's own errors, so it ends in the same handler
 * as a misspelt option.
 */
#include "platform/engine/CommandLine.h"

#include <CLI/CLI.hpp>

#include "platform/engine/Window.h"
#include "platform/values/Parse.h"
#include "platform/values/Text.h"

namespace tarvello {

namespace {

constexpr int LargestSide = 16384;

Vec2i ParseSize(const std::string& text) {
    const std::vector<std::string> sides = Split(text, 'x');
    // Anything but two parts becomes 0x0, which the clamp moves up to the smallest size, so the
    // comparison fails and the text is refused.
    const Vec2i size = sides.size() == 2 ? Vec2i{ParseOr<int>(sides[0]), ParseOr<int>(sides[1])} : Vec2i{};
    if (size == glm::clamp(size, Window::SmallestSize, Vec2i{LargestSide})) return size;
    throw CLI::ValidationError("--size", "expected a size such as 1280x720, and no smaller than 640x360");
}

std::string ParseUrl(const std::string& text) {
    if (text.starts_with("http://") || text.starts_with("https://"))
        return text.substr(0, text.find_last_not_of('/') + 1);
    throw CLI::ValidationError("--server", "expected an address that begins with http:// or https://");
}

}  // namespace

std::optional<int> CommandLine::Parse(int count, const char* const* arguments, const std::string& about,
                                      const std::string& version) {
    CLI::App parser{about};
    const auto add = [&](const char* name, const char* value, const char* help, auto take) {
        parser.add_option_function<std::string>(name, take, help)->type_name(value);
    };
    parser.set_version_flag("--version", version);
    add("--data-dir", "DIR", "Keep the city, the settings and the log here", [&](auto& text) { DataFolder = text; });
    add("--size", "WxH", "Open a window of this size", [&](auto& text) { WindowSize = ParseSize(text); });
    add("--server", "URL", "Play against this server, and start no local one",
        [&](auto& text) { ServerUrl = ParseUrl(text); });
    parser.add_flag("--console", Console, "For developers: open a list of commands with F1, and allow cheats");

    try {
        parser.parse(count, arguments);
        return std::nullopt;
    } catch (const CLI::ParseError& error) {
        // Help and version arrive here as exceptions too: `exit` prints them and answers 0, while
        // a real complaint gives another code.
        return parser.exit(error);
    }
}

}  // namespace tarvello
