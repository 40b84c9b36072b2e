/*
 * Plays the seaport's order desk through its panel, with a server whose answers the tests can wait
 * for or hold back. A game starts with a chosen stock of ore, a click on the building opens the
 * panel, and the cards and the ship are then used as a player would use them. Results are read
 * from the screen and also from the desk service, the wallet and the request log. Steps that go
 * through Press see the state after the answer; tests about the moment before it click directly
 * and check first.
 */
#include <gmock/gmock.h>

#include "core/game/IAdsService.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "features/seaport/SeaportOrderItemView.h"
#include "features/seaport/SeaportOrderStatusPanelView.h"
#include "features/seaport/SeaportPanelView.h"
#include "harness/CityTest.h"
#include "model/player/IPlayerResources.h"
#include "model/prices/ISkipIntervalsData.h"
#include "platform/audio/AudioSource.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"
#include "ui/popups/PaymentPopups.h"
#include "ui/rewards/AddRewardItemSignal.h"

namespace tarvello {

namespace {

using testing::ElementsAre;
using testing::MatchesRegex;

class Seaport : public CityTest {
protected:
    /// With only the mine, every order asks for ore.
    void Start(int ore) {
        StartGame(Settled({.Level = 6, .Products = {{IronOre, ore}}}));
        Open();
    }

    // Also serves to come back after a Hide or a restart. Outstanding answers are awaited before
    // the click, and the extra 0.8 lets the panel settle after it has become visible.
    void Open() {
        WaitForServer();
        ClickBuilding(ViewOf(Known::Seaport));
        WaitUntil("the panel", [&] { return Get<IUIManager>().IsViewVisible<SeaportPanelView>(); });
        RunFor(0.8);
    }

    IPlayerResources& Wallet() { return Get<IPlayerResources>(); }
    SeaportSlotPtr Slot(int position) { return Get<ISeaportOrderDeskService>().GetSlot(position); }
    // Positions count from 1, as they do for Slot, while the list counts from 0: Card(2) reads
    // element 1.
    SeaportOrderItemView& Card(int position) { return *Find<SeaportPanelView>().OrderItemsList.at(position - 1); }
    SeaportOrderStatusPanelView& Ship() { return *Find<SeaportPanelView>().OrderStatusPanel; }
    // 0 is the berth; a ship that has sailed has a negative x.
    float ShipX() { return Ship().GetNode().Require<RectTransform>().AnchoredPosition().x; }

    // Returns after the server's answer and the animation that follows, so whatever holds only in
    // between has to be tested with ClickOn instead.
    void Press(const Component& button) {
        ClickOn(button);
        WaitForServer();
        RunFor(1.5);
    }

    void Shuffle(int position) { Press(*Card(position).ShuffleOrderButton); }
    void Skip(int position) { Press(*Card(position).SkipByPremiumButton); }

    // Counts sources that are playing, not those that merely exist, so a silent ship adds nothing.
    auto CountEngines() {
        return std::ranges::count_if(Root().GetAllInChildren<AudioSource>(), [](const AudioSource* source) {
            return source->IsPlaying() && source->Clip->Name == "turbine_factory";
        });
    }

    // Dereferences the result at once, so call it only where a popup of that type must be open.
    template <class Popup>
    Popup& OpenPopup() {
        RunFor(0.3);
        return *Get<IPopupManager>().GetActivePopupByType<Popup>();
    }
};

TEST_F(Seaport, ShipSailsWithAStockedOrderAndComesBackWithTheNext) {
    Start(20);
    ShotInBothLanguages("seaport");
    // Held from before the sending, so that the old order's count, id and awards can still be read
    // once slot 1 has moved on.
    const SeaportSlotPtr sent = Slot(1);
    const SeaportSlotPtr other = Slot(2);
    const int coins = Wallet().SoftCurrency();
    // Declared before the Scope and therefore destroyed after it; the listener writes into this
    // vector by reference.
    std::vector<FlyDestinationType> flights;
    Scope listening;
    Get<AddRewardItemSignal>().AddListener(listening,
                                           [&](const AddItemSettings& item) { flights.push_back(item.Target); });

    const std::string cargo = TextOf(Ship().GetNode());
    ClickOn(*Ship().ActionButton);
    // Checked ahead of any wait for the server: the ore leaves the wallet at the click. An order
    // for 5 would leave 15 of the 20.
    EXPECT_EQ(Wallet().GetProductCount(Id_Product{IronOre}), 20 - sent->ProductOrderItems.front().Count);
    RunFor(0.9);
    EXPECT_LT(ShipX(), -800);
    EXPECT_EQ(TextOf(Ship().GetNode()), cargo) << "what is on board stays there";
    // While the ship is away no other order may be put on it; the card opens up again after the
    // return.
    EXPECT_FALSE(Card(2).IsSelectable());
    WaitForServer();
    RunFor(1.2);

    EXPECT_EQ(ShipX(), 0);
    EXPECT_TRUE(Card(2).IsSelectable());
    EXPECT_NE(Ship().SelectedSlot()->OrderId, sent->OrderId);
    // Compares the slots themselves, not just their ids: sending order 1 must leave its neighbour
    // untouched.
    EXPECT_EQ(Slot(2), other);
    EXPECT_EQ(Wallet().SoftCurrency(), coins + sent->Awards.Coins);
    using enum FlyDestinationType;
    // Order and number both matter here: one flight for the goods, one for the coins, one for the
    // experience.
    EXPECT_THAT(flights, ElementsAre(Warehouse, SoftCoins, Experience));
}

TEST_F(Seaport, ClosingThePanelOnASailingShipPaysOnceAndLeavesItReadyForTheNext) {
    Start(30);
    ClickOn(*Ship().ActionButton);
    // The panel goes away in the middle of the voyage, and the run that follows lets the answer
    // arrive while nobody is looking.
    Find<SeaportPanelView>().Hide();
    RunFor(4);
    Open();
    EXPECT_EQ(ShipX(), 0);
    EXPECT_TRUE(Card(2).IsSelectable());

    // Counting starts after the first order is settled, so the three flights belong to the second
    // one alone. A payout repeated by the reopened panel would give more.
    int flights = 0;
    Scope listening;
    Get<AddRewardItemSignal>().AddListener(listening, [&] { ++flights; });
    Press(*Ship().ActionButton);
    EXPECT_EQ(flights, 3);
}

TEST_F(Seaport, MissingProductsAreOfferedAndThenTheOrderCanBeSent) {
    Start(0);
    EXPECT_EQ(TextOf(Ship().ActionButton->GetNode()), "Load");
    Shot("seaport-short");
    // Buying the missing ore must keep this order and turn Load into Send; sending it is what
    // replaces it.
    const auto order = Slot(1)->OrderId;

    ClickOn(*Ship().ActionButton);
    ClickOn(OpenPopup<NotEnoughResourcesPopupView>().BuyButton());
    Press(OpenPopup<PurchaseByPremiumPopupView>().YesButton());
    EXPECT_EQ(Slot(1)->OrderId, order);
    EXPECT_EQ(TextOf(Ship().ActionButton->GetNode()), "Send");

    Press(*Ship().ActionButton);
    EXPECT_NE(Slot(1)->OrderId, order);
}

TEST_F(Seaport, WaitsAreSkippedForFreeThenPaidAndEndByThemselves) {
    Start(20);
    const int cash = Wallet().HardCurrency();
    // Each text is read after the shuffle but before the skip, so the first round still shows all
    // three.
    for (const char* left : {"3/3 free skips", "2/3 free skips", "1/3 free skips"}) {
        Shuffle(2);
        EXPECT_THAT(Card(2).ShuffleTimerLabel->Text(), MatchesRegex("00:09:5[0-9]"));
        EXPECT_EQ(Card(2).FreeShufflesLeftText->Text(), left);
        EXPECT_FALSE(Ship().ActionButton->IsInteractable());
        // Taken during the wait: the new order is already in the slot, and a skip reveals it
        // without drawing another.
        const auto order = Slot(2)->OrderId;
        Skip(2);
        EXPECT_TRUE(Get<IPopupManager>().HasNoActivePopup());
        EXPECT_TRUE(Card(2).RewardPanel->IsActive());
        EXPECT_EQ(Slot(2)->OrderId, order);
    }
    EXPECT_EQ(Wallet().HardCurrency(), cash);

    // The free skips of card 2 are gone by now, so this wait costs premium currency. Card 3 starts
    // waiting as well and is left to run on through the restart.
    Shuffle(2);
    Shuffle(3);
    ShotInBothLanguages("seaport-waiting", [&] { RunFor(1); });
    Skip(2);
    Press(OpenPopup<PurchaseByPremiumPopupView>().YesButton());
    EXPECT_EQ(Wallet().HardCurrency(), cash - Get<ISkipIntervalsData>().GetCurrencyForTime(590));
    EXPECT_FALSE(Slot(2)->IsShuffling());

    RestartGame();
    Open();
    EXPECT_TRUE(Card(3).WaitingPanel->IsActive());
    // Puts card 2 well behind card 3, so that the two waits end one after the other and can be
    // told apart.
    RunFor(150, 0.3);
    Shuffle(2);
    // Goes back and forth between two waiting orders and ends on card 2. Each selection is a
    // chance to start one engine too many.
    for (const int position : {3, 2, 3, 2}) Press(*Card(position).SelectButton);
    // Opens the payment question for order 2 and leaves it unanswered while order 3 arrives.
    Skip(2);
    WaitUntil(
        "the order", [&] { return Card(3).RewardPanel->IsActive(); }, 600, 0.3);
    RunFrames(2);
    EXPECT_TRUE(TryFind("Payment")) << "the question is about the other order";
    EXPECT_EQ(CountEngines(), 0);

    WaitUntil(
        "the other order", [&] { return Card(2).RewardPanel->IsActive(); }, 300, 0.3);
    RunFrames(2);
    EXPECT_FALSE(TryFind("Payment"));
    EXPECT_EQ(CountEngines(), 1) << "there is one ship, however often its order was selected";
}

TEST_F(Seaport, AnOrderIsLeftAloneUntilTheServerHasAnsweredAboutIt) {
    Start(20);

    // No frame passes, so no answer can.
    Card(1).ShuffleOrderButton->Click();
    // Reopening the panel must not forget the unanswered shuffle, so the refusal to load the ship
    // cannot rest on the state of the old view.
    Find<SeaportPanelView>().Hide();
    Get<ShowWindowSignal>().Show<SeaportPanelView>();
    Ship().ActionButton->Click();
    EXPECT_EQ(Wallet().GetProductCount(Id_Product{IronOre}), 20);
    WaitForServer();
    RunFor(1.5);

    // Two clicks without a frame between them must lead to a single request.
    Card(1).SkipByPremiumButton->Click();
    Card(1).SkipByPremiumButton->Click();
    WaitForServer();
    const auto isSkip = [](const server::LoggedRequest& request) {
        return request.Path.starts_with("/v1/user/seaport/skip-wait");
    };
    EXPECT_EQ(std::ranges::count_if(Server().Requests(), isSkip), 1);

    RunFor(1.5);
    // The ship sails and is out of sight before the answer is let through, the reverse of the
    // usual order.
    WhileUnanswered([this] {
        ClickOn(*Ship().ActionButton);
        RunFor(2);
    });
    EXPECT_LT(Wallet().GetProductCount(Id_Product{IronOre}), 20);
    WaitForServer();
    RunFor(1.5);
    EXPECT_EQ(ShipX(), 0) << "it comes back, though it was gone before the answer came";
}

TEST_F(Seaport, AVideoEndsTheWaitUntilTheDaysAreUsedUp) {
    Start(20);
    auto& ads = Get<IAdsService>();
    // Starts a wait on card 1 and asks for a video to end it. The button is found by its place
    // among the children of "waiting", so reordering them breaks this.
    const auto watch = [&] {
        Shuffle(1);
        WaitUntil("a video", [&] { return ads.IsVideoLoaded(); });
        ClickOn(*Card(1).GetNode().Find("waiting")->Child(3).Find("video"));
    };

    int videos = 0;
    // The bound of 20 ends the loop if the allowance never runs out.
    for (; ads.HasAvailableAdsByPanelType(AdTypePanel::SeaportShuffle) && videos < 20; ++videos) {
        watch();
        WaitUntil(
            "the wait's end", [&] { return !Slot(1)->IsShuffling(); }, 60, 0.25);
        RunFor(2);
    }
    EXPECT_GT(videos, 0);
    // Videos leave the free skips alone.
    EXPECT_EQ(Slot(1)->FreeSkip, 3);

    // One more try after the allowance is used up: a notice appears and the wait goes on.
    watch();
    RunFor(0.3);
    EXPECT_TRUE(TryFindText("No more videos"));
    EXPECT_TRUE(Slot(1)->IsShuffling());

    RestartGame();
    // Fetched anew, since the reference above belongs to the game before the restart.
    EXPECT_FALSE(Get<IAdsService>().HasAvailableAdsByPanelType(AdTypePanel::SeaportShuffle));
}

// Every level-up loads the desk, and an order's experience often brings one.
TEST_F(Seaport, LoadingTheDeskAgainNeitherStopsACountdownNorFreesAnOrderThatIsOnItsWay) {
    Start(20);
    Shuffle(2);
    // Brings order 1 back to the ship after the shuffle of card 2.
    Press(*Card(1).SelectButton);

    bool isStillPending = false;
    Scope listening;
    // The load is requested before the order is sent, and both are answered in the same wait. The
    // flag starts as false, so a callback that never runs fails the test too.
    Get<ISeaportOrderDeskService>().LoadSeaportOrders({listening, [&] { isStillPending = Slot(1)->IsPending; }});
    Ship().ActionButton->Click();
    WaitForServer();
    EXPECT_TRUE(isStillPending);

    // A wait that began near 00:09:5x must show 00:08 after a minute; a stopped countdown would
    // still show 00:09.
    RunFor(60, 0.3);
    EXPECT_THAT(Card(2).ShuffleTimerLabel->Text(), MatchesRegex("00:08:[0-9]+"));
}

}  // namespace

}  // namespace tarvello
