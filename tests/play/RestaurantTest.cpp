/*
 * Plays the burger game of the restaurant from the choice of a stake to the verdict, with real
 * drags from shelf to plate. Each test enters through the building on the map, and the helpers
 * build on each other: Play takes a stake and waits for the kitchen, and Cook repeats Put until a
 * burger is ready. Coins and energy are compared at the points where they may change: when the
 * stake is taken, when the kitchen opens, when the player leaves and when the game is won. A test
 * that needs a rival of known pace must set it before entering.
 */
#include <fstream>
#include <sstream>

#include <gmock/gmock.h>

#include "client/console/DebugConsoleCommands.h"
#include "features/restaurant/IRestaurant.h"
#include "features/restaurant/kitchen/BurgerItem.h"
#include "features/restaurant/kitchen/IngredientsSubview.h"
#include "features/restaurant/screens/ChooseModeSubview.h"
#include "harness/CityTest.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/reactive/Time.h"

namespace tarvello {

namespace {

// A won game ends at 1000 - 100 + 200 = 1100 coins, a lost one at 900.
constexpr int RestaurantBuilding = 151, Coins = 1000, Bet = 100, Reward = 200;

class BurgerGame : public CityTest {
protected:
    // A setup passed by the caller replaces the whole default, so it has to repeat AllRepaired and
    // the other values it still needs.
    void Enter(server::PlayerSetup player = {.Level = 11, .Coins = Coins, .Premium = 10, .AllRepaired = true}) {
        StartGame(Settled(player));
        Open();
    }

    void Open() {
        ClickBuilding(ViewOf(RestaurantBuilding));
        RunFor(0.5, 0.1);
    }

    // For the screens that close without a question, such as the search for a rival. In the
    // kitchen Abandon is needed.
    void Leave() {
        ClickOn("Restaurant/close");
        RunFor(0.9, 0.1);
        EXPECT_FALSE(TryFind("Restaurant/close"));
    }

    /// A game that is on is left only after a question.
    void Abandon() {
        ClickOn("Restaurant/close");
        // Refusing must leave the game running, so the way out is taken a second time.
        ClickText("No");
        EXPECT_TRUE(TryFind("kitchen"));
        ClickOn("Restaurant/close");
        ClickText("Yes");
        RunFor(0.9, 0.1);
        EXPECT_FALSE(TryFind("Restaurant/close"));
    }

    void ChooseStake() {
        ClickOn("mode1/play");
        WaitForServer();
    }

    void WaitFor(std::string_view screen, double seconds = 70) {
        WaitUntil(
            screen, [&] { return TryFind(screen) != nullptr; }, seconds, 0.1);
    }

    void Play() {
        ChooseStake();
        WaitFor("kitchen");
    }

    /// From below, so that the way crosses no other plate.
    void Put(IngredientType type, int plate) {
        const Vec2 from = At(fmt::format("shelf/{}", EnumName(type)));
        const Vec2 to = At(fmt::format("plate{}", plate));
        Press(from);
        // The first leg leaves the shelf, the second moves sideways to the plate's column, and the
        // third goes straight to the plate.
        GlideTo(from + Vec2{0, 25}, 0.05);
        GlideTo({to.x, from.y + 25}, 0.05);
        GlideTo(to, 0.05);
        Release();
        RunFor(0.4, 0.1);
    }

    void Cook(int plate) {
        const BurgerPtr burger = StartBurger(plate);
        // A failed EXPECT does not stop the test, so a refused ingredient would keep this loop
        // running for ever without the check for failures.
        while (!burger->IsBurgerReady() && !HasFailure()) {
            // The number of ingredients already stacked is also the index of the next one. A
            // burger that was begun earlier is therefore continued, not started again.
            const int before = burger->ReadyIngredients;
            Put(burger->IngredientTypes[before], plate);
            EXPECT_EQ(burger->ReadyIngredients, before + 1);
        }
    }

    BurgerPtr StartBurger(int plate) { return Get<IRestaurant>().GetStartBurgers().at(plate); }
    int Wallet() { return Get<IPlayerResources>().SoftCurrency(); }
    int Energy() { return Get<IPlayerProfile>().BurgersEnergy(); }

    /// Gives the server a balance in which the first mode deals only the smallest burgers, to a rival of that pace.
    void SetRivalSeconds(int seconds) {
        const auto folder = _folder.Path() / "balance";
        std::filesystem::copy(ServerSetup.BalanceFolder, folder);
        const std::string shipped = R"("sizes": [4, 4, 5], "opponent_seconds": [8, 11])";
        std::stringstream file;
        file << std::ifstream(folder / "attractions.json").rdbuf();
        std::string text = file.str();
        // If the shipped text ever changes, find returns npos and replace throws, so a test cannot
        // quietly run with the wrong balance.
        text.replace(text.find(shipped), shipped.size(),
                     fmt::format(R"("sizes": [4], "opponent_seconds": [{}])", seconds));
        // The temporary stream is closed at the end of this statement, so the file is complete
        // before the server starts.
        std::ofstream(folder / "attractions.json") << text;
        ServerSetup.BalanceFolder = folder;
    }

private:
    TempFolder _folder;
};

TEST_F(BurgerGame, IsWonByStackingMoreThanTheRival) {
    // One burger in 25 seconds gives the rival two by the end, or 120 points at 60 each. The
    // player's three make 180.
    SetRivalSeconds(25);
    Enter();
    ShotInBothLanguages("restaurant-modes", [&] { Find<ChooseModeSubview>().Set(); });

    ChooseStake();
    const double arrived = Time::Now();
    // The stake is gone as soon as the server has answered, while the point of energy is taken
    // only once the kitchen opens.
    EXPECT_EQ(Wallet(), Coins - Bet);
    Shot("restaurant-searching");
    RunFor(4.3, 0.1);
    ShotInBothLanguages("restaurant-rival");
    WaitUntil("the game", [&] { return TryFind("kitchen") != nullptr; });
    EXPECT_NEAR(Time::Now() - arrived, 6.1, 0.3);
    EXPECT_EQ(Energy(), 4);

    Put(IngredientType::BunTop, 0);
    EXPECT_EQ(StartBurger(0)->ReadyIngredients, 0) << "no burger begins with its top";
    Cook(0);
    RunFor(0.9, 0.1);
    Shot("restaurant-burger-done");
    EXPECT_EQ(TextOf("kitchen/score/number"), "0") << "the points are still flying";
    RunFor(3, 0.05);
    EXPECT_EQ(TextOf("kitchen/score/number"), "60");
    // A finished burger makes room for the next one, and the plate and its recipe must agree on
    // which that is.
    EXPECT_EQ(Find<BurgerItem>("plate0").BurgerId(), 4);
    EXPECT_EQ(Find<BurgerItem>("recipe0").BurgerId(), 4);

    Cook(1);
    // One ingredient is laid so that the picture shows a burger half done. Cook finishes it
    // afterwards.
    Put(StartBurger(2)->IngredientTypes[0], 2);
    RunFor(4, 0.1);
    ShotInBothLanguages("restaurant-kitchen");
    Cook(2);

    Label& clock = Find<Label>("kitchen/time");
    WaitUntil(
        "the blinking", [&] { return clock.GetColor() != Colors::White; }, 60, 0.1);
    EXPECT_EQ(clock.Text(), "00:10");

    WaitFor("verdict/won");
    RunFor(0.6, 0.1);
    Shot("restaurant-won");
    WaitFor("playerWon");
    ShotInBothLanguages("restaurant-results");
    EXPECT_EQ(TextOf("results/player/number"), "180");
    EXPECT_EQ(TextOf("results/opponent/number"), "120");
    ClickOn("replay");
    // Asking for a replay does not take a new stake by itself.
    EXPECT_EQ(Wallet(), Coins - Bet + Reward);
}

TEST_F(BurgerGame, ATieWinsAndIsPaidEvenToOneWhoLeavesAtOnce) {
    // The verdict comes at most 50 + 11 = 61 seconds after the kitchen opens, so a rival of this
    // pace finishes no burger. The player stacks none either, which makes the tie.
    SetRivalSeconds(61);
    Enter();
    Play();
    Pause(50);
    WaitFor("verdict/won", 11);
    RunFor(0.6, 0.05);
    // The player has stacked nothing, yet is shown one point, which puts the tie in the player's
    // favour.
    EXPECT_EQ(TextOf("kitchen/score/number"), "1");
    Leave();
    EXPECT_EQ(Wallet(), Coins - Bet + Reward);
}

TEST_F(BurgerGame, OnlyAGameThatHasNotStartedGivesTheStakeBack) {
    Enter();
    ChooseStake();
    Leave();
    EXPECT_EQ(std::pair(Wallet(), Energy()), std::pair(Coins, 5));

    Open();
    // Here the player leaves before the server has answered the stake, so it has to be given back
    // once the answer arrives.
    WhileUnanswered([this] {
        ClickOn("mode1/play");
        Leave();
    });
    WaitForServer();
    EXPECT_EQ(std::pair(Wallet(), Energy()), std::pair(Coins, 5));

    Open();
    Play();
    auto& onions = Find<IngredientContainerView>("shelf/Onion");
    while (onions.IsNotEmpty()) onions.RemoveIngredient();
    // An emptied container shows a countdown of three seconds until it can be used again.
    EXPECT_EQ(TextOf("shelf/Onion"), "00:03");
    Abandon();

    Open();
    Play();
    EXPECT_TRUE(Find<Image>("shelf/Onion/held").IsRaycastTarget()) << "the cooldown has ended with its game";
    Pause(50);
    WaitFor("opponentWon");
    // Two games reached the kitchen, one abandoned and one lost: 1000 - 200 = 800 coins and 5 - 2
    // = 3 energy. The two searches that were left cost nothing.
    EXPECT_EQ(std::pair(Wallet(), Energy()), std::pair(Coins - 2 * Bet, 3));
}

TEST_F(BurgerGame, ALevelUpWaitsUntilThePlayerHasLeft) {
    Enter();
    Play();
    Get<DebugConsoleCommands>().AddLevel(1);
    RunFor(1, 0.1);
    EXPECT_TRUE(TryFind("kitchen"));
    EXPECT_FALSE(TryFind("LevelUp"));

    Abandon();
    RunFor(0.7, 0.1);
    // The level was gained in the kitchen, but its window appears only now.
    ClickOn("LevelUp/open");
    RunFor(3, 0.1);
}

TEST_F(BurgerGame, EnergyIsKeptOverARestartAndRefilledByVideoOrCash) {
    // 300 coins pay for exactly three games of the first mode, but not for one of the second.
    Enter({.Level = 11, .Coins = 300, .Premium = 10, .AllRepaired = true});
    ClickOn("mode2/play");
    RunFor(0.3, 0.1);
    ClickOn("NotEnoughMoney/close");
    RunFor(0.3, 0.1);
    for (int game = 0; game < 3; ++game) {
        Play();
        Abandon();
        // Abandoning leads back to the town, so each round has to enter again. Three games take
        // the energy from 5 to 2.
        Open();
    }
    RestartGame();
    Open();
    EXPECT_EQ(TextOf("modes/energy"), "2/5");
    RunFor(1, 0.1);
    ShotInBothLanguages("restaurant-refill", [&] { Find<ChooseModeSubview>().Set(); });

    ClickOn("modes/video");
    WaitUntil(
        "a point of energy", [&] { return Energy() == 3; }, 10, 0.1);
    RunFor(0.5, 0.1);
    EXPECT_EQ(TextOf("modes/skip"), "2");
    ClickOn("modes/skip");
    RunFor(0.3, 0.1);
    ClickOn("Payment/no");
    RunFor(0.3, 0.1);
    ClickOn("modes/skip");
    RunFor(0.3, 0.1);
    WhileUnanswered([&] {
        ClickOn("Payment/yes");
        // The cash is taken from 10 to 8 before the server answers, and the answer must not take
        // it a second time.
        EXPECT_EQ(Get<IPlayerResources>().HardCurrency(), 8);
    });
    WaitForServer();
    EXPECT_EQ(std::pair(Get<IPlayerResources>().HardCurrency(), Energy()), std::pair(8, 5));
}

}  // namespace

}  // namespace tarvello
