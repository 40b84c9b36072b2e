/*
 * Plays the kitchen's panel from both sides: cooking turns stock into meals, and feeding turns
 * meals into time during which the city has status effects. The fixture builds a kitchen beside a
 * road, opens its panel by a click on the map, and offers short steps that wait out the panel's
 * animations. The tests compare stock, bars and effect ids, and also close the panel, restart the
 * game or advance the clock while food is being eaten.
 */
#include <gmock/gmock.h>

#include "client/camera/IGameCamera.h"
#include "features/foodsupply/FoodSupplyPanelView.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "harness/PlayTest.h"
#include "model/city/IGameManager.h"
#include "model/player/IPlayerResources.h"
#include "model/services/ICityStatusEffectService.h"
#include "panels/warehouse/WarehouseSelectionPopup.h"
#include "platform/canvas/controls/Button.h"
#include "social/gifts/ICityGiftsService.h"
#include "ui/balance/BalancePanelModel.h"
#include "ui/bars/ProgressBar.h"
#include "ui/framework/IUIManager.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Ids of status effects as Effects() lists them. The tests compare the whole list in order, so an
// unexpected extra effect fails as well.
constexpr int HungryWorkers = 1, FedWorkers = 2, FedCitizens = 3, GratefulCitizens = 4;

class FoodSupply : public PlayTest {
protected:
    void StartAtTheKitchen(int level, std::map<int, int> products) {
        StartGame(Settled(
            {.Level = level,
             .Products = std::move(products),
             .Roads = {{.FromX = 1, .FromY = 7, .ToX = 5, .ToY = 7}, {.FromX = 5, .FromY = 6, .ToX = 5, .ToY = 1}},
             .Buildings = {{Known::FoodSupply, 2, 8}}}));
        WaitForServer();
        // The camera puts the kitchen in the middle of the screen, which is where the click below
        // goes.
        Get<IGameCamera>().FocusOnMapObject(*Get<IGameManager>().FindMapObjectByType(MapObjectintTypes::FoodSupply));
        RunFor(2);
        Click({640, 360});
        RunFor(0.5);
        ASSERT_TRUE(Get<IUIManager>().IsViewVisible<FoodSupplyPanelView>());
    }

    void OpenFromTheHud() {
        ClickOn("Balance/food");
        RunFor(0.3);
    }

    // Takes a node below the panel and lets 0.3 seconds pass, so that calls can follow each other
    // directly.
    void Tap(std::string_view name) {
        ClickOn(fmt::format("FoodSupply/{}", name));
        RunFor(0.3);
    }

    /// Takes the first meal on offer.
    void Load(std::string_view slot) {
        Tap(slot);
        ClickOn(Find<WarehouseSelectionProductView>());
        ClickOn("WarehouseSelection/confirm");
        RunFor(0.3);
    }

    int Stock(int product) { return Get<IPlayerResources>().GetProductCount(Id_Product{product}); }
    float Bar(std::string_view name) { return Find<ProgressBar>(fmt::format("FoodSupply/{}", name)).Value(); }

    std::vector<int> Effects() {
        std::vector<int> ids;
        for (const auto& effect : Get<ICityStatusEffectService>().ActiveStatusEffects()) ids.push_back(effect.EffectId);
        return ids;
    }
};

TEST_F(FoodSupply, AMealComesAtOnceAndTheButtonComesFreeEvenOnAHiddenTab) {
    StartAtTheKitchen(13, {{Bread, 2}});
    // The reference is kept while the tabs change, so it shows the state of the same button that
    // was clicked before.
    const Button& cook = Find<Button>("FoodSupply/cook");
    const Scope counting;
    int cooked = 0;
    Get<IFoodSupplyService>().FoodSupplyProductCooked.AddListener(counting, [&] { ++cooked; });
    ClickOn(cook);
    EXPECT_EQ(Stock(Sandwich), 1);
    RunFor(0.5);
    Shot("food-cooking");
    RunFor(0.8);
    // The sandwich is there at once, but the button stays locked: still at 1.3 seconds after the
    // click, free again at 1.6.
    EXPECT_FALSE(cook.IsInteractable());
    RunFor(0.3);
    EXPECT_TRUE(cook.IsInteractable());
    EXPECT_EQ(Stock(Bread), 1);
    EXPECT_EQ(cooked, 1);

    // This time the tab is hidden while the button is locked. The lock must run out there too, or
    // the button would be dead on return.
    ClickOn(cook);
    Tap("feedTab");
    RunFor(1.5);
    Tap("cookTab");
    EXPECT_TRUE(cook.IsInteractable());

    ShotInBothLanguages("food-kitchen", [&] { Tap("recipe3"); });
    Tap("cook");
    EXPECT_TRUE(TryFind("NotEnoughResources"));
    EXPECT_EQ(Stock(Pizza), 0);
    ClickOn("NotEnoughResources/close");
    RunFor(0.3);
    Tap("info");
    ShotInBothLanguages("food-info");
}

TEST_F(FoodSupply, SlotsAreLoadedInOrderAndOverfeedingAsksFirst) {
    StartAtTheKitchen(7, {{Pizza, 3}});
    EXPECT_THAT(Effects(), ElementsAre(HungryWorkers));
    Tap("feedTab");
    // Slot 1 is still empty, so a tap on the second opens nothing.
    Tap("slot2");
    EXPECT_TRUE(Get<IPopupManager>().HasNoActivePopup());
    Tap("slot4");
    EXPECT_THAT(TextOf("FoodSupply/hint"), HasSubstr("17"));

    Load("slot1");
    // One pizza gives 5400 * 1.2 = 6480 seconds and fills 0.6 of the bar, so a full bar stands for
    // 10800 seconds. Two pizzas make 1.2 bars, which is why feeding both asks for confirmation.
    EXPECT_NEAR(Bar("expected"), 0.6, 0.01);
    ShotInBothLanguages("food-feeding");
    Load("slot2");
    Tap("feed");
    // Nothing is taken until the question is answered; after that two of the three are gone.
    EXPECT_EQ(Stock(Pizza), 3);
    ClickOn("Confirm/ok");
    WaitForServer();
    EXPECT_EQ(Stock(Pizza), 1);
    EXPECT_NEAR(Get<IFoodSupplyService>().TotalFoodSupplyLeftTime(), 2 * 5400 * 1.2, 2);
    RunFor(1.6);
    // The food lasts longer than the bar can show, so the bar stops at 1.
    EXPECT_EQ(Bar("amount"), 1);
    EXPECT_THAT(Effects(), ElementsAre(FedWorkers, FedCitizens, GratefulCitizens));

    Load("slot1");
    Tap("feed");
    EXPECT_THAT(TextOf("FoodSupply/hint"), HasSubstr("full"));
    Tap("food");
    EXPECT_THAT(TextOf("FoodSupply/foodPlace"), HasSubstr("Production speed +25% Happiness +10%"));
    ShotInBothLanguages("food-tooltip");
    WaitUntil(
        "a gift", [&] { return !Get<ICityGiftsService>().AvailableGifts.empty(); }, 11, 0.1);
}

TEST_F(FoodSupply, ABoughtSlotIsPaidOnceAndTheEffectsFollowTheFoodDown) {
    // The value lies above the 7200 by which the clock is advanced at the end, so that jump
    // doesn't count as too long a pause.
    OverrideSettings("BuildSettings", R"({"ApplicationPauseTimeout": 10000})");
    StartAtTheKitchen(7, {{Sandwich, 1}});
    const int premium = Get<IPlayerResources>().HardCurrency();
    Tap("feedTab");
    // The fourth slot can be bought only after the third.
    EXPECT_FALSE(TryFind("FoodSupply/slot4/unlock"));
    Tap("slot3/unlock");
    // The panel closes before the server has answered the purchase. The price of 10 must still be
    // paid exactly once and the slot be there afterwards.
    WhileUnanswered([&] {
        ClickOn("Payment/yes");
        Tap("close");
    });
    WaitForServer();
    EXPECT_EQ(Get<IPlayerResources>().HardCurrency(), premium - 10);
    OpenFromTheHud();
    Tap("feedTab");
    Tap("slot4/unlock");
    ClickOn("NotEnoughMoney/close");
    RunFor(0.3);

    Load("slot1");
    Tap("slot2");
    // The only sandwich is already in slot 1, so there is nothing to offer for the second slot.
    EXPECT_EQ(TextOf("WarehouseSelection/products"), "");
    ClickOn("WarehouseSelection/close");
    RunFor(0.3);
    Tap("feed");
    Tap("close");
    EXPECT_THAT(Effects(), ElementsAre(FedWorkers));
    RunFor(306, 0.3);
    // The workers go hungry before the food is gone: after the restart below, a tenth of the bar
    // is still left.
    EXPECT_THAT(Effects(), ElementsAre(HungryWorkers));
    OpenFromTheHud();
    Tap("feedTab");
    Tap("slot1");
    EXPECT_TRUE(TryFind("WarehouseSelection")) << "the kitchen was closed while it fed";

    RestartGame();
    WaitForServer();
    RunFor(1.1);
    EXPECT_NEAR(Get<BalancePanelModel>().FoodSupplyValue.Value(), 0.1, 0.01);
    OpenFromTheHud();
    EXPECT_TRUE(TryFind("FoodSupply/cooking"));

    Clock().Advance(7200);
    RunFor(1.1);
    WaitForServer();
    EXPECT_EQ(Get<BalancePanelModel>().FoodSupplyValue.Value(), 0) << "the food ran out while the game stood still";
}

}  // namespace

}  // namespace tarvello
