#pragma once

#include <optional>
#include <string>

#include "platform/math/Vectors.h"

namespace tarvello {

/// What the player can ask for when starting the game.
struct CommandLine {
    /// Returns the exit code when the program is done already: it has printed its help, its version or a complaint.
    std::optional<int> Parse(int count, const char* const* arguments, const std::string& about,
                             const std::string& version);

    std::string DataFolder;
    std::string ServerUrl;  ///< Without a '/' at its end.
    std::optional<Vec2i> WindowSize;
    bool Console = false;
};

}  // namespace tarvello
