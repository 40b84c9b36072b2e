#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace tarvello::server {

std::string Md5Hex(std::string_view bytes);
std::uint32_t Crc32(std::string_view bytes);

/// 128 bits that nobody can guess.
std::string SecretHex();

}  // namespace tarvello::server
