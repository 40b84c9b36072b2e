#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace tarvello::tools {

using Path = std::filesystem::path;
using Bytes = std::string;

Bytes ReadFile(const Path& path);

/// Makes the folders on the way, and writes the file whole or not at all.
void WriteFile(const Path& path, std::string_view bytes);

/// Every file below `folder`, hidden ones aside, in the order of their paths; none when there is no such folder.
std::vector<Path> FilesBelow(const Path& folder);

/// 128 bits that stand for the bytes, as 32 hexadecimal digits.
std::string HashOf(std::string_view bytes);

/// Runs a program, without a shell, and returns what it printed. Throws when it fails.
Bytes RunProgram(const std::vector<std::string>& command);

}  // namespace tarvello::tools
