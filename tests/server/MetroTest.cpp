/*
 * Loads, shuffles and ships metro trains, and checks when they pay and what the tutorial's train
 * asks for. The helpers build requests from the ids in an earlier answer, so a test keeps the JSON
 * of a train and uses it for later steps. Shipping needs loaded wagons and is answered with the
 * trains as they then stand, the next one still on its way.
 */
#include "server/ServerFixture.h"

namespace tarvello::server {

namespace {

class MetroTest : public ServerFixture {
protected:
    // Works for whichever request answers with a list of trains, so shipping or shuffling gives
    // the new state without asking again.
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
    // Unlike its neighbours this is a form, sent along with the skip-shuffle request.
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

    // The next train has ids of its own, so shipping the old one again finds nothing and gives
    // 404.
    const Json next = Train(Ship(train));
    EXPECT_EQ(Me().Gold, train["reward"]["product_count"].Int());
    EXPECT_EQ(Refused(Ship(train)), 404);
    EXPECT_EQ(Refused(Load(next["crates"].Items().front())), 617);
    Wait(-24 * 3600);
    // The server has to see the clock set back a day before time goes on. The wait that was
    // announced earlier must then still be enough.
    Train();
    Wait(next["left_time"].Int());
    EXPECT_EQ(Train()["waiting_end"].Int(), 0);
}

TEST_F(MetroTest, TheLessonTrainWantsOnlyWhatThePlayerCanSpareAndKeepsItsIds) {
    const auto wanted = [this] {
        std::vector<int> products;
        const Json train = Train("GET /v1/tutorial/metro?reward=0");
        for (const Json& wagon : train["crates"].Items()) products.push_back(wagon["product_id"].Int());
        return products;
    };
    Begin({.Level = 4, .Products = {{Wheat, 2}}});
    // One wheat of the two is held back, so the train has a single wagon.
    EXPECT_THAT(wanted(), ElementsAre(Wheat)) << "The other is the seed";
    const Json first = Train()["crates"].Items().front();
    Server->Prepare({.Products = {{Logs, 2}, {Paint, 9}}});
    EXPECT_THAT(wanted(), ElementsAre(Logs, Logs, Wheat)) << "Nobody in town makes paint";
    Server->Prepare({.Products = {{Logs, 4}}});
    EXPECT_THAT(wanted(), ElementsAre(Logs, Logs, Logs));
    // This id was read while the wagon wanted wheat. It still works now that the wagon wants a
    // log, and takes one of the four.
    Ask(Load(first));
    EXPECT_EQ(Me().Products.at(Logs), 3);

    const Json paid = Train("GET /v1/tutorial/metro?reward=1");
    // The rewarded train ships without being loaded, and a shuffle before that must not spoil it.
    Ask(Shuffle(paid));
    Ask(Ship(paid));
    const int gold = Me().Gold;
    EXPECT_GT(gold, 0);
    // The reward is given once: asked for again, the train is an ordinary one that is not loaded.
    EXPECT_EQ(Refused(Ship(Train("GET /v1/tutorial/metro?reward=1"))), 604);
}

TEST_F(MetroTest, TheLessonKeepsWhatIsLoadedAndAsksForOnePieceInEachOtherWagon) {
    Begin({.Level = 4, .Products = {{IronOre, 40}}});
    const Json before = Train();
    Ask(Load(before["crates"].Items().at(1)));
    const std::string loaded = Train()["crates"].Items().at(1).Dump();

    const Json lesson = Train("GET /v1/tutorial/metro?reward=0");
    const auto& wagons = lesson["crates"].Items();
    ASSERT_EQ(wagons.size(), 3);
    // The loaded wagon was second and now comes first, otherwise unchanged. The open ones follow
    // it.
    EXPECT_THAT(wagons.at(0), IsJson(loaded));
    for (const int open : {1, 2}) {
        EXPECT_EQ(wagons.at(open)["product_count"].Int(), 1);
        Ask(Load(wagons.at(open)));
    }
    Ask(Ship(lesson));
    // Asking for fewer goods must not lower the reward.
    EXPECT_GE(Me().Gold, before["reward"]["product_count"].Int());
}

TEST_F(MetroTest, AShuffleDealsOnlyTheWagonsThatAreNotLoaded) {
    Begin({.Level = 4, .Products = {{IronOre, 40}}});
    const Json before = Train();
    Ask(Load(before["crates"].Items().at(1)));

    const Json loaded = Train()["crates"];
    const Json shuffled = Train(Shuffle(before))["crates"];
    // The loaded wagon keeps its place and content, while its open neighbour is dealt anew under
    // another id.
    EXPECT_THAT(shuffled.Items().at(1), IsJson(loaded.Items().at(1).Dump()));
    EXPECT_NE(shuffled.Items().at(0)["id"].Int(), loaded.Items().at(0)["id"].Int());
}

TEST_F(MetroTest, AVideoCountsOnceForAllTheTrainsThatItBringsBack) {
    Begin({.Level = 6});
    const Json trains = Ask("GET /v1/user/metro")["trains"];
    for (int video = 0; video < 5; ++video) {
        // All trains are sent off before the first is brought back, so one video serves them all.
        // Counting it per train would use up the five videos too early.
        for (const Json& train : trains.Items()) Ask(Shuffle(train));
        for (const Json& train : trains.Items()) Ask("POST /v1/user/metro/skip-shuffle", FreeSkip(train));
        // Sets the rounds apart, so that the next one counts as another video.
        Wait(30);
    }
    EXPECT_EQ(Ask("GET /v1/user")["watch_video"]["10"]["count"].Int(), 0);
    Ask(Shuffle(trains.Items().front()));
    EXPECT_NE(Refused("POST /v1/user/metro/skip-shuffle", FreeSkip(trains.Items().front())), 200);
}

}  // namespace

}  // namespace tarvello::server
