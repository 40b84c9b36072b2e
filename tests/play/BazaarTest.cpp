/*
 * Plays the bazaar through its panel against a test server: unlocking slots, buying offers,
 * bundles and chests, shuffling, and waiting for new offers. Start sets up a city with a given
 * purse and opens the panel; Press then clicks, waits for the answer and lets a moment pass. Tests
 * that care about the time before the answer click directly and wait later. Results are read from
 * the offers shown, the wallet and the open popups.
 */
#include <gmock/gmock.h>

#include "features/bazaar/BazaarChestView.h"
#include "features/bazaar/BazaarTooltipView.h"
#include "features/bazaar/IBazaarService.h"
#include "features/bazaar/SoukPanelView.h"
#include "features/bazaar/SoukTradeItemViews.h"
#include "harness/CityTest.h"
#include "model/player/IPlayerResources.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "ui/framework/IUIManager.h"
#include "ui/levelup/RewardBoxPopupView.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/PaymentPopups.h"
#include "ui/tooltips/TooltipViews.h"

namespace tarvello {

namespace {

using testing::HasSubstr;
using testing::MatchesRegex;

class Bazaar : public CityTest {
protected:
    void Start(int gold, int coins = 5000, int premium = 100) {
        StartGame(Settled({.Level = 8, .Coins = coins, .Premium = premium, .Gold = gold}));
        Open();
    }

    // The panel is visible before its offers have arrived, so the server is waited for as well.
    // The last half second lets the panel settle before the first click.
    void Open() {
        ClickBuilding(ViewOf(Known::Bazaar));
        WaitUntil("the panel", [&] { return Get<IUIManager>().IsViewVisible<SoukPanelView>(); });
        WaitForServer();
        RunFor(0.5);
    }

    IBazaarService& Service() { return Get<IBazaarService>(); }
    IPlayerResources& Wallet() { return Get<IPlayerResources>(); }
    IPopupManager& Popups() { return Get<IPopupManager>(); }
    SoukPanelView& Panel() { return Find<SoukPanelView>(); }
    SoukTopTradeItemView& Stall(int slot) { return *Panel().TopTradeItems.at(slot); }
    SoukBottomTradeItemView& Bundle(int slot) { return *Panel().BottomTradeItems.at(slot); }
    BazaarChestView& Chest(int type) { return *Panel().ChestViews.at(type); }

    void Press(const Component& button) {
        ClickOn(button);
        WaitForServer();
        RunFor(0.4);
    }

    // The first press must bring up the question about premium money, because the popup is used
    // without a check for null.
    void PressAndConfirm(const Component& button) {
        Press(button);
        Press(Popups().GetActivePopupByType<PurchaseByPremiumPopupView>()->YesButton());
    }
};

TEST_F(Bazaar, SlotsUnlockInOrderAndSellTheirOffersOnce) {
    Start(500);
    ShotInBothLanguages("bazaar", [&] { Service().BazaarCreated.Dispatch(); });

    // The slot before this one is still locked, so the player gets a hint and is not asked to pay.
    Press(*Stall(3).UnlockSlotButton);
    EXPECT_TRUE(TryFindText("Unlock the previous slot first"));
    EXPECT_TRUE(Popups().HasNoActivePopup());
    Shot("bazaar-locked");

    PressAndConfirm(*Stall(2).UnlockSlotButton);
    EXPECT_FALSE(Panel().PanelTooltip->IsVisible());
    PressAndConfirm(*Bundle(1).UnlockSlotButton);
    // The top slot cost 4 and the bundle slot 5, which leaves 91.
    EXPECT_EQ(Wallet().HardCurrency(), 100 - 4 - 5);

    // The offer is copied and the stock counted before the purchase, so that the wallet can be
    // compared with both afterwards.
    const SoukTopSlot offer = Stall(2).SlotOffer.value();
    const int held = Wallet().GetProductCount(offer.ProductId);
    Press(*Stall(2).BuyProductButton);
    EXPECT_EQ(Wallet().GoldCurrency(), 500 - offer.Price);
    EXPECT_EQ(Wallet().GetProductCount(offer.ProductId), held + offer.Count);
    EXPECT_TRUE(Stall(2).SlotOffer->SoldOut);

    Press(*Bundle(0).BuyProductButton);
    EXPECT_TRUE(Bundle(0).SlotOffer->SoldOut);
    EXPECT_FALSE(Panel().IsOverlayActive());
    RunFor(3);
    ShotInBothLanguages("bazaar-odds", [&] { Press(*Chest(2).Tooltip->ToolTipButton); });
    // The thousands in 1 500 are parted by a no-break space, so a plain blank would not match
    // here.
    EXPECT_THAT(TextOf(Chest(2).Tooltip->GetNode()), MatchesRegex(".*30%.*50%.*20%.*1\u00A0500.*"));

    PressAndConfirm(*Panel().ShuffleButton);
    // A shuffle closes the open tooltip and puts a fresh offer in the stall that was sold out.
    // Stall 3 was never unlocked and stays without one.
    EXPECT_FALSE(Chest(2).Tooltip->GetNode().IsActive());
    EXPECT_FALSE(Stall(2).SlotOffer->SoldOut);
    EXPECT_FALSE(Stall(3).SlotOffer);

    // This press comes only 0.4 seconds after the shuffle was answered, which is too soon to
    // count. After another half second the same press buys.
    Press(*Stall(0).BuyProductButton);
    EXPECT_FALSE(Stall(0).SlotOffer->SoldOut) << "the click was meant for what lay there before";
    RunFor(0.5);
    Press(*Stall(0).BuyProductButton);
    EXPECT_TRUE(Stall(0).SlotOffer->SoldOut);
}

TEST_F(Bazaar, AQuestionGoesWithThePanelThatAskedIt) {
    Start(0);
    Press(*Stall(2).UnlockSlotButton);
    EXPECT_TRUE(Popups().IsPopupActive<PurchaseByPremiumPopupView>());
    Get<IUIManager>().HideAll();  // As a new level does.
    RunFor(0.5);
    EXPECT_TRUE(Popups().HasNoActivePopup());
}

TEST_F(Bazaar, AsksOnlyForTheGoldThatIsMissing) {
    Start(20, 0, 0);
    ASSERT_EQ(Chest(1).LootBoxOffer.BoxPrice, 50);
    Press(*Chest(1).PurchaseButton);
    // The box costs 50 and the purse holds 20, so the popup must ask for the difference of 30 and
    // leave the 20 untouched.
    EXPECT_THAT(TextOf(Popups().GetActivePopupByType<NotEnoughMoneyPopupView>()->GetNode()), HasSubstr("30"));
    EXPECT_EQ(Wallet().GoldCurrency(), 20);

    ClickOn("NotEnoughMoney/close");
    RunFor(0.5);
    Press(*Bundle(0).BuyProductButton);
    EXPECT_TRUE(Popups().IsPopupActive<NotEnoughMoneyPopupView>());
}

TEST_F(Bazaar, AChestPaysWhatItShowsAndItsBoxClosesAfterThreeSeconds) {
    Start(100);
    // The reward is copied first, because the chest may show another one once it has been bought.
    const BazaarLootBoxReward reward = Chest(1).LootBoxOffer.BoxReward;
    // A plain click, since the wallet must change before the answer is waited for: 100 gold less
    // the price of 50, and the coins of the reward on top.
    ClickOn(*Chest(1).PurchaseButton);
    EXPECT_EQ(Wallet().GoldCurrency(), 50);
    EXPECT_EQ(Wallet().SoftCurrency(), 5000 + reward.KivoCoins);

    // The box is still open after 2.8 seconds and gone after 3.3, which puts its closing at about
    // three.
    RunFor(2.8);
    EXPECT_TRUE(Popups().IsPopupActive<RewardBoxPopupView>());
    Shot("bazaar-chest");
    RunFor(0.5);
    EXPECT_TRUE(Popups().HasNoActivePopup());
    WaitForServer();
    EXPECT_TRUE(Chest(1).PurchaseButton->GetNode().IsActive());
}

TEST_F(Bazaar, TradesOneAtATimeAndDeliversABundleToAClosedPanel) {
    Start(500);
    // The first trade has no answer yet, so the service turns down both a second offer and a
    // chest.
    EXPECT_TRUE(Service().BuyTopSlotProduct(*Stall(0).SlotOffer, {}));
    EXPECT_FALSE(Service().BuyTopSlotProduct(*Stall(1).SlotOffer, {}));
    EXPECT_FALSE(Service().BuyChests(Chest(0).LootBoxOffer, {}));
    WaitForServer();

    const int stored = Wallet().ProductsCount();
    // The panel is hidden right after the click, with the answer still due. The goods arrive only
    // with that answer and must not depend on the panel being open.
    Bundle(0).BuyProductButton->Click();
    Panel().Hide();
    EXPECT_EQ(Wallet().ProductsCount(), stored);
    WaitForServer();
    EXPECT_GT(Wallet().ProductsCount(), stored);
}

TEST_F(Bazaar, OffersAreRenewedWhenTheirTimeIsUp) {
    Start(0);
    EXPECT_THAT(Panel().TimerText->Text(), MatchesRegex("29:5[0-9]|30:00"));
    // Renewed offers are told from the old ones by their id, as a new offer could otherwise look
    // the same.
    const int offer = Stall(0).SlotOffer->SlotId;
    // This covers the full thirty minutes for which an offer lasts. Six seconds after the renewal
    // the timer must be running down again from 30:00.
    RunFor(1800, 0.3);
    WaitUntil("new offers", [&] { return Stall(0).SlotOffer->SlotId != offer; });
    EXPECT_FALSE(Panel().IsOverlayActive());
    RunFor(6, 0.3);
    EXPECT_THAT(Panel().TimerText->Text(), MatchesRegex("29:5[0-7]"));
}

TEST_F(Bazaar, AnEarlierAnswerDoesNotOfferABundleThatIsPaidAlready) {
    Start(500);
    // The two clicks follow each other without a wait, so the bundle is paid while the chest's
    // answer is still on its way. That answer must not put the bundle back on sale.
    Chest(0).PurchaseButton->Click();
    Bundle(0).BuyProductButton->Click();
    WaitUntil("the overlay to lift", [&] { return !Panel().IsOverlayActive(); });
    EXPECT_TRUE(Bundle(0).SlotOffer->SoldOut);
    EXPECT_TRUE(Chest(0).PurchaseButton->GetNode().IsActive());
}

TEST_F(Bazaar, AnAnswerOfNoUseNeverLeavesThePanelLocked) {
    Start(500);
    // Plants a useless answer for one path on the server, to be met by the next request that
    // matches it.
    const auto spoil = [this](const char* path, const char* body) {
        Server().Inject({.Path = path, .Kind = server::FaultKind::GarbledBody, .Body = body});
    };
    // The first body is not JSON at all, while the second is valid JSON with nothing in it that
    // the panel can use. Each body gets its own stall, as the one before is sold out, and the
    // number goes up only in the last check so that the earlier lines mean the same stall.
    for (int stall = 0; const char* body : {"<garbled>", R"({"top_tradeline": {}})"}) {
        spoil("/v1/user/souk/buy-top-slot/*", body);
        Press(*Stall(stall).BuyProductButton);
        EXPECT_FALSE(Panel().IsOverlayActive()) << body;
        EXPECT_TRUE(Stall(stall++).SlotOffer->SoldOut) << body;
    }

    Panel().Hide();
    RunFor(1);
    // Now the loading of the panel itself gets the bad answer. The bundle must still be for sale
    // after that, and the failure must be in the log.
    spoil("/v1/user/souk", "<garbled>");
    Open();
    EXPECT_FALSE(Panel().IsOverlayActive());
    Press(*Bundle(0).BuyProductButton);
    EXPECT_TRUE(Bundle(0).SlotOffer->SoldOut);
    EXPECT_TRUE(Logged().TakeError("<garbled>"));
}

}  // namespace

}  // namespace tarvello
