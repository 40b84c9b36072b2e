#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "platform/math/Color.h"

namespace tarvello {

/// What tags can change about a character.
struct Emphasis {
    std::optional<Color> Tint;
    float Scale = 1;  ///< Of the text's own size.
    bool Bold = false;
    bool Italic = false;
};

struct StyledCharacter {
    char32_t Code;
    Emphasis Style;
};

/// The characters of a UTF-8 text, with "\r\n" and "\r" turned into "\n".
std::vector<StyledCharacter> ReadPlainText(std::string_view text, const Emphasis& base);

/// The same, obeying `<b>`, `<i>`, `<color=#RRGGBB[AA]>`, `<size=45>` and `<size=80%>`, which nest. Whatever is not one
/// of these is text. `size` is the text's own.
std::vector<StyledCharacter> ReadRichText(std::string_view text, const Emphasis& base, float size);

}  // namespace tarvello
