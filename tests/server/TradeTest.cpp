/*
 * Plays the seaport and the bazaar through requests to the server, and checks the answers, the
 * refusals and the player left behind. The seaport has a lesson with addresses of its own, in
 * which the second order is special until it has been paid once; after that the plain desk answers
 * there too. Orders change their id when they are sent or shuffled, so the tests read the id from
 * the latest answer before they go on.
 */
#include "server/ServerFixture.h"

namespace tarvello::server {
namespace {

using SeaportTest = ServerFixture;

// Positions count from one, as in the requests: position 2 is the item at index 1. A desk with too
// few orders throws instead of giving an empty order.
Json OrderAt(const Json& desk, int position) {
    return desk["orders"].Items().at(position - 1);
}

TEST_F(SeaportTest, TheLessonOffersTheWrongMaterialUntilItIsShuffledAndThenKeepsTheRightOne) {
    constexpr int RoofTilesBySea = 65, Running = 3;
    // The quest is running from the start, because the end of the test looks for its progress.
    Begin({.Level = 2,
           .Products = {{IronOre, 2}},
           .QuestStatuses = {{RoofTilesBySea, Running}},
           .Buildings = {{.Type = 56, .X = 6, .Y = 5, .Level = 1}}});
    const Json desk = Ask("GET /v1/tutorial/seaport/427");
    const Json first = OrderAt(desk, 2);
    for (const Json& order : desk["orders"].Items())
        EXPECT_THAT(order["awards"]["products"].Dump(), testing::Not(testing::HasSubstr("326")));
    EXPECT_THAT(first["awards"]["products"], IsJson(R"([{"product_id": 427, "count": 1}])"));
    EXPECT_EQ(Refused("GET /v1/tutorial/seaport/157"), 400);

    // The same request is made for two positions: the first order gets the usual wait of 600
    // seconds, the second only 5. The order matters little, but the answer for position 2 is the
    // one that goes on.
    const Json elsewhere = OrderAt(Ask("POST /v1/tutorial/seaport/shuffle/326", "position=1"), 1);
    EXPECT_EQ(elsewhere["left_time"].Int(), Now + 600) << "only one order is the lesson's";
    const Json shuffled = OrderAt(Ask("POST /v1/tutorial/seaport/shuffle/326", "position=2"), 2);
    EXPECT_EQ(shuffled["left_time"].Int(), Now + 5);
    EXPECT_EQ(shuffled["awards"]["exp"].Int(), 0);
    EXPECT_THAT(Me().HintsDone, testing::ElementsAre(3)) << "so that a new start asks for the right one";
    Wait(5);
    const int id = shuffled["id"].Int();
    // Asking again for the right material must keep the shuffled order; a new id here would mean
    // that the player had lost the one he waited for.
    EXPECT_EQ(OrderAt(Ask("GET /v1/tutorial/seaport/326"), 2)["id"].Int(), id);

    const std::string send = fmt::format("PUT /v1/tutorial/seaport/{}", id);
    EXPECT_NE(OrderAt(Ask(send, "product_id=326"), 2)["id"].Int(), id);
    EXPECT_EQ(Me().Products.at(RoofTiles), 1);
    const Json quest = Ask("GET /v1/quest/player-quest")["available"].Items().back();
    const Json goal = quest["conditions_current_achieve"].Items().front();
    EXPECT_THAT(goal["params"].Items().back()["value"], IsJson(R"("1")")) << "It counts for the quest for them";
    // The order went with the first sending, so its old id is no longer accepted.
    EXPECT_EQ(Refused(send), 604);

    // Paid once, the lesson is over.
    EXPECT_EQ(Ask("GET /v1/tutorial/seaport/427").Dump(), Ask("GET /v1/user/seaport").Dump());
}

TEST_F(SeaportTest, WhoeverGoesThereBeforeTheLessonFindsWhatHisHomeNeeds) {
    Begin({.Level = 2, .Products = {{IronOre, 9}}, .Buildings = {{.Type = Apartments, .X = 6, .Y = 5, .Level = 1}}});
    const auto paysRoofTiles = [](const Json& order) {
        return order["awards"]["products"].Dump().find("326") != std::string::npos;
    };
    const auto sendSecond = [this](const Json& desk) {
        const int id = OrderAt(desk, 2)["id"].Int();
        return Ask(fmt::format("PUT /v1/tutorial/seaport/{}", id), "product_id=326");
    };
    // Nothing is shuffled here: the second order can be sent at once, and the one that takes its
    // place pays what the home needs.
    const Json next = sendSecond(Ask("GET /v1/tutorial/seaport/427"));
    EXPECT_TRUE(paysRoofTiles(OrderAt(next, 2)));
    EXPECT_THAT(Me().HintsDone, testing::ElementsAre(3)) << "There is nothing to swap any more, but one to send";
    EXPECT_EQ(Ask("GET /v1/tutorial/seaport/424").Dump(), next.Dump()) << "Nor does the lesson pay anything else again";

    EXPECT_TRUE(paysRoofTiles(OrderAt(Ask("POST /v1/tutorial/seaport/shuffle/326", "position=1"), 1)));

    // The shuffle above touched only the first position, so the second order in the earlier answer
    // still has a valid id.
    sendSecond(next);
    EXPECT_EQ(Me().Products.at(RoofTiles), 1);
    EXPECT_THAT(Me().HintsDone, testing::ElementsAre(2, 3));
}

TEST_F(SeaportTest, StaysClosedBelowItsLevel) {
    Begin({.Level = 1});
    EXPECT_EQ(Refused("GET /v1/user/seaport"), 607);
}

TEST_F(SeaportTest, OrdersAskOnlyForWhatTheCityCanMakeAndCannotBeSentEarly) {
    Begin({.Level = 6});
    const Json desk = Ask("GET /v1/user/seaport");
    for (const Json& order : desk["orders"].Items()) {
        // Has to stop the test, since the next line reads the first product.
        ASSERT_EQ(order["products"].Items().size(), 1);
        EXPECT_EQ(order["products"].Items()[0]["product_id"].Int(), IronOre);
    }

    const int id = OrderAt(desk, 1)["id"].Int();
    EXPECT_EQ(Refused(fmt::format("PUT /v1/user/seaport/{}", id)), 602);
    const int next = OrderAt(Ask(fmt::format("POST /v1/user/seaport/extra/{}", id), "position=1"), 1)["id"].Int();
    // 617 stands for an order that is still waiting, 602 for goods that he lacks. He lacks them in
    // both cases, so the wait is checked first.
    EXPECT_EQ(Refused(fmt::format("PUT /v1/user/seaport/{}", next)), 617);

    Ask(fmt::format("POST /v1/user/seaport/skip-wait/{}", next), "type=0");
    // A day later the free shuffles are back at three, although one was used the day before and
    // another just now.
    Wait(86400);
    const Json renewed = OrderAt(Ask(fmt::format("POST /v1/user/seaport/extra/{}", next), "position=1"), 1);
    EXPECT_EQ(renewed["count_free_shuffle_left"].Int(), 3);

    // The clock was days ahead when the wait began.
    Now -= 5 * 86400;
    // Lets the server see the earlier clock before time moves on. From there 600 seconds must be
    // enough, though the stored end lies five days ahead; 602 instead of 617 shows that the wait
    // is over.
    Ask("GET /v1/user/seaport");
    Wait(600);
    EXPECT_EQ(Refused(fmt::format("PUT /v1/user/seaport/{}", renewed["id"].Int())), 602);
}

using BazaarTest = ServerFixture;

TEST_F(BazaarTest, SellsOnlyWhatIsOpenAndOnlyOnce) {
    // Rich enough that no refusal below can come from an empty purse.
    Begin({.Level = 6, .Coins = 5000, .Premium = 100, .Gold = 500});
    const Json stalls = Ask("GET /v1/user/souk")["top_tradeline"]["slots"];
    ASSERT_EQ(stalls.Items().size(), 2);
    const int lastOffer = stalls.Items()[1]["id"].Int();
    const auto buy = [](int offer) { return fmt::format("PUT /v1/user/souk/buy-top-slot/{}", offer); };
    Ask(buy(lastOffer));
    Ask("PUT /v1/user/souk/buy-bottom-slot/0");

    // Covers what is sold, what is closed and what does not exist. In the stored player's bazaar,
    // for instance, the stalls are 1073 to 1076 with two open, so one past the last open offer is
    // 1075, which is still closed.
    for (const std::string& request :
         std::vector<std::string>{buy(lastOffer), buy(lastOffer + 1), "PUT /v1/user/souk/buy-bottom-slot/0",
                                  "PUT /v1/user/souk/buy-bottom-slot/1", "POST /v1/user/souk/unlock-top-slot/3",
                                  "POST /v1/user/souk/unlock-bottom-slot/0", "PUT /v1/user/souk/buy-lootbox/3"})
        EXPECT_EQ(Refused(request), 604) << request;

    const std::string chests = Ask("GET /v1/user/souk")["loot_boxes"].Dump();
    EXPECT_NE(Ask("PUT /v1/user/souk/buy-lootbox/2")["loot_boxes"].Dump(), chests) << "a bought chest is filled anew";
}

}  // namespace
}  // namespace tarvello::server
