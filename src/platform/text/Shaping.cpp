/*
 * Turns the characters of one paragraph into glyphs in screen order by way of raqm. Each character
 * is first given a font, then raqm lays out the whole paragraph, and its glyphs are scaled to ems
 * and marked with a reading direction. The codes, the fonts and the characters stay parallel, one
 * entry for each character, so the cluster number that raqm reports can index them all.
 */
#include "platform/text/Shaping.h"

#include <raqm.h>

namespace tarvello {
namespace {

/// Blanks and joiners stay in the font of what precedes them, so that they do not cut a run in two.
bool FollowsItsNeighbour(char32_t code) {
    return code == ' ' || (code >= 0x200B && code <= 0x200F);
}

bool IsRightToLeftLetter(char32_t code) {
    // Arabic digits and their separators lie inside the letter range below but run from left to
    // right, so they are taken out of it.
    const bool isDigit = (code >= 0x660 && code <= 0x66C) || (code >= 0x6F0 && code <= 0x6F9);
    return !isDigit && ((code >= 0x590 && code <= 0x8FF) || (code >= 0xFB1D && code <= 0xFEFC));
}

bool IsBlankOrSign(char32_t code) {
    // The range test has to come first, as std::isalnum is undefined for values that an unsigned
    // char cannot hold.
    return code < 0x80 && !std::isalnum(static_cast<int>(code));
}

/// A paragraph reads as its first letter does.
bool ReadsFromRight(std::span<const StyledCharacter> characters) {
    // Digits and ASCII signs decide nothing: "12 abc" is judged by its "a". Without any letter the
    // paragraph reads from the left.
    const auto letter = std::ranges::find_if(
        characters, [](char32_t code) { return code > '9' && !IsBlankOrSign(code); }, &StyledCharacter::Code);
    return letter != characters.end() && IsRightToLeftLetter(letter->Code);
}

std::vector<const Font*> ChooseFonts(std::span<const StyledCharacter> characters) {
    std::vector<const Font*> fonts;
    for (const auto& [code, style] : characters) {
        const bool follows = !fonts.empty() && FollowsItsNeighbour(code);
        fonts.push_back(follows ? fonts.back() : &FontFamily::BuiltIn(style.Bold).FontFor(code));
    }
    return fonts;
}

}  // namespace

std::vector<ShapedGlyph> ShapeParagraph(std::span<const StyledCharacter> characters) {
    if (characters.empty()) return {};

    std::vector<uint32_t> codes;
    // Control characters become blanks rather than being dropped, which would shift every later
    // cluster.
    for (const StyledCharacter& character : characters) codes.push_back(character.Code < ' ' ? ' ' : character.Code);
    const std::vector<const Font*> fonts = ChooseFonts(characters);

    const std::unique_ptr<raqm_t, void (*)(raqm_t*)> shaper{raqm_create(), raqm_destroy};
    raqm_set_text(shaper.get(), codes.data(), codes.size());
    raqm_set_language(shaper.get(), "und", 0, codes.size());  // Otherwise it would take the locale's.
    raqm_set_freetype_load_flags(shaper.get(), FT_LOAD_NO_HINTING);
    for (size_t index = 0; index < fonts.size(); ++index) {
        raqm_set_freetype_face_range(shaper.get(), fonts[index]->ShapingFace(), index, 1);
    }
    if (!raqm_layout(shaper.get())) return {};

    const bool readsFromRight = ReadsFromRight(characters);
    size_t count = 0;
    const raqm_glyph_t* first = raqm_get_glyphs(shaper.get(), &count);
    std::vector<ShapedGlyph> glyphs;
    for (const raqm_glyph_t& glyph : std::span{first, count}) {
        const StyledCharacter& character = characters[glyph.cluster];
        // A blank or sign has no direction of its own here and takes the paragraph's.
        const bool isRightToLeft = IsBlankOrSign(character.Code) ? readsFromRight : IsRightToLeftLetter(character.Code);
        const float toEms = character.Style.Scale / Font::ShapingUnits;
        glyphs.push_back({fonts[glyph.cluster], glyph.index, static_cast<int>(glyph.cluster), glyph.x_advance * toEms,
                          Vec2{glyph.x_offset, glyph.y_offset} * toEms, isRightToLeft});
    }
    return glyphs;
}

}  // namespace tarvello
