/*
 * Turns a text into a list of characters that carry their style, with or without reading tags.
 * ReadRichText cuts the text before each '<' and offers the piece's start to OpenTags; what is no
 * valid tag is kept as ordinary text. Append decodes the pieces and unifies the line breaks.
 */
#include "platform/text/RichText.h"

#include <charconv>

#include "platform/values/Utf8.h"

namespace tarvello {
namespace {

constexpr float MaxScale = 20;

void Append(std::vector<StyledCharacter>& characters, std::string_view text, const Emphasis& style) {
    char32_t previous = 0;
    for (const char32_t code : Utf8::Decode(text)) {
        // "\r\n" becomes one line break: '\r' is stored as '\n', and the '\n' right after it is
        // skipped.
        if (std::exchange(previous, code) == '\r' && code == '\n') continue;
        characters.push_back({code == '\r' ? U'\n' : code, style});
    }
}

/// The tags that are open at some point of a text.
class OpenTags {
public:
    OpenTags(const Emphasis& base, float size) : _base(base), _size(size) {}

    /// Takes what stands between '<' and '>'; false if that is no tag.
    bool Read(std::string_view tag) {
        if (tag.starts_with("color=")) return Open(_colors, Color::Parse(ValueOf(tag)));
        // An unusable value opens nothing and returns false, so the tag shows up as text.
        if (tag.starts_with("size=")) return Open(_scales, ParseScale(ValueOf(tag)));
        if (tag == "b") return Open(_bold, std::optional{true});
        if (tag == "i") return Open(_italic, std::optional{true});
        if (tag == "/color") return Close(_colors);
        if (tag == "/size") return Close(_scales);
        if (tag == "/b") return Close(_bold);
        return tag == "/i" && Close(_italic);
    }

    Emphasis Style() const {
        // The innermost scale replaces the outer ones and is not multiplied: 50% inside 200% gives
        // 0.5. Bold and italic from the base cannot be switched off by a tag.
        return {_colors.empty() ? _base.Tint : _colors.back(), _scales.empty() ? _base.Scale : _scales.back(),
                _base.Bold || !_bold.empty(), _base.Italic || !_italic.empty()};
    }

private:
    template <class T>
    static bool Open(std::vector<T>& open, const std::optional<T>& value) {
        if (value) open.push_back(*value);
        return value.has_value();
    }

    template <class T>
    static bool Close(std::vector<T>& open) {
        // A closing tag without an opening one is accepted and has no effect. Each kind has its
        // own stack, so tags may overlap, as in "<b><i></b></i>".
        if (!open.empty()) open.pop_back();
        return true;
    }

    static std::string_view ValueOf(std::string_view tag) {
        const std::string_view value = tag.substr(tag.find('=') + 1);
        const bool quoted = value.size() >= 2 && value.front() == '"' && value.back() == '"';
        return quoted ? value.substr(1, value.size() - 2) : value;
    }

    std::optional<float> ParseScale(std::string_view value) const {
        float number = 0;
        const std::string_view unit{std::from_chars(value.begin(), value.end(), number).ptr, value.end()};
        // A failed parse leaves the number at 0, so this test rejects it along with zero, negative
        // values and NaN.
        if (!(number > 0) || !(unit.empty() || unit == "%")) return std::nullopt;
        // With a base size of 40, both "60" and "150%" give 1.5.
        return std::min(number / (unit.empty() ? _size : 100), MaxScale);
    }

    Emphasis _base;
    float _size;
    std::vector<Color> _colors;
    std::vector<float> _scales;
    std::vector<bool> _bold;
    std::vector<bool> _italic;
};

}  // namespace

std::vector<StyledCharacter> ReadPlainText(std::string_view text, const Emphasis& base) {
    std::vector<StyledCharacter> characters;
    Append(characters, text, base);
    return characters;
}

std::vector<StyledCharacter> ReadRichText(std::string_view text, const Emphasis& base, float size) {
    std::vector<StyledCharacter> characters;
    OpenTags tags{base, size};
    while (!text.empty()) {
        // The search starts at 1 to pass over a leading '<', so each round consumes at least one
        // character. "a<b>c" is handled as "a", then the tag, then "c".
        const size_t next = std::min(text.find('<', 1), text.size());
        // Looks no further than the next '<', so in "1 < 2 <b>" the first '<' finds no end and
        // stays text.
        const size_t close = text.substr(0, next).find('>');
        if (text.front() == '<' && close != text.npos && tags.Read(text.substr(1, close - 1))) {
            text.remove_prefix(close + 1);
        } else {
            Append(characters, text.substr(0, next), tags.Style());
            text.remove_prefix(next);
        }
    }
    return characters;
}

}  // namespace tarvello
