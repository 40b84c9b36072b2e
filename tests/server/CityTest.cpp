/*
 * Sends requests to the city server and compares the answers with the player's stored state. A
 * test begins with a prepared player, acts through requests, moves the clock with Wait and looks
 * again. Finished buildings do not pay out by themselves: the game has to ask for the building
 * first, which is why Sync follows many waits. Refusals are told apart by their status numbers.
 */
#include "server/ServerFixture.h"

namespace tarvello::server {
namespace {

using CityTest = ServerFixture;

// Sixteen cells along row 7 of the town, from x = 1 to x = 16.
const PreparedRoad MainStreet{Town, 1, 7, 16, 7};

TEST_F(CityTest, EachCopyHasItsOwnPriceTimeAndExperienceWhichIsGrantedOnce) {
    Begin({.Level = 4, .Coins = 2000});
    const int second = Build(Duplex, Town, 0, 0);
    EXPECT_EQ(Me().Coins, 2000 - 700);
    EXPECT_EQ(Sync(second)["building_build_time"].Int(), 15);
    // A further copy is refused because of the player's level, although the coins would be there.
    EXPECT_EQ(Refused("POST /v1/user/building", Order(Duplex, Town, 10, 0)), 607);

    Wait(9);
    // Nine of the 15 seconds have passed, so 6 are left.
    EXPECT_EQ(Sync(second)["building_build_time"].Int(), 6);
    Wait(100);
    EXPECT_EQ(Me().Buildings.back().BuildSecondsLeft, 0);
    // The time is over, but the experience is not there yet: the first Sync after the end grants
    // it and turns the time to -1. The second Sync must not grant it again.
    EXPECT_EQ(Me().Experience, 0);
    EXPECT_EQ(Sync(second)["building_build_time"].Int(), -1);
    Sync(second);
    EXPECT_EQ(Me().Experience, 5);
}

TEST_F(CityTest, ABuildingNeedsFreeBoughtGroundThatIsMeantForIt) {
    Begin({.Level = 4, .Coins = 130});
    const std::tuple<std::string, int> cases[] = {
        {Order(Apartments, Town, -1, 0), 603}, {Order(Apartments, Town, 17, 0), 603},
        {Order(Apartments, Town, 5, 0), 606},  {Order(Apartments, Industry, 5, 10), 603},
        {Order(Field, Farm, 15, 0), 603},      {Order(Road, Town, 1, 7), 604},
        {Order(CityHall, 0, 0, 0), 604},       {Order(School, Town, 0, 0), 600},
    };
    for (const auto& [order, status] : cases) EXPECT_EQ(Refused("POST /v1/user/building", order), status) << order;
    EXPECT_EQ(Refused("POST /v1/user/road", RoadOrder(Farm, {{15, 0}, {16, 0}})), 603);
    // The same cell twice in one order is refused as well, not merged into one.
    EXPECT_EQ(Refused("POST /v1/user/road", RoadOrder(Town, {{1, 7}, {1, 7}})), 606);
    EXPECT_EQ(Refused("PUT /v1/user/building/140", "action=moving&x=1&y=1"), 604);

    Act(My(Duplex).MapId, "moving&x=7&y=1");
    EXPECT_EQ(My(Duplex).X, 7);
}

TEST_F(CityTest, LandIsBoughtFromTheOpenGroundOutwards) {
    Begin({.Products = {{LandDeed, 4}}, .QuestStatuses = {{6, 3}}});
    // Plot 107 is refused now and accepted after 102 has been bought, so the order of these
    // requests is the point of the test.
    EXPECT_EQ(Refused("PUT /v1/user/locked-sector/107"), 604);
    Ask("PUT /v1/user/locked-sector/102");
    EXPECT_EQ(Refused("PUT /v1/user/locked-sector/102"), 604);
    Ask("PUT /v1/quest/player-quest/6");
    Ask("PUT /v1/user/locked-sector/107");
    EXPECT_EQ(Me().Coins, 600);
    // The deeds were used up by the two plots before, so this one fails for lack of them.
    EXPECT_EQ(Refused("PUT /v1/user/locked-sector/101"), 602);
    Build(Apartments, Town, 24, 0);
}

TEST_F(CityTest, ARoadConnectsWhatTouchesItsSideAndLeadsToTheEntrance) {
    Begin();
    const std::string cutOff = fmt::format(R"({{"exit_main_road": [], "not_exit_main_road": [{}]}})", My(Duplex).MapId);
    const Json toTheCorner =
        Ask("POST /v1/user/road", RoadOrder(Town, {{5, 4}, {4, 4}, {3, 4}, {2, 4}, {1, 4}, {0, 4}, {0, 5}, {0, 6}}));
    EXPECT_THAT(toTheCorner["buildings"], IsJson(cutOff));
    // The new ids come back in the order of the cells: the second id belongs to the second cell,
    // at x = 4.
    EXPECT_EQ(Sync(toTheCorner["roads"].Items().at(1).Int())["building_position"]["x"].Int(), 4);

    // One more cell at (6, 4) closes the gap between the duplex and the road to the entrance.
    EXPECT_EQ(Ask("POST /v1/user/road", RoadOrder(Town, {{6, 4}}))["buildings"]["exit_main_road"].Items().size(), 1);
    const int link = toTheCorner["roads"].Items().back().Int();
    // The ids travel as a percent-encoded JSON list in square brackets. One id that does not
    // qualify makes the whole request fail.
    EXPECT_EQ(Refused(fmt::format("GET /v1/user/road/extra/4?ids=%5b{}%2c{}%5d", link, My(Road).MapId)), 604);
    EXPECT_THAT(Ask(fmt::format("GET /v1/user/road/extra/4?ids=%5b{}%5d", link)), IsJson(cutOff));
}

TEST_F(CityTest, ARoadOfHundredsOfCellsArrivesWhole) {
    Begin({.AllLandBought = true});
    std::vector<std::pair<int, int>> cells;
    for (int cell = 0; cell < 320; ++cell) cells.emplace_back(cell % 32, 10 + cell / 32);
    const std::string order = RoadOrder(Town, cells);
    // The test is about an order of more than 8192 bytes. If the order were ever shorter, it would
    // stop here and not pass without having tried that.
    ASSERT_GT(order.size(), 8192);
    EXPECT_EQ(Ask("POST /v1/user/road", order)["roads"].Items().size(), cells.size());
}

TEST_F(CityTest, AMineIsLoadedThenUpgradedAndGetsItsFreeSlotAtTheEnd) {
    Begin({.Level = 2, .Products = {{Planks, 3}, {IronBar, 1}}});
    const int mine = My(Mine).MapId;
    const std::string put = "PUT " + BuildingPath(mine);
    // Level 2 is too low for this upgrade; the same request is accepted after the player is raised
    // to level 3.
    EXPECT_EQ(Refused(put, "action=upgrade_products&product_id=330"), 607);
    Server->Prepare({.Level = 3});
    EXPECT_TRUE(Act(mine, "upgrade_products&product_id=330")["products_for_upgrade"].Items().at(0)["done"].Bool());
    EXPECT_EQ(Refused(put, "action=upgrade_products&product_id=330"), 604);
    // One of the two products is still missing. Loading the second does not start the upgrade
    // either, so the level stays 0 until it is asked for.
    EXPECT_EQ(Refused(put, "action=upgrade"), 602);
    Act(mine, "upgrade_products&product_id=327");
    EXPECT_EQ(My(Mine).Level, 0);

    Act(mine, "upgrade");
    // The new level counts at once, while the 60 seconds still run. The second slot appears only
    // when they are over and the building is synced.
    EXPECT_EQ(std::tuple(My(Mine).Level, My(Mine).OpenSlots, My(Mine).BuildSecondsLeft), std::tuple(1, 1, 60));
    EXPECT_EQ(Refused(put, "action=upgrade"), 605);
    Wait(60);
    EXPECT_EQ(Sync(mine)["slots_available"].Int(), 2);
    EXPECT_EQ(Me().Experience, 20);
}

TEST_F(CityTest, ASkipIsPricedByTheGamesClockWithinReason) {
    Begin({.Level = 4, .Coins = 2000, .Products = {{Planks, 3}, {331, 4}}});
    const int hall = My(CityHall).MapId;
    Act(hall, "upgrade");
    EXPECT_EQ(Me().Coins, 1200);

    // Nothing is left of the 60 seconds, which is free; the game, 3 seconds behind, has charged for 3.
    Wait(60);
    // Sets the game's clock back without touching the server's, as if the game were running late.
    Game->Time -= 3;
    Act(hall, "skip");
    EXPECT_EQ(Me().Premium, 19);
    EXPECT_EQ(Sync(hall)["building_build_time"].Int(), -1);

    Game->Time -= 1000;
    // The game's clock is now about 1000 seconds behind, yet the game's answer and the server's
    // own count differ by just 5 seconds.
    EXPECT_EQ(Sync(Build(Duplex, Town, 0, 0))["building_build_time"].Int(), 15);
    EXPECT_EQ(Me().Buildings.back().BuildSecondsLeft, 10);
}

TEST_F(CityTest, DwellingsGrowOnlyAsFarAsTheHallAllows) {
    Begin({.Level = 4,
           .Coins = 800,
           .Products = {{IronOre, 2}, {Planks, 3}, {331, 4}},
           .Buildings = {{Apartments, 0, 0}, {Duplex, 6, 1, 5}, {Duplex, 10, 1, 3}}});
    const std::string put = "PUT " + BuildingPath(My(Apartments).MapId);
    EXPECT_EQ(Refused(put, "action=upgrade_products&product_id=157"), 604);
    Act(My(CityHall).MapId, "upgrade");
    // A hall that is still being enlarged does not count yet. The larger limit holds after the 60
    // seconds and the Sync.
    EXPECT_EQ(Refused(put, "action=upgrade_products&product_id=157"), 604);
    Wait(60);
    Sync(My(CityHall).MapId);
    // One product is all this upgrade needs, and loading it raises the level directly, without the
    // separate request that the mine needs.
    Ask(put, "action=upgrade_products&product_id=157");
    EXPECT_EQ(My(Apartments).Level, 1);
}

TEST_F(CityTest, ARepairTakesItsProductsAndPaysExperienceOnce) {
    Begin({.Level = 6, .Products = {{Planks, 8}, {Glass, 4}, {Paint, 2}}});
    const std::string casino = fmt::format("id={}", My(Casino).MapId);
    EXPECT_EQ(Sync(My(Casino).MapId)["unlock_products"]["products_both"].Items().size(), 3);
    Ask("POST /v1/user/building-repair", casino);
    EXPECT_FALSE(Sync(My(Casino).MapId)["lock"].Bool());
    // Half of the 8 planks are used, and the 60 points must not be paid a second time by the
    // refused request that follows.
    EXPECT_EQ(std::tuple(Me().Experience, Me().Products.at(Planks)), std::tuple(60, 4));
    EXPECT_EQ(Refused("POST /v1/user/building-repair", casino), 604);
}

TEST_F(CityTest, OnlyHomesOfferGifts) {
    Begin({.Roads = {MainStreet}, .Buildings = {{Apartments, 6, 5}}, .StatusEffects = {{4, 3600}}});
    EXPECT_THAT(Ask("GET /v1/user/gift"), IsJson("[]")) << "nobody lives on a foundation";
    // The same building at level 1 instead of 0: now somebody lives there, and one gift is
    // offered.
    Server->Prepare({.Buildings = {{Apartments, 6, 5, 1}}});
    EXPECT_EQ(Ask("GET /v1/user/gift").Items().size(), 1u);
}

TEST_F(CityTest, TwoAreasTogetherServeADwellingThatNeitherCoversAlone) {
    // The first school reaches x = 7 and the second begins at x = 8; the duplex stands on 6 to 8.
    Begin({.Level = 1, .Roads = {MainStreet}, .Buildings = {{School, 0, 5, 0, TopRight}}});
    const int duplex = My(Duplex).MapId;
    Act(duplex, "moving&x=6&y=8");
    EXPECT_THAT(Ask("GET /v1/user/service/1")["services"],
                IsJson(fmt::format(R"({{"{}": [], "{}": []}})", duplex, My(Mine).MapId)));
    EXPECT_EQ(Me().Happiness, 40);

    Server->Prepare({.Buildings = {{School, 8, 5, 0, TopRight}}});
    const Json coverage = Ask("GET /v1/user/service/1");
    EXPECT_THAT(coverage["services"][std::to_string(duplex)], IsJson("[1]"));
    for (const auto& [school, clients] : coverage["connected_buildings"].Members()) {
        // Both schools must name the duplex as their client, although each covers just a part of
        // it.
        EXPECT_THAT(clients, IsJson(fmt::format("[{}]", duplex)));
    }
    EXPECT_EQ(coverage["city_happiness"].Int(), 80);

    Server->Prepare({.Level = 4, .StatusEffects = {{3, 60}}});
    EXPECT_EQ(Ask("GET /v1/user/building/option/0").Int(), 40 + 20 + 10);
    // From y = 5 to y = 4 the school loses its contact with the road in row 7. The 20 points for
    // its service go, while the other 50 stay.
    Act(My(School).MapId, "moving&x=0&y=4");
    EXPECT_EQ(Me().Happiness, 40 + 10) << "a school off the road serves nobody";
}

TEST_F(CityTest, TaxesComeFromResidentsOnTheRoadUntilTheHallIsFull) {
    Begin({.Roads = {MainStreet}});
    Wait(5000);
    // The duplex is not on the road yet, so 5000 seconds add nothing to the 50 that were there.
    EXPECT_EQ(Me().Taxes, 50);

    // 30 residents who are 80% happy pay 360 an hour.
    Act(My(Duplex).MapId, "moving&x=6&y=8");
    // At 0.1 a second, 1005 seconds bring 100.5; with the 50 from before, 150 whole coins are
    // shown. The time left is 12600 - 1005 = 11595 seconds.
    Wait(1005);
    EXPECT_THAT(Ask("GET /v1/user/taxes"), IsJson(R"({"max_taxes": 12600, "current": 150, "peh": 360,
        "max_cityhall": 12600, "perSec": 0.1, "left_cityhall_time": 11595})"));
    Wait(100000);
    const Json collected = Ask("PUT /v1/user/taxes/1");
    // Collecting stops after 12600 seconds in total, however long the wait: 1260 coins and the
    // first 50 make 1310. Taking them starts the time afresh, so 20 more seconds bring 2.
    EXPECT_EQ(collected["coins"].Int(), 1310);
    EXPECT_EQ(collected["city_taxes"]["left_cityhall_time"].Int(), 12600);
    EXPECT_EQ(Me().Coins, 2310);
    Wait(20);
    EXPECT_EQ(Me().Taxes, 2);
}

}  // namespace

}  // namespace tarvello::server
