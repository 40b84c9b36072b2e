/*
 * Checks the small value helpers one by one: rounding and casts, interpolation, the ordered map,
 * formatting and parsing, enum names, UTF-8 text and hashes. Most checks sit on the edges, such as
 * halves, overflow, NaN, damaged bytes and names that share a value.
 */
#include <gmock/gmock.h>

#include "platform/values/Format.h"
#include "platform/values/Hashes.h"
#include "platform/values/Numbers.h"
#include "platform/values/OrderedMap.h"
#include "platform/values/Parse.h"
#include "platform/values/Text.h"
#include "platform/values/Utf8.h"

namespace tarvello {
namespace {

using testing::ElementsAre;

// Warm shares the value 2 with Summer, and the first name is the one given back. Autumn follows as
// 3. The values include a negative one and lie far apart, so a lookup cannot count on a dense
// range.
NAMED_ENUM(Season, Unknown = -1001, Spring = 1, Summer, Warm = Summer, Autumn, Never = 1 << 30);
// No name covers the value 4, which lets the test below ask for the name of 5.
NAMED_FLAGS(Supply, None = 0, Water = 1, Power = 2, Both = Water | Power, Gas = 8);

struct Door {
    NAMED_MEMBER_ENUM(State, Shut, Open);
};

TEST(Numbers, HalvesGoToEvenAndCastsSaturate) {
    EXPECT_THAT((std::array{RoundToInt(0.5f), RoundToInt(1.5f), RoundToInt(2.5f), RoundToInt(-2.5f)}),
                ElementsAre(0, 2, 2, -2));
    // The value is far beyond an int and must stop at the limit, since a plain cast would be
    // undefined. NaN has no nearest limit and becomes 0.
    EXPECT_EQ(RoundToInt(3.4e38f), INT32_MAX);
    EXPECT_EQ(SaturatingCast<int64_t>(-INFINITY), INT64_MIN);
    EXPECT_EQ(SaturatingCast<int>(NAN), 0);
    EXPECT_EQ(SaturatingCast<uint8_t>(-4), 0);
}

TEST(Numbers, InterpolationStopsAtTheEnds) {
    EXPECT_EQ(Lerp(2, 4, 7), 4);
    // With both ends at 3 the range is zero, and the answer is 0 instead of a division by it.
    EXPECT_EQ(InverseLerp(3, 3, 9), 0);
    EXPECT_EQ(MoveTowards(5, 1, 3), 2);
    // The target is 5 away and the step is 6, so the move ends on the target and not beyond it.
    EXPECT_EQ(MoveTowards(Vec2{0, 0}, Vec2{3, 4}, 6), Vec2(3, 4));
}

TEST(OrderedMap, KeepsInsertionOrderThroughChangesAndCopies) {
    OrderedMap<std::string, int> map{{"z", 1}, {"a", 2}, {"m", 3}};
    // A new value for a known key keeps the key's place, so "z" stays first. "a" is removed and
    // added again, which moves it to the end.
    map.Set("z", 4);
    EXPECT_FALSE(map.TryAdd("m", 9));
    EXPECT_TRUE(map.Remove("a"));
    map["a"] = 5;

    const auto copy = map;
    map.clear();
    EXPECT_THAT(copy.Keys(), ElementsAre("z", "m", "a"));
    EXPECT_THAT(copy.Values(), ElementsAre(4, 3, 5));
    EXPECT_EQ(*copy.Find(std::string_view{"m"}), 3);
    EXPECT_THROW(copy.At("q"), std::out_of_range);
}

TEST(Format, FillsHolesAndLeavesBrokenOnes) {
    EXPECT_EQ(Format("{1}:{0:D2} {{{2}}} {3}", 5, "h", true, Season::Autumn), "h:05 {True} Autumn");
    // The width counts characters and not bytes: "é" takes two bytes but is still padded with two
    // blanks.
    EXPECT_EQ(Format("[{0,3}|{0,-3}]", "é"), "[  é|é  ]");
    // Holes with no matching argument, no number or no closing brace stay as they were written,
    // and the valid one among them is still filled.
    EXPECT_EQ(Format("{1} {x} { {0} {0", 7), "{1} {x} { 7 {0");
}

TEST(Format, WritesNumbersAsPeopleExpect) {
    // Some of these depend on the order of steps. 999.96 is rounded before it is grouped, or the
    // comma would be missing, and -0.004 loses its sign because it rounds to zero. 2.675 is stored
    // slightly below that value and must still round up. The smallest 64-bit number has no
    // positive counterpart to negate it into.
    const std::tuple<FormatArgument, const char*, const char*> cases[] = {
        {0.1f * 100, "", "10"},
        {1 / 3.0f, "", "0.3333333"},
        {0.1 + 0.2, "", "0.3"},
        {1e20, "", "1E+20"},
        {-7, "D3", "-007"},
        {255, "X4", "00FF"},
        {-1234567, "N0", "-1,234,567"},
        {2.675, "F2", "2.68"},
        {999.96f, "#,0.0", "1,000.0"},
        {-0.004, "0.##", "0"},
        {0.05f, "0.##", "0.05"},
        {3, "00", "03"},
        {INT64_MIN, "D", "-9223372036854775808"},
    };
    for (const auto& [value, style, text] : cases) EXPECT_EQ(ToText(value, style), text);
}

TEST(Parse, TakesTheWholeTextOrNothing) {
    EXPECT_EQ(Parse<int>(" +12 "), 12);
    EXPECT_EQ(Parse<float>("-1.5e2"), -150);
    EXPECT_TRUE(Parse<bool>("TRUE"));
    // The last text is one more than the largest int. Each of these must give the fallback, never
    // the part that could be read.
    for (const char* text : {"", "12a", "1.5", "+-1", "2147483648"}) EXPECT_EQ(ParseOr(text, -9), -9) << text;
    EXPECT_THROW(Parse<double>("nan"), std::invalid_argument);
}

TEST(Enum, NamesGoBothWays) {
    EXPECT_EQ(fmt::format("{} {} {} {}", Season::Unknown, Season::Warm, Season::Never, Season{77}),
              "Unknown Summer Never 77");
    EXPECT_EQ(ParseEnum<Season>("autumn"), Season::Autumn);
    EXPECT_EQ(ParseEnum<Season>("-1001"), Season::Unknown);
    EXPECT_EQ(ParseEnum<Season>("Monsoon"), std::nullopt);
    EXPECT_EQ(EnumName(Door::State::Open), "Open");

    // The flags add up to 11, and the combined name is used for Water and Power before Gas is
    // added. In the next check, 5 contains a bit without a name, so the whole value is written as
    // a number.
    EXPECT_EQ(EnumName(Supply::Gas | Supply::Water | Supply::Power), "Both, Gas");
    EXPECT_EQ(EnumName(Supply{5}), "5");
    EXPECT_EQ(ParseEnum<Supply>("Gas, water"), Supply{9});
}

TEST(Text, WorksByCodePointAndSurvivesDamage) {
    EXPECT_EQ(ToUpper("café привет مدينة"), "CAFÉ ПРИВЕТ مدينة");
    EXPECT_EQ(Trim("\u00A0 a b\u2003\n"), "a b");
    EXPECT_EQ(Utf8::Substring("aé€😀z", 2, 2), "€😀");
    EXPECT_EQ(Utf8::Encode(Utf8::Decode("aé€😀")), "aé€😀");
    // The first two bytes are an overlong form of zero and the last two are a character cut short.
    // Each bad byte becomes one replacement mark, and the "z" between them survives.
    EXPECT_EQ(Utf8::Decode("\xC0\x80z\xE2\x82"), U"\uFFFD\uFFFDz\uFFFD\uFFFD");
}

TEST(Hashes, MatchThePublishedValues) {
    EXPECT_EQ(Md5Hex("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(Crc32("123456789"), 0xCBF43926u);
    EXPECT_EQ(StableHash("a"), static_cast<int32_t>(0xE40C292C));
    // The fixed 4 and the choice of 8, 9, a or b are the version and variant marks of a random
    // UUID.
    EXPECT_THAT(NewGuid(),
                testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
}

}  // namespace
}  // namespace tarvello
