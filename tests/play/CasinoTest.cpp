#include <gmock/gmock.h>

#include "features/casino/CasinoWheel.h"
#include "features/casino/ICasinoService.h"
#include "harness/CityTest.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/reactive/Time.h"
#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

constexpr int CasinoBuilding = 150, Planks = 330, Glass = 332, Paint = 427;

class LuckyWheel : public CityTest {
protected:
    int Asked(std::string_view method) {
        const auto matches = [&](const server::LoggedRequest& request) {
            return request.Method == method && request.Path.starts_with("/v1/user/casino");
        };
        return static_cast<int>(std::ranges::count_if(Server().Requests(), matches));
    }

    void Open() {
        ClickBuilding(ViewOf(CasinoBuilding));
        RunFor(0.5, 0.1);
    }

    void WaitForPrize() {
        WaitUntil(
            "the prize", [&] { return TryFind("Prize") != nullptr; }, 8, 0.1);
        RunFor(0.3, 0.1);
    }
};

TEST_F(LuckyWheel, IsRepairedSpunAndStopsOnAPrizeThatIsClaimedOnce) {
    StartGame(Settled({.Level = 6, .Products = {{Planks, 4}, {Glass, 2}, {Paint, 1}}}));
    LookAt(ViewOf(CasinoBuilding));
    RunFor(1, 0.1);

    Open();
    ClickOn("Repair/repair");
    RunFor(3, 0.1);
    Shot("casino-repaired");
    Open();
    ShotInBothLanguages("casino");
    ClickOn("Casino/info");
    ShotInBothLanguages("casino-chances");
    EXPECT_EQ(TextOf("Chances/p0"), "48%");
    ClickOn("Chances/close");

    std::vector<CasinoAward> prizes;
    const Scope listening;
    Get<SignalOnFreeSpinCompleted>().AddListener(listening, [&](const CasinoAward& prize) { prizes.push_back(prize); });
    auto& wheel = Find<CasinoWheel>();
    ClickOn("Casino/free");
    const double started = Time::Now();
    RunFor(1.2);
    const float angle = wheel.Angle();
    RunFrames(15);
    EXPECT_NEAR(Repeat(wheel.Angle() - angle, 360), 720 * 0.25, 1);
    ClickOn("Casino/close");
    WaitUntil("the question", [&] { return Asked("PUT") == 1; });
    EXPECT_NEAR(Time::Now() - started, 2, 0.1);

    WaitForPrize();
    ShotInBothLanguages("casino-prize");
    auto& claim = Find<Button>("Prize/claim");
    claim.Click();
    claim.Click();
    WaitForServer();
    EXPECT_EQ(Asked("POST"), 1);
    ASSERT_EQ(prizes.size(), 1);
    const Vec3 fromHub = wheel.ItemOf(prizes[0].AwardType)->GetNode().Position() - wheel.GetNode().Position();
    EXPECT_NEAR(fromHub.x, 0, 1);
    EXPECT_GT(fromHub.y, 0);
}

TEST_F(LuckyWheel, PaysEveryPrizeAsTheServerDoesAndKeepsOneOverARestart) {
    StartGame(Settled({.Level = 6, .AllRepaired = true}));
    Open();
    ClickOn("Casino/free");
    WaitForPrize();
    const std::string unclaimed = Find<Image>("Prize/picture").GetSprite()->Name;

    RestartGame();
    Open();
    for (int spin = 0; spin < 10; ++spin) {
        ClickOn("Casino/free");
        WaitForPrize();
        if (spin == 0) {
            EXPECT_EQ(Find<Image>("Prize/picture").GetSprite()->Name, unclaimed);
        }
        ClickOn("Prize/claim");
        WaitForServer();
    }
}

}  // namespace

}  // namespace tarvello
