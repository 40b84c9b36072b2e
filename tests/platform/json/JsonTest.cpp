/*
 * Checks the parser and writer on sound and damaged text, then the worker that parses in the
 * background. A `PendingJson` is the caller's hold on such a parse: `Get` gives the value or
 * throws the error kept for it.
 */
#include "platform/json/Json.h"

#include <gmock/gmock.h>

#include "platform/json/JsonWorker.h"
#include "support/ErrorText.h"

namespace tarvello {
namespace {

using testing::HasSubstr;

TEST(Json, WritesWhatItReadCompactlyAndInOrder) {
    // 3.0 must not shrink to 3, nor may the keys be sorted.
    const Json json = Json::Parse(R"({ "z": [1, -2.5, 3.0, true, null], "a": {"t": "q\"\n\u0001é"}, "e": {} })");
    EXPECT_EQ(json.ToString(), R"({"z":[1,-2.5,3.0,true,null],"a":{"t":"q\"\n\u0001é"},"e":{}})");
    EXPECT_TRUE(json["missing"]["deeper"].IsNull());
}

TEST(Json, DamagedOrBottomlessTextIsAnError) {
    // 1e999 is beyond a double, and the byte 0xFF never occurs in UTF-8.
    for (const char* text : {"", "{", "[1,]", "{} x", "1e999", "\"\xFF\""}) EXPECT_THROW(Json::Parse(text), JsonError);
    EXPECT_THAT(ErrorText([] { Json::Parse("{\n\"a\": ?}"); }), HasSubstr("line 2"));
    EXPECT_THAT(ErrorText([] { Json::Parse(std::string(100'000, '[') + std::string(100'000, ']')); }),
                HasSubstr("deeper"));
}

TEST(JsonWorker, FinishesInOrderAndKeepsErrorsForTheCaller) {
    const PendingJson damaged = JsonWorker::Parse("[" + std::string(200'000, ' '));
    JsonWorker::Parse("\"dropped\"");
    const PendingJson sound = JsonWorker::Parse("7");

    // Jobs finish in order, so once the last is there the damaged one before it must be done too.
    EXPECT_EQ(sound.Get().AsInt(), 7);
    EXPECT_TRUE(damaged.IsDone());
    EXPECT_THROW(damaged.Get(), JsonError);

    const PendingJson last = JsonWorker::Parse("8");
    JsonWorker::Drain();
    EXPECT_TRUE(last.IsDone());
}

}  // namespace
}  // namespace tarvello
