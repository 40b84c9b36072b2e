/*
 * Plays a player's progress over HTTP against a running server, from the first login through
 * tutorial, levels, quests, achievements, the daily bonus and purchases. A test calls Begin, sends
 * what must succeed through Ask and what must fail through Refused, and compares the answers or
 * the state read with Me. Options are read when Begin builds the server, so a change to them has
 * to come before that call. Prepare alters the player of the running server directly, which sets
 * up states that would take many requests to reach.
 */
#include "server/ServerFixture.h"

namespace tarvello::server {
namespace {

using testing::Pair;
using testing::UnorderedElementsAre;

using ProgressTest = ServerFixture;

TEST_F(ProgressTest, ANewPlayerGetsEverythingThatTheStartAsksFor) {
    Begin();
    const Json profile = Ask("GET /v1/user");
    EXPECT_EQ(profile["tutorial_step"].Int(), 1);
    EXPECT_EQ(profile["kivo_coins"].Int(), 1000);
    EXPECT_EQ(profile["daily_bonus_collected_at"].Int(), 0);
    EXPECT_THAT(profile["user_products"], IsJson(R"({"177": 2})"));
    EXPECT_EQ(Ask("GET /v1/tutorial/player-hints").Items().size(), 18);
    EXPECT_EQ(Ask("GET /v1/quest/player-quest")["available"].Items().at(0)["status"].Int(), 3);

    const Json catalogue = Ask("GET /v1/game/building");
    std::set<int> prototypes;
    // insert reports false for an id that is already there, so the loop proves the ids unique
    // while it collects them for the map check below.
    for (const Json& row : catalogue["buildings"].Items()) EXPECT_TRUE(prototypes.insert(row["id"].Int()).second);
    std::set<int> mapIds;
    // Type 0 answers without a map size, the three sectors with one. Map ids are gathered across
    // all four answers, so an id that occurs in two sectors fails as well.
    for (const int sector : {0, Town, Industry, Farm}) {
        const Json map = Ask(fmt::format("GET /v1/user/map?type={}&player_id=1", sector));
        EXPECT_EQ(map["map_size"].IsNull(), sector == 0);
        for (const Json& building : map["map_buildings"].Items()) {
            EXPECT_TRUE(prototypes.contains(building["id"].Int()));
            EXPECT_TRUE(mapIds.insert(building["building_map_id"].Int()).second);
            EXPECT_EQ(building["building_build_time"].Int(), -1);
        }
    }
    EXPECT_EQ(Sync(140)["building_id"].Int(), 140);

    for (const char* path :
         {"game/building-instances-unlock", "game/building-unlock", "game/status-effect", "user/locked-sector/1",
          "quest/player-achieve", "user/service/1", "user/taxes", "user/building/option/0", "user/status-effects",
          "user/status-effects/production", "user/casino", "challenge/restaurant"}) {
        // Ask throws on a status other than 200, so this checks that each path answers, not what
        // it says.
        EXPECT_NO_THROW(Ask(std::string("GET /v1/") + path));
    }
}

TEST_F(ProgressTest, TheTutorialCanBePlayedStepByStep) {
    Begin();
    // The form says id=1 at each step, so the server has to keep count itself: completing step 1
    // answers 2, step 17 answers 18, and step 18 answers 1000 for a finished tutorial.
    const auto completes = [&](int step) {
        EXPECT_EQ(Ask("POST /v1/user/tutorial", "id=1").Int(), step == 18 ? 1000 : step + 1);
        EXPECT_EQ(Me().Level, step < 13 ? 0 : 1) << "after step " << step;
    };
    const auto builds = [&](int type, int sector, int x, int y) {
        const int mapId = Build(type, sector, x, y);
        Wait(3);
        EXPECT_TRUE(Sync(mapId)["exit_to_main_road"].Bool());
        return mapId;
    };
    const int mine = My(Mine).MapId;
    completes(1);

    Ask("POST /v1/user/road", RoadOrder(Town, {{1, 7}, {2, 7}, {3, 7}, {4, 7}, {5, 7}, {6, 7}, {7, 7}}));
    completes(2);
    EXPECT_TRUE(Act(My(Duplex).MapId, "moving&x=5&y=8")["exit_to_main_road"].Bool());
    completes(3);
    const int apartments = builds(Apartments, Town, 6, 5);
    completes(4);
    EXPECT_THAT(Sync(apartments)["products_for_upgrade"], IsJson(R"([{"id": 157, "count": 2, "done": false}])"));
    completes(5);
    // The plant alone does not power the mine. Only after the request with type=3, the value of
    // BottomLeft, does the mine report energy, so the check in between must stay before it.
    const int plant = builds(PowerPlant, Industry, 6, 19);
    EXPECT_FALSE(My(Mine).Powered);
    completes(6);
    Ask(fmt::format("PUT /v1/user/player-building/{}", plant), "type=3");
    EXPECT_TRUE(Sync(mine)["energy"].Bool());
    completes(7);
    EXPECT_EQ(Ask(fmt::format("PUT /v1/user/product/{}", mine)).Int(), 2);
    completes(8);
    // Both slots report 5 seconds, not 5 and 10: they work side by side, and the single Wait(5)
    // below finishes both.
    for (const int slot : {1, 2}) {
        const std::string order = fmt::format("building_id={}&slot_id={}&product_id=157", mine, slot);
        EXPECT_EQ(Ask("POST /v1/factory/production", order)["time_left"].Int(), 5);
    }
    completes(9);
    Wait(5);
    // My returns a copy that lives as long as the loop, so taking jobs off the server does not
    // disturb the walk over them.
    for (const JobSnapshot& job : My(Mine).Jobs) Ask(fmt::format("PUT /v1/factory/warehouse/{}", job.Id));
    completes(10);
    EXPECT_EQ(Act(apartments, "upgrade_products&product_id=157")["building_build_time"].Int(), 60);
    completes(11);
    // No time passes here: skipping ends the 60 seconds at once, and the next upgrade's product
    // list shows without a Wait.
    Act(apartments, "skip");
    EXPECT_EQ(Me().Premium, 19);
    EXPECT_THAT(Sync(apartments)["products_for_upgrade"], IsJson(R"([{"id": 326, "count": 1, "done": false}])"));
    completes(12);
    // Both requests belong before step 13, from which completes expects level 1 instead of 0.
    Ask("PUT /v1/quest/player-quest/1", "offset=0");
    Ask("PUT /v1/quest/player-award/1", "id=1");
    completes(13);
    completes(14);
    const int school = builds(School, Town, 2, 5);
    // Read after the school stands and before it is turned, so that the later comparison does not
    // count the gain from building it.
    const int happiness = Me().Happiness;
    completes(15);
    const Json turned = Ask(fmt::format("GET /v1/user/player-building/{}?type=2", school));
    EXPECT_EQ(turned["model"]["aoe_connect"].Items().size(), 2);
    EXPECT_GT(Me().Happiness, happiness);
    completes(16);
    EXPECT_GE(Ask("PUT /v1/user/taxes/1")["coins"].Int(), 50);
    completes(17);
    completes(18);
    // A request after the last step goes on answering 1000 and does not count further.
    EXPECT_EQ(Ask("POST /v1/user/tutorial").Int(), 1000);
}

TEST_F(ProgressTest, ExperienceCarriesOverAndTheLevelReachedBringsItsGift) {
    struct Case {
        int Level, Experience, Added;
        int LevelAfter, ExperienceAfter, CoinsGained;
    };
    // Without this option the cheating path answers 404, as MalformedRequestsChangeNothing
    // expects.
    Options.Cheats = true;
    Begin();
    // With 19 experience, 1 more makes 20, which is level 1 with nothing left over. From level 1,
    // 50 + 120 = 170 reaches level 3 with 10 left, so levels 1 and 2 take 160 together. The
    // largest int stops at level 19 with 7000, and the last row shows that cap again: 6999 + 50
    // stays at 7000 and brings no coins.
    for (const Case& walk : {Case{0, 0, 19, 0, 19, 0}, Case{0, 19, 1, 1, 0, 300}, Case{1, 50, 120, 3, 10, 500},
                             Case{18, 0, 2147483647, 19, 7000, 15000}, Case{19, 6999, 50, 19, 7000, 0}}) {
        // Starting from zero coins makes the balance afterwards equal to the gain, whatever the
        // row before left behind.
        Server->Prepare({.Level = walk.Level, .Experience = walk.Experience, .Coins = 0});
        Ask("POST /v1/user/cheating", fmt::format("action=exp&value={}", walk.Added));
        const PlayerSnapshot me = Me();
        EXPECT_EQ(std::tuple(me.Level, me.Experience, me.Coins),
                  std::tuple(walk.LevelAfter, walk.ExperienceAfter, walk.CoinsGained));
    }
}

TEST_F(ProgressTest, AQuestPaysOnceAndABulkClaimRaisesTheLevelToo) {
    Begin({.Experience = 10, .Buildings = {{Apartments, 0, 0, 1}}});
    EXPECT_EQ(Refused("GET /v1/quest/player-quest/20"), 604) << "it opens at the next level";
    EXPECT_EQ(Refused("PUT /v1/quest/player-award/1"), 604);
    Ask("PUT /v1/quest/player-quest/1");
    // Naming a quest twice refuses the whole list. Refused also compares the player before and
    // after, so not even the first of the two may be paid.
    EXPECT_EQ(Refused("POST /v1/quest/player-award", "quests=[1,1]"), 604);

    const Json awards = Ask("POST /v1/quest/player-award", "quests=[1]");
    EXPECT_THAT(awards["1"], IsJson(Ask("GET /v1/game/quest").Items().at(0)["award_actions"].Dump()));
    // Level 1 takes 20 experience, so 10 + 15 from the award leaves 5. Of the 1400 coins, 1000 are
    // the new player's and 300 come with level 1, which leaves 100 for the quest.
    EXPECT_EQ(std::tuple(Me().Level, Me().Experience, Me().Coins), std::tuple(1, 5, 1400));

    // Reporting the quest again is accepted but does not reopen it: the award stays refused and
    // the status stays 5.
    Ask("PUT /v1/quest/player-quest/1");
    EXPECT_EQ(Refused("PUT /v1/quest/player-award/1"), 604);
    EXPECT_EQ(Ask("GET /v1/quest/player-quest")["available"].Items().at(0)["status"].Int(), 5);
}

TEST_F(ProgressTest, OnlyWhatWasReachedIsBelieved) {
    const auto quest = [](int id) { return fmt::format("PUT /v1/quest/player-quest/{}", id); };
    const std::string village = "PUT /v1/quest/player-award/10";
    Begin({.Level = 8, .LessonsDone = true, .AllRepaired = true});
    EXPECT_EQ(Refused(quest(18)), 604) << "three spins";
    EXPECT_EQ(Refused(quest(3)), 604) << "two cottages";
    EXPECT_EQ(Refused(village, "type=achieve"), 604);
    EXPECT_EQ(Refused("PUT /v1/user/tutorial/9"), 604);

    // The game counts towards a quest what has just opened it.
    for (int spin = 0; spin < 3; ++spin) {
        // The quest is posted after the first spin, so just two spins follow it. It needs three,
        // and is accepted below only if the earlier one counts.
        if (spin == 1) Ask("POST /v1/quest/player-quest", "quest_id=18");
        Ask("PUT /v1/user/casino/0");
        Ask("POST /v1/user/casino");
    }
    Ask(quest(18));
    // Now the buildings suffice for quest 3, yet it is refused until quest 1 is done, so the order
    // of the next two requests matters.
    Server->Prepare({.Buildings = {{Cottage, 0, 0, 3}, {Cottage, 4, 0, 3}, {Apartments, 0, 3, 3}}});
    EXPECT_EQ(Refused(quest(3)), 604) << "it opens after the first";
    Ask(quest(1));
    Ask(quest(3));
    Ask(village, "type=achieve");
    EXPECT_EQ(Refused(village, "type=achieve"), 604);
}

TEST_F(ProgressTest, AQuestKeepsItsCountWhenOthersChangeOrGo) {
    constexpr int Running = 3, Met = 4;
    // Looks at the last available quest, which must be number 4 with its first condition met.
    const auto renamingCounts = [&] {
        const Json quests = Ask("GET /v1/quest/player-quest")["available"];
        const Json& quest = quests.Items().back();
        return quest["quest_id"].Int() == 4 && quest["conditions_current_achieve"].Items().at(0)["status"].Int() == Met;
    };
    Begin({.QuestStatuses = {{3, Running}, {4, Running}}});
    Ask("PUT /v1/user/city/1", "name=x");
    EXPECT_TRUE(renamingCounts());

    // Quest 3 gives way to a quest 99 with one more unlock condition, right where the saved player
    // had a running quest. The text to replace has to match the shipped file exactly, line break
    // included.
    Options.BalanceFolder = Folder.ChangedBalance(
        "quests.json", R"({"id": 3, "name": "cottages", "sector": "town", "gift_box": 3,
   "unlock": [)",
        R"({"id": 99, "name": "cottages", "sector": "town", "unlock": [{"kind": "player_level", "values": [0]}, )");
    // The new server opens the same data folder, so the count comes from the saved player; the
    // statuses given to the first Begin are not given again.
    Begin();
    EXPECT_TRUE(renamingCounts());
}

TEST_F(ProgressTest, AnAchievementStaysReachedUntilItIsTaken) {
    const auto completed = [&] { return Ask("GET /v1/quest/player-achieve")["completed"]; };
    Begin();
    EXPECT_THAT(completed(), IsJson("[]"));

    Server->Prepare({.Level = 3});
    // This request is served while the level is 3. After the drop to 0 the achievement must still
    // be listed, with status 0 until it is taken and 1 from then on.
    Ask("GET /v1/user");
    Server->Prepare({.Level = 0});
    EXPECT_THAT(completed(), IsJson(R"([{"achieve_id": 20, "status": 0}])"));

    Ask("PUT /v1/quest/player-award/20", "id=20&type=achieve");
    EXPECT_THAT(completed(), IsJson(R"([{"achieve_id": 20, "status": 1}])"));
}

TEST_F(ProgressTest, TheDailyBonusComesOnceADayAndStartsOver) {
    Begin();
    // The field reads 0 while a bonus can be collected and 1 right after one was.
    const auto since = [&] { return Ask("GET /v1/user")["daily_bonus_collected_at"].Int(); };
    EXPECT_EQ(Refused("PUT /v1/quest/daily-bonus/2"), 604);
    EXPECT_THAT(Ask("PUT /v1/quest/daily-bonus/1"),
                IsJson(R"([{"id": 1, "action_type": 2, "params": [{"attribute_name": "value_1", "value": "100"}]}])"));
    EXPECT_EQ(Me().Coins, 1100);
    EXPECT_EQ(since(), 1);
    // The right day asked for too early gives 617, while a day out of turn gives 604, as above.
    EXPECT_EQ(Refused("PUT /v1/quest/daily-bonus/2"), 617);

    for (int day = 2; day <= 30; ++day) {
        Wait(86400);
        EXPECT_EQ(since(), 0);
        Ask(fmt::format("PUT /v1/quest/daily-bonus/{}", day));
    }
    // Day 1 follows day 30 without a Wait; asking for it once more is out of turn.
    Ask("PUT /v1/quest/daily-bonus/1");
    EXPECT_EQ(Refused("PUT /v1/quest/daily-bonus/1"), 604);
}

TEST_F(ProgressTest, ProductsCostPremiumEvenBeyondTheWarehousesCapacity) {
    Begin({.Premium = 100});
    Ask("PUT /v1/purchase/product/157", "id=157&amount=60");
    Ask("POST /v1/purchase/product", R"(products={"326":3,"424":1,"158":0})");
    // Ore costs 1 each, tiles 3 and a deed 5, so 100 - 60 - 9 - 5 leaves 26. The zero stones cost
    // nothing and get no entry among the products; the 2 wheat are the new player's own.
    EXPECT_EQ(Me().Premium, 100 - 60 - 3 * 3 - 5);
    EXPECT_THAT(Me().Products,
                UnorderedElementsAre(Pair(IronOre, 60), Pair(Wheat, 2), Pair(RoofTiles, 3), Pair(LandDeed, 1)));
}

TEST_F(ProgressTest, TheConsoleCanBuyAllLandForANewPlayer) {
    Options.Cheats = true;
    Begin();
    const Json land = Ask("GET /v1/user/locked-sector/1")["locked_sectors"];
    int deeds = 0;
    // Adds up what all plots cost in product 424, the LandDeed. Exactly that many are handed out,
    // so buying the last plot must use up the last deed and remove its entry.
    for (const Json& plot : land.Items()) deeds += plot["map_sub_sector"]["cost"]["cost_resources"]["424"].Int();
    Ask("PUT /v1/user/coin-package/6", "id=6&type=1");
    Ask("POST /v1/user/cheating/product/424", fmt::format("count={}", deeds));

    for (const Json& plot : land.Items()) {
        EXPECT_TRUE(Ask(fmt::format("PUT /v1/user/locked-sector/{}", plot["map_sub_sector"]["id"].Int())).Bool());
    }
    EXPECT_THAT(Me().LockedLand, testing::IsEmpty());
    EXPECT_FALSE(Me().Products.contains(LandDeed));
}

}  // namespace

}  // namespace tarvello::server
