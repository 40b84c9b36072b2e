/*
 * Operates the debug console through its key, its labels and typed text, or calls its commands
 * directly, and checks the effect on the player, the stored preferences and the logging.
 * StartWithConsole has to set the option before the game starts. Commands that reload the game
 * replace the scene, so tests hold a reference to the old one and wait until it is empty. Values
 * read after such a reload show what was really kept.
 */
#include "client/console/CheckUserProgressTool.h"
#include "client/console/DebugConsoleCommands.h"
#include "core/game/IGamePrefs.h"
#include "core/logging/Logging.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "harness/PlayTest.h"
#include "model/city/ICityMap.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "platform/console/DebugConsole.h"
#include "platform/storage/Preferences.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {
namespace {

using testing::ElementsAre;

class Console : public PlayTest {
protected:
    void StartWithConsole(server::PlayerSetup player = {}) {
        OverrideSettings("ClientSettings", R"({"DebugConsole": true})");
        StartGame(Settled(player));
    }

    // The frames before give the console time to show the page on which the label is looked up,
    // and those after let the click take effect. A label that is not there makes value() throw,
    // which ends the test instead of clicking somewhere else.
    void Choose(const std::string& label) {
        RunFrames(3);
        const Vec2 place = Find<DebugConsole>().Locate(label).value();
        MoveTo(place);
        Click(place);
        RunFrames(3);
    }

    // A command without input runs on the first click. With input that click only opens its page,
    // and a second one on the same label runs it: "Add gold", "Amount", typing 5, "Add gold". The
    // console must have closed itself afterwards.
    void Run(const std::string& command, const std::string& input = {}, const std::string& text = {}) {
        PressKey(DebugConsole::OpeningKey);
        Choose(command);
        if (!input.empty()) {
            Choose(input);
            Type(text);
            Choose(command);
        }
        EXPECT_FALSE(Find<DebugConsole>().IsShown());
        WaitForServer();
    }

    // The reference is taken before the command, as it empties once the old scene is destroyed.
    // The new game may not be ready on return.
    void RunToReload(const std::string& command) {
        const Ref<Node> oldScene = Root();
        PressKey(DebugConsole::OpeningKey);
        Choose(command);
        WaitUntil("the reload", [&] { return !oldScene; });
    }

    // The player is looked up on every call, so the helper can also be used after a reload.
    int Gold() { return Get<IPlayerProfile>().PlayerResources().GoldCurrency(); }
    int Level() { return Get<IPlayerExperience>().CurrentLevel; }
};

TEST_F(Console, IsOffUnlessASettingTurnsItOn) {
    StartGame();
    PressKey(DebugConsole::OpeningKey);
    // The console object exists even when the option is off; the key just does not show it.
    EXPECT_FALSE(Find<DebugConsole>().IsShown());
}

TEST_F(Console, GrantsWhatTheServerKeeps) {
    StartWithConsole();
    const int gold = Gold();
    const int level = Level();
    const auto& tool = Root().CreateChild().Add<CheckUserProgressTool>();

    Run("Add gold", "Amount", "0");
    // An amount of 0 is refused with one log message and leaves no entry in the tool.
    EXPECT_EQ(Logged().Count("AddGoldCurrency: value must be greater than 0!"), 1);
    EXPECT_TRUE(tool.GoldLog.empty());

    Run("Add gold", "Amount", "5");
    // Entries are filed under the current level plus one. A delta of 0 means that client and
    // server hold the same gold.
    EXPECT_THAT(tool.GoldLog.at(level + 1), ElementsAre(fmt::format("Client: {0} Server: {0} Delta: [0]", gold + 5)));
    Run("Add level", "Level", "2");
    EXPECT_EQ(Level(), level + 2);

    // Read again here instead of using gold + 5, so that anything the added levels brought is
    // included.
    const int goldBefore = Gold();
    RunToReload("Restart the game");
    WaitUntilReady();
    EXPECT_EQ(Gold(), goldBefore);
    EXPECT_EQ(Level(), level + 2);

    PressKey(DebugConsole::OpeningKey);
    RunFrames(3);
    Shot("console");
}

TEST_F(Console, ExperiencePastALevelCarriesOverAndOpensOnePanel) {
    const TempFolder balance;
    std::filesystem::copy(ServerSetup.BalanceFolder, balance.Path());
    // The tables are copied and only the copy is changed, with round numbers that make the sum
    // easy to follow. The folder must be in place before the game starts.
    Files::Write(balance / "levels.json", R"([{"exp": 0}, {"exp": 100}, {"exp": 200}, {"exp": 300}, {"exp": 400}])");
    ServerSetup.BalanceFolder = balance.Path();
    StartWithConsole({.Level = 1, .Experience = 50});

    const Scope listening;
    std::vector<std::string> panels;
    Get<ShowWindowSignal>().AddListener(listening,
                                        [&](TypeId panel, const auto&) { panels.emplace_back(panel.Name()); });
    Run("Add experience", "Experience amount", "120");
    RunFor(1);

    EXPECT_EQ(Level(), 2);
    // 50 + 120 = 170 experience, of which 100 pay for the level and 70 remain, short of the next
    // 200. CurrentLevel counts from 0, so a value of 2 is shown to the player as level 3.
    EXPECT_EQ(Get<IPlayerExperience>().CurrentExperience, 70);
    EXPECT_THAT(panels, ElementsAre("LevelUpPanelView"));
    EXPECT_THAT(TextOf("congratulations"), testing::EndsWith("level 3"));
    EXPECT_TRUE(Get<ISeaportOrderDeskService>().GetSlot(1)) << "that level opens the seaport";
}

TEST_F(Console, GrantsCashAndKnownProductsOnly) {
    StartWithConsole();
    auto& commands = Get<DebugConsoleCommands>();
    const IPlayerResources& wallet = Get<IPlayerProfile>().PlayerResources();
    const int cash = wallet.HardCurrency();
    const int ore = wallet.GetProductCount(IronOre);
    const int products = wallet.ProductsCount();

    // The commands are called directly, without the console's page. The -1, the 0 and the unknown
    // product must change nothing, which leaves 7 cash and 3 ore as the whole difference.
    commands.AddHardCurrency(-1);
    commands.AddHardCurrency(7);
    commands.AddProduct(IronOre, 0);
    commands.AddProduct(IronOre, 3);
    commands.AddProduct(Id_Product{99'999}, 1);
    WaitForServer();

    EXPECT_EQ(wallet.HardCurrency(), cash + 7);
    EXPECT_EQ(wallet.GetProductCount(IronOre), ore + 3);
    EXPECT_EQ(wallet.ProductsCount(), products + 3);
    EXPECT_TRUE(Logged().TakeError("ProductIcon for Id:99999"));
}

TEST_F(Console, EachResetReloadsAndWipesNoMoreThanItShould) {
    StartWithConsole();
    EndsInAgreement = false;  // A wiped device waits at the user agreement.
    const std::pair<const char*, bool> keepsPreferences[] = {{"Clear the local data", true},
                                                             {"Clear the bundle cache", true},
                                                             {"Reset the profile", false},
                                                             {"Clear all and reset", false},
                                                             {"Total reset and restart", false}};
    for (const auto& [command, keeps] : keepsPreferences) {
        // Set again on each turn, because the command before may have wiped it.
        Service<Preferences>().SetString("mark", "set");
        RunToReload(command);
        EXPECT_EQ(Service<Preferences>().HasKey("mark"), keeps) << command;
        // After a wipe the game stops at the agreement and would not become ready, so it just runs
        // for a second.
        keeps ? WaitUntilReady() : RunFor(1);
    }
}

TEST_F(Console, LogsInAsAnotherDeviceAndSwitchesLogChannels) {
    StartWithConsole();
    Service<Preferences>().SetString("mark", "set");
    const Ref<Node> oldScene = Root();
    PressKey(DebugConsole::OpeningKey);
    Choose("Set device ID");
    Choose("New device ID");
    Type("tester");
    // The label has two spaces and must be spelled that way to be found. This page uses a
    // different label to confirm than to open, so Run does not fit here.
    Choose("Set  new ID");
    WaitUntil("the reload", [&] { return !oldScene; });
    EXPECT_FALSE(Service<Preferences>().HasKey("mark"));
    EXPECT_EQ(Get<IGamePrefs>().DeviceId(), "tester");
    EndsInAgreement = false;  // A wiped device waits at the user agreement.

    RunFor(1);
    const LoggingChannel before = Logging::ActiveChannels();
    PressKey(DebugConsole::OpeningKey);
    Choose("Logging channels");
    Choose("Add channel: Ui");
    // The exclusive or leaves only the bits that differ, so exactly one channel may have changed.
    // Choosing the same label again must take it back.
    EXPECT_EQ(static_cast<int>(Logging::ActiveChannels()) ^ static_cast<int>(before),
              static_cast<int>(LoggingChannel::Ui));
    Choose("Add channel: Ui");
    EXPECT_EQ(Logging::ActiveChannels(), before);
}

TEST_F(Console, ACustomServerIsAskedAfterTheReload) {
    OverrideSettings("NetworkSettings", R"({"UseCustomServer": true})");
    StartWithConsole();
    EXPECT_TRUE(Logged().TakeError("No custom server address was found"));

    const Ref<Node> oldScene = Root();
    Get<DebugConsoleCommands>().SetCustomServer(Server().Url());
    WaitUntil("the reload", [&] { return !oldScene; });
    WaitUntilReady();
    // TakeError removed the first message above, so finding it now would mean that the reload
    // again had no address.
    EXPECT_FALSE(Logged().TakeError("No custom server address was found"));
}

TEST_F(Console, UnlocksAllTheLand) {
    StartWithConsole();
    // Taken before Run, since the command itself sets off the reload. The land is checked in the
    // newly loaded city, not in the one the command was given in.
    const Ref<Node> oldScene = Root();
    Run("Unlock all sectors");
    WaitUntil("the reload", [&] { return !oldScene; });
    WaitUntilReady();
    for (const auto& map : Get<IPlayerProfile>().UserCity->CityMaps)
        EXPECT_TRUE(map->SubLockedMap.LockedSectors.empty());
}

}  // namespace
}  // namespace tarvello
