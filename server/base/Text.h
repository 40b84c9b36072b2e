#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace tarvello::server {

/// None unless the whole text is a decimal number.
std::optional<std::int64_t> ParseInteger(std::string_view text);

/// The pieces between separators, empty ones left out.
std::vector<std::string_view> Split(std::string_view text, char separator);

/// None unless it is a file that can be read.
std::optional<std::string> ReadFile(const std::filesystem::path& path);

}  // namespace tarvello::server
