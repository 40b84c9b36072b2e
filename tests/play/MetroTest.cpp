/*
 * Plays the metro order desk, where trains take on products wagon by wagon, leave, and come back
 * with gold. After the gold is collected the next train has to be waited for, and a shuffled train
 * brings a wait of its own; time or premium currency ends either, and a video ends the shuffles.
 * The helpers work the panel through View and read the state behind it through Train. Several
 * tests aim at overlaps, such as a panel reopened or a game restarted while a step is still under
 * way.
 */
#include <gmock/gmock.h>

#include "client/camera/IGameCamera.h"
#include "client/console/DebugConsoleCommands.h"
#include "core/game/IAdsService.h"
#include "features/metro/CityOrderDeskMapBuilding.h"
#include "features/metro/IMetroOrderDeskService.h"
#include "features/metro/MetroOrderDeskPanelView.h"
#include "features/metro/MetroSlotItemView.h"
#include "features/metro/MetroTrainView.h"
#include "features/metro/NetworkMetroOrderDesk.h"
#include "harness/PlayTest.h"
#include "model/attentions/BuildingAttentionPolicy.h"
#include "model/city/IGameManager.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "platform/canvas/controls/Button.h"
#include "ui/balance/BalancePanelModel.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/PaymentPopups.h"

namespace tarvello {
namespace {

using testing::HasSubstr;

// High enough for tracks 0, 1 and 2 to have trains. At level 4 track 1 is still empty, and at
// level 6 it has opened.
constexpr int AllTracksLevel = 9;

/// The start city makes nothing but ores, so those are what the trains want.
class Metro : public PlayTest {
protected:
    void StartAtTheMetro(int level, int premium, int stock = 30) {
        StartGame(Settled(
            {.Level = level, .Premium = premium, .Products = {{IronOre, stock}, {CopperOre, stock}, {Coal, stock}}}));
        WaitForServer();
        const MapObjectPtr metro = Get<IGameManager>().FindMapObjectByType(MapObjectintTypes::CityOrderDesk);
        // Focusing brings the station to the middle of the screen, which is where the click below
        // lands to open the panel.
        Get<IGameCamera>().FocusOnMapObject(*metro);
        RunFor(2);
        Click({640, 360});
        RunFor(1.4);
        ASSERT_TRUE(Get<IUIManager>().IsViewVisible<MetroOrderDeskPanelView>());
    }

    void Close() {
        ClickOn("Metro/close");
        RunFor(0.3);
    }

    void Open() {
        // Goes through the signal instead of a click on the station, so it works wherever the
        // camera stands.
        Get<ShowWindowSignal>().Show<MetroOrderDeskPanelView>();
        RunFor(0.3);
    }

    IPlayerResources& Wallet() { return Get<IPlayerResources>(); }
    // Looks the panel up on each call, so it still finds the right view after a reopening or a
    // restart. A track that does not exist throws.
    MetroTrainView& View(int track) { return *Find<MetroOrderDeskPanelView>().OrderTrainViews.at(track); }
    MetroOrderTrainModel& Train(int track) { return View(track).Model; }
    void ClickWagon(int track, int wagon) { ClickOn(View(track).OrderSlotViews().at(wagon)->SlotButton()); }
    void ClickButton(int track, std::string_view name) { ClickOn(*View(track).GetNode().Find(name)); }

    /// Returns how long that took.
    double WaitUntilOpen(int track) {
        const double start = Clock().Monotonic();
        WaitUntil(
            "an open wagon", [&] { return Train(track).Slots.front()->Interactable.Value(); }, 12);
        return Clock().Monotonic() - start;
    }

    void LoadTrain(int track) {
        for (int wagon = 0; !Train(track).AllSlotsLoaded(); ++wagon) {
            ClickWagon(track, wagon);
            // No pause follows the last wagon, so the caller can time the trip from the moment the
            // train is full.
            if (!Train(track).AllSlotsLoaded()) RunFor(1.2);
        }
    }

    void SendOff(int track) {
        LoadTrain(track);
        WaitUntilOpen(track);
        // The train is back by now, and this click collects its gold. The time after it brings the
        // track into its wait for the next train.
        ClickWagon(track, 0);
        RunFor(3.7);
    }

    void Shuffle(int track) {
        ClickButton(track, "shuffle");
        RunFor(4.7);
        ASSERT_TRUE(Train(track).ShuffleWaitPanelActive.Value());
    }
};

TEST_F(Metro, ALoadedTrainReturnsWithGoldAndTheNextIsWaitedFor) {
    StartAtTheMetro(AllTracksLevel, 10);
    // The balance bar drops the population while this panel is up; a later test sees it return
    // after Close.
    EXPECT_FALSE(Get<BalancePanelModel>().PopulationModelActive.Value());
    // Noted before loading, to be compared with what the returned wagon shows and with what the
    // wallet gains.
    const int gold = Train(2).Reward.Count;

    LoadTrain(2);
    EXPECT_NEAR(WaitUntilOpen(2), 1 + 3 + 3 + 1, 0.3) << "doors, departure, arrival, door";
    EXPECT_EQ(TextOf(View(2).OrderSlotViews().front()->GetNode()), std::to_string(gold));
    // A wagon on track 0 and a shuffle on track 1 put three different states into one screenshot.
    ClickWagon(0, 0);
    Shuffle(1);
    ShotInBothLanguages("metro-loading");

    ClickWagon(2, 0);
    EXPECT_EQ(Wallet().GoldCurrency(), gold);
    Get<SignalWarehouseProductsAmountChanged>().Dispatch();  // Its wagon still shows it.
    RunFor(3.7);
    // The text stops before the last digit, so any time from 01:04:50 to 01:04:59 passes.
    EXPECT_THAT(TextOf(*View(2).GetNode().Find("waiting")), HasSubstr("01:04:5"));
    ShotInBothLanguages("metro-waiting");

    ClickButton(2, "skipWait");
    RunFor(0.3);
    // The ten premium owned do not cover the skip, so the question gives way to this popup and
    // nothing is taken.
    EXPECT_THAT(TextOf(Find<NotEnoughMoneyPopupView>().GetNode()), HasSubstr("12"));
    EXPECT_EQ(Wallet().HardCurrency(), 10);
}

TEST_F(Metro, ALackOfGoldLeadsHereOnlyOnceTheDeskHasCome) {
    StartAtTheMetro(4, 10);
    const auto opensForMoreGold = [this] {
        Get<IPopupManager>().Show(NotEnoughMoneyPopupSettings{PriceType::Gold, 5});
        Find<NotEnoughMoneyPopupView>().OnOkButtonClick();
        RunFor(1);
        return Get<IUIManager>().IsViewVisible<MetroOrderDeskPanelView>();
    };
    EXPECT_TRUE(opensForMoreGold());

    // Puts the service back into the state it has before the desk arrives. The same button must
    // then leave the metro panel closed.
    Get<IMetroOrderDeskService>().MetroOrderDesk = nullptr;
    EXPECT_FALSE(opensForMoreGold());
}

TEST_F(Metro, AWaitIsPaidOffOnceOrEndsByItselfAndTakesItsQuestionAlong) {
    StartAtTheMetro(4, 10);
    EXPECT_TRUE(Train(1).IsEmpty.Value());
    Shot("metro-first-track");

    SendOff(0);
    ClickButton(0, "skipWait");
    RunFor(0.3);
    ClickOn("Payment/yes");
    // The skip leaves out the wait alone; the arrival and the door still take their time. It costs
    // 4 of the 10 premium.
    EXPECT_NEAR(WaitUntilOpen(0), 3 + 1, 0.3);
    EXPECT_EQ(Wallet().HardCurrency(), 6);
    Close();
    Open();
    WaitUntilOpen(0);

    SendOff(0);
    // The payment question is left open on purpose, to see it close when the wait ends by itself.
    ClickButton(0, "skipWait");
    // Each round is 50 seconds paused and 10 played, one minute in all. Fourteen rounds and the 60
    // seconds after them make 15 minutes, which outlasts the wait.
    for (int minute = 0; minute < 14; ++minute) {
        Pause(50);
        RunFor(10, 0.3);
    }
    RunFor(60, 0.3);
    EXPECT_TRUE(Get<IPopupManager>().HasNoActivePopup());
    WaitUntilOpen(0);
    // Still 6, so the wait that ran out was not charged as well.
    EXPECT_EQ(Wallet().HardCurrency(), 6);

    // Levels are added one at a time, with the server answering in between, from 4 to 6.
    for (int levels = 0; levels < 2; ++levels) {
        Get<DebugConsoleCommands>().AddLevel(1);
        WaitForServer();
    }
    Open();
    EXPECT_FALSE(Train(1).IsEmpty.Value()) << "its track has opened";
}

TEST_F(Metro, OneVideoBringsBackEveryShuffledTrainAndTimeDoesWithThePanelClosed) {
    StartAtTheMetro(AllTracksLevel, 10);
    // A wagon's id tells trains apart, so a different one later proves that a new train has come.
    const int oldWagon = Train(0).Slots.front()->Id;
    Shuffle(0);
    Shuffle(1);
    // Stands for a video watched to its end. One signal has to bring back both trains, with the
    // premium untouched.
    Get<IAdsService>().VideoWatched.Dispatch();
    WaitUntilOpen(0);
    WaitUntilOpen(1);
    EXPECT_NE(Train(0).Slots.front()->Id, oldWagon);
    EXPECT_EQ(Wallet().HardCurrency(), 10);
    Close();
    Open();
    EXPECT_FALSE(Train(0).ShuffleWaitPanelActive.Value());

    WaitUntilOpen(0);
    RunFor(0.6);
    Shuffle(0);
    Close();
    EXPECT_TRUE(Get<BalancePanelModel>().PopulationModelActive.Value());
    Open();
    EXPECT_TRUE(Train(0).ShuffleWaitPanelActive.Value());
    Close();
    // The panel is closed for these 300 seconds, so the shuffle's wait must run out without it.
    RunFor(300, 0.3);
    Open();
    WaitUntilOpen(0);
    RunFrames(2);
    ClickWagon(0, 0);
    Shuffle(1);
    // Track 1 is in its shuffle wait here. The wait has to come through the restart and still end
    // in time.
    RestartGame();
    Open();
    RunFor(300, 0.3);
    WaitUntilOpen(1);
}

TEST_F(Metro, MoneyForOneSkipPaysForOne) {
    StartAtTheMetro(AllTracksLevel, 1);
    Shuffle(0);
    Shuffle(1);
    // One premium covers one skip. The second is asked for while the first is confirmed but
    // unanswered, so the price of the first must already count as spent.
    ClickButton(0, "skipShuffle");
    RunFor(0.3);

    // No frame passes, so no answer can.
    Find<PurchaseByPremiumPopupView>().OnConfirmPressed();
    View(1).GetNode().Find("skipShuffle")->Require<Button>().Click();
    RunFor(1);
    // Find throws when it finds nothing, so this checks that the popup is there.
    EXPECT_NO_THROW(Find<NotEnoughMoneyPopupView>());
}

TEST_F(Metro, ReopenedBeforeTheShippingIsAnsweredItDoesNotOfferTheGoldAgain) {
    StartAtTheMetro(4, 0);
    const int gold = Train(0).Reward.Count;
    LoadTrain(0);
    WaitUntilOpen(0);

    // No frame passes, so no answer can.
    View(0).OrderSlotViews().front()->SlotButton().Click();
    // The panel is rebuilt while the server has yet to hear of the collected gold. The train must
    // go on into its wait instead of offering its reward once more, and the gold is counted a
    // single time.
    Open();
    RunFor(5);
    EXPECT_FALSE(Train(0).Slots.front()->IsRewardItem);
    EXPECT_TRUE(Train(0).WaitingActive.Value());
    EXPECT_EQ(Wallet().GoldCurrency(), gold);
}

TEST_F(Metro, TheBubbleCallsForATrainInStockUnlessOneBeforeItIsBeingShuffled) {
    StartAtTheMetro(6, 5);
    // The policy is asked directly, so the result does not depend on when a bubble is redrawn.
    const auto policy = CreateAttentionPolicy(GetContext().Binder(), TypeId::Of<CityOrderDeskMapBuilding>());
    policy->Initialize(Get<IGameManager>().FindMapObjectByType(MapObjectintTypes::CityOrderDesk));
    const auto calls = [&] { return HasFlag(policy->CalculateAttention().AttentionType, AttentionsTypes::OrderDesk); };

    Shuffle(1);
    // Track 0 comes before the shuffled one and is in stock, so the bubble still calls.
    EXPECT_TRUE(calls());
    ClickButton(1, "skipShuffle");
    RunFor(0.3);
    ClickOn("Payment/yes");
    WaitUntilOpen(1);
    EXPECT_EQ(Wallet().HardCurrency(), 4);
    Shuffle(0);
    // Track 1 can be served again, but the shuffle on track 0 comes before it and silences the
    // bubble.
    EXPECT_FALSE(calls());
}

TEST_F(Metro, AWagonWhoseProductIsMissingOffersToBuyIt) {
    // With no stock the first wagon always leads to an offer. The test turns it down in three
    // ways, by closing it, for want of money and at the payment, and waits each time until the
    // wagon can be clicked again.
    StartAtTheMetro(4, 20, 0);
    ClickWagon(0, 0);
    RunFor(0.3);
    ClickOn("NotEnoughResources/close");
    WaitUntilOpen(0);
    RunFor(0.3);

    // The whole balance of 20 is owed, so nothing is left to spend although the wallet still shows
    // it.
    Wallet().OwedHardCurrency = 20;
    ClickWagon(0, 0);
    RunFor(0.3);
    ClickOn("NotEnoughResources/buy");
    RunFor(0.3);
    ClickOn("NotEnoughMoney/close");
    Wallet().OwedHardCurrency = 0;
    WaitUntilOpen(0);
    RunFor(0.3);

    ClickWagon(0, 0);
    RunFor(0.3);
    ClickOn("NotEnoughResources/buy");
    RunFor(0.3);
    ClickOn("Payment/no");
    WaitUntilOpen(0);
    RunFor(0.3);

    ClickWagon(0, 0);
    RunFor(0.3);
    ClickOn("NotEnoughResources/buy");
    RunFor(0.3);
    ClickOn("Payment/yes");
    RunFor(0.3);
    EXPECT_FALSE(View(0).OrderSlotViews().front()->GetNode().Find("missing")->IsActive()) << "it is on board";
    // The missing mark goes at once, but the wagon counts as filled only later, so this has to be
    // waited for.
    WaitUntil("the cargo", [&] { return Train(0).Slots.front()->IsFilled.Value(); });
    EXPECT_LT(Wallet().HardCurrency(), 20);

    const ProductData wanted = Train(0).Slots.at(1)->ProductData.Value();
    const Node& isMissing = *View(0).OrderSlotViews().at(1)->GetNode().Find("missing");
    EXPECT_TRUE(isMissing.IsActive());
    // The product is added on the client alone, so the closing comparison with the server would
    // fail and is switched off.
    EndsInAgreement = false;
    Wallet().AddProduct(wanted.ProductId, wanted.Count);
    EXPECT_FALSE(isMissing.IsActive());
}

TEST_F(Metro, AnEarlierAnswerUndoesNeitherALoadNorAShuffleThatIsOnItsWay) {
    StartAtTheMetro(AllTracksLevel, 10);
    bool isLoaded = false;
    bool isAway = false;
    const auto reopen = [&] {
        Get<ShowWindowSignal>().Show<MetroOrderDeskPanelView>();
        // Both flags are read inside the answer, straight after the panel is shown again. Later
        // answers would bring the load and the shuffle anyway and hide that they had been lost for
        // a moment.
        isLoaded = Train(0).Slots.front()->IsFilled.Value();
        isAway = Train(1).ShuffleWaitPanelActive.Value();
    };
    Scope listening;
    // Asked before the load and the shuffle, so its answer describes a desk that knows of neither.
    Get<IMetroOrderDeskService>().UpdateOrderDesk({listening, reopen});
    View(0).OrderSlotViews().front()->SlotButton().Click();
    Train(1).ShuffleClicked.Execute();
    WaitForServer();

    EXPECT_TRUE(isLoaded);
    EXPECT_TRUE(isAway);
}

}  // namespace

}  // namespace tarvello
