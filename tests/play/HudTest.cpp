/*
 * Plays the game through its HUD and checks counter texts, tooltips, flying icons, the locked-farm
 * hint and the celebration. GoogleTest builds a new fixture for each test, so each one calls
 * StartGame before it touches a widget or model. Input arrives as clicks, dispatched signals or
 * values set on models. RunFor and RunFrames then let the game react, and results are read back
 * through node paths such as Balance/coins or from the models.
 */
#include "harness/PlayTest.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "model/quests/AchievementSignals.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/particles/ParticleSystem.h"
#include "roads/FarmState.h"
#include "ui/balance/BalancePanelModel.h"
#include "ui/balance/BalancePanelView.h"
#include "ui/balance/BalanceSignals.h"
#include "ui/celebration/FxPopUpPanelView.h"
#include "ui/framework/IUIManager.h"
#include "ui/hud/HudPanelModel.h"
#include "ui/hud/HudSignals.h"
#include "ui/rewards/AddRewardItemSignal.h"
#include "ui/rewards/FlyingObject.h"
#include "ui/rewards/GainSignals.h"

namespace tarvello {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class Hud : public PlayTest {
protected:
    // Reads the label of every icon under the root, so one list shows both how many are in flight
    // and what they carry. It is empty once all have landed.
    std::vector<std::string> FlyingAmounts() {
        std::vector<std::string> amounts;
        for (const FlyingObject* icon : Root().GetAllInChildren<FlyingObject>())
            amounts.push_back(TextOf(icon->GetNode()));
        return amounts;
    }

    // The wait gives a tooltip time to open or close before the caller looks at it.
    void ClickCounter(const std::string& counter) {
        ClickOn("Balance/" + counter);
        RunFor(0.3);
    }
};

TEST_F(Hud, ShowsThePlayersFiguresOnAnyScreen) {
    // Level 6 shows as 7 beside its progress of 290 out of 460, and 124'800 coins are grouped with
    // a no-break space, so an ordinary space would not match.
    StartGame(Settled(
        {.Level = 6, .Experience = 290, .Coins = 124'800, .Premium = 35, .Gold = 12, .Products = {{IronOre, 30}}}));
    EXPECT_EQ(TextOf("Balance/level"), "290/460 7");
    EXPECT_EQ(TextOf("Balance/coins"), "124\u00A0800");
    EXPECT_EQ(TextOf("Balance/gold"), "12");
    EXPECT_EQ(TextOf("Balance/stock"), fmt::format("{}/50", Get<IPlayerProfile>().PlayerResources().ProductsCount()));

    Get<BalancePanelModel>().FoodSupplyPanelActive.Set(true);
    Get<BalancePanelModel>().FoodSupplyValue.Set(0.8f);
    ShotInBothLanguages("hud");
    for (const Vec2i size : {Vec2i{1024, 768}, Vec2i{2560, 1080}}) {
        Resize(size);
        RunFrames(2);
        for (const char* widget : {"Balance/food", "Balance/gold", "Balance/cash/add", "Hud/city", "Hud/settings"})
            At(widget);
        Shot(fmt::format("hud-{}", size.x));
    }
}

TEST_F(Hud, KeepsBackWhatIsNotOpenYet) {
    StartGame();
    EXPECT_EQ(TryFind("Balance/gold"), nullptr);

    Get<FarmState>().UnlockLevel.Set(5);
    ClickOn("Hud/shops/farm");
    RunFor(0.5);
    EXPECT_EQ(TextOf("Hud/hint"), "Opens at level 5");
    // The hint must be fully opaque 0.5 after the click and fully gone by 1.5.
    EXPECT_EQ(Find<CanvasGroup>("Hud/hint").Alpha, 1);
    Shot("hud-farm-locked");
    RunFor(1);
    EXPECT_EQ(Find<CanvasGroup>("Hud/hint").Alpha, 0);

    Get<HudPanelModel>().BuildingsPanelModel.IsActive = false;
    Get<HudPanelModel>().SetChangedAndNotify();
    EXPECT_EQ(TryFind("Hud/shops"), nullptr);
    Scope panel, next;
    // Two holders hide the bottom panel at once. Releasing the first leaves one, so the settings
    // button must stay away; it returns only after the second lets go.
    for (const Scope* holder : {&panel, &next}) Get<OnHudBottomPanelIsVisibleSignal>().HideWhile(*holder);
    panel.Reset();
    RunFrames(2);
    EXPECT_EQ(TryFind("Hud/settings"), nullptr);
    next.Reset();
    RunFrames(2);
    EXPECT_NE(TryFind("Hud/settings"), nullptr);
}

TEST_F(Hud, CollectsTheTaxesOnceFromThePopulationCounter) {
    StartGame();
    const server::PlayerSnapshot before = Server().Snapshot();
    // With no taxes due, the amount would read 0 before and after collecting, and the test would
    // prove nothing.
    ASSERT_GT(before.Taxes, 0);

    ClickCounter("population");
    WaitForServer();
    EXPECT_EQ(TextOf("taxes/amount"), std::to_string(before.Taxes));
    ShotInBothLanguages("hud-taxes");

    // The position is kept so that both clicks land on the same spot, whatever the first one does
    // to the button.
    const Vec2 collect = At("taxes/collect");
    Click(collect);
    // The amount drops to 0 before the test waits for the server. The second click must therefore
    // add nothing: one icon flies, and the coins grow by the taxes once.
    EXPECT_EQ(TextOf("taxes/amount"), "0");
    Click(collect);
    WaitForServer();
    EXPECT_THAT(FlyingAmounts(), ElementsAre(fmt::format("+{}", before.Taxes)));
    RunFor(0.4);
    Shot("hud-taxes-flying");

    RunFor(1);
    EXPECT_THAT(FlyingAmounts(), IsEmpty());
    EXPECT_EQ(Get<BalancePanelModel>().SoftCurrency.Value(), before.Coins + before.Taxes);
}

TEST_F(Hud, HasOneTooltipOpenAtATime) {
    StartGame(Settled({.Level = 3, .Experience = 70}));
    ClickCounter("happiness");
    EXPECT_THAT(TextOf("satisfaction/scale"), testing::HasSubstr(fmt::format("{}%", Server().Snapshot().Happiness)));
    ShotInBothLanguages("hud-happiness");
    Click(Vec2{Find("satisfaction/scale").Position()});
    EXPECT_EQ(TryFind("satisfaction"), nullptr) << "there is nothing to click on it";

    ClickCounter("happiness");
    ClickCounter("level");
    EXPECT_EQ(TryFind("satisfaction"), nullptr);
    EXPECT_EQ(TextOf("profile/bar"), "70/160");
    ShotInBothLanguages("hud-profile");

    // A second click on the same counter closes its tooltip, and the third opens it again for the
    // level-up check.
    ClickCounter("level");
    EXPECT_EQ(TryFind("profile"), nullptr);
    ClickCounter("level");
    Get<UserLevelUpSignal>().Dispatch();
    EXPECT_EQ(TryFind("profile"), nullptr) << "it would go on showing the old level";

    ClickCounter("population");
    Click({640, 200});
    EXPECT_EQ(TryFind("taxes"), nullptr);
    EXPECT_EQ(TryFind("Balance/overlay"), nullptr);
}

TEST_F(Hud, AnIconReportsOnlyItsOwnLanding) {
    using enum FlyDestinationType;
    StartGame();
    Scope listening;
    std::vector<std::string> landings;
    Get<SignalSoftCurrencyUpdate>().AddListener(listening, [&] { landings.push_back("coins"); });
    Get<SignalGoldCurrencyUpdate>().AddListener(listening, [&] { landings.push_back("gold"); });

    const auto& fly = Get<AddRewardItemSignal>();
    fly.Dispatch({SoftCoins, {}, 0});
    fly.Dispatch({NoTarget, {}, 1});
    fly.Dispatch({Spend, {}, 1});
    fly.Dispatch({GoldCurrency, {}, 2});  // Its counter is still hidden.
    Get<StartSpentProductsAnimationSignal>().Dispatch({640, 300, 0}, {{IronOre, 3}, {Wheat, 0}});
    // Five rewards and two spent products give just two icons. Zero amounts, NoTarget and Spend
    // produce none, while gold gives +2 and the iron ore -3.
    EXPECT_THAT(FlyingAmounts(), ElementsAre("+2", "-3"));
    RunFor(1.5);

    fly.Dispatch({SoftCoins, {}, 5});
    fly.Dispatch({SoftCoins, {}, 6});
    RunFor(1.5);
    // Only the gold icon reports from the first batch; the -3 triggers neither signal. The two
    // coin rewards are not merged, so coins appears twice.
    EXPECT_THAT(landings, ElementsAre("gold", "coins", "coins"));
    EXPECT_THAT(FlyingAmounts(), IsEmpty());
}

TEST_F(Hud, ActsOnTheCopyOfTheBalancePanelThatIsInFront) {
    StartGame();
    auto& model = Get<BalancePanelModel>();
    auto& main = Find<BalancePanelView>();
    auto& copy = main.GetNode().Parent()->Instantiate(main);
    copy.Init(model);
    // Both panels share one model, but from here its changes go to the copy: hiding the population
    // counter must leave the main panel's own still showing.
    model.TempBalancePanel.Set(copy);
    model.PopulationModelActive.Set(false);
    EXPECT_FALSE(copy.Population.Panel->GetNode().IsActive());
    EXPECT_TRUE(main.Population.Panel->GetNode().IsActive());

    ClickOn(copy.HappinessTooltipButton());
    RunFrames(2);
    EXPECT_TRUE(copy.Happiness.Tooltip->Visible());

    // Dropping the copy while its tooltip is open must also switch off its overlay button.
    model.TempBalancePanel.Set(nullptr);
    EXPECT_FALSE(copy.OverlayBalanceButton->GetNode().IsActive());
}

TEST_F(Hud, CelebratesForTwoSeconds) {
    StartGame();
    const auto celebrate = [this] { Get<SignalOnUserAchievementUnlocked>().Dispatch(); };
    celebrate();
    // The particles start between 0.25 and 0.35 after the signal. The pop-up is still visible at
    // 1.95 and gone by 2.1.
    RunFor(0.25);
    EXPECT_FALSE(Find<ParticleSystem>("Celebration").IsPlaying());
    RunFor(0.1);
    EXPECT_TRUE(Find<ParticleSystem>("Celebration").IsPlaying());
    RunFor(1.6);
    EXPECT_TRUE(Get<IUIManager>().IsViewVisible<FxPopUpPanelView>());
    RunFor(0.15);
    EXPECT_FALSE(Get<IUIManager>().IsViewVisible<FxPopUpPanelView>());

    // The pop-up has already closed, so the signal is passed along to bring it back for the shots.
    ShotInBothLanguages("celebration", celebrate);
}

}  // namespace

}  // namespace tarvello
