#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace tarvello {

/// An sRGB colour with straight alpha, each part from 0 to 1. White by default, so that it tints nothing.
struct Color {
    float R = 1;
    float G = 1;
    float B = 1;
    float A = 1;

    static constexpr Color FromRgb(uint32_t rgb, float alpha = 1) {
        return {(rgb >> 16 & 255) / 255.0f, (rgb >> 8 & 255) / 255.0f, (rgb & 255) / 255.0f, alpha};
    }

    /// Reads "RRGGBB" or "RRGGBBAA", with or without a leading '#'.
    static std::optional<Color> Parse(std::string_view text);

    /// "RRGGBBAA".
    std::string ToHex() const;

    constexpr Color WithAlpha(float alpha) const { return {R, G, B, alpha}; }
    constexpr Color operator*(Color other) const { return {R * other.R, G * other.G, B * other.B, A * other.A}; }
    constexpr bool operator==(const Color&) const = default;
};

namespace Colors {
inline constexpr Color White{1, 1, 1, 1};
inline constexpr Color Black{0, 0, 0, 1};
inline constexpr Color Clear{0, 0, 0, 0};
}  // namespace Colors

}  // namespace tarvello
