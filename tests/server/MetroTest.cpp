#include "server/ServerFixture.h"

namespace tarvello::server {

namespace {

class MetroTest : public ServerFixture {
protected:
    Json Train(const std::string& request = "GET /v1/user/metro", int track = 0) {
        return Ask(request)["trains"].Items().at(track);
    }

    static std::string Load(const Json& wagon) {
        return fmt::format("GET /v1/user/metro-crate/extra/{}", wagon["id"].Int());
    }
    static std::string Ship(const Json& train) { return fmt::format("PUT /v1/user/metro/send/{}", train["id"].Int()); }
    static std::string Shuffle(const Json& train) {
        return fmt::format("POST /v1/user/metro/shuffle/{}", train["id"].Int());
    }
    static std::string FreeSkip(const Json& train) { return fmt::format("train_id={}&type=0", train["id"].Int()); }
};

TEST_F(MetroTest, ATrainPaysOnceAndOnlyWhenItIsLoaded) {
    Begin({.Level = 3});
    EXPECT_EQ(Refused("GET /v1/user/metro"), 607);
    Server->Prepare({.Level = 4, .Products = {{IronOre, 40}}});

    const Json train = Train();
    EXPECT_EQ(Refused(Ship(train)), 604);
    for (const Json& wagon : train["crates"].Items()) Ask(Load(wagon));
    EXPECT_EQ(Refused(Load(train["crates"].Items().front())), 604);

    const Json next = Train(Ship(train));
    EXPECT_EQ(Me().Gold, train["reward"]["product_count"].Int());
    EXPECT_EQ(Refused(Ship(train)), 404);
    EXPECT_EQ(Refused(Load(next["crates"].Items().front())), 617);
    Wait(-24 * 3600);
    Train();
    Wait(next["left_time"].Int());
    EXPECT_EQ(Train()["waiting_end"].Int(), 0);
}

TEST_F(MetroTest, TheLessonTrainWantsWhatThePlayerHasAndKeepsItsIds) {
    Begin({.Level = 4});
    const Json wheat = Train("GET /v1/tutorial/metro?reward=0");
    ASSERT_EQ(wheat["crates"].Items().size(), 3);
    EXPECT_EQ(wheat["crates"].Items().back()["product_id"].Int(), Wheat);

    Server->Prepare({.Products = {{Logs, 3}}});
    const Json logs = Train("GET /v1/tutorial/metro?reward=0");
    EXPECT_EQ(logs["crates"].Items().back()["product_id"].Int(), Logs);
    Ask(Load(wheat["crates"].Items().front()));
    EXPECT_EQ(Me().Products.at(Logs), 2);

    const Json paid = Train("GET /v1/tutorial/metro?reward=1");
    Ask(Shuffle(paid));
    Ask(Ship(paid));
    const int gold = Me().Gold;
    EXPECT_GT(gold, 0);
    EXPECT_EQ(Refused(Ship(Train("GET /v1/tutorial/metro?reward=1"))), 604);
}

TEST_F(MetroTest, AShuffleDealsOnlyTheWagonsThatAreNotLoaded) {
    Begin({.Level = 4, .Products = {{IronOre, 40}}});
    const Json before = Train();
    Ask(Load(before["crates"].Items().at(1)));

    const Json loaded = Train()["crates"];
    const Json shuffled = Train(Shuffle(before))["crates"];
    EXPECT_THAT(shuffled.Items().at(1), IsJson(loaded.Items().at(1).Dump()));
    EXPECT_NE(shuffled.Items().at(0)["id"].Int(), loaded.Items().at(0)["id"].Int());
}

TEST_F(MetroTest, AVideoCountsOnceForAllTheTrainsThatItBringsBack) {
    Begin({.Level = 6});
    const Json trains = Ask("GET /v1/user/metro")["trains"];
    for (int video = 0; video < 5; ++video) {
        for (const Json& train : trains.Items()) Ask(Shuffle(train));
        for (const Json& train : trains.Items()) Ask("POST /v1/user/metro/skip-shuffle", FreeSkip(train));
        Wait(30);
    }
    EXPECT_EQ(Ask("GET /v1/user")["watch_video"]["10"]["count"].Int(), 0);
    Ask(Shuffle(trains.Items().front()));
    EXPECT_NE(Refused("POST /v1/user/metro/skip-shuffle", FreeSkip(trains.Items().front())), 200);
}

}  // namespace

}  // namespace tarvello::server
