/*
 * Plays the casino wheel through its panel, from the repair of the building to the claim of a
 * prize, and checks what the player sees against the requests that reach the server. A spin turns
 * the wheel first and asks the server with a PUT a little later; the claim goes out as a POST. The
 * tests therefore wait for the prize window before they claim, and for the server before they look
 * at results. Free, paid and video spins share this path and differ in how they start and which
 * signal they raise.
 */
#include <gmock/gmock.h>

#include "core/game/IAdsService.h"
#include "features/casino/CasinoWheel.h"
#include "features/casino/ICasinoService.h"
#include "harness/CityTest.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerResources.h"
#include "net/IServerCommunicator.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/reactive/Time.h"
#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

class LuckyWheel : public CityTest {
protected:
    // Counts over the server's whole log, so a test that has already caused such requests must
    // compare with an earlier count.
    int Asked(std::string_view method) {
        const auto matches = [&](const server::LoggedRequest& request) {
            return request.Method == method && request.Path.starts_with("/v1/user/casino");
        };
        return static_cast<int>(std::ranges::count_if(Server().Requests(), matches));
    }

    void Open() {
        ClickBuilding(ViewOf(Casino));
        RunFor(0.5, 0.1);
    }

    /// Every spin is free, so the panel never shows by itself what is for the wait between two.
    void ShowTheWait() {
        // Switches the nodes alone; the service still holds a free spin. Whatever refreshes the
        // panel can undo this, so it is called again after a spin.
        Node& freeSpin = Find("Casino/free");
        for (const char* part : {"timer", "video", "premium"}) freeSpin.Parent()->Find(part)->SetActive(true);
        freeSpin.SetActive(false);
        RunFor(0.1);
    }

    void WaitForPrize() {
        WaitUntil(
            "the prize", [&] { return TryFind("Prize") != nullptr; }, 8, 0.1);
        RunFor(0.3, 0.1);
    }
};

TEST_F(LuckyWheel, IsRepairedSpunAndStopsOnAPrizeThatIsClaimedOnce) {
    StartGame(Settled({.Level = 6, .Products = {{Planks, 4}, {Glass, 2}, {Paint, 1}}}));
    LookAt(ViewOf(Casino));
    RunFor(1, 0.1);

    Open();
    ClickOn("Repair/repair");
    RunFor(3, 0.1);
    Shot("casino-repaired");
    // The first Open led to the repair panel; now the same click leads to the wheel.
    Open();
    ShotInBothLanguages("casino");
    ClickOn("Casino/info");
    ShotInBothLanguages("casino-chances");
    EXPECT_EQ(TextOf("Chances/p0"), "58%");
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
    // 15 frames are a quarter of a second, in which a wheel at 720 degrees a second turns by 180.
    // Repeat brings the difference into one turn, so it does not matter if the angle has passed
    // 360.
    EXPECT_NEAR(Repeat(wheel.Angle() - angle, 360), 720 * 0.25, 1);
    // Closing the panel in the middle of a spin must not stop it: the request still goes out 2
    // seconds after the click.
    ClickOn("Casino/close");
    WaitUntil("the question", [&] { return Asked("PUT") == 1; });
    EXPECT_NEAR(Time::Now() - started, 2, 0.1);

    WaitForPrize();
    ShotInBothLanguages("casino-prize");
    auto& claim = Find<Button>("Prize/claim");
    claim.Click();
    // The second click comes before the server has answered and must not send another claim.
    claim.Click();
    WaitForServer();
    EXPECT_EQ(Asked("POST"), 1);
    ASSERT_EQ(prizes.size(), 1);
    // The wheel has to stop with the prize's picture straight above the hub, as near as one unit
    // sideways.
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

    // The prize is left unclaimed. After the restart the first spin must bring the same one, which
    // is compared by the name of its picture.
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

TEST_F(LuckyWheel, APaidSpinAsksFirstAndIsNotCountedAsAFreeOne) {
    StartGame(Settled({.Level = 6, .Premium = 5, .AllRepaired = true}));
    EndsInAgreement = false;  // The request does not tell the server that the spin was paid.
    std::vector<std::string> spins;
    const Scope listening;
    Get<SignalOnFreeSpinCompleted>().AddListener(listening, [&] { spins.emplace_back("free"); });
    Get<SignalOnCasinoPremiumSpin>().AddListener(listening, [&] { spins.emplace_back("paid"); });
    Open();
    ShowTheWait();
    ShotInBothLanguages("casino-waiting");

    ClickOn("Casino/premium");
    RunFor(0.3);
    EXPECT_FALSE(Find<CasinoWheel>().IsTurning());
    ClickOn("Payment/yes");
    // The spin costs 3 of the 5, and is paid for after the question has been answered, not at the
    // first click.
    EXPECT_EQ(Get<IPlayerResources>().HardCurrency(), 2);
    RunFor(1);
    // A video that becomes ready during a spin would normally free its button.
    Get<IAdsService>().VideoLoaded.Dispatch();
    EXPECT_FALSE(Find<Button>("Casino/video").CanBeUsed()) << "the wheel turns";
    WaitForPrize();
    ClickOn("Prize/claim");
    WaitForServer();
    RunFor(0.5);
    EXPECT_THAT(spins, testing::ElementsAre("paid"));

    Get<IPlayerResources>().BuyHardCurrency(2);
    ShowTheWait();
    // The balance no longer covers the price of 3, so the click ends in another window and the
    // wheel stays still.
    ClickOn("Casino/premium");
    RunFor(0.3);
    EXPECT_TRUE(TryFind("NotEnoughMoney"));
    EXPECT_FALSE(Find<CasinoWheel>().IsTurning());
}

TEST_F(LuckyWheel, ANewLevelIsCelebratedAfterThePrize) {
    StartGame(Settled({.Level = 6, .Experience = 0, .AllRepaired = true}));
    Open();
    ClickOn("Casino/free");
    const Scope asking;
    // The server is given the same 1000 points as the client, so that the two keep agreeing on the
    // experience. They arrive while the wheel turns, and the new level has to wait until the prize
    // is claimed and the panel closed.
    Get<IServerCommunicator>().CheatAddValue("exp", 1000, {asking, [] {}});
    Get<IPlayerExperience>().AddExperience(1000);
    WaitForPrize();
    EXPECT_FALSE(TryFind("LevelUp"));
    ClickOn("Prize/claim");
    WaitForServer();
    ClickOn("Casino/close");
    RunFor(1, 0.1);
    EXPECT_TRUE(TryFind("LevelUp"));
}

TEST_F(LuckyWheel, AVideoEndsTheWait) {
    StartGame(Settled({.Level = 6, .AllRepaired = true}));
    Open();
    ShowTheWait();
    WaitUntil("a video", [&] { return Get<IAdsService>().IsVideoLoaded(); });
    const int asked = Asked("GET");

    ClickOn("Casino/video");
    WaitUntil(
        "the free spin", [&] { return TryFind("Casino/free") != nullptr; }, 60, 0.25);
    // The end of the video makes the client ask for the casino's state once, not repeatedly.
    EXPECT_EQ(Asked("GET"), asked + 1);
    EXPECT_TRUE(Find<Button>("Casino/free").CanBeUsed());
}

}  // namespace

}  // namespace tarvello
