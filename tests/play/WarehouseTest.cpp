/*
 * Checks the warehouse's windows from the player's side: the stock and its fill bar, the purchase
 * of missing goods, the enlargement, the product selection and the arrival animation. Tests start
 * a game with a prepared stock, open a window by a click or a signal, and compare what is shown
 * with the client's resources. Windows need a moment to appear, so the helpers let time run around
 * their clicks.
 */
#include "harness/CityTest.h"
#include "mapview/MapObjectView.h"
#include "model/player/IPlayerResources.h"
#include "panels/building/ThereIsNoVideoPanel.h"
#include "panels/warehouse/WarehouseSelectionPopup.h"
#include "panels/warehouse/WarehouseView.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"
#include "ui/rewards/AddRewardItemSignal.h"

namespace tarvello {
namespace {

struct WarehousePlay : CityTest {
    void Open() {
        ClickBuilding(ViewOf(Warehouse));
        RunFor(0.5);
    }

    void ClickInPopup(std::string_view button) {
        // The popup gets 0.3 seconds to open before the click, and the server's answer is awaited
        // so that the purchase counts in the next step.
        RunFor(0.3);
        ClickOn(button);
        WaitForServer();
    }

    // Looked up anew on each call, so no reference outlives a restart of the game.
    IPlayerResources& Resources() { return Get<IPlayerResources>(); }
};

TEST_F(WarehousePlay, ItsCountTurnsFromGreenToOrangeToRed) {
    StartGame();
    // The stock is changed in the client alone, so at the end it cannot match the server's.
    EndsInAgreement = false;
    Open();
    for (const auto& [stored, color] : {std::pair{52, "358F26FF"}, {76, "E88100FF"}, {77, "D93A30FF"}}) {
        // Starts again from one log in each round, so the rounds do not add up: 1 + 51 gives 52.
        // The pair 76 and 77 marks the exact change from orange to red.
        Resources().InitProducts(ProductCounts{{Id_Product{Logs}, 1}}, 100);
        Resources().AddProduct(Id_Product{Logs}, stored - 1);
        EXPECT_EQ(Find<Label>("Warehouse/capacity").Text(), fmt::format("<color=#{}>{}</color>/100", color, stored));
    }
}

TEST_F(WarehousePlay, WhatTheNextLevelLacksIsBoughtAndTheCapacityRisesAtOnce) {
    StartGame(Settled({.Premium = 5, .Products = {{IronOre, 4}, {Stone, 1}, {Logs, 9}}}));
    Open();
    EXPECT_EQ(TextOf("Warehouse/stock"), "9 4 2 1");
    // The four counts above, 9 + 4 + 2 + 1, make 16 of a capacity of 50, so the bar must fill 32
    // percent of its track.
    EXPECT_NEAR(Find<RectTransform>("Warehouse/fill").Width() / Find<RectTransform>("Warehouse/track").Width(),
                16.0 / 50, 0.02);
    EXPECT_FALSE(Find<Button>("enlarge").IsInteractable());
    ShotInBothLanguages("warehouse", [&] { Get<ShowWindowSignal>().Show<WarehouseView>(); });
    ClickOn("need0/card");
    RunFor(0.3);
    Shot("warehouse-tooltip");
    Click({640, 660});

    ClickOn("need1/buy");
    ClickInPopup("Payment/yes");
    ClickOn("need0/buy");
    RunFor(0.3);
    EXPECT_NE(TextOf("NotEnoughMoney").find(" 1"), std::string::npos);
    Shot("warehouse-short-of-cash");

    // The new amount is set on the server, and the client sees it after the restart. It pays for
    // the last missing goods exactly, which is why zero is left at the end.
    Server().Prepare({.Premium = 4});
    RestartGame();
    Open();
    ClickOn("need0/buy");
    ClickInPopup("Payment/yes");
    const Scope listening;
    int stars = 0;
    Get<AddRewardItemSignal>().AddListener(listening, [&] { ++stars; });
    const int before = ViewOf(Warehouse).VisualId().Level;
    ClickOn("enlarge");
    // No time runs between the click and these checks: building, star and capacity must change at
    // once, without waiting for the window to close.
    EXPECT_EQ(ViewOf(Warehouse).VisualId().Level, before + 1);
    EXPECT_EQ(stars, 1);
    EXPECT_EQ(Resources().WarehouseCapacity(), 80);
    EXPECT_EQ(Resources().HardCurrency(), 0);
    RunFor(0.5);
    EXPECT_FALSE(Get<IUIManager>().IsViewVisible<WarehouseView>());
}

TEST_F(WarehousePlay, TheSelectionPopupAnswersWithTheOneChosenProduct) {
    StartGame();
    Scope asking;
    std::vector<int> chosen;
    const auto offer = [&] {
        const ProductCounts products{{Id_Product{Planks}, 3}, {Id_Product{Stone}, 7}};
        Get<IPopupManager>().Show(
            WarehouseSelectionPopupSettings{products, {asking, [&](Id_Product id) { chosen.push_back(id.Value); }}});
        RunFor(0.3);
    };
    const auto canConfirm = [&] { return Find<Button>("WarehouseSelection/confirm").IsInteractable(); };
    const auto pick = [&](int index) { ClickOn(Find("WarehouseSelection/products").Child(index)); };

    offer();
    // The second click on the same product takes the choice back, so there is nothing to confirm.
    // Later, choosing the second product replaces the first, and one answer comes back.
    pick(0);
    pick(0);
    EXPECT_FALSE(canConfirm());
    pick(0);
    pick(1);
    ShotInBothLanguages("warehouse-selection");
    ClickOn("WarehouseSelection/confirm");

    // A new popup must not remember the last choice, and closing it must not answer: the list
    // still holds the stone alone.
    offer();
    EXPECT_EQ(TextOf("WarehouseSelection/products"), "3 7");
    EXPECT_FALSE(canConfirm());
    pick(0);
    ClickOn("WarehouseSelection/close");
    EXPECT_EQ(chosen, std::vector<int>{Stone});
}

TEST_F(WarehousePlay, TheFirstOreFliesIntoItsCard) {
    StartGame(Settled({.Products = {{IronOre, 9}}}));
    Open();
    Find<WarehouseView>().OnShowTutorialAnimation.Dispatch();
    // At 0.9 seconds the goods are still in flight and the stock is hidden; at 1.6 it must be
    // fully visible.
    RunFor(0.9);
    Shot("warehouse-arrival");
    EXPECT_EQ(Find<CanvasGroup>("Warehouse/stock").Alpha, 0);
    RunFor(0.7);
    EXPECT_EQ(Find<CanvasGroup>("Warehouse/stock").Alpha, 1);
}

TEST_F(WarehousePlay, TheNoVideoPanelTakesThePlaceOfTheMissingGoods) {
    StartGame();
    Get<IPopupManager>().Show(NotEnoughResourcesPopupSettings{Price::Goods({{Id_Product{Planks}, 5}})});
    auto& panel = Get<IUIManager>().GetView<ThereIsNoVideoPanelView>();
    panel.Show();
    RunFor(0.3);
    // The panel must have replaced the popup, not covered it.
    EXPECT_TRUE(Get<IPopupManager>().HasNoActivePopup());
    ShotInBothLanguages("no-video");
    ClickOn("NoVideo/close");
    RunFor(0.3);
    EXPECT_FALSE(panel.Visible());
}

}  // namespace
}  // namespace tarvello
