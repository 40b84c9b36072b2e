/*
 * Plays the burger game, the casino and the cinema through their requests and checks what they
 * cost and pay. Each follows the same path: a draw that may be repeated without changing the
 * result, or a deal, and then a request that settles it once. Settling a second time must be
 * refused, and so must a finish that comes too early or with wrong moves.
 */
#include "server/ServerFixture.h"
#include "server/base/Digest.h"

namespace tarvello::server {

namespace {

constexpr char SnackBar[] = "/v1/challenge/restaurant/9";

class Games : public ServerFixture {
protected:
    // A burger game goes through Deal, Start and Finish in that order. Start is the step that
    // takes the coins and the energy.
    Json Deal() { return Ask(std::string("GET ") + SnackBar); }
    static std::string Start() { return std::string("PUT ") + SnackBar; }
    static std::string Finish() { return "POST /v1/challenge/restaurant"; }
    static std::string Events(const std::string& moves) { return "game-type=9&events=[" + moves + "]"; }
};

TEST_F(Games, AreClosedUntilRepaired) {
    Begin({.Level = 8});
    EXPECT_EQ(Refused(std::string("GET ") + SnackBar), 604);
    EXPECT_EQ(Refused("PUT /v1/user/casino/0"), 604);
    EXPECT_EQ(Refused("POST /v1/user/casino"), 604);
    EXPECT_EQ(Refused("PUT /v1/gift/reward-video/1", "param=1"), 604);
}

TEST_F(Games, ABurgerGameIsReplayedAndPaidOnce) {
    Begin({.Level = 8, .Coins = 100, .QuestStatuses = {{19, 3}}, .AllRepaired = true});
    EXPECT_EQ(Refused("GET /v1/challenge/restaurant/12"), 607);
    const Json game = Deal();
    std::string moves;
    // Plays the burgers and their parts in the order in which they were dealt, which is the order
    // that Finish accepts.
    for (const Json& burger : game["burgers"].Items()) {
        for (const Json& part : burger["i"].Items()) {
            moves += fmt::format(R"({}{{"id_i":{},"id_b":{},"time":1}})", moves.empty() ? "" : ",", part.Int(),
                                 burger["id"].Int());
        }
    }
    EXPECT_EQ(Me().Coins, 100);
    Ask(Start());
    EXPECT_EQ(Me().Coins, 0);
    Now -= 3600;  // The clock was ahead, and is put right.
    // This request lets the server meet the earlier clock. After it a wait of 60 s is enough,
    // where the old start time would ask for an hour more.
    Ask("GET /v1/user");
    EXPECT_EQ(Refused(Finish(), Events(moves)), 617);

    Wait(60);
    // A refused list of moves does not end the game: the right moves are still paid afterwards.
    EXPECT_EQ(Refused(Finish(), Events(R"({"id_i":1,"id_b":1,"time":1})")), 400) << "the top bun first";
    EXPECT_EQ(Refused(Finish(), Events(R"({"id_i":2,"id_b":4,"time":1})")), 400) << "not on the counter";
    Ask(Finish(), Events(moves));
    EXPECT_EQ(Me().Coins, 200);
    EXPECT_EQ(Refused(Finish(), Events(moves)), 604);
    EXPECT_THAT(Ask("GET /v1/quest/player-quest").Dump(),
                testing::ContainsRegex(R"("condition_type":40,"status":3,"params":[^}]*"value":"1")"));
}

TEST_F(Games, APrizeWaitsForItsClaimWhichCountsTowardsTheQuest) {
    Begin({.Level = 8, .QuestStatuses = {{18, 3}}, .AllRepaired = true});
    const int place = Ask("PUT /v1/user/casino/0").Int();
    // Asking again before the claim must not roll again, or a player could spin until he likes the
    // prize.
    for (int spin = 0; spin < 10; ++spin) EXPECT_EQ(Ask("PUT /v1/user/casino/0").Int(), place);
    Ask("POST /v1/user/casino");
    EXPECT_EQ(Refused("POST /v1/user/casino"), 604);
    EXPECT_THAT(Ask("GET /v1/quest/player-quest").Dump(),
                testing::ContainsRegex(R"("condition_type":42,"status":3,"params":[^}]*"value":"1")"));
}

TEST_F(Games, ACinemaRewardCostsAVideoAndIsClaimedOnceWithAValidSignature) {
    constexpr char Draw[] = "PUT /v1/gift/reward-video/1", Claim[] = "POST /v1/gift/reward-video";
    Begin({.Level = 11, .Premium = 0, .AllRepaired = true});
    EXPECT_EQ(Ask("GET /v1/gift/reward-video").Items().size(), 3u);
    const std::string drawn = Ask(Draw, "param=1").Dump();
    for (int again = 0; again < 10; ++again) EXPECT_EQ(Ask(Draw, "param=1").Dump(), drawn);
    // The ten repeated draws took no further video, or fewer than 4 would be left.
    EXPECT_EQ(Ask("GET /v1/user")["watch_video"]["8"]["count"].Int(), 4);
    EXPECT_EQ(Refused(Claim, "time=1&hash=wrong"), 400);

    const std::string token = Game->Token;
    // The hash is made over the exact JSON text, so the order of its keys and the lack of spaces
    // matter. Its time must be the one sent in the form.
    const std::string hash = Md5Hex(Md5Hex(R"({"access-token":")" + token + R"(","time":1})") + "one ticket, one gift");
    const PlayerSnapshot before = Me();
    EXPECT_EQ(Ask(Claim, "time=1&hash=" + hash).Dump(), drawn);
    // The answer alone would not prove that the gift has reached the player.
    EXPECT_FALSE(Me() == before);
    EXPECT_EQ(Refused(Claim, "time=1&hash=" + hash), 604);
}

TEST_F(Games, EnergyRunsOutAndComesBack) {
    Begin({.Level = 8, .Coins = 1000, .AllRepaired = true});
    for (int game = 0; game < 5; ++game) {
        Deal();
        Ask(Start());
    }
    Deal();
    // Five games cost 500 of the 1000 coins, so it is the energy that is missing. 600 s bring back
    // enough for one game.
    EXPECT_EQ(Refused(Start()), 619);
    Wait(600);
    EXPECT_EQ(Ask("GET /v1/user")["burger_energy"].Int(), 1);
    Ask(Start());
}

}  // namespace

}  // namespace tarvello::server
