#pragma once

#include <filesystem>
#include <functional>

namespace tarvello {

/// Where the game keeps what must outlast a run. It is made by the first file written into it.
struct DataFolder {
    /// $XDG_DATA_HOME/tarvello, or else ~/.local/share/tarvello.
    static DataFolder Default();

    /// Keeps the folder to this process until it ends, however it ends. False when another has it: `call` gets that
    /// one's id, and it is given `patience` seconds, since it may be about to end.
    bool Claim(const std::function<void(int process)>& call, double patience = 5) const;

    std::filesystem::path operator/(const std::filesystem::path& name) const { return Path / name; }

    std::filesystem::path Path;
};

}  // namespace tarvello
