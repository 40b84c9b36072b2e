#pragma once

#include <span>

#include "platform/text/Font.h"
#include "platform/text/RichText.h"

namespace tarvello {

/// Lengths are in ems of the text's own size.
struct ShapedGlyph {
    const Font* Face;
    uint32_t Index;
    int Character;  ///< The first of the paragraph's characters that it stands for.
    float Advance;
    Vec2 Offset;
    bool RightToLeft = false;
};

/// The glyphs of a paragraph from left to right: letters joined and kerned, Arabic reversed, digits in their order.
std::vector<ShapedGlyph> ShapeParagraph(std::span<const StyledCharacter> characters);

}  // namespace tarvello
