#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace tarvello {

/// 32 lower-case hexadecimal digits.
std::string Md5Hex(std::string_view bytes);

uint32_t Crc32(std::string_view bytes);

/// The same on every run and every machine (FNV-1a), so it may be stored.
constexpr int32_t StableHash(std::string_view text) {
    uint32_t hash = 2166136261u;
    for (const char byte : text) hash = (hash ^ static_cast<unsigned char>(byte)) * 16777619u;
    return static_cast<int32_t>(hash);
}

/// Like "0f8fad5b-d9cb-469f-a165-70867728950e". It comes from the system and not from the game's seeded generator,
/// since two players must never share one.
std::string NewGuid();

}  // namespace tarvello
