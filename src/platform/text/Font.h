#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "platform/math/Vectors.h"

struct FT_FaceRec_;
struct FT_LibraryRec_;

namespace tarvello {

/// How one glyph is to be drawn, in screen pixels.
struct GlyphLook {
    uint32_t Index = 0;
    float Size = 0;
    float Outline = 0;  ///< How far its shape is widened on every side.
    float Shift = 0;    ///< The pen's fraction of a pixel.
    bool Italic = false;

    auto operator<=>(const GlyphLook&) const = default;
};

struct GlyphBitmap {
    Vec2i Size{};
    Vec2i TopLeft{};                ///< From the pen, y up.
    std::vector<uint8_t> Coverage;  ///< Top row first.
};

/// One typeface in one weight.
class Font {
public:
    /// What one em measures in the results of shaping with `ShapingFace`.
    static constexpr int ShapingUnits = 128 * 64;

    /// Throws, naming the file, when it cannot be read.
    explicit Font(const std::string& assetPath);
    ~Font();
    Font(const Font&) = delete;

    bool Has(char32_t code) const;
    FT_FaceRec_* ShapingFace() const;
    GlyphBitmap Rasterise(const GlyphLook& look) const;

private:
    FT_LibraryRec_* _library = nullptr;
    FT_FaceRec_* _face = nullptr;
};

/// Fonts that stand in for each other: a character is drawn with the first that has it.
class FontFamily {
public:
    /// Quicksand, then Noto Sans Arabic, then Noto Sans.
    static const FontFamily& BuiltIn(bool bold);

    const Font& FontFor(char32_t code) const;

private:
    FontFamily(const std::string& latinWeight, const std::string& otherWeight);

    std::array<Font, 3> _fonts;
};

}  // namespace tarvello
