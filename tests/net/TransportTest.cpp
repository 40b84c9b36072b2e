/*
 * Tests how requests are written, queued, resent and answered from the local cache, with HTTP
 * answers handed in by the tests. A request goes through IServerRequest to the recorded
 * _http.Sent, and the next Answer decides whether its text lands in _heard or its code in
 * _failures. One request is under way at a time, so a test has to answer or skip the current one
 * before it can see the next.
 */
#include "net/NetTest.h"
#include "net/cache/ILocalDataManager.h"
#include "net/cache/LocalRequestData.h"
#include "net/transport/IServerRequest.h"
#include "net/transport/WireFormat.h"
#include "platform/storage/Files.h"
#include "platform/values/Hashes.h"
#include "support/TempFolder.h"

namespace tarvello {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class Transport : public NetTest {
protected:
    // A success is noted as path and answer, such as "/a again"; a failure leaves just its code.
    RequestData Request(const std::string& path) {
        return {.URL = path,
                .SuccessCallback = Note<const std::string&>(path),
                .RequestErrorCallback = {_scope,
                                         [this](const ErrorData& error) { _failures.push_back(error.HttpErrorCode); }}};
    }

    // The reference points into the keeper, which outlives this call only because the store shares
    // it. Tests change the entry through it to imitate stale or damaged data.
    LocalRequestData& Cache(const std::string& path) {
        const auto keeper = std::make_shared<LocalReuqestDataKeeper>();
        Store().AddData(keeper);
        return keeper->Items.emplace_back(LocalRequestData{.Url = path});
    }

    IServerRequest& Queue() { return Get<IServerRequest>(); }
    ILocalDataManager& Store() { return Get<ILocalDataManager>(); }
};

TEST(WireFormat, EscapesAndSignsByMethod) {
    using enum RequestMethod;
    const HttpFields fields{{"q", "a b&c"}, {"r", "~x_y.z(1)"}};
    // A space becomes a plus in a GET address but %20 in a POST body. The ampersand is escaped in
    // both, while ~ _ . and parentheses stay as they are.
    EXPECT_EQ(BuildRequest(GET, "/p", fields, {}, "", 5).Url, "/p?q=a+b%26c&r=~x_y.z(1)");
    EXPECT_EQ(BuildRequest(POST, "/p", fields, {}, "", 5).Body, "q=a%20b%26c&r=~x_y.z(1)");
    EXPECT_EQ(BuildRequest(DELETE, "/p", {}, {}, "", 5).Body, " ");
    // The hash is MD5 taken twice over the token followed by the time: "5" without a token, "t5"
    // with one. The city-id header below has no part in it.
    EXPECT_EQ(BuildRequest(PUT, "/p", {}, {}, "", 5).Headers,
              (HttpFields{{"time", "5"}, {"hash", Md5Hex(Md5Hex("5"))}}));
    EXPECT_EQ(BuildRequest(PUT, "/p", {}, {{"city-id", "4"}}, "t", 5).Headers,
              (HttpFields{{"access-token", "t"}, {"time", "5"}, {"hash", Md5Hex(Md5Hex("t5"))}, {"city-id", "4"}}));
}

TEST_F(Transport, SendsOneAtATimeWithTablesFirstAndLazyIdsLast) {
    std::string id = "-1";
    RequestData first = Request("/first");
    // The follow-up is queued while an answer is being delivered, so it lands behind the building
    // request that was already waiting.
    first.SuccessCallback = {_scope, [&](const std::string& answer) {
                                 id = answer;
                                 Queue().SendRequest(Request("/follow-up"));
                             }};
    Queue().SendRequest(first);
    // The id is still -1 here. It is asked for when the request is sent, by which time the first
    // answer has made it 553.
    Server().BuildingSkip([&] { return id; }, {});
    // Queued last but sent next, since requests for tables go ahead of the ordinary ones.
    Queue().SendRequestHash(Request("/table"));

    Answer("553", 201);
    EXPECT_EQ(LastRequest(), "GET /table");
    Answer("");
    EXPECT_EQ(LastRequest(), "PUT /v1/user/building/553 action=skip&id=553");
    Answer("");
    EXPECT_EQ(LastRequest(), "GET /follow-up");
}

TEST_F(Transport, AFailureHoldsTheQueueUntilItIsResentWithItsOldTime) {
    Queue().SendRequest(Request("/a"));
    Queue().SendRequest(Request("/b"));
    Answer("", 616);
    // Time alone neither resends /a nor lets /b through: one request has been sent and one failure
    // reported.
    RunFor(5);
    EXPECT_THAT(_failures, ElementsAre(616));
    EXPECT_EQ(_http.Sent.size(), 1u);

    Queue().ResendLastRequest();
    Answer("again");
    // The resent request keeps the time it was first given, although five seconds were run in
    // between.
    EXPECT_EQ(_http.Sent[1].Header("time"), std::to_string(LoginTime));
    EXPECT_THAT(_heard, ElementsAre("/a again"));
    EXPECT_EQ(LastRequest(), "GET /b");
}

TEST_F(Transport, WhatCannotBeBuiltFailsOnEitherQueueAndCanBeGivenUp) {
    RequestData request = Request("/a");
    // The at(0) on an empty vector throws when the parameter is asked for, so the request fails
    // before anything is sent and is reported as -101.
    request.Parameters = {{"id", [] { return std::to_string(std::vector<int>{}.at(0)); }}};
    Queue().SendRequest(request);
    Queue().SendRequestHash(request);
    RunFrames(2);
    Queue().SkipFailedRequest();
    EXPECT_THAT(_failures, ElementsAre(-101, -101));
    // The first skip gave up one of the two failed requests; this one gives up the other and
    // leaves nothing waiting.
    Queue().SkipFailedRequest();
    EXPECT_FALSE(Queue().IsWaitingRequest());
}

TEST_F(Transport, AnAnswerDoesNotReachAnOwnerThatIsGone) {
    Queue().SendRequest(Request("/a"));
    Server().GetHappinessInfo(Note<int>());
    _scope.Reset();
    // Two answers are needed: the requests are still sent and finished after the scope is gone,
    // and only their callbacks stay silent.
    Answer("1");
    Answer("1");
    EXPECT_THAT(_heard, IsEmpty());
    EXPECT_FALSE(Queue().IsWaitingRequest());
}

TEST_F(Transport, TablesAreStoredServedAndRevalidatedByTheirETag) {
    LocalRequestData& entry = Cache("/t");
    Queue().SendRequestHash(Request("/t"));
    EXPECT_EQ(LastRequest(), "GET /t");
    // The weak mark and the quotes are stripped from the tag, which is later sent back as plain
    // abc.
    Answer("one", 200, {{"etag", "W/\"abc\""}});

    Queue().SendRequestHash(Request("/t"));
    EXPECT_THAT(_heard, ElementsAre("/t one", "/t one"));
    EXPECT_EQ(_http.Sent.size(), 1u);

    // A differing preloaded hash makes the stored copy doubtful, so the server is asked with the
    // old tag; its 304 then delivers the stored "one".
    entry.PreloadedHash = "newer";
    Queue().SendRequestHash(Request("/t"));
    EXPECT_EQ(LastRequest(), "GET /t [If-None-Match=abc]");
    Answer("", 304);
    EXPECT_EQ(_heard.back(), "/t one");

    // A stored answer that was altered is not offered for revalidation, so no tag is sent. A 304
    // is then a failure, as there is no usable copy to deliver.
    entry.Answer = "damaged";
    Queue().SendRequestHash(Request("/t"));
    EXPECT_EQ(LastRequest(), "GET /t");
    Answer("", 304);
    EXPECT_EQ(_heard.size(), 3u);
    EXPECT_THAT(_failures, ElementsAre(304));
}

TEST_F(Transport, TheCacheFileIsKeptUnlessItIsOldOrDamaged) {
    const TempFolder folder;
    const auto file = folder.Path() / "AppData.bin";
    // Init reads the file anew each time, and a null keeper means that nothing was taken from it.
    const auto reopen = [&] {
        Store().Init(folder.Path(), "AppData.bin");
        return Store().GetData<LocalReuqestDataKeeper>();
    };

    EXPECT_FALSE(reopen());
    Cache("/t").Store("text", "abc");
    Store().SaveData();
    ASSERT_TRUE(reopen());
    EXPECT_TRUE(reopen()->Items.at(0).IsCurrent());

    // With a validity of zero hours even the file just saved is too old, and it is deleted as well
    // as ignored.
    _buildSettings.LocalDataValidityHours = 0;
    EXPECT_FALSE(reopen());
    EXPECT_FALSE(exists(file));

    _buildSettings.LocalDataValidityHours = 24;
    // This is valid JSON, but it names a class that is not known, which counts as damage: the file
    // is deleted and an error logged.
    Files::Write(file, R"({"StorageObjects":[{"Class":"Other"}]})");
    EXPECT_FALSE(reopen());
    EXPECT_FALSE(exists(file));
    EXPECT_TRUE(_log.TakeError("AppData.bin"));
}

}  // namespace

}  // namespace tarvello
