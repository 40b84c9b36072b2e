/*
 * Tests the service around the game: logins and tokens, ownership of cities, malformed input,
 * persistence, restarts, injected faults, cache tags and asset bundles. Most tests use the
 * fixture's client; Stranger opens a bare socket for bytes that are no proper HTTP. A second Begin
 * in a test restarts the server on the same scratch folder, which is how saved state and changed
 * options are checked.
 */
#include <fstream>

#include <netinet/in.h>
#include <sys/socket.h>

#include "server/FolderClaim.h"
#include "server/ServerFixture.h"

namespace tarvello::server {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

using ServiceTest = ServerFixture;

TEST_F(ServiceTest, AnEmptyDeviceIdFoundsACityThatTheIdFindsAgain) {
    Begin();
    // Begin has already logged in "tester" as player 1, so the cities founded here count from 2.
    // An empty id gets a made-up one of 32 characters, and logging in with that finds the same
    // city.
    const Json first = Game->LogIn("");
    for (const auto& [name, value] : first.Members()) EXPECT_TRUE(value.IsText()) << name;
    EXPECT_EQ(first["id"].Text(), "2");
    EXPECT_EQ(first["time"].Text(), "1700000000");
    EXPECT_EQ(first["device_id"].Text().size(), 32);

    EXPECT_EQ(Game->LogIn(first["device_id"].Text())["id"].Text(), "2");
    EXPECT_EQ(Game->LogIn("")["id"].Text(), "3");
    // The quotes are part of an ordinary id: it matches no city and founds the fourth.
    EXPECT_EQ(Game->LogIn("x'%20OR%20'1'='1")["id"].Text(), "4");
}

TEST_F(ServiceTest, OnlyTheLatestTokenWithItsSignatureIsAccepted) {
    Begin();
    // A device whose clock is more than a day behind must still be served, and learns the server's
    // time from the answer.
    Game->Time -= 100000;
    EXPECT_EQ(Ask("GET /v1/user/0").Long(), Now);

    Game->Headers = {{"hash", "0123"}};
    EXPECT_EQ(Refused("POST /v1/user/tutorial"), 401);
    EXPECT_EQ(Game->Send("POST /v1/auth/login", "device_id=other").Status, 200) << "a login needs no signature";
    Game->Headers.clear();

    Client second(Server->Url());
    EXPECT_EQ(second.Send("GET /v1/game/level").Status, 401);
    // Logging in to the same city from a second client replaces the token, so the first client
    // gets 401 from here on.
    second.LogIn("tester");
    EXPECT_EQ(Refused("GET /v1/user"), 401);

    EXPECT_EQ(second.Send("POST /v1/auth/logout").Status, 200);
    EXPECT_EQ(second.Send("GET /v1/user").Status, 401);
    // The player has logged out, so an empty token must not pass for the one that is gone.
    second.Token.clear();
    EXPECT_EQ(second.Send("GET /v1/user").Status, 401);
}

TEST_F(ServiceTest, NoPlayerReachesAnothersCity) {
    Begin();
    // The new player has city 2. The requests name city 1 in the query, the path, the form and a
    // header in turn; the renaming also gives the player's own city in the form, which must not
    // override the path.
    Game->LogIn("intruder");
    EXPECT_EQ(Refused("GET /v1/user/map?type=1&player_id=1"), 403);
    EXPECT_EQ(Refused("GET /v1/user/locked-sector/1"), 403);
    EXPECT_EQ(Refused("PUT /v1/user/city/1", "name=Mine&city_id=2"), 403);
    EXPECT_EQ(Refused("POST /v1/user/building", Order(Apartments, Town, 1, 1)), 403);
    Game->Headers = {{"City-Id", "1"}};
    EXPECT_EQ(Refused("PUT /v1/purchase/product/157", "amount=1"), 403);
}

TEST_F(ServiceTest, MalformedRequestsChangeNothing) {
    Begin();
    // The entry for product 0 comes first so that each of the 90,000 others can start with a
    // comma.
    std::string manyProducts = "products={\"0\":0";
    for (int id = 100'000; id < 190'000; ++id) manyProducts += fmt::format(",\"{}\":1", id);
    // Several rows probe limits. 99999999999 does not fit an int, x = 2147483647 leaves no room to
    // add a building's width, and that many deeds at 5 each exceed an int's range. The 100,000
    // brackets must end in an answer, not in exhausted recursion. The bytes ff fe are not valid
    // UTF-8. In the purchase of products 157 and 7 the first is valid, but nothing may be bought
    // when the second is refused.
    const std::tuple<std::string, std::string, int> cases[] = {
        {"GET /v1/nowhere", "", 404},
        {"DELETE /v1/user", "", 404},
        {"GET /v1/user/map?type=2", "", 404},
        {"GET /v1/user/building/abc", "", 400},
        {"GET /v1/user/building/99999999999", "", 400},
        {"PUT /v1/user/building/140", "action=burn", 400},
        {"POST /v1/user/building", Order(Apartments, Town, 2147483647, 0), 603},
        {"POST /v1/user/road", "business_sector_id=1&building_id=31&coordinates=[{}]", 400},
        {"POST /v1/user/road", "business_sector_id=1&building_id=31&coordinates=" + std::string(100000, '['), 400},
        {"PUT /v1/purchase/product/157", "amount=-5", 400},
        {"PUT /v1/purchase/product/424", "amount=2147483647", 601},
        {"POST /v1/purchase/product", R"(products={"157":1,"7":1})", 404},
        {"POST /v1/purchase/product", manyProducts + "}", 404},
        {"PUT /v1/user/city/1", "name=%ff%fe", 400},
        {"PUT /v1/user/city/1", "name=", 400},
        {"PUT /v1/user/tutorial/19", "", 400},
        {"PUT /v1/tutorial/player-hints/0", "", 400},
        {"POST /v1/user/cheating", "action=hard&value=5", 404},
    };
    for (const auto& [request, form, status] : cases) EXPECT_EQ(Refused(request, form), status) << request;
}

/// A sender who need not keep to HTTP.
class Stranger {
public:
    explicit Stranger(const LocalServer& server) {
        const sockaddr_in address{
            .sin_family = AF_INET, .sin_port = htons(server.Port()), .sin_addr = {.s_addr = htonl(INADDR_LOOPBACK)}};
        // Without a time limit, recv would wait forever on a connection that the server leaves
        // open.
        const timeval patience{.tv_sec = 10};
        setsockopt(_socket, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
        if (connect(_socket, reinterpret_cast<const sockaddr*>(&address), sizeof address) != 0)
            throw std::runtime_error("Cannot connect");
    }
    ~Stranger() { close(_socket); }

    bool Send(std::string_view bytes) {
        // Writing to a connection the server has closed would raise SIGPIPE and end the test
        // program; with this flag send fails and the method returns false.
        return send(_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL) == std::ssize(bytes);
    }

    /// The statuses of all answers until the server closes the connection; 0 stands for one that stays open.
    std::vector<int> Answers() {
        std::string heard;
        char bytes[4096];
        ssize_t count = 0;
        while ((count = recv(_socket, bytes, sizeof bytes, 0)) > 0) heard.append(bytes, count);

        std::vector<int> statuses;
        const std::string_view start = "HTTP/1.1 ";
        // Finds each status line and reads the number after it: "HTTP/1.1 404 Not Found" gives
        // 404. A second answer on the same connection therefore shows up as a second status.
        for (size_t at = 0; (at = heard.find(start, at)) != heard.npos; at += start.size())
            statuses.push_back(std::stoi(heard.substr(at + start.size())));
        if (count < 0) statuses.push_back(0);
        return statuses;
    }

private:
    const int _socket = socket(AF_INET, SOCK_STREAM, 0);
};

TEST_F(ServiceTest, AStrangerGetsOneAnswerAndTiesUpNothing) {
    // Short, so that requests which never finish are given up quickly.
    Options.Patience = 200ms;
    Options.KeepRequests = false;
    Begin();
    // Appended to broken requests as bait: a server that read on after an error would answer this
    // too, and ElementsAre accepts one status only. It carries no token, so by itself it gets 401,
    // not 404.
    const std::string next = "GET /v1/nowhere HTTP/1.1\r\n\r\n";
    const std::string post = "POST /v1/auth/login HTTP/1.1\r\n";
    // The sizes go past what the server takes: 3 << 20 is 3 MiB of header or chunk size, and the
    // 413 has to come although just 1 MiB of the announced 2,000,000 bytes is sent. Where 30 bytes
    // are announced, the 28 of the following request leave the body two short, so it never
    // completes.
    const std::pair<std::string, int> cases[] = {
        {"nonsense\r\n" + next, 400},
        {post + "Endless: " + std::string(3 << 20, 'x'), 400},
        {post + "Content-Length: 2000000\r\n\r\n" + std::string(1 << 20, 'x') + next, 413},
        {post + "Transfer-Encoding: chunked\r\n\r\nnonsense\r\n" + next, 400},
        {post + "Transfer-Encoding: chunked\r\n\r\n" + std::string(3 << 20, '0'), 400},
        {post + "Content-Type: multipart/form-data; boundary=b\r\nContent-Length: 30\r\n\r\n" + next, 400},
        {"GET /v1/user HTTP/1.1\r\nContent-Length: 30\r\n\r\n" + next, 401},
        {next, 401},
    };
    for (const auto& [request, status] : cases) {
        Stranger stranger(*Server);
        // The result is ignored because the server may answer and close before it has taken all
        // the bytes.
        stranger.Send(request);
        EXPECT_THAT(stranger.Answers(), ElementsAre(status)) << request.substr(0, 100);
    }

    Stranger slow(*Server);
    int sent = 0;
    // A byte every 50 ms never pauses for the full 200 ms, so the server has to limit the whole
    // request and not the gap between bytes. Fewer than 20 bytes means that it gave up within
    // about a second.
    while (sent < 100 && slow.Send("x")) {
        std::this_thread::sleep_for(50ms);
        ++sent;
    }
    EXPECT_LT(sent, 20);
    EXPECT_THAT(Server->Requests(), testing::IsEmpty());
}

TEST_F(ServiceTest, HundredsAreServedAtOnce) {
    Begin();
    std::vector<Client> players;
    // The vector keeps all 200 clients alive until the end, so none makes room for the next.
    // Without a login 401 is the answer expected.
    for (int player = 0; player < 200; ++player)
        EXPECT_EQ(players.emplace_back(Server->Url()).Send("GET /v1/user").Status, 401);
}

TEST_F(ServiceTest, WhatWasAnsweredSurvivesTheServer) {
    Begin({.Level = 4,
           .Products = {{Logs, 2}},
           .HintsDone = {3},
           .Buildings = {{PowerPlant, 6, 19, 0, BottomLeft}, {Cottage, 0, 0}},
           .StatusEffects = {{2, 500}}});
    // Both the plus sign and %20 stand for a space in a form, and the other bytes are UTF-8.
    Ask("PUT /v1/user/city/1", "name=%d8%af%d8%a7%d8%b1+a%20b");
    Ask("POST /v1/factory/production", fmt::format("building_id={}&slot_id=1&product_id=157", My(Mine).MapId));
    Act(My(Cottage).MapId, "upgrade_products&product_id=159");
    Build(Apartments, Town, 6, 5);
    const PlayerSnapshot before = Me();
    const std::string town = Ask("GET /v1/user/map?type=1").Dump();
    EXPECT_EQ(before.CityName, "دار a b");

    // No setup is passed: the city must come from the folder, not be founded anew. The clock has
    // not moved, so running production and building work must match exactly too.
    Begin();
    EXPECT_TRUE(Me() == before);
    EXPECT_THAT(Ask("GET /v1/user/map?type=1"), IsJson(town));
    using enum std::filesystem::perms;
    for (const char* file : {"players.sqlite", "players.sqlite.copy"})
        EXPECT_EQ(status(Folder.Path / file).permissions(), owner_read | owner_write);
}

TEST_F(ServiceTest, StoppingDoesNotWaitForOpenConnectionsAndRestartingKeepsThePortAndTheToken) {
    Begin();
    const auto start = std::chrono::steady_clock::now();
    Server->Stop();
    EXPECT_LT(std::chrono::steady_clock::now() - start, 3s);
    // The client reports status 0 when it gets no answer.
    EXPECT_EQ(Game->Send("GET /v1/user/0").Status, 0);

    Server->Start();
    // The client has not logged in again, so its address and its token must both have outlasted
    // the stop.
    EXPECT_EQ(Game->Send("GET /v1/user/0").Status, 200);
    Options.Port = Server->Port();
    // Another folder, so that the taken port is what fails and not the claim on the folder.
    Options.DataFolder = Folder.Path / "another";
    EXPECT_THAT([&] { LocalServer{Options}; }, ThrowsMessage<std::runtime_error>(HasSubstr("cannot listen")));
}

TEST_F(ServiceTest, AFolderBelongsToOneServerForAsLongAsThatLives) {
    Begin();
    EXPECT_THAT([&] { LocalServer{Options}; }, ThrowsMessage<FolderTaken>(HasSubstr(Folder.Path.string())));
    Server.reset();
    EXPECT_NO_THROW(LocalServer{Options});
}

TEST_F(ServiceTest, FaultsStrikeTheirPathAndAreLogged) {
    Begin();
    // Drops the login that Begin made, so the log holds just the requests below.
    Server->ClearRequests();
    const auto step = [&](Fault fault) {
        fault.Path = "/v1/user/tut*";
        Server->Inject(fault);
        return Game->Send("POST /v1/user/tutorial", "id=1");
    };
    EXPECT_EQ(step({.Kind = FaultKind::NoAnswer}).Status, 0);
    EXPECT_EQ(step({.Kind = FaultKind::Status, .Status = 608}).Status, 608);
    EXPECT_EQ(step({.Kind = FaultKind::GarbledBody, .Body = "{]"}).Body, "{]");
    // This fault is for PUT and leaves the POST alone, so the real answer comes through. A
    // tutorial at step 1 would answer 2; the 3 shows that exactly one of the three requests before
    // took effect.
    EXPECT_EQ(step({.Method = "PUT"}).Body, "3");

    std::vector<int> statuses;
    for (const LoggedRequest& request : Server->Requests()) statuses.push_back(request.Status);
    EXPECT_THAT(statuses, ElementsAre(0, 608, 200, 200));
    EXPECT_EQ(Server->Requests().back().Fields.at("id"), "1");

    // The whole answer would be 1700000000; half of it arrives. Always keeps the fault in place
    // for the second request, while the faults above struck once.
    Server->Inject({.Path = "/v1/user/0", .Kind = FaultKind::CutBody, .Times = Fault::Always});
    EXPECT_EQ(Game->Send("GET /v1/user/0").Body, "17000");
    EXPECT_EQ(Game->Send("GET /v1/user/0").Body, "17000");
    // Shortened so that a server that stays silent soon counts as no answer.
    Game->TimeoutMilliseconds = 100;
    EXPECT_EQ(step({.Kind = FaultKind::Silence}).Status, 0);
}

TEST_F(ServiceTest, TablesAreTaggedByTheirContent) {
    Begin();
    const Json tags = Ask("GET /v1/game/cache?etags=%7b%7d")["etags"];
    EXPECT_EQ(tags.Members().size(), 10);
    for (const auto& [path, tag] : tags.Members()) {
        // A tag that does not match gets the table with its current tag in quotes; the current
        // tag, sent here without quotes, gets 304.
        Game->Headers = {{"If-None-Match", "stale"}};
        EXPECT_EQ(Game->Send("GET /" + path).Etag, '"' + tag.Text() + '"');
        Game->Headers = {{"If-None-Match", tag.Text()}};
        EXPECT_EQ(Game->Send("GET /" + path).Status, 304) << path;
    }

    Options.BalanceFolder = Folder.ChangedBalance("levels.json", "\"exp\": 60", "\"exp\": 61");
    Begin();
    const Json changed = Ask("GET /v1/game/cache")["etags"];
    // One comparison covers both directions: the tag of the level table must differ, and the tags
    // of the others must not.
    for (const auto& [path, tag] : tags.Members())
        EXPECT_EQ(changed[path].Text() != tag.Text(), path == "v1/game/level");
}

TEST_F(ServiceTest, BundlesComeFromTheirFolderAndNowhereElse) {
    // The bundles folder is also the data folder, so the last request below points at a database
    // that really exists and must still get 404.
    Options.BundlesFolder = Folder.Path;
    std::filesystem::create_directory(Folder.Path / "StandaloneLinux64");
    std::ofstream(Folder.Path / "StandaloneLinux64" / "StandaloneLinux64") << "123456789";
    Begin();
    EXPECT_THAT(Ask("GET /v1/game/asset-bundles"), IsJson(R"({"13": 3421780262})"));

    // This client never logs in; bundles are served without a token.
    Client anybody(Server->BundlesUrl());
    EXPECT_EQ(anybody.Send("GET /StandaloneLinux64/StandaloneLinux64").Body, "123456789");
    EXPECT_EQ(anybody.Send("GET /StandaloneLinux64/missing").Status, 404);
    EXPECT_EQ(anybody.Send("GET /StandaloneLinux64/..%2fplayers.sqlite").Status, 404);
}

}  // namespace

}  // namespace tarvello::server
