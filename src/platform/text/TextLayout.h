#pragma once

#include "platform/math/Rect.h"
#include "platform/text/Shaping.h"

namespace tarvello {

/// What decides where the glyphs of a text go.
struct TextStyle {
    float Size = 20;
    float MinSize = 0;  ///< Above 0, a text that does not fit shrinks as far as this.
    float LineSpacing = 1;
    bool Bold = false;
    bool Italic = false;
    bool Wraps = true;
    bool Rich = true;

    bool operator==(const TextStyle&) const = default;
};

struct PlacedGlyph {
    const Font* Face;
    uint32_t Index;
    Vec2 Pen;
    float Size;
    float Advance;
    int Character;
    bool RightToLeft;
    Emphasis Style;
};

/// A text, shaped once, that can then be measured and arranged in any box without being shaped again.
class TextLayout {
public:
    void SetText(std::string_view text, const TextStyle& style);

    /// The room that it needs at its full size when its lines may be `maxWidth` long.
    Vec2 Measure(float maxWidth = INFINITY);

    /// The least width, at its full size, at which no word is cut.
    float NarrowestWidth();

    /// `alignment` is the share of the spare room that goes to the left of each line and below the text.
    void Arrange(const Rect& box, Vec2 alignment);

    // The results of `Arrange`.
    const std::vector<PlacedGlyph>& Glyphs() const { return _placed; }
    float FittedSize() const { return _fittedSize; }
    bool Overflows() const { return _overflows; }

    /// In a text of one line, where the caret stands when that many characters precede it, and the reverse.
    float CaretX(int index) const;
    int CaretIndexAt(float x) const;

    /// In a text of one line, from where to where these characters reach: in several stretches, if they are read in
    /// both directions.
    std::vector<Vec2> StretchesOf(int begin, int end) const;

    /// Where the caret goes from there at one step to the left (-1) or to the right (1).
    int CaretIndexBeside(int index, int side) const;

private:
    struct Paragraph {
        int Begin;
        int End;
        std::vector<ShapedGlyph> Glyphs;
    };

    /// Its lengths are in ems.
    struct Line {
        const Paragraph* Source;
        int Begin;
        int End;
        float Width;
        float Scale;
    };

    Vec2 BreakLines(float maxWidth, float size);
    int EndOfLine(int begin, int end, float maxEms);
    void AddLine(const Paragraph& paragraph, int begin, int end);
    bool Fits(Vec2 room, float size);

    TextStyle _style;
    std::vector<StyledCharacter> _characters;
    std::vector<float> _advances;  // Of each character, in ems.
    std::vector<Paragraph> _paragraphs;

    std::vector<Line> _lines;
    bool _brokeWord = false;

    std::vector<PlacedGlyph> _placed;
    float _emptyCaretX = 0;
    float _fittedSize = 0;
    bool _overflows = false;
};

}  // namespace tarvello
