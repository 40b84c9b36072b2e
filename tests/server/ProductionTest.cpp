/*
 * Runs jobs in a smelter, a mine and a field, and checks their times, costs and refusals. SetUp
 * gives each test the same town, a test starts jobs by building type and slot, and Wait moves the
 * clock. The smelter works through a queue while the mine's slots run side by side, so the same
 * helper SecondsLeft shows sums for one and separate times for the other.
 */
#include "server/ServerFixture.h"

namespace tarvello::server {
namespace {

using testing::ElementsAre;

class ProductionTest : public ServerFixture {
protected:
    void SetUp() override {
        // The numbers in the tests count from this stock of 6 ore, and from the 20 premium and 2
        // wheat that the player has besides.
        Begin({.Level = 4,
               .Products = {{IronOre, 6}},
               .LessonsDone = true,
               .Buildings = {{PowerPlant, 6, 19, 1, BottomLeft},
                             {Smelter, 0, 22, 2},
                             {PowerPlant, 3, 22, 0, TopLeft},
                             {Field, 20, 2}}});
    }

    // Slots of factories and mines count from 1, and the field is addressed with slot 0.
    std::string JobOrder(int type, int slot, int product) {
        return fmt::format("building_id={}&slot_id={}&product_id={}", My(type).MapId, slot, product);
    }
    int Start(int type, int slot, int product) {
        return Ask("POST /v1/factory/production", JobOrder(type, slot, product))["id"].Int();
    }
    void Skip(int type, int slot) {
        Ask(fmt::format("GET /v1/factory/production-skip/extra/{0}?slot={1}&id={0}", My(type).MapId, slot));
    }
    std::vector<int> SecondsLeft(int type) {
        std::vector<int> seconds;
        for (const JobSnapshot& job : My(type).Jobs) seconds.push_back(job.SecondsLeft);
        return seconds;
    }
};

TEST_F(ProductionTest, AFactoryQueuesItsJobsAndASkipMovesThemUp) {
    Start(Smelter, 1, IronBar);
    Wait(10);
    Start(Smelter, 3, IronBar);
    Start(Smelter, 2, IronBar);
    // A bar takes 30 s. The first has 20 s left after the wait, and the others queue behind it: 20
    // + 30 = 50 and 50 + 30 = 80.
    EXPECT_THAT(SecondsLeft(Smelter), ElementsAre(20, 50, 80));
    Wait(-86400);  // The clock was a day ahead, and is put right.
    EXPECT_THAT(SecondsLeft(Smelter), ElementsAre(20, 50, 80));
    // Three bars took two ore each, and a product that is used up leaves the list instead of
    // staying at 0.
    EXPECT_FALSE(Me().Products.contains(IronOre));

    Skip(Smelter, 3);
    EXPECT_THAT(SecondsLeft(Smelter), ElementsAre(20, 50));
    Skip(Smelter, 1);
    // The next job starts at once with its full 30 s, and does not wait out the 20 s that were
    // skipped.
    EXPECT_THAT(SecondsLeft(Smelter), ElementsAre(30));
    EXPECT_EQ(std::tuple(Me().Premium, Me().Products.at(IronBar), Me().Experience), std::tuple(18, 2, 8));
}

TEST_F(ProductionTest, AMinesSlotsCostEverMoreAndWorkSideBySide) {
    const std::string buySlot = fmt::format("PUT /v1/user/product/{}", My(Mine).MapId);
    Ask(buySlot);
    Ask(buySlot);
    EXPECT_EQ(Me().Premium, 20 - 2 - 4);
    EXPECT_EQ(Refused(buySlot), 604);

    const int job = Start(Mine, 2, IronOre);
    Wait(10);
    Start(Mine, 1, IronOre);
    // Both jobs take 60 s, and the one in slot 2 began 10 s earlier. In a queue the second would
    // show 110.
    EXPECT_THAT(SecondsLeft(Mine), ElementsAre(50, 60));
    EXPECT_THAT(Sync(My(Mine).MapId)["produce_slot"].Items().at(1), IsJson(fmt::format(R"({{"slot_id": 2, "id": {},
        "time_left": 50, "producing_item": {{"incoming_goods": {{}}, "out_coming_good": 157, "amount": 1,
        "producing_time": 60}}}})",
                                                                                       job)));

    const std::string collect = fmt::format("PUT /v1/factory/warehouse/{}", job);
    EXPECT_EQ(Refused(collect), 617);
    Wait(48);
    // 58 of the 60 s have passed. The server already reports 0 for the last two seconds and lets
    // the job be collected.
    EXPECT_EQ(Ask(fmt::format("GET /v1/factory/production?id={}", job))["time_left"].Int(), 0);
    Ask(collect);
    EXPECT_EQ(Refused(collect), 404);
    EXPECT_THAT(Ask("GET /v1/user")["city"]["stat"]["produced_products"], IsJson(R"({"157": 1})"));
}

TEST_F(ProductionTest, AJobNeedsItsRecipeItsSlotItsInputsAndPower) {
    const auto refused = [&](int type, int slot, int product) {
        return Refused("POST /v1/factory/production", JobOrder(type, slot, product));
    };
    EXPECT_EQ(refused(Mine, 1, IronBar), 604);
    EXPECT_EQ(refused(Mine, 1, 162), 607);
    EXPECT_EQ(refused(Mine, 2, IronOre), 604);
    EXPECT_EQ(refused(Field, 1, Wheat), 604);
    Start(Smelter, 1, IronBar);
    EXPECT_EQ(refused(Smelter, 1, IronBar), 604);
    // One ore is less than the two that a bar takes, which gives 602. The power plant at 6, 19 now
    // faces TopRight, and the mine is refused with 610.
    Server->Prepare({.Products = {{IronOre, 1}}, .Buildings = {{PowerPlant, 6, 19, 1, TopRight}}});
    EXPECT_EQ(refused(Smelter, 2, IronBar), 602);
    EXPECT_EQ(refused(Mine, 1, IronOre), 610);
}

TEST_F(ProductionTest, SkipsAreFreeWhereALessonTeachesThem) {
    Server->Prepare({.TutorialStep = 10});
    Start(Mine, 1, IronOre);
    Skip(Mine, 1);
    EXPECT_EQ(std::tuple(Me().Premium, Me().Products.at(IronOre)), std::tuple(20, 7));

    // SetUp marked the lessons as done. This player is prepared without that, so the skip on the
    // field belongs to a lesson and leaves the 20 premium alone.
    Begin({.Level = 4, .Buildings = {{Field, 20, 2}}});
    Game->LogIn("pupil");
    Ask("POST /v1/factory/agricultural-field", JobOrder(Field, 0, Wheat));
    Ask(fmt::format("GET /v1/factory/agricultural-skip/extra/{}", My(Field).MapId));
    EXPECT_EQ(Me().Premium, 20);
}

TEST_F(ProductionTest, AnEffectRescalesRunningJobsWhileItLastsButNotCrops) {
    Start(Mine, 1, IronOre);
    Ask("POST /v1/factory/agricultural-field", JobOrder(Field, 0, Wheat));
    Server->Prepare({.StatusEffects = {{2, 15}}});
    for (const int slot : {1, 2, 3}) Start(Smelter, slot, IronBar);
    EXPECT_THAT(SecondsLeft(Mine), ElementsAre(45));
    // The effect cuts times to three quarters, so the queue ends at 22.5, 45 and 67.5 s. Rounding
    // these sums gives 23, 45 and 68, where adding rounded jobs would give 23, 46 and 69.
    EXPECT_THAT(SecondsLeft(Smelter), ElementsAre(23, 45, 68)) << "Rounding each 22.5 s would leave the game ahead";
    EXPECT_THAT(SecondsLeft(Field), ElementsAre(30));

    // When the effect ended, 30 quick seconds were left: 40 plain ones.
    Wait(25);
    EXPECT_THAT(Ask("GET /v1/user/status-effects"), IsJson("[]"));
    const Json running = Ask("GET /v1/user/status-effects/production");
    // The effect covered 15 of the 25 s, and the other 10 come off the 40 plain seconds.
    EXPECT_EQ(running.Items().at(0)["production"].Items().at(0)["time_left"].Int(), 30);
}

TEST_F(ProductionTest, AFieldTakesItsSeedAndASkipOnlyRipensTheCrop) {
    const int field = My(Field).MapId;
    const std::string harvest = fmt::format("PUT /v1/factory/agricultural-field/{}", field);
    Ask("POST /v1/factory/agricultural-field", JobOrder(Field, 0, Wheat));
    EXPECT_EQ(Me().Products.at(Wheat), 1);
    EXPECT_EQ(Refused("POST /v1/factory/agricultural-field", JobOrder(Field, 0, Wheat)), 604);
    EXPECT_EQ(Refused(harvest), 617);

    // The skip brings the crop to ripeness and costs 1 premium. The goods come with the harvest: 1
    // wheat left after sowing and 2 reaped make 3.
    Ask(fmt::format("GET /v1/factory/agricultural-skip/extra/{}", field));
    EXPECT_THAT(Sync(field)["current_producing_good"],
                IsJson(R"({"product_id": 177, "done_at": 0, "incoming_goods": {"177": 1}, "amount": 2})"));
    Ask(harvest);
    EXPECT_EQ(std::tuple(Me().Products.at(Wheat), Me().Experience, Me().Premium), std::tuple(3, 2, 19));
    EXPECT_TRUE(Sync(field)["current_producing_good"].IsNull());
    EXPECT_EQ(Ask(fmt::format("GET /v1/factory/agricultural-field/{}", field)).Int(), 0);
    // An empty field answers 604, while a crop that is still growing answered 617.
    EXPECT_EQ(Refused(harvest), 604);
}

}  // namespace

}  // namespace tarvello::server
