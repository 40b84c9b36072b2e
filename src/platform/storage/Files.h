#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace tarvello::Files {

enum class Access { Anyone, OwnerOnly };

/// Nothing when the file is missing or cannot be read; `WriteTime` tells which.
std::optional<std::string> Read(const std::filesystem::path& path);

/// Writes the file whole or not at all, even if the power fails, and makes its folder if need be. Throws an error that
/// names the file.
void Write(const std::filesystem::path& path, std::string_view bytes, Access access = Access::Anyone);

/// In Unix seconds; nothing when the file is missing.
std::optional<int64_t> WriteTime(const std::filesystem::path& path);

/// Removes a file, or a folder with all in it. False when it is still there.
bool Delete(const std::filesystem::path& path);

std::filesystem::path ExecutableFolder();

}  // namespace tarvello::Files
