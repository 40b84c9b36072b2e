#include "client/console/CheckUserProgressTool.h"
#include "harness/PlayTest.h"
#include "model/city/ICityMap.h"
#include "model/city/IUserCity.h"
#include "net/player/IPlayerExperience.h"
#include "net/player/IPlayerProfile.h"
#include "net/player/IPlayerResources.h"
#include "platform/console/DebugConsole.h"

namespace tarvello {
namespace {

using testing::ElementsAre;

class Console : public PlayTest {
protected:
    void StartWithConsole() {
        OverrideSettings("ClientSettings", R"({"DebugConsole": true})");
        StartGame();
    }

    void Choose(const std::string& label) {
        RunFrames(3);
        const Vec2 place = Find<DebugConsole>().Locate(label).value();
        MoveTo(place);
        Click(place);
        RunFrames(3);
    }

    void Run(const std::string& command, const std::string& input = {}, const std::string& text = {}) {
        PressKey(DebugConsole::OpeningKey);
        Choose(command);
        if (!input.empty()) {
            Choose(input);
            Type(text);
            Shot("console-" + input);
            Choose(command);
        }
        EXPECT_FALSE(Find<DebugConsole>().IsShown());
        WaitForServer();
    }

    int Gold() { return Get<IPlayerProfile>().PlayerResources().GoldCurrency(); }
    int Level() { return Get<IPlayerExperience>().CurrentLevel; }
};

TEST_F(Console, IsOffUnlessASettingTurnsItOn) {
    StartGame();
    PressKey(DebugConsole::OpeningKey);
    EXPECT_FALSE(Find<DebugConsole>().IsShown());
}

TEST_F(Console, GrantsWhatTheServerKeeps) {
    StartWithConsole();
    const int gold = Gold();
    const int level = Level();
    const auto& tool = Root().CreateChild().Add<CheckUserProgressTool>();

    Run("Add gold", "Amount", "0");
    EXPECT_EQ(Logged().Count("AddGoldCurrency: value must be greater than 0!"), 1);
    EXPECT_TRUE(tool.GoldLog.empty());

    Run("Add gold", "Amount", "5");
    EXPECT_THAT(tool.GoldLog.at(level + 1), ElementsAre(fmt::format("Client: {0} Server: {0} Delta: [0]", gold + 5)));
    Run("Add level", "Level", "2");
    EXPECT_EQ(Level(), level + 2);

    const int goldBefore = Gold();
    const Ref<Node> oldScene = Root();
    Run("Restart the game");
    WaitUntil("the reload", [&] { return !oldScene; });
    WaitUntilReady();
    EXPECT_EQ(Gold(), goldBefore);
    EXPECT_EQ(Level(), level + 2);

    PressKey(DebugConsole::OpeningKey);
    RunFrames(3);
    Shot("console");
}

TEST_F(Console, UnlocksAllTheLand) {
    StartWithConsole();
    Run("Unlock all sectors");
    RestartGame();
    for (const auto& map : Get<IPlayerProfile>().UserCity->CityMaps)
        EXPECT_TRUE(map->SubLockedMap.LockedSectors.empty());
}

}  // namespace
}  // namespace tarvello
