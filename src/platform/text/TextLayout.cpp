/*
 * Lays out a text in two stages. SetText splits it at newlines, shapes each paragraph and sums the
 * glyph advances by character, in ems; measuring and arranging then only break those sums into
 * lines for a given size. BreakLines refills the shared _lines each time, and Arrange turns its
 * last result into _placed, which the caret and selection queries read. So SetText comes first,
 * then Arrange, then the queries.
 */
#include "platform/text/TextLayout.h"

namespace tarvello {
namespace {

// In ems. Every font is set on the same lines, so that a change of language moves nothing.
constexpr float LineHeight = 1.25f;
constexpr float Ascent = 0.975f;

constexpr float ShrinkStep = 0.5f;
constexpr float Tolerance = 0.01f;

}  // namespace

void TextLayout::SetText(std::string_view text, const TextStyle& style) {
    _style = style;
    const Emphasis base{.Bold = style.Bold, .Italic = style.Italic};
    _characters = style.Rich ? ReadRichText(text, base, style.Size) : ReadPlainText(text, base);
    _advances.assign(_characters.size(), 0);
    _paragraphs.clear();

    const auto first = _characters.begin();
    // The bound is inclusive so that an empty text, or one that ends in a newline, still gets an
    // empty last paragraph: "a\n" yields 0 to 1 and 2 to 2. The newline itself belongs to no
    // paragraph.
    for (int begin = 0, end = 0; begin <= std::ssize(_characters); begin = end + 1) {
        end = std::ranges::find(first + begin, _characters.end(), U'\n', &StyledCharacter::Code) - first;
        _paragraphs.push_back({begin, end, ShapeParagraph({first + begin, first + end})});
        for (ShapedGlyph& glyph : _paragraphs.back().Glyphs) {
            glyph.Character += begin;
            // Several glyphs of one character add up, while the later letters of a ligature keep
            // 0.
            _advances[glyph.Character] += glyph.Advance;
        }
    }
}

Vec2 TextLayout::Measure(float maxWidth) {
    return BreakLines(maxWidth, _style.Size);
}

float TextLayout::NarrowestWidth() {
    if (!_style.Wraps) return Measure().x;
    float longest = 0;
    float word = 0;
    for (size_t index = 0; index < _characters.size(); ++index) {
        word = _characters[index].Code <= ' ' ? 0 : word + _advances[index];
        longest = std::max(longest, word);
    }
    return longest * _style.Size;
}

void TextLayout::Arrange(const Rect& box, Vec2 alignment) {
    const float smallest = _style.MinSize > 0 ? std::min(_style.MinSize, _style.Size) : _style.Size;
    // From 20 with a MinSize of 18.7 the sizes are 20, 19.5, 19 and 18.7. The last is not tested
    // in the loop but below, for _overflows.
    float size = _style.Size;
    while (size > smallest && !Fits(box.Size(), size)) size = std::max(size - ShrinkStep, smallest);
    _fittedSize = size;
    _overflows = !_characters.empty() && !Fits(box.Size(), size);
    _emptyCaretX = box.X + box.Width * alignment.x;

    _placed.clear();
    const float height = BreakLines(box.Width, size).y;
    // Y points up, so the first line starts at the text's bottom edge plus its height: in a box
    // from 0 to 100, a text of 40 aligned at 0.5 reaches from 30 to 70.
    float top = box.Y + (box.Height - height) * alignment.y + height;
    for (const Line& line : _lines) {
        Vec2 pen{box.X + (box.Width - line.Width * size) * alignment.x, top - Ascent * line.Scale * size};
        for (const ShapedGlyph& glyph : line.Source->Glyphs) {
            // Glyphs are in screen order and not in text order, so a line picks its own out of the
            // whole paragraph.
            if (glyph.Character < line.Begin || glyph.Character >= line.End) continue;
            const Emphasis& style = _characters[glyph.Character].Style;
            _placed.push_back({glyph.Face, glyph.Index, pen + glyph.Offset * size, style.Scale * size,
                               glyph.Advance * size, glyph.Character, glyph.RightToLeft, style});
            pen.x += glyph.Advance * size;
        }
        top -= LineHeight * _style.LineSpacing * line.Scale * size;
    }
}

float TextLayout::CaretX(int index) const {
    // The caret trails the glyph of the character before it; at the very start it leads the first one.
    const PlacedGlyph* neighbour = nullptr;
    for (const PlacedGlyph& glyph : _placed) {
        if (glyph.Character >= std::max(index, 1)) continue;
        if (!neighbour || (glyph.Character >= neighbour->Character && glyph.Advance > 0)) neighbour = &glyph;
    }
    if (!neighbour) return _emptyCaretX;
    // After a left-to-right letter the caret stands at its right edge, after a right-to-left one
    // at its left. Before the first character it is the other way round.
    return neighbour->Pen.x + (neighbour->RightToLeft == (index == 0) ? neighbour->Advance : 0);
}

int TextLayout::CaretIndexAt(float x) const {
    int nearest = 0;
    for (int index = 1; index <= std::ssize(_characters); ++index) {
        // On a tie the later index wins, which puts the caret behind a whole ligature and not
        // inside it.
        if (std::abs(CaretX(index) - x) <= std::abs(CaretX(nearest) - x)) nearest = index;
    }
    return nearest;
}

int TextLayout::CaretIndexBeside(int index, int side) const {
    const auto wayTo = [&](int other) { return (CaretX(other) - CaretX(index)) * static_cast<float>(side); };
    int nearest = index;
    for (int other = 0; other <= std::ssize(_characters); ++other) {
        // A letter and its marks, or lam and alef, are one shape that the caret steps over.
        const bool isEnd = other == 0 || other == std::ssize(_characters);
        if (!isEnd && std::ranges::count(_placed, other, &PlacedGlyph::Character) == 0) continue;

        // Where the direction changes, two places in the text share one on the screen.
        const bool isCloserInText = std::abs(other - index) <= std::abs(nearest - index);
        // Of two places within Tolerance of each other the one nearer in the text wins; one
        // farther off in the text has to be closer on the screen by more than that.
        const float limit = nearest == index ? INFINITY : wayTo(nearest) + (isCloserInText ? Tolerance : -Tolerance);
        if (wayTo(other) > Tolerance && wayTo(other) < limit) nearest = other;
    }
    return nearest;
}

std::vector<Vec2> TextLayout::StretchesOf(int begin, int end) const {
    std::vector<Vec2> stretches;
    bool continues = false;
    for (const PlacedGlyph& glyph : _placed) {
        const bool isIncluded = glyph.Character >= begin && glyph.Character < end;
        if (isIncluded) {
            const Vec2 extent{glyph.Pen.x, glyph.Pen.x + glyph.Advance};
            if (!continues) stretches.push_back(extent);
            Vec2& stretch = stretches.back();
            stretch = {std::min(stretch.x, extent.x), std::max(stretch.y, extent.y)};
        }
        continues = isIncluded;
    }
    return stretches;
}

bool TextLayout::Fits(Vec2 room, float size) {
    const Vec2 needed = BreakLines(room.x, size);
    // A cut word counts as not fitting even when the lines do, so that Arrange goes on shrinking.
    return !_brokeWord && needed.x <= room.x + Tolerance && needed.y <= room.y + Tolerance;
}

Vec2 TextLayout::BreakLines(float maxWidth, float size) {
    _lines.clear();
    _brokeWord = false;
    const float maxEms = _style.Wraps ? (maxWidth + Tolerance) / size : INFINITY;
    for (const Paragraph& paragraph : _paragraphs) {
        int begin = paragraph.Begin;
        // Runs at least once, so that an empty paragraph still takes up a line.
        do {
            const int end = EndOfLine(begin, paragraph.End, maxEms);
            AddLine(paragraph, begin, end);
            begin = end;
        } while (begin < paragraph.End);
    }

    Vec2 extent{};
    for (const Line& line : _lines) {
        extent.x = std::max(extent.x, line.Width);
        extent.y += LineHeight * line.Scale * (&line == &_lines.back() ? 1 : _style.LineSpacing);
    }
    return extent * size;
}

// After the last blank or hyphen that fits. A word that is longer than a line is cut where it has to be.
int TextLayout::EndOfLine(int begin, int end, float maxEms) {
    int lastBreak = begin;
    float width = 0;
    for (int index = begin; index < end; ++index) {
        const char32_t code = _characters[index].Code;
        width += _advances[index];
        // With a limit of 4 and characters of 1 em each, "ab cd" runs over at "d" and the line
        // ends at 3, after the blank. Blanks may hang over the edge, and a character without
        // advance causes no break. Because index must be past begin, each line takes at least one
        // character, without which BreakLines would not end.
        if (code != ' ' && _advances[index] > 0 && width > maxEms && index > begin) {
            _brokeWord |= lastBreak == begin;
            return lastBreak == begin ? index : lastBreak;
        }
        // A hyphen after a blank is no place to break, which keeps "-5" together.
        if (code == ' ' || (code == '-' && index > begin && _characters[index - 1].Code != ' ')) lastBreak = index + 1;
    }
    return end;
}

void TextLayout::AddLine(const Paragraph& paragraph, int begin, int end) {
    const bool isWrapped = end < paragraph.End;
    while (isWrapped && end > begin && _characters[end - 1].Code == ' ') --end;

    // Scale starts at 0 so that a line of small text can be lower than usual; a line left without
    // characters counts as 1.
    Line line{&paragraph, begin, end, 0, begin == end ? 1.0f : 0.0f};
    for (int index = begin; index < end; ++index) {
        line.Width += _advances[index];
        line.Scale = std::max(line.Scale, _characters[index].Style.Scale);
    }
    _lines.push_back(line);
}

}  // namespace tarvello
