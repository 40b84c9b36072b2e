/*
 * Arranges short texts in a box and checks the glyphs that result: where lines break, how Arabic
 * runs, which font steps in, what tags do and how text shrinks to fit. Arranged sets the text and
 * then places it, and LinesOf works out from the pen positions which characters share a line. The
 * last test turns glyphs into meshes, which depend on one shared atlas and go stale when it has to
 * start afresh.
 */
#include "platform/text/TextLayout.h"

#include <gmock/gmock.h>

#include "platform/text/GlyphAtlas.h"
#include "platform/text/TextMesh.h"
#include "platform/values/Utf8.h"

namespace tarvello {
namespace {

using testing::ElementsAre;

// The default box is far larger than the short texts here, so a line breaks by itself only when a
// test passes a narrower one.
TextLayout Arranged(std::string_view text, Vec2 box = {1000, 1000}, const TextStyle& style = {}) {
    TextLayout layout;
    layout.SetText(text, style);
    layout.Arrange(Rect::Between({}, box), {0, 1});
    return layout;
}

/// The characters of each line from left to right, for a text without tags.
std::vector<std::string> LinesOf(std::string_view text, float width) {
    // A glyph's Character is an index into this list. Reading the text as plain keeps tags as
    // characters while the layout takes them out, so the two agree only for a text without tags.
    const std::vector<StyledCharacter> characters = ReadPlainText(text, {});
    const TextLayout layout = Arranged(text, {width, 1000});
    std::map<int, std::string> lines;
    for (const PlacedGlyph& glyph : layout.Glyphs()) {
        // Lines are 25 units apart and hang from the top of the box at 1000, so a pen at 980 gives
        // row 0 and one at 955 gives row 1. Glyphs without an advance are left out.
        if (glyph.Advance > 0) Utf8::Append(lines[(1000 - glyph.Pen.y) / 25], characters[glyph.Character].Code);
    }
    std::vector<std::string> texts;
    for (const auto& [row, line] : lines) texts.push_back(line);
    return texts;
}

// Turns the code points round, not the bytes, to get the order in which a right-to-left word
// stands on screen.
std::string Reversed(std::string_view text) {
    const std::u32string codes = Utf8::Decode(text);
    return Utf8::Encode(std::u32string{codes.rbegin(), codes.rend()});
}

TEST(TextLayout, BreaksAtBlanksHyphensAndLineEnds) {
    EXPECT_THAT(LinesOf("one two three", 90), ElementsAre("one two", "three"));
    EXPECT_THAT(LinesOf("well-known", 80), ElementsAre("well-", "known"));
    // A word with no place to break is cut where the line is full, and the next check shows that
    // even a line of no width takes one character.
    EXPECT_THAT(LinesOf("WWWW", 45), ElementsAre("WW", "WW"));
    EXPECT_THAT(LinesOf("ab", 0), ElementsAre("a", "b"));
    // "\r\n", "\r" and "\n" each end one line, and the empty line counts too: a, b, c, nothing, d
    // make five.
    EXPECT_EQ(Arranged("a\r\nb\rc\n\nd").Measure().y, 5 * Arranged("a").Measure().y);
}

TEST(TextLayout, ArabicRunsFromTheRightAndKeepsItsDigitsInOrder) {
    EXPECT_THAT(LinesOf("بيت 125 كبير", 1000), ElementsAre(Reversed("كبير") + " 125 " + Reversed("بيت")));
    EXPECT_THAT(LinesOf("بيت كبير", 45), ElementsAre(Reversed("بيت"), Reversed("كبير")));

    // The same letter has another shape at the start of a word than on its own.
    const PlacedGlyph alone = Arranged("م").Glyphs().back();
    // Index 0 is the glyph a font shows for a character it lacks. In the two-letter word below,
    // back() is the rightmost glyph and so the word's first letter.
    EXPECT_NE(alone.Index, 0u);
    EXPECT_NE(Arranged("مم").Glyphs().back().Index, alone.Index);
}

TEST(TextLayout, FallsBackToAnotherFontOnlyForWhatIsMissing) {
    const std::vector<PlacedGlyph> glyphs = Arranged("aЖb").Glyphs();
    EXPECT_NE(glyphs[1].Index, 0u);
    EXPECT_NE(glyphs[1].Face, glyphs[0].Face);
    EXPECT_EQ(glyphs[2].Face, glyphs[0].Face);
}

TEST(TextLayout, TagsNestAndAnythingElseIsText) {
    // The colour closes while the bold inside it is still open, so "c" stays bold but loses its
    // tint. The last closing tag matches nothing and is dropped, since only four glyphs remain.
    const auto glyphs = Arranged("<color=#FF000080>a<b><size=40>b</size></color>c</b><i>d</i></b>").Glyphs();
    ASSERT_EQ(glyphs.size(), 4u);
    EXPECT_EQ(glyphs[1].Style.Tint, Color::Parse("FF000080"));
    EXPECT_EQ(glyphs[1].Size, 40);
    EXPECT_TRUE(glyphs[2].Style.Bold && !glyphs[2].Style.Tint && glyphs[2].Size == 20);
    EXPECT_TRUE(glyphs[3].Style.Italic && !glyphs[3].Style.Bold);

    for (const std::string_view text : {"1 < 2 > 0", "<u>", "<color=#XY>", "<size=-3>", "<size=", "<", "<<", "\xFF"}) {
        // Comparing with the byte count works because these texts are ASCII, apart from the one
        // damaged byte, which also yields one glyph.
        EXPECT_EQ(Arranged(text).Glyphs().size(), text.size()) << text;
    }
    EXPECT_EQ(Arranged("<b>", {100, 100}, {.Rich = false}).Glyphs().size(), 3u);
}

TEST(TextLayout, ShrinksToFitAndTellsWhenItCannot) {
    const Vec2 natural = Arranged("Warehouse").Measure();
    EXPECT_FALSE(Arranged("Warehouse", natural).Overflows());
    EXPECT_TRUE(Arranged("Warehouse", {natural.x * 0.8f, 500}).Overflows());

    // The usual size is 20, so 0.8 of the natural width needs about 16. At 0.4 it would take 8,
    // which is below the minimum of 10, and the text overflows.
    const TextLayout shrunk = Arranged("Warehouse", {natural.x * 0.8f, 500}, {.MinSize = 10});
    EXPECT_FALSE(shrunk.Overflows());
    EXPECT_NEAR(shrunk.FittedSize(), 16, 0.5);
    EXPECT_TRUE(Arranged("Warehouse", natural * 0.4f, {.MinSize = 10}).Overflows());
}

TEST(TextMesh, SurvivesTheAtlasFillingUpWhichStaysBounded) {
    const TextLayout layout = Arranged("ABCDEFGHIJKLMNOPQRSTUVWXYZ");
    TextMesh early;
    early.Build(layout.Glyphs(), {}, 1);
    // Twenty-four scales of 26 letters fill the atlas. A mesh being built at that moment must
    // still come out whole and current, while the early one loses its place.
    for (float scale = 6; scale < 12; scale += 0.25f) {
        TextMesh mesh;
        mesh.Build(layout.Glyphs(), {}, scale);
        ASSERT_TRUE(mesh.IsCurrent());
        ASSERT_EQ(mesh.QuadCount(), 26u);
    }
    EXPECT_FALSE(early.IsCurrent());
    EXPECT_EQ(GlyphAtlas::Shared().Page()->Size, Vec2i(2048));
}

}  // namespace
}  // namespace tarvello
