#pragma once

#include <filesystem>

namespace tarvello {

/// Where the game keeps what must outlast a run. It is made by the first file written into it.
struct DataFolder {
    /// $XDG_DATA_HOME/tarvello, or else ~/.local/share/tarvello.
    static DataFolder Default();

    std::filesystem::path operator/(const std::filesystem::path& name) const { return Path / name; }

    std::filesystem::path Path;
};

}  // namespace tarvello
