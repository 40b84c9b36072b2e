/*
 * Feeds a town through the food-supply requests and checks refusals, status effects, end times and
 * quest progress. A test prepares a player with a kitchen and a stock of meals, serves some, moves
 * the clock with Wait and asks again. Meals travel as a JSON object from slot to product id, and
 * the order of its keys matters.
 */
#include "server/ServerFixture.h"
#include "server/store/Database.h"

namespace tarvello::server {
namespace {

constexpr int Kitchen = 57, Bread = 189, Sandwich = 501, Pizza = 503;

class FoodTest : public ServerFixture {
protected:
    // The meals go in as they are: {"1":503} puts a pizza into slot 1. Unlocking a slot needs just
    // the building, so it passes an empty text.
    std::string Serving(std::string_view meals) {
        return fmt::format("building_id={}&meals={}", My(Kitchen).MapId, meals);
    }

    std::vector<int> Effects() {
        std::vector<int> ids;
        const Json effects = Ask("GET /v1/user/status-effects");
        for (const Json& effect : effects.Items()) ids.push_back(effect["status_effect_id"].Int());
        return ids;
    }

    const std::string Feed = "POST /v1/user/food-supply/feeding";
};

TEST_F(FoodTest, OnlyMealsThatAreThereAreServedAndOnlyFromOpenSlots) {
    Begin({.Level = 7, .Products = {{Sandwich, 1}, {Pizza, 4}}, .Buildings = {{Kitchen, 2, 8}}});
    // Slot 3 is still locked and slot 9 does not exist. The last case wants two sandwiches where
    // there is one.
    const std::pair<const char*, int> cases[] = {{"{}", 400},           {R"({"x":501})", 400},
                                                 {R"({"1":177})", 400}, {R"({"3":501})", 604},
                                                 {R"({"9":501})", 404}, {R"({"1":501,"2":501})", 602}};
    for (const auto& [meals, status] : cases) EXPECT_EQ(Refused(Feed, Serving(meals)), status) << meals;
    EXPECT_EQ(Refused("POST /v1/user/food-supply/cooking", "recipe_id=503"), 604);
    EXPECT_EQ(Refused(Feed + "/unlock-slot", Serving("") + "&slot_id=4"), 604);
    Ask(Feed + "/unlock-slot", Serving("") + "&slot_id=3");
    EXPECT_EQ(Refused(Feed + "/unlock-slot", Serving("") + "&slot_id=3"), 604);

    Ask(Feed, Serving(R"({"1":503,"2":503})"));
    // The sandwich is in stock, but slot 1 still holds its pizza.
    EXPECT_EQ(Refused(Feed, Serving(R"({"1":501})")), 617);

    Server->Prepare({.Level = 16});
    EXPECT_EQ(Refused(Feed + "/unlock-slot", Serving("") + "&slot_id=4"), 604) << "that level opens it";
}

TEST_F(FoodTest, TheEffectsChangeWithTheZonesWhileNobodyAsks) {
    Begin({.Level = 7, .Products = {{Pizza, 2}}, .Buildings = {{Kitchen, 2, 8}}});
    Ask(Feed, Serving(R"({"1":503})"));
    EXPECT_EQ(Effects(), (std::vector{2, 3, 4}));
    Wait(900);
    EXPECT_EQ(Effects(), std::vector{2});

    // The first pizza has 5400 - 900 = 4500 s left and the second adds 5400, which makes 9900 s
    // from now.
    EXPECT_EQ(Ask(Feed, Serving(R"({"1":503})"))["end_effect_time"].Int(), Now + 2 * 5400 - 900);
    Wait(100'000);
    EXPECT_EQ(Effects(), std::vector{1});
}

TEST_F(FoodTest, TheSlotThatWasFilledLastMultiplies) {
    Begin({.Level = 7, .Products = {{Pizza, 2}}, .Buildings = {{Kitchen, 2, 8}}});
    // The same two pizzas last 12960 s when slot 2 comes last and 10800 s when slot 1 does.
    // Reading the keys in sorted order would give both the same end.
    for (const auto& [meals, multiplier] : {std::pair{R"({"1":503,"2":503})", 1.2}, {R"({"2":503,"1":503})", 1.0}}) {
        Game->LogIn();
        EXPECT_EQ(Ask(Feed, Serving(meals))["end_effect_time"].Int(), Now + std::lround(2 * 5400 * multiplier));
    }
}

TEST_F(FoodTest, ACookedMealCountsTowardsAQuest) {
    Begin({.Level = 7, .Products = {{Bread, 1}}, .QuestStatuses = {{62, 3}}, .Buildings = {{Kitchen, 2, 8}}});
    Ask("POST /v1/user/food-supply/cooking", "recipe_id=501");
    EXPECT_THAT(Ask("GET /v1/quest/player-quest").Dump(),
                testing::ContainsRegex(R"("condition_type":[0-9]+,"status":3,"params":[^}]*"value":"1")"));
}

TEST_F(FoodTest, FoodFromBeforeTheQuestFillsTheBarToo) {
    constexpr const char* ForgetCounts = R"(UPDATE players SET document = json_remove(document, '$.goals_ever'))";
    Begin({.Level = 8, .Products = {{Pizza, 3}}, .QuestStatuses = {{62, 5}}, .Buildings = {{Kitchen, 2, 8}}});
    Ask(Feed, Serving(R"({"1":503})"));
    // The server has to be gone before its database is edited from outside.
    Server.reset();
    Database(Folder.Path / "players.sqlite").Run(ForgetCounts);
    Begin();
    // With the counts removed and no further meal, the quest can be finished only from the food
    // that is already in the bar.
    Ask("POST /v1/quest/player-quest", "quest_id=63");
    Ask("PUT /v1/quest/player-quest/63");
}

}  // namespace

}  // namespace tarvello::server
