/*
 * Follows rewards from the place where they are earned to the wallet: bank bundles, the daily
 * bonus, citizens' gifts and watched videos, and ends with the credits and the user report. What
 * these tests watch is time. Some amounts change at the click, others only once the server has
 * answered or an icon has flown to its counter, so each test checks the balance before and after
 * that moment. Double clicks and withheld answers show that nothing is paid twice or offered
 * again.
 */
#include <gmock/gmock.h>

#include "client/camera/IGameCamera.h"
#include "core/game/GameLoadingModel.h"
#include "core/game/IAdsService.h"
#include "harness/PlayTest.h"
#include "mapview/maps/CityMapView.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/IGameManager.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "platform/storage/DataFolder.h"
#include "platform/storage/Files.h"
#include "social/ads/VideoPopups.h"
#include "social/bank/BankView.h"
#include "social/dailybonus/DailyBonusView.h"
#include "social/gifts/CitizenGiftAttentionView.h"
#include "social/gifts/ICityGiftsService.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/IPopupManager.h"
#include "ui/rewards/AddRewardItemSignal.h"
#include "ui/rewards/FlyingObject.h"

namespace tarvello {

// Both classes are used only as template arguments, for which a declaration is enough.
class AchievementPanelView;
class CreditsPanelView;

namespace {

class Rewards : public PlayTest {
protected:
    IPlayerResources& Wallet() { return Get<IPlayerResources>(); }

    template <class Panel>
    bool IsOpen() {
        return Get<IUIManager>().IsViewVisible<Panel>();
    }

    void OpenBank() {
        Get<ShowWindowSignal>().Show<BankView>(BankTabType::Soft);
        RunFor(0.3);
    }

    /// By a double click, whose second half must not answer the popup that the first has opened.
    void ChooseBundle(int position) {
        // The position is taken before the first click, so both clicks land on the same point even
        // when a popup already covers the button.
        const Vec2 button = At(*Find("Bank/bundles").Child(position).Find("buy"));
        Click(button);
        Click(button);
        RunFor(0.3);
    }

    void LaunchUntilTheCalendar() {
        Launch();
        WaitUntil(
            "the calendar", [&] { return IsOpen<DailyBonusView>(); }, 60, 0.1);
        // Lets the calendar settle before a test takes the position of its button.
        RunFor(1);
    }

    /// Starts with grateful citizens, and waits for the first to hold out a gift.
    CitizenGift WaitForGift() {
        StartGame(Settled(
            {.Roads = {{.FromX = 1, .FromY = 7, .ToX = 5, .ToY = 7}, {.FromX = 5, .FromY = 6, .ToX = 5, .ToY = 1}},
             .StatusEffects = {{4, 600}}}));
        // A reference to the live list, so the wait below sees a gift as soon as it is added.
        const auto& gifts = Get<ICityGiftsService>().AvailableGifts;
        WaitUntil(
            "a gift", [&] { return !gifts.empty(); }, 11, 0.1);
        // The bubble can be clicked only when its building is in view.
        Get<IGameCamera>().FocusOnMapObject(*Get<IGameManager>().FindMapObjectById(gifts.front().BuildingId));
        RunFor(2);
        // Returned by value, because a claim empties the list while the tests still need the
        // building and the reward.
        return gifts.front();
    }

    void ClickGift() { ClickOn(*Find<CitizenGiftAttentionView>().GetNode().Find("bubble")); }
    // Adds up all three currencies, so a test need not know which of them a reward is paid in.
    int Money() { return Wallet().SoftCurrency() + Wallet().HardCurrency() + Wallet().GoldCurrency(); }
};

TEST_F(Rewards, TheBankChangesCashIntoCoinsOnceTheServerAgrees) {
    OverrideSettings("BuildSettings", R"({"EnablePayments": true})");
    StartGame(Settled({.Coins = 100, .Premium = 5}));
    OpenBank();
    ShotInBothLanguages("bank");

    ShotInBothLanguages("payment", [&] {
        // Closes the popup that an earlier run of this block has left open; otherwise it would
        // cover the bundles.
        if (TryFind("Payment")) ClickOn("Payment/no");
        ChooseBundle(2);
    });
    // The thousands are set apart by a no-break space, so a plain space would not match.
    EXPECT_NE(TryFindText("Buy 1\u00A0800 coins?"), nullptr);
    ClickOn("Payment/no");
    ChooseBundle(2);
    ClickOn("Payment/yes");
    // Cash is taken at once, 5 - 4 = 1, while the coins wait for the answer: 100 + 1800 = 1900.
    EXPECT_EQ(Wallet().HardCurrency(), 1) << "spent, though not yet paid";
    EXPECT_EQ(Wallet().SoftCurrency(), 100);
    WaitForServer();
    EXPECT_EQ(Wallet().HardCurrency(), 1);
    EXPECT_EQ(Wallet().SoftCurrency(), 1900);

    ChooseBundle(3);
    EXPECT_EQ(TextOf("NotEnoughMoney/amount"), "7");
    ShotInBothLanguages("not-enough-money");
    ClickOn("NotEnoughMoney/more");
    RunFor(0.5);
    EXPECT_TRUE(IsOpen<AchievementPanelView>()) << "they pay in cash; the bank only takes it";
    ClickOn("Achievements/close");
    RunFor(0.5);
    ClickOn("Balance/cash/add");
    RunFor(0.5);
    EXPECT_TRUE(IsOpen<AchievementPanelView>());

    OpenBank();
    // The first bundle costs the last unit of cash, so a balance that just suffices must be
    // accepted.
    ChooseBundle(0);
    ClickOn("Payment/yes");
    WaitForServer();
    EXPECT_EQ(Wallet().HardCurrency(), 0);
}

TEST_F(Rewards, TheDailyBonusComesBeforeTheHudOnceADay) {
    ServerSetup.NewPlayers = {.LessonsDone = true};
    // Larger than the 24 * 3600 = 86400 by which the clock is advanced below, so that the jump is
    // not taken for too long a pause.
    OverrideSettings("BuildSettings", R"({"ApplicationPauseTimeout": 100000})");
    LaunchUntilTheCalendar();
    EXPECT_FALSE(IsOpen<HudView>());
    const int before = Money();
    const Vec2 collect = At("DailyBonus/collect");
    WhileUnanswered([&] {
        // The second click falls on the same point while the first is unanswered, and must not
        // collect the bonus again.
        Click(collect);
        Click(collect);
    });
    WaitUntilReady();
    EXPECT_TRUE(IsOpen<HudView>());
    EXPECT_GT(Money(), before);
    // The counters belong to the HUD, which opens only after the calendar, so the icon has to wait
    // for it.
    EXPECT_EQ(Root().GetAllInChildren<FlyingObject>().size(), 1u) << "the bonus, which waited for its counter";
    Shot("daily-bonus-flying");

    RestartGame();
    EXPECT_FALSE(IsOpen<DailyBonusView>());

    // The clock is moved between the end of one game and the launch of the next, so the new day is
    // found while loading.
    Restart();
    Clock().Advance(24 * 3600);
    LaunchUntilTheCalendar();
    // The label lies two levels below the cell of its day, and the cell of the current day is
    // named "today".
    EXPECT_TRUE(FindText("Day 2").Parent()->Parent()->Name() == "today");
    Shot("daily-bonus");
    Clock().Advance(24 * 3600);
    RunFor(2);  // The calendar is left open for a day.
    ClickOn("DailyBonus/collect");
    WaitUntilReady();
}

TEST_F(Rewards, ThatStartTogetherStandSideBySideOnTheWayToTheirCounters) {
    StartGame(Settled({.Gems = 12}));
    for (const auto target :
         {FlyDestinationType::Citizens, FlyDestinationType::SoftCoins, FlyDestinationType::Experience})
        Get<AddRewardItemSignal>().Dispatch({target, Get<IGameCamera>().ScreenToWorldPoint({640, 360, 0}), 10});
    RunFor(0.2);
    Shot("rewards-flying");
    const std::vector<FlyingObject*> icons = Root().GetAllInChildren<FlyingObject>();
    ASSERT_EQ(icons.size(), 3u);
    const auto place = [&](int icon) { return icons[icon]->GetNode().Position().x; };
    // The first icon keeps to the middle, with the third to its left and the second to its right,
    // each more than 60 away.
    EXPECT_GT(place(0), place(2) + 60);
    EXPECT_GT(place(1), place(0) + 60);
}

TEST_F(Rewards, AGratefulCitizensGiftIsClaimedWithAClick) {
    const CitizenGift gift = WaitForGift();
    const IAwardItem& reward = gift.Reward;
    Shot("citizen-gift");
    const int before = Money();
    ClickGift();
    // The click alone pays nothing; the amount is credited within the next 1.2 seconds.
    EXPECT_EQ(Money(), before);
    RunFor(1.2);
    EXPECT_EQ(Money(), before + reward.Coins + reward.KivoBucks + reward.GoldBars);
    RunFor(15, 0.1);
    EXPECT_TRUE(Get<ICityGiftsService>().AvailableGifts.empty());
    EXPECT_FALSE(Get<IGameManager>().FindMapObjectById<IMapBuilding>(gift.BuildingId)->GetCitizenGift());
}

TEST_F(Rewards, AGiftIsNotOfferedAgainWhileItsClaimIsUnanswered) {
    const CitizenGift gift = WaitForGift();
    WhileUnanswered([&] {
        ClickGift();
        RunFor(1.2, 0.1);
        // The gift must be gone from the building before the server has confirmed the claim, or it
        // could be clicked again.
        EXPECT_FALSE(Get<ICityGiftsService>().IsBuildingContainsGift(gift.BuildingId));
    });
    WaitForServer();
}

TEST_F(Rewards, AClaimedGiftIsCreditedOnceEvenIfItsViewGoesMeanwhile) {
    ServerSetup.Seed = 10;  // Gives gold.
    const CitizenGift gift = WaitForGift();
    // Guards the choice of the seed: if it no longer gives gold, the test stops here instead of
    // passing without its case.
    ASSERT_GT(gift.Reward.GoldBars, 0);
    const int before = Money();
    ClickGift();
    // Takes the building away while its reward is on the way, so the credit cannot depend on the
    // view.
    Get<IGameManager>().GetMapView(BusinessSectorsTypes::Town)->RemoveMapObject(gift.BuildingId);
    RunFor(1.2);
    EXPECT_EQ(Money(), before + gift.Reward.Coins + gift.Reward.KivoBucks + gift.Reward.GoldBars);
}

TEST_F(Rewards, OnlyAVideoWatchedToItsEndCountsAndTheAllowanceRunsOut) {
    StartGame();
    auto& ads = Get<IAdsService>();
    // The popup asks for 5 views but only 3 are allowed, so the allowance runs out before the goal
    // is reached.
    Get<IPlayerProfile>().AdData.Set(AdTypePanel::Products, {.AvailableAdsCount = 3});
    const auto watch = [&] {
        WaitUntil("a video", [&] { return ads.IsVideoLoaded(); });
        ClickOn("Certificates/watch");
        RunFor(1, 0.1);
    };
    ads.LoadVideo();
    RunFor(0.5);
    Get<IPopupManager>().Show(NotEnoughCertificatesPopupSettings{AdTypePanel::Products, 0, 5});
    RunFor(0.5);

    for (const char* count : {"1/5", "2/5", "3/5"}) {
        watch();
        // The skipped video must neither count nor use up the allowance. Six are started in the
        // loop, three count, and these three exhaust the allowance.
        ClickOn("Video/skip");
        watch();
        // The first character of the count picks out the first round, so one picture is taken.
        if (*count == '1') Shot("video");
        ads.LoadVideo();  // As any other button does that asks for videos.
        RunFor(4.5, 0.25);
        EXPECT_EQ(TextOf("Certificates/count"), count);
    }
    watch();
    EXPECT_FALSE(TryFind("Video"));
    EXPECT_TRUE(TryFindText("No more videos"));
}

TEST_F(Rewards, TheCreditsRollByAndAReportIsKeptBeforeTheReload) {
    StartGame();
    Get<ShowWindowSignal>().Show<CreditsPanelView>();
    ShotInBothLanguages("credits");
    // The credits close by themselves once they have rolled through.
    RunFor(24, 0.25);
    EXPECT_FALSE(IsOpen<CreditsPanelView>());

    ClickOn("Hud/settings");
    RunFor(0.3);
    ClickOn("Settings/report");
    ShotInBothLanguages("user-report");
    EXPECT_EQ(Logged().Count(R"((application/json) "Ping")"), 1);
    ClickOn("UserReport/message");
    Type("The ship never came");
    ClickOn("UserReport/send");
    // Waiting for the startup state first makes sure that the reload has begun; the old game could
    // otherwise pass for the new one in WaitUntilReady.
    WaitUntil("the reload", [&] { return Get<GameLoadingModel>().LoadingState.Value() == GameLoadingState::Startup; });
    WaitUntilReady();
    const std::filesystem::directory_iterator report{Service<DataFolder>() / "reports"};
    EXPECT_THAT(*Files::Read(report->path()), testing::HasSubstr("Description: The ship never came"));
}

}  // namespace

}  // namespace tarvello
