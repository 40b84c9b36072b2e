/*
 * Checks how the player's wallet, experience, daily bonus, energy and awards change, starting from
 * a profile that the scripted server sends or from values set directly. `Load` runs the real
 * profile command and answers it, so the state passes through the real parser, and `RunTicks` then
 * moves the game clock forward. The models are singletons of the fixture's injector and keep their
 * state throughout a test, so the steps within one build on each other. Signals are noted in
 * `_heard`, which shows both their values and their order.
 */
#include "core/game/ApplicationSignals.h"
#include "core/game/GameLoadingModel.h"
#include "core/time/ITimerManager.h"
#include "features/restaurant/IRestaurant.h"
#include "model/player/CommandLoadPlayerProfile.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/player/IUserLevelsData.h"
#include "model/player/PlayerSignals.h"
#include "model/prices/Price.h"
#include "model/quests/IAwardAction.h"
#include "net/NetTest.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Adds a level table and direct access to the player's models to the network fixture.
class Player : public NetTest {
protected:
    // Entry N is what it takes to leave level N: 100 for level 1, 200 for level 2. The fifth entry
    // is the spare one that experience never reaches.
    Player() {
        for (const int experience : {0, 100, 200, 300, 400})
            Get<IUserLevelsData>().Levels.emplace_back().Experience = experience;
    }

    // Takes the members of the profile without the outer braces. They must not be empty, or the
    // text would end in a comma and not be JSON.
    void Load(const std::string& members) {
        // Held in a member so that the command outlives this call; the next `Load` replaces it.
        _command = _binder.Create<CommandLoadPlayerProfile>();
        _command->Run({});
        Answer(R"({"city":{},)" + members + "}");
    }

    // One energy returns every 60 seconds, up to 5.
    void OpenRestaurant() {
        Get<IRestaurant>().RestaurantConfig = {.CooldownTime = 60, .MaxEnergy = 5, .CooldownSkipPrices = {2, 4.9f}};
    }

    /// The game clock drops what it is late by, so it is counted in its own ticks.
    void RunTicks(int count) {
        // The end is fixed before the first frame. The number of frames may vary, but the clock
        // moves on by at least `count` seconds.
        const int64_t end = Get<ITimerManager>().CurrentUTC() + count;
        while (Get<ITimerManager>().CurrentUTC() < end) RunFrames();
    }

    // Initialised after the base class, whose injector they ask.
    IPlayerProfile& _profile = Get<IPlayerProfile>();
    IPlayerResources& _wallet = Get<IPlayerResources>();
    IPlayerExperience& _experience = Get<IPlayerExperience>();
    std::shared_ptr<Command> _command;
};

// Each refusal must leave the wallet untouched and send no signal, even where part of the price
// could be paid.
TEST_F(Player, APriceIsPaidWholeOrNotAtAll) {
    Load(R"("kivo_coins":100,"premium_coins":20,"gold":5,"user_products":{"157":2})");
    Get<SignalOnSoftCurrencyStateChanged>().AddListener(Note<int>("soft"));
    Get<SignalOnHardCurrencyConsumed>().AddListener(Note<int>("consumed"));
    Get<SignalOnHardCurrencyStateChanged>().AddListener(Note<int>("hard"));
    Get<SignalWarehouseProductsAmountChanged>().AddListener(Note("products"));

    // The coins would do, but 3 ore are asked and 2 are held. The 99 is not among the flagged
    // types and is not charged, and a count of 0 demands nothing.
    Price price{50, 15, 99, {{IronOre, 3}, {Wheat, 0}}, PriceType::Soft | PriceType::Hard | PriceType::Resources};
    EXPECT_FALSE(_wallet.BuyItem(price));
    EXPECT_FALSE(_wallet.IsEnoughtForBuy(Price::Gold(6)));
    EXPECT_TRUE(_wallet.IsEnoughtForBuy(Price::Gold(5)));
    // Owed currency is not available: with 20 held and 1 owed, a price of 20 is refused.
    _wallet.OwedHardCurrency = 1;
    EXPECT_FALSE(_wallet.BuyItem(Price::Hard(20)));
    _wallet.OwedHardCurrency = 0;
    // Paying more than is held throws here, where `BuyItem` would return false.
    EXPECT_THROW(_wallet.BuyHardCurrency(21), std::invalid_argument);
    EXPECT_THAT(_heard, IsEmpty());

    price.ProductsPrice[IronOre] = 2;
    EXPECT_TRUE(_wallet.BuyItem(price));
    // "soft" and "hard" report what remains, 100 - 50 and 20 - 15, while "consumed" reports what
    // was paid.
    EXPECT_THAT(_heard, ElementsAre("soft 50", "consumed 15", "hard 5", "products"));
    EXPECT_EQ(_wallet.GoldCurrency(), 5);
    // A product that is used up keeps its entry with 0, and the wheat that was asked for 0 times
    // gets none.
    EXPECT_EQ(_wallet.PlayerProducts(), (ProductCounts{{IronOre, 0}}));
}

// Starts from 0, so paying 20 leaves -20. The first addition gives INT_MAX - 20; the second would
// overflow and stops at INT_MAX with an error in the log.
TEST_F(Player, CoinsMayBeOverdrawnButNeverOverflow) {
    EXPECT_TRUE(_wallet.BuySoftCurrency(20));
    EXPECT_FALSE(_wallet.BuySoftCurrency(-1));
    EXPECT_EQ(_wallet.SoftCurrency(), -20);
    _wallet.AddSoftCurrency(INT_MAX);
    _wallet.AddSoftCurrency(INT_MAX);
    EXPECT_EQ(_wallet.SoftCurrency(), INT_MAX);
    EXPECT_TRUE(_log.TakeError("soft"));
}

TEST_F(Player, TheWarehouseCountsItsRoom) {
    // 93 + 2 take 95 of 100 places, so 5 more fit and 6 do not.
    _wallet.InitProducts(ProductCounts{{IronOre, 93}, {Wheat, 2}}, 100);
    EXPECT_TRUE(_wallet.IsCanPlaceToWarehouse(5));
    EXPECT_FALSE(_wallet.IsCanPlaceToWarehouse(6));

    // Removing more than the 93 held is refused whole. Were the ore cut to 0 instead, the 7 added
    // below would not fill the warehouse.
    _wallet.RemoveProduct(IronOre, 94);
    EXPECT_TRUE(_log.TakeError("doesn't have enough products"));
    _wallet.RemoveProduct(Wheat, 2);
    _wallet.AddProduct(IronOre, 7);
    EXPECT_TRUE(_wallet.IsWarehouseFull());
    // With the wheat gone, index 1 has no product and gives -1 as the count.
    EXPECT_EQ(_wallet.GetProductByIndex(1).second, -1);
}

TEST_F(Player, ExperienceWalksTheTableAndStopsShortOfItsSpareEntry) {
    int panels = 0;
    Get<ShowWindowSignal>().AddListener(_scope, [&] { ++panels; });
    // From level 1 with 50, adding 120 makes 170; leaving level 1 costs 100, so level 2 starts
    // with 70. At level 3 the experience stops at 300, and at level 4 nothing is added.
    const struct {
        int Level, Experience, Added, NewLevel, NewExperience;
    } cases[] = {{1, 50, 120, 2, 70},   {1, 50, 49, 1, 99}, {1, 0, 500, 3, 200},
                 {3, 250, 100, 3, 300}, {4, 10, 50, 4, 10}, {1, 50, INT_MAX, 3, 300}};

    // Gaining two levels at once still opens one panel.
    for (const auto& [level, experience, added, newLevel, newExperience] : cases) {
        panels = 0;
        _experience.CurrentLevel = level;
        _experience.CurrentExperience = experience;
        _experience.AddExperience(added);
        EXPECT_EQ(std::tuple(_experience.CurrentLevel, _experience.CurrentExperience, panels),
                  std::tuple(newLevel, newExperience, int{newLevel > level}))
            << level << " + " << added;
    }

    panels = 0;
    _experience.LevelChanged.AddListener(Note<int>());
    // In this loading state the level changes below must open no panel.
    Get<GameLoadingModel>().LoadingState.Set(GameLoadingState::PostLoadingActions);
    // Steps are clamped to levels 1 to 4: +10 from level 3 gives 4, and -10 gives 1. With false,
    // `AddExperience` does not announce its change.
    _experience.LevelUp(10);
    _experience.LevelUp(-10);
    _experience.AddExperience(1000, false);
    EXPECT_THAT(_heard, ElementsAre(" 4", " 1"));
    EXPECT_EQ(panels, 0);
}

TEST_F(Player, TheDailyBonusFollowsItsCalendarAndClock) {
    // On day 30 the bonus does not count as collected, although a time of collection is given.
    Load(R"("daily_bonus_day":30,"daily_bonus_collected_at":5000)");
    EXPECT_FALSE(_profile.IsDailyBonusColletedToday());

    // 86390 is ten seconds short of a day of 86400, so day 3 holds through the ninth tick and the
    // tenth resets it to 0.
    Load(R"("daily_bonus_day":3,"daily_bonus_collected_at":86390)");
    EXPECT_TRUE(_profile.IsDailyBonusColletedToday());
    RunTicks(9);
    EXPECT_EQ(_profile.DailyBonusDay(), 3);
    RunTicks(1);
    EXPECT_EQ(_profile.DailyBonusDay(), 0);
}

// Three energies are spent, the first ten seconds before the others. After 15 seconds the running
// refill has 60 - 15 = 45 left, and with two more of 60 the whole cooldown is 165.
TEST_F(Player, EnergyRefillsByTimeVideoOrPayment) {
    const auto energy = [this] { return std::tuple(_profile.BurgersEnergy(), _profile.BurgersFullCooldown()); };
    OpenRestaurant();
    Load(R"("burger_energy":5,"premium_coins":10)");
    _profile.DecrementBurgerEnergy();
    RunTicks(10);
    _profile.DecrementBurgerEnergy();
    _profile.DecrementBurgerEnergy();
    RunTicks(5);
    EXPECT_EQ(energy(), std::tuple(2, 165));
    EXPECT_EQ(_profile.BurgersCooldown(), 45);

    // The video gives one energy and takes 60 off the cooldown, leaving 105.
    _profile.AddBurgerEnergyByVideo();
    // No frames run during the pause, so the 29 seconds must be made up on return: 105 - 29 - 1 =
    // 75.
    Get<SignalOnApplicationPause>().Dispatch(true);
    _clock.Advance(29);
    Get<SignalOnApplicationPause>().Dispatch(false);
    RunTicks(1);
    EXPECT_EQ(_profile.BurgersEnergy(), 3);
    EXPECT_NEAR(_profile.BurgersFullCooldown(), 75, 1.5);

    // Two energies are missing, so the second price applies. 4.9 is charged as 4, which leaves 10
    // - 4 = 6.
    _profile.SkipBurgerCooldownByHardCurrency(_profile.BurgersRefillPrice());
    RunTicks(2);
    EXPECT_EQ(energy(), std::tuple(5, 0));
    EXPECT_EQ(_wallet.HardCurrency(), 6);
}

TEST_F(Player, ACooldownThatEndsBeforeTheRestaurantIsKnownRefillsTheEnergyOnceItIs) {
    Load(R"("burger_energy":4,"finish_cooldown_energy":2)");
    // The cooldown of 2 is over, but without the restaurant's settings the energy has to wait at
    // 4.
    RunTicks(3);
    EXPECT_EQ(_profile.BurgersEnergy(), 4);
    OpenRestaurant();
    RunTicks(2);
    EXPECT_EQ(_profile.BurgersEnergy(), 5);
    EXPECT_EQ(_profile.BurgersFullCooldown(), 0);
}

TEST_F(Player, GetsEveryKindOfAwardAndAMalformedOneIsSkipped) {
    // The values are pasted in as JSON, so a text needs its own quotes. Doubled braces are literal
    // ones for `fmt`.
    const auto award = [](int kind, std::string_view first, std::string_view second = "null") {
        return Json::Parse(fmt::format(R"({{"action_type":{},"params":[{{"attribute_name":"value_1","value":{}}},
                                          {{"attribute_name":"value_2","value":{}}}]}})",
                                       kind, first, second));
    };
    // "many" is no number, so this award is dropped and the rest must still be read. The "250" is
    // a number in quotes and is accepted.
    const Json sent =
        Json::Array{award(1, R"("many")"), award(1, "2"),         award(2, R"("250")"), award(3, "3"), award(4, "40"),
                    award(5, "157", "2"),  award(6, "null", "9"), award(7, "15"),       award(9, "6")};
    Get<SignalOnKivoGemsDropped>().AddListener(Note<int>("gems"));
    Get<UserLevelUpSignal>().AddListener(Note("level"));

    Server().CollectDailyBonus(1, {_scope, [](const AwardList& awards) {
                                       for (const AwardPtr& each : awards)
                                           each->Execute(AwardSourcePlace::DailyBonus, "Day: 1");
                                   }});
    Answer(sent.ToString());

    EXPECT_TRUE(_log.TakeError("is skipped"));
    // Follows the order of the list. A single "level" shows that the dropped award did not run.
    EXPECT_THAT(_heard, ElementsAre("level", "gems 15"));
    EXPECT_EQ(std::tuple(_experience.CurrentLevel, _experience.CurrentExperience), std::tuple(2, 40));
    EXPECT_EQ(std::tuple(_wallet.SoftCurrency(), _wallet.HardCurrency(), _wallet.KivoGems(), _wallet.GoldCurrency()),
              std::tuple(250, 3, 15, 6));
    EXPECT_EQ(_wallet.PlayerProducts(), (ProductCounts{{IronOre, 2}}));
}

}  // namespace

}  // namespace tarvello
