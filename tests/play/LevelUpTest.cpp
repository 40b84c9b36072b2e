/*
 * Plays through gaining levels, from the arrival of experience to the payout of the reward box.
 * Both tests start from a settled level 3 with 100 coins, raise the experience on server and
 * client alike, and read the coins before and after the award. One opens the box by hand, while
 * the other leaves it untouched and lets a second level-up and a closed panel take its place.
 */
#include "client/localization/LocalizationMLS.h"
#include "harness/PlayTest.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/quests/AchievementSignals.h"
#include "net/IServerCommunicator.h"
#include "ui/framework/IUIManager.h"
#include "ui/levelup/LevelUpItems.h"
#include "ui/levelup/LevelUpPanelView.h"
#include "ui/levelup/RewardBoxPopupView.h"
#include "ui/rewards/FlyingObject.h"
#include "ui/tooltips/TooltipViews.h"

namespace tarvello {

namespace {

// Every test ends by holding the wallet against the server's, so an award that is lost or doubled fails it.
class LevelUp : public PlayTest {
protected:
    // The server gets the experience first and is waited for, then the client adds the same
    // amount, so both stand at the same total afterwards.
    void Earn(int experience) {
        Get<IServerCommunicator>().CheatAddValue("exp", experience, {_asking, [] {}});
        WaitForServer();
        Get<IPlayerExperience>().AddExperience(experience);
        RunFor(0.6);
    }

    int Coins() { return Get<IPlayerProfile>().PlayerResources().SoftCurrency(); }

private:
    Scope _asking;
};

TEST_F(LevelUp, ListsTheUnlocksAndOpensItsBoxOnce) {
    StartGame(Settled({.Level = 3, .Experience = 0, .Coins = 100}));
    // 160 experience carries the player over two levels at once, from 3 to 5, with a single panel
    // for both.
    Earn(160);
    EXPECT_THAT(TextOf("congratulations"), testing::EndsWith("level 5"));
    EXPECT_EQ(TryFind("Hud/city"), nullptr);
    EXPECT_EQ(Coins(), 100);
    EXPECT_FLOAT_EQ(Find("LevelUp/building").LocalScale().x, 2.5f / 3)
        << "the hospital, as large as a small building gets";

    Press(At(Find<LevelUpUnlokedItem>().GetNode()));
    RunFor(0.4);
    EXPECT_NE(Root().GetInChildren<TooltipView>(), nullptr);
    Shot("level-up-en");
    Release();
    EXPECT_EQ(Root().GetInChildren<TooltipView>(), nullptr);

    const Vec2 box = At("LevelUp/box");
    // The point was taken before the first click, so the second lands on the same spot while the
    // box is opening. Coins go from 100 to 800, which is one award of 700.
    Click(box);
    Click(box);
    EXPECT_EQ(Coins(), 800);
    RunFor(0.5);
    ShotInBothLanguages("reward-box");
    // No click follows, so the popup has to close by itself: it is still up here and gone 0.4
    // seconds later.
    RunFor(1.2);
    EXPECT_TRUE(Get<IPopupManager>().IsPopupActive<RewardBoxPopupView>());
    RunFor(0.4);
    EXPECT_FALSE(Get<IPopupManager>().IsPopupActive<RewardBoxPopupView>());
    EXPECT_EQ(Root().GetAllInChildren<FlyingObject>().size(), 2u);
    EXPECT_NE(TryFind("Hud/city"), nullptr);

    LocalizationMLS::Instance()->ChangeLanguage("ar");
    Earn(240);
    Shot("level-up-ar");
    ClickOn("LevelUp/open");
    RunFor(1);
    EXPECT_EQ(Find("RewardBox").GetAllInChildren<LevelUpRewardItem>().size(), 2u);
}

TEST_F(LevelUp, LosesNoAwardWhenItsBoxIsNeverTapped) {
    StartGame(Settled({.Level = 3, .Experience = 0, .Coins = 100}));
    Get<SignalOnUserAchievementUnlocked>().Dispatch();
    Earn(160);
    EXPECT_FALSE(Get<IUIManager>().IsViewVisible<LevelUpPanelView>()) << "the celebration comes first";
    RunFor(1.5);
    EXPECT_TRUE(Get<IUIManager>().IsViewVisible<LevelUpPanelView>());
    // The second level-up arrives with the first box unopened, and that pays the first award: 100
    // + 700 = 800. Hiding the panel then pays the second: 800 + 900 = 1700.
    Earn(240);
    EXPECT_EQ(Coins(), 800);

    Get<IUIManager>().HideAll();
    RunFor(0.5);
    EXPECT_EQ(Coins(), 1700);
    EXPECT_TRUE(Get<IPopupManager>().HasNoActivePopup());
}

}  // namespace

}  // namespace tarvello
