#include "server/ServerFixture.h"

namespace tarvello::server {
namespace {

using SeaportTest = ServerFixture;

Json OrderAt(const Json& desk, int position) {
    return desk["orders"].Items().at(position - 1);
}

TEST_F(SeaportTest, TheLessonOffersTheWrongMaterialUntilItIsShuffledAndThenKeepsTheRightOne) {
    Begin({.Level = 2, .Products = {{IronOre, 2}}});
    const Json first = OrderAt(Ask("GET /v1/tutorial/seaport/427"), 2);
    EXPECT_THAT(first["awards"]["products"], IsJson(R"([{"product_id": 427, "count": 1}])"));
    EXPECT_EQ(Refused("GET /v1/tutorial/seaport/157"), 400);

    const Json shuffled = OrderAt(Ask("POST /v1/tutorial/seaport/shuffle/326", "position=2"), 2);
    EXPECT_EQ(shuffled["left_time"].Int(), Now + 5);
    EXPECT_EQ(shuffled["awards"]["exp"].Int(), 0);
    Wait(5);
    const int id = shuffled["id"].Int();
    EXPECT_EQ(OrderAt(Ask("GET /v1/tutorial/seaport/326"), 2)["id"].Int(), id);

    const std::string send = fmt::format("PUT /v1/tutorial/seaport/{}", id);
    EXPECT_NE(OrderAt(Ask(send, "product_id=326"), 2)["id"].Int(), id);
    EXPECT_EQ(Me().Products.at(RoofTiles), 1);
    EXPECT_EQ(Refused(send), 604);

    Ask("PUT /v1/tutorial/player-hints/2");
    EXPECT_EQ(Ask("GET /v1/tutorial/seaport/427").Dump(), Ask("GET /v1/user/seaport").Dump());
}

TEST_F(SeaportTest, StaysClosedBelowItsLevel) {
    Begin({.Level = 1});
    EXPECT_EQ(Refused("GET /v1/user/seaport"), 607);
}

TEST_F(SeaportTest, OrdersAskOnlyForWhatTheCityCanMakeAndCannotBeSentEarly) {
    Begin({.Level = 6});
    const Json desk = Ask("GET /v1/user/seaport");
    for (const Json& order : desk["orders"].Items()) {
        ASSERT_EQ(order["products"].Items().size(), 1);
        EXPECT_EQ(order["products"].Items()[0]["product_id"].Int(), IronOre);
    }

    const int id = OrderAt(desk, 1)["id"].Int();
    EXPECT_EQ(Refused(fmt::format("PUT /v1/user/seaport/{}", id)), 602);
    const int next = OrderAt(Ask(fmt::format("POST /v1/user/seaport/extra/{}", id), "position=1"), 1)["id"].Int();
    EXPECT_EQ(Refused(fmt::format("PUT /v1/user/seaport/{}", next)), 617);
}

}  // namespace
}  // namespace tarvello::server
