#pragma once

#include <filesystem>
#include <functional>
#include <system_error>

namespace tarvello {

/// Where the game keeps what must outlast a run. It is made by the first file written into it.
struct DataFolder {
    /// $XDG_DATA_HOME/tarvello, or else ~/.local/share/tarvello.
    static DataFolder Default();

    /// Keeps the folder to this process until it ends, however it ends. While another has it, `call` gets that one's id
    /// again and again. False once `call` has been answered, or after `patience` seconds: the other may be about to
    /// end, which takes long on a slow disk.
    bool Claim(const std::function<bool(int process)>& call, double patience = 20) const;

    /// Why nothing can be written there, if that is so.
    std::error_code WriteError() const;

    std::filesystem::path operator/(const std::filesystem::path& name) const { return Path / name; }

    std::filesystem::path Path;
};

}  // namespace tarvello
