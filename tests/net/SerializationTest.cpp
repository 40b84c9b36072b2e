/*
 * Checks how JSON text becomes objects: asynchronously over frames, into objects that the injector
 * already holds, and with errors that say where the text went wrong. Asynchronous reads are parsed
 * by a worker and handed over on `UpdateTickSignal`, so a test has to drain the worker before it
 * dispatches frames. The last test needs no fixture and covers the dictionary class alone.
 */
#include "core/game/ApplicationSignals.h"
#include "model/objects/IMapObject.h"
#include "model/player/IPlayerProfile.h"
#include "net/NetTest.h"
#include "net/serialization/ObjectDictionaryBase.h"
#include "platform/json/JsonWorker.h"

namespace tarvello {

namespace {

using testing::ElementsAre;
using testing::StartsWith;
using testing::ThrowsMessage;
using Serializer = NetTest;

TEST_F(Serializer, HandsOverOneAnswerAFrameAndOutlivesBadOnes) {
    IStringSerializer& serializer = Get<IStringSerializer>();
    // Appends to the newest entry, so the loop below must add one before it dispatches a frame.
    const Callback<const int*> note{
        _scope, [this](const int* number) { _heard.back() += number ? std::to_string(*number) : "none"; }};
    serializer.DeserializeAsync<int>("1", note);
    serializer.DeserializeAsync<int>("not json", note);
    serializer.DeserializeAsync<int>("3", {_scope, [] { throw std::runtime_error("broken listener"); }});
    serializer.DeserializeAsync<int>("4", note);

    // Finishes the parsing first, so what arrives in a frame depends on the handover and not on
    // the worker's speed.
    JsonWorker::Drain();
    for (int frame = 0; frame < 5; ++frame) {
        _heard.emplace_back();
        Get<UpdateTickSignal>().Dispatch();
    }
    // The unreadable text ends in a callback with null, in the third frame. The listener that
    // throws leaves the fourth blank and does not stop the 4 from coming.
    EXPECT_THAT(_heard, ElementsAre("1", "", "none", "", "4"));
    // The unreadable text is logged but is no failure; the one -1 belongs to the listener that
    // threw.
    EXPECT_THAT(_failures, ElementsAre(-1));
    EXPECT_TRUE(_log.TakeError("DeserializationWorker : not json"));
    EXPECT_TRUE(_log.TakeError("broken listener"));
}

TEST_F(Serializer, FillsTheSharedObjectAndKeepsWhatTheTextLeavesOut) {
    const auto read = [this](std::string_view text) {
        return Get<IStringSerializer>().Deserialize<std::shared_ptr<IPlayerProfile>>(Json::Parse(text));
    };
    read(R"({"id":"7","level":3,"social_networks":{"fb":"1"},"watch_video":{"Products":{"count":2},"7":{"count":1}}})");
    // The reference stays valid after the temporary result is gone, because the injector holds the
    // same object, as the next check shows.
    const IPlayerProfile& profile = **read(R"({"level":null,"social_networks":{"google":"2"},"unknown":[]})");

    EXPECT_EQ(&profile, &Get<IPlayerProfile>());
    EXPECT_EQ(profile.Id.Value, 7);
    // A null level keeps the 3, like a member that is left out.
    EXPECT_EQ(profile.CurrentLevel, 3);
    // A dictionary that is present is replaced, not merged: "fb" is gone.
    EXPECT_THAT(profile.SocialAccounts.Keys(), ElementsAre("google"));
    // Keys are read by name or by number; "7" is `CasinoFreeSpin`.
    EXPECT_THAT(profile.AdData.Keys(), ElementsAre(AdTypePanel::Products, AdTypePanel::CasinoFreeSpin));
}

// A missing kind and two unsupported ones must throw, and the unsupported ones also leave an error
// in the log.
TEST_F(Serializer, RefusesAMapObjectOfNoKnownKind) {
    const auto read = [this](std::string_view text) {
        Get<IStringSerializer>().Deserialize<MapObjectPtr>(Json::Parse(text));
    };
    EXPECT_THAT([&] { read("{}"); }, ThrowsMessage<JsonError>(StartsWith("MapObjectType is absent in {}")));
    EXPECT_THAT([&] { read(R"({"building_logic_type":23})"); },
                ThrowsMessage<JsonError>(StartsWith(R"(Can't parse json for object [IMapObject json:[{"building_)")));
    EXPECT_THROW(read(R"({"building_logic_type":"32"})"), JsonError);
    EXPECT_TRUE(_log.TakeError("Can't parse building type: Museum"));
    EXPECT_TRUE(_log.TakeError("Service Building not implemented."));
}

TEST_F(Serializer, SaysThatAnInterfaceLacksAConverter) {
    // Describes its fields, yet has no converter. This compiles and is found out when the text is
    // read.
    struct INoConverter {
        virtual ~INoConverter() = default;
        virtual void Describe(Fields&) = 0;
    };
    EXPECT_THAT([this] { Get<IStringSerializer>().Deserialize<std::shared_ptr<INoConverter>>(Json::Object{}); },
                ThrowsMessage<JsonError>(StartsWith("Looks like you forgot to write a converter")));
}

TEST_F(Serializer, NamesTheObjectsAroundABadValue) {
    const auto read = [this] {
        Get<IStringSerializer>().Deserialize<std::shared_ptr<IPlayerProfile>>(Json::Parse(R"({"city":{"name":[]}})"));
    };
    // The outer object comes first, then the member that failed, then the same for the inner one,
    // so the message reads as a path to `name`.
    EXPECT_THAT(read, ThrowsMessage<JsonError>(testing::ContainsRegex(
                          "object .IPlayerProfile.*Exception:city: .*object .IUserCity.*Exception:name: ")));
}

TEST(ObjectDictionary, RemovesTheValueOfTheKeyEvenWhenAnotherIsEqual) {
    ObjectDictionaryBase<char, int> dictionary;
    dictionary['a'] = 1;
    dictionary['b'] = 2;
    // Equal to the value of 'a'. A removal that searched by value would take the first 1 and leave
    // 2, 1.
    dictionary['c'] = 1;
    dictionary.Remove('c');
    // Reading a missing key adds it with 0, which is why 'd' is listed below.
    EXPECT_EQ(dictionary['d'], 0);
    EXPECT_THAT(dictionary.Keys(), ElementsAre('a', 'b', 'd'));
    EXPECT_THAT(dictionary.Values(), ElementsAre(1, 2, 0));
}

}  // namespace

}  // namespace tarvello
