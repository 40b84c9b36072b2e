/*
 * Fixes the exact results of small values and helpers: ids in JSON, vectors as keys of maps, texts
 * for durations, and patterns for names and addresses. The inputs sit at the edges, where similar
 * helpers differ in how they treat fractions, signs and overflow.
 */
#include <unordered_map>

#include <gmock/gmock.h>

#include "core/time/DateTimeUtils.h"
#include "core/utilities/Extensions.h"
#include "core/utilities/UiUtilities.h"
#include "core/values/Id.h"
#include "core/values/VectorExtensions.h"
#include "platform/json/Fields.h"
#include "platform/values/OrderedMap.h"

namespace tarvello {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;
using QuestId = Id<struct Quest>;

template <class T>
T Read(std::string_view text) {
    return FromJson<T>(Json::Parse(text));
}

TEST(Ids, AreReadFromEveryWireFormAndOnlyTypedOnesWrap) {
    // The last number is 2^32 + 42, which wraps to 42 in 32 bits. IntValue below refuses even one
    // more than the largest int.
    for (const char* text : {"42", R"(" 42")", R"({"value":42})", "4294967338"})
        EXPECT_EQ(Read<QuestId>(text).Value, 42);
    EXPECT_EQ(Read<std::optional<QuestId>>("null"), std::nullopt);
    EXPECT_EQ(ToJson(QuestId{7}).ToString(), R"({"value":7})");

    EXPECT_THAT([] { Read<QuestId>(R"("4x2")"); }, ThrowsMessage<JsonError>(HasSubstr("id from string '4x2'")));
    EXPECT_THROW(Read<IntValue>("2147483648"), JsonError);
}

TEST(Vectors, MapsFindAPositionByItsCellWhileEqualityStaysExact) {
    // Both lie in cell (1, 2), so maps take them for one key, though != tells them apart.
    const Vector2F stored{1, 2}, asked{1.5f, 2.9f};

    EXPECT_NE(stored, asked);
    EXPECT_TRUE((std::unordered_map<Vector2F, int>{{stored, 1}}.contains(asked)));
    EXPECT_TRUE((OrderedMap<Vector2F, int>{{stored, 1}}.Contains(asked)));
    // Dropping the fraction turns both -0.5 and 0.5 into 0, so they count as the same cell.
    EXPECT_TRUE(Vector2F(-0.5f, 0).Equals({0.5f, 0}));
    EXPECT_EQ(Vector2F(-2.7f, 0).intX(), -2);
    // Below zero this differs from intX, which gives -2 for the same number, so one cannot replace
    // the other.
    EXPECT_EQ(GetIntX({-2.7f, 0}), -3);
    EXPECT_EQ(GetIntY({0, 2.5f}), 2);
    EXPECT_THROW(stored[2], std::out_of_range);
    EXPECT_THROW(GetIntX({3e9f, 0}), std::overflow_error);

    const Rect area{0, 0, 4, 4};
    // An area does not contain itself unless the last argument lets shared edges count.
    EXPECT_FALSE(RectExtensions::Contains(area, area));
    EXPECT_TRUE(RectExtensions::Contains(area, area, true));
}

TEST(TimeTexts, EachStyleSplitsADurationItsOwnWay) {
    using namespace UiUtilities;
    // The six texts stand in the order of the calls below. 90061 is a day, an hour, a minute and a
    // second: the first three styles show the day, the next two turn it into 25 hours, and the
    // last leaves it out.
    const std::pair<int, const char*> cases[] = {
        {-5, "00s | 00:00 | 0 | 00:00:00 | 00:00 | 00:00"},
        {60, "01m 00s | 01:00 | 1m | 00:01:00 | 01:00 | 00:01"},
        {3599, "59m 59s | 59:59 | 59m 59s | 00:59:59 | 59:59 | 00:59"},
        {3604, "01h 00m 04s | 01:00:04 | 1h 4s | 01:00:04 | 01:00:04 | 01:00"},
        {90061, "1d 01h 01m 01s | 1:01:01:01 | 1d 1h 1m 1s | 25:01:01 | 25:01:01 | 01:01"},
    };
    for (const auto& [seconds, texts] : cases) {
        EXPECT_EQ(fmt::format("{} | {} | {} | {} | {} | {}", GetFormattedTimeFromSeconds(seconds),
                              GetFormattedTimeFromSecondsLetterless(seconds), GetFormattedTimeFromSecondsShort(seconds),
                              GetFormattedTimeFromSeconds_H_M_S(seconds), GetFormattedTimeFromSeconds_M_S(seconds),
                              GetFormattedTimeFromSeconds_H_M(seconds)),
                  texts);
    }
    EXPECT_EQ(GetFormattedTimeFromSeconds_M_S(59.9), "00:59");
    // The fraction is dropped, except this close to the next full second.
    EXPECT_EQ(GetFormattedTimeFromSeconds_M_S(59.9999), "01:00");
    // Seconds are counted from the start of the year 1, and 719162 days lie between that and 1970.
    EXPECT_EQ(DateTimeUtils::TotalSeconds(DateTimeUtils::ConvertUnixTimestampToDateTime(0)), 62135596800.0);
}

TEST(TextExtensions, FollowTheirPatterns) {
    EXPECT_EQ(StringExtensions::WrapToJsonObjectWithField("[1,2]", "items"), R"({"items": [1,2]})");
    EXPECT_EQ(CollectionExtensions::GetValuesString(OrderedMap<int, int>{{9, 1}, {7, 3}}), "[9:1][7:3]");
    EXPECT_EQ(StringExtensions::GetAssetBundleNameFromUrl("http://host/a/icons?v=2"), "icons");
    // With nothing after the question mark the whole text comes back unchanged.
    EXPECT_EQ(StringExtensions::GetAssetBundleNameFromUrl("http://host/a/icons?"), "http://host/a/icons?");

    EXPECT_TRUE(EmailValidationUtils::IsEmailValid("a_b.c@mail.example.io"));
    // In turn: a capital, two dots together, an ending of one letter, one of five, a domain
    // without a dot, a second @, and nothing at all.
    for (const char* bad : {"A@mail.io", "a..b@mail.io", "a@mail.i", "a@mail.world", "a@io", "a@b@c.io", ""}) {
        EXPECT_FALSE(EmailValidationUtils::IsEmailValid(bad)) << bad;
    }
}

}  // namespace
}  // namespace tarvello
