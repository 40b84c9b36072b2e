/*
 * Converts colours between hex text and float parts, where 255 stands for 1.
 */
#include "platform/math/Color.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include <fmt/format.h>

namespace tarvello {

std::optional<Color> Color::Parse(std::string_view text) {
    if (text.starts_with('#')) text.remove_prefix(1);
    if (text.size() != 6 && text.size() != 8) return std::nullopt;

    uint32_t digits = 0;
    const char* end = text.data() + text.size();
    // Stopping before the end means a character that is no hex digit.
    if (std::from_chars(text.data(), end, digits, 16).ptr != end) return std::nullopt;
    // "FF000080" splits into FF0000 and 80, an alpha of 128/255, about 0.5.
    return text.size() == 6 ? FromRgb(digits) : FromRgb(digits >> 8, (digits & 255) / 255.0f);
}

std::string Color::ToHex() const {
    const auto byte = [](float part) { return std::lround(std::clamp(part, 0.0f, 1.0f) * 255); };
    return fmt::format("{:02X}{:02X}{:02X}{:02X}", byte(R), byte(G), byte(B), byte(A));
}

}  // namespace tarvello
