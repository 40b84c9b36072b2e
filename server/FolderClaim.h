#pragma once

#include <filesystem>
#include <stdexcept>

namespace tarvello::server {

struct FolderTaken : std::runtime_error {
    using runtime_error::runtime_error;
};

/// Keeps a folder's players to one server, in whatever process, for as long as the object and the process live.
class FolderClaim {
public:
    /// Makes the folder if need be. Throws a `FolderTaken` when another server has it.
    explicit FolderClaim(const std::filesystem::path& folder);
    FolderClaim(const FolderClaim&) = delete;
    ~FolderClaim();

private:
    int _folder;
};

}  // namespace tarvello::server
