/*
 * Buys buildings through the shop, from the card to the finished building on the map. A card that
 * is tapped, held or dragged becomes a building in hand, owned by the construction controller;
 * accepting pays for it and starts the construction, cancelling costs nothing. The tests follow
 * that path and its side exits: bad ground, missing roads, money spent in the meantime, other
 * windows and late answers. Many rely on exact starting coins and on fixed cells of the test map,
 * so a change to a price or a map shows up here.
 */
#include <gmock/gmock.h>

#include "harness/RoadTest.h"
#include "mapview/MapObjectView.h"
#include "mapview/floating/ConstructionProgressBar.h"
#include "mapview/placing/PlotFinder.h"
#include "mapview/sites/MapObjectProgressBarComponent.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/IMapObjectsData.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerResources.h"
#include "model/production/IProductionBuilding.h"
#include "model/services/IAoeBuilding.h"
#include "net/NetworkSettings.h"
#include "panels/shop/BuildingItem.h"
#include "panels/shop/BuildingPropertiesTooltip.h"
#include "panels/shop/BuildingsShopPanelView.h"
#include "panels/shop/ConstractConfirmPanelView.h"
#include "panels/shop/ConstructConfirmSignals.h"
#include "panels/upgrade/UpgradePanelView.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/PagedList.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/PaymentPopups.h"
#include "ui/popups/StandardPopupSettings.h"

namespace tarvello {

namespace {

using testing::ElementsAre;
using testing::Pair;

using enum BusinessSectorsTypes;

class Shop : public RoadTest {
protected:
    // Hides whatever is open first, so a shop left over from an earlier step does not keep its
    // page or its tooltips.
    void Open(BuildingShopData page = {}) {
        Get<IUIManager>().HideAll();
        Get<ShowWindowSignal>().Show<BuildingsShopPanelView>(page);
        RunFor(2);
    }

    /// As a quest's link does.
    void OpenAt(int type) {
        const auto building = Get<IMapObjectsData>().GetByBuildingIdAndLevel(Id_IMapObjectType{type}, 0);
        Get<ShowWindowSignal>().Show<BuildingsShopPanelView>(building);
        RunFor(2);
    }

    // Searches the cards of the page that is open, including those scrolled out of view, and
    // throws instead of returning null so that callers can chain on the result.
    BuildingItem& CardOf(int type) {
        for (BuildingItem* card : Find<BuildingsShopPanelView>().BuildingItems()) {
            if (card->CurrentMapObject->ObjectTypeID == Id_IMapObjectType{type}) return *card;
        }
        throw std::runtime_error("The shop does not list that building");
    }

    // Corners 0 and 2 lie diagonally opposite, so their x values are the left and right edges. The
    // card must fit into the 1280 width entirely; its height is not looked at.
    bool IsOnScreen(const BuildingItem& card) {
        const auto corners = card.GetNode().Require<RectTransform>().WorldCorners();
        return corners[0].x >= 0 && corners[2].x <= 1280;
    }

    bool IsOpen() { return Get<IUIManager>().IsViewVisible<BuildingsShopPanelView>(); }
    int Coins() { return Get<IPlayerResources>().SoftCurrency(); }
    int Premium() { return Get<IPlayerResources>().HardCurrency(); }
    // Null while nothing is in hand, which is why tests assert it before they dereference it.
    MapObjectView* Held() { return Get<IConstructionController>().SelectedObjectView(); }
};

TEST_F(Shop, ADraggedCardBecomesABuildingThatIsPaidForOnlyOnLegalGround) {
    StartGame();
    ClickOn("Hud/city");
    RunFor(2);
    const int coins = Coins();

    // The pointer stays down from here to the Release, so the card, the held building and the map
    // all see one gesture.
    Press(At(CardOf(Apartments).GetNode()));
    GlideTo(AtBuilding(ViewOf(Duplex)), 0.5);
    RunFor(0.3);
    EXPECT_FALSE(IsOpen());
    ASSERT_TRUE(Held());
    EXPECT_FALSE(TryFind("Confirm/accept")) << "the buttons wait for the release";
    GlideTo(AtCellOf(Town, {7, 2}));
    Release();
    RunFrames(2);
    EXPECT_FALSE(Find<Button>("Confirm/accept").IsInteractable()) << "it is over the duplex";

    Drag(AtBuilding(*Held()), AtCellOf(Town, {3, 4}), 0.5);
    RunFrames(2);
    Shot("shop-placing");

    // Signed distance from the building to its buttons; the sign tells on which side they are.
    const auto rise = [this] { return At("Confirm/accept").y - AtBuilding(*Held()).y; };
    const float before = rise();
    // Moves the map by 250 towards the side where the buttons are, whichever that is, until they
    // run out of room there.
    Drag({900, 360}, {900, 360 + std::copysign(250.0f, before)}, 0.5);
    RunFor(1);
    Shot("shop-placing-at-edge");
    // A negative product means the buttons changed sides: 80 before and -80 after give -6400.
    EXPECT_LT(rise() * before, 0) << "above the building there is no room for the buttons";
    EXPECT_EQ(Coins(), coins);
    ClickOn("Confirm/accept");
    WaitForServer();
    EXPECT_EQ(Coins(), coins - 100);
    EXPECT_FALSE(Held());
    EXPECT_FALSE(Get<IUIManager>().IsViewVisible<ConstractConfirmPanelView>());
}

TEST_F(Shop, TheMapLiesStillWhileABuildingLeavesItsCard) {
    StartGame();
    Open();
    // Watches one fixed cell for half a second; if its place on the screen shifts by more than 1,
    // the map is sliding.
    const auto slides = [this] {
        const Vec2 before = AtCellOf(Town, {0, 0});
        RunFor(0.5);
        return glm::distance(before, AtCellOf(Town, {0, 0})) > 1;
    };
    // Grabs the card 90 below its centre, near the edge where a held building normally makes the
    // map slide.
    const Vec2 price = At(CardOf(Apartments).GetNode()) - Vec2{0, 90};
    Press(price);
    GlideTo(price + Vec2{30, 20}, 0.5);
    ASSERT_TRUE(Held());
    GlideTo({700, 60}, 0.5);
    EXPECT_FALSE(slides()) << "the card lies at the screen's edge";
    // Once the pointer has been in the middle of the screen, the very same point at the edge
    // slides the map again.
    GlideTo({700, 360}, 0.5);
    GlideTo({700, 60}, 0.5);
    EXPECT_TRUE(slides());
}

TEST_F(Shop, AHeldBuildingShowsThatItWouldLackARoad) {
    StartGame(Settled({.Roads = {{1, 1, 7, 7, 7}}}));
    Open();
    ClickOn(CardOf(Apartments));
    RunFor(1.5);
    EXPECT_FALSE(TryFind("PlotLacks/road"));
    // The cells come in pairs one step apart, on either side of the limit: {3, 5} still has a road
    // and {3, 4} does not, {8, 7} has one and {8, 8} does not.
    for (const auto& [cell, lacksRoad] :
         {std::pair{Vec2i{3, 4}, true}, {Vec2i{3, 5}, false}, {Vec2i{8, 7}, false}, {Vec2i{8, 8}, true}}) {
        Drag(AtBuilding(*Held()), AtCellOf(Town, cell), 0.5);
        RunFrames(2);
        // Makes sure the building landed on the intended cell; otherwise the hint would be judged
        // for another one.
        ASSERT_EQ(Held()->GridPosition(), cell);
        EXPECT_EQ(TryFind("PlotLacks/road") != nullptr, lacksRoad) << cell.x << ", " << cell.y;
    }
    Shot("shop-placing-off-road");
    ClickOn("Confirm/cancel");
    EXPECT_FALSE(TryFind("PlotLacks/road"));
}

TEST_F(Shop, SellsEachInstanceAtItsOwnPriceUntilTheNextWaitsForALevel) {
    StartGame(Settled({.Level = 5, .Coins = 1000}));
    // The three purchases take 430 of the 1000 coins, so what stops the fourth is the level and
    // not the money.
    for (const int price : {60, 120, 250}) {
        Open();
        EXPECT_EQ(TextOf(*CardOf(Cottage).GetNode().Find("face/price/amount")), std::to_string(price));
        ClickOn(CardOf(Cottage));
        RunFor(1.5);
        const int coins = Coins();
        ClickOn("Confirm/accept");
        // Read straight after the click: the coins go without waiting for the server.
        EXPECT_EQ(Coins(), coins - price);
    }

    // Bound by reference to the field, so the wait below sees it change. A copy would never reach
    // 10.
    const auto& experience = Get<IPlayerExperience>().CurrentExperience;
    WaitUntil(
        "the three rewards", [&] { return experience == 3 + 3 + 4; }, 30, 0.25);
    Open();
    EXPECT_THAT(TextOf(CardOf(Cottage).GetNode()), testing::HasSubstr("Unlocks at level 7"));
    ClickOn(CardOf(Cottage));
    EXPECT_FALSE(Held());
}

// Whoever buys by the price and confirms where the building lies has only to lead the street straight on.
TEST_F(Shop, ARowOfItsOffersClosesNoStreet) {
    StartGame(Settled({.Level = 7, .Coins = 50000, .Roads = {{1, 1, 7, 7, 7}}, .Buildings = {{Apartments, 6, 5}}}));
    // Buys at the place the shop proposes, without moving the building, and reports whether that
    // place had a road. The hint is read before accepting because it disappears together with the
    // held building.
    const auto accept = [&](int type) {
        OpenAt(type);
        ClickOn(CardOf(type));
        RunFor(1.5);
        const bool lacksRoad = TryFind("PlotLacks/road") != nullptr;
        ClickOn("Confirm/accept");
        return !lacksRoad;
    };

    // The x of the street's last cell on row 7; it moves on whenever a proposal lies beyond the
    // street.
    int end = 7;
    for (const int type : {School, Cottage, Cottage, Cottage, Park, Apartments, Hospital, Duplex, FoodSupply}) {
        if (accept(type)) continue;
        // The building is already confirmed at this point; the street is led to it afterwards by
        // two more cells.
        TakeTool("draw", {end, 7});
        Draw({{end, 7}, {end + 2, 7}});
        Confirm();
        // Puts the road tools away so that the next purchase starts from the plain HUD.
        ClickOn("Hud/roads/fold");
        end += 2;
    }
    // Allows two extensions at most: 7 to 9, then 9 to 11.
    EXPECT_LE(end, 11);
    RunFor(30, 0.25);
    LookAtCell({8, 7});
    Shot("town-row");
    LookAtCell({20, 1}, Farm);  // Where its fields are.
    for (const int type : {FlourMill, WindTurbine, Bakery}) EXPECT_TRUE(accept(type)) << type;
    RunFor(150, 0.5);
    WaitForServer();
    Shot("shop-row-of-offers");

    // Roads are checked at the end, since a later building could have cut off an earlier one. The
    // object at {6, 1} belongs to the starting map and is left out.
    for (const MapObjectPtr& object : Get<IGameManager>().GetMap(Town)->MapObjects()) {
        const bool isOfStart = object->MapPosition == Vector2F{6, 1};
        EXPECT_TRUE(isOfStart || !object->IsNeedRoad() || object->IsConnectedToGeneralRoad()) << object->Name();
    }
    for (const int type : {FlourMill, Bakery}) {
        EXPECT_TRUE(ViewOf(type).ModelAs<IProductionBuilding>()->IsFunctional()) << type;
    }
}

TEST_F(Shop, OpensOnTheFirstFactoriesRatherThanOnASecondPowerPlant) {
    // A power plant already stands, so offering another one first would push the factories off the
    // screen.
    StartGame(Settled({.Level = 1, .Buildings = {{PowerPlant, 6, 19}}}));
    ClickOn("Hud/industry");
    RunFor(2);
    Shot("shop-industry");
    EXPECT_TRUE(IsOnScreen(CardOf(LumberCamp)));
    EXPECT_TRUE(Find<Button>("Shop/price").IsInteractable());
}

TEST_F(Shop, PutsTheFirstFactoriesWhereTheyWork) {
    constexpr int TowardsMine = static_cast<int>(AoeLayout::BottomLeft);
    StartGame(Settled({.Level = 3, .Coins = 2000, .Buildings = {{PowerPlant, 6, 19, 0, TowardsMine}}}));
    // The order matters: each proposal has to take account of what the earlier purchases occupy.
    for (const int type : {Quarry, LumberCamp, Sawmill, Smelter, PowerPlant, Brickworks}) {
        OpenAt(type);
        ClickOn(CardOf(type));
        RunFor(1.5);
        ClickOn("Confirm/accept");
    }
    RunFor(40, 0.25);
    WaitForServer();
    Shot("shop-first-factories");
    const ICityMap& industry = *Get<IGameManager>().GetMap(HeavyIndustry);
    for (const MapObjectPtr& object : industry.MapObjects()) {
        const auto factory = object->As<IProductionBuilding>();
        // Objects that produce nothing pass through the null check. The name is read only when the
        // expectation fails, and then factory is not null.
        EXPECT_TRUE(!factory || factory->IsFunctional()) << factory->Name();
    }
}

TEST_F(Shop, NamesTheMoneyThatWasSpentWhileTheBuildingWasHeld) {
    StartGame(Settled({.Coins = 150}));
    Open();
    ClickOn(CardOf(Apartments));
    RunFor(1.5);
    ASSERT_TRUE(Held());
    const Price spent{.SoftPrice = 90, .PriceType = PriceType::Soft};
    // Spends 90 behind the back of the held building: 60 of the 150 remain, so a price of 100
    // falls short by 40.
    Get<IPlayerResources>().BuyItem(spent);
    ClickOn("Confirm/accept");
    RunFor(0.5);
    EXPECT_FALSE(Held());
    EXPECT_EQ(TextOf("NotEnoughMoney/amount"), "40");
    Get<IPlayerResources>().AddSoftCurrency(spent.SoftPrice);
}

TEST_F(Shop, ASkipThatOvertakesTheConstructionsAnswerCarriesItsId) {
    StartGame(Settled({.Level = 9, .Coins = 5000, .Premium = 100}));
    Open({Town, BuildingsCategories::Residential, BuildingSubCategories::Vip});
    Drag(At(CardOf(Villa).GetNode()), AtCellOf(Town, {3, 4}), 0.5);
    RunFor(0.3);
    ASSERT_TRUE(Held());
    // Kept as a reference, because Held() returns null once the purchase is accepted.
    MapObjectView& site = *Held();

    NetworkSettings& network = Get<NetworkSettings>();
    network.SimulateNetwork = true;
    // Long enough for the click on the site, the skip and the payment to happen before the
    // construction is answered.
    network.SimulateNetworkDelay = 5;
    ClickOn("Confirm/accept");
    ClickBuilding(site);
    RunFor(0.5);
    ClickOn(*site.GetCachedComponent<MapObjectProgressBarComponent>()->ProgressBar()->GetNode().Find("skip"));
    RunFor(0.5);
    ClickOn("Payment/yes");
    RunFor(0.5);
    // A negative id is the client's temporary one. It has to be still in use here, or the test
    // would not exercise the overtaking.
    ASSERT_LT(site.MapObjectModel()->MapID.Value, 0) << "the construction is still unanswered";
    EXPECT_LT(Premium(), 100);

    network.SimulateNetwork = false;
    WaitForServer();
    // Read after the answers, so it is the server's id, and the skip must have carried it in both
    // its path and its fields.
    const Id_IMapObject id = site.MapObjectModel()->MapID;
    const auto requests = Server().Requests();
    const auto skip = std::ranges::find(requests, "/v1/user/building/" + id.ToString(), &server::LoggedRequest::Path);
    ASSERT_NE(skip, requests.end());
    EXPECT_THAT(skip->Fields, ElementsAre(Pair("action", "skip"), Pair("id", id.ToString())));

    // The restart loads the balances anew; equal values show that client and server charged the
    // same.
    const std::pair balances{Coins(), Premium()};
    RestartGame();
    EXPECT_TRUE(Get<IGameManager>().FindMapObjectById(id)->IsConstructed());
    EXPECT_EQ(std::pair(Coins(), Premium()), balances);
}

TEST_F(Shop, ATappedOrHeldCardCanBeCancelledForNothing) {
    StartGame();
    const int coins = Coins();
    // One time on each side of the 0.5 that separates a tap from a hold. After a tap the building
    // goes to a proposed place, after a hold it stays low on the screen under the pointer.
    for (const double seconds : {0.1, 0.7}) {
        Open();
        Hold(At(CardOf(Apartments).GetNode()), seconds);
        RunFor(0.5);
        ASSERT_TRUE(Held());
        EXPECT_EQ(seconds > 0.5, AtBuilding(*Held()).y < 280) << "only a long tap puts it under the pointer";
        Drag(AtBuilding(*Held()), AtBuilding(ViewOf(Duplex)), 0.5);
        RunFrames(2);
        EXPECT_FALSE(Find<Button>("Confirm/accept").IsInteractable());
        ClickOn("Confirm/cancel");
        EXPECT_FALSE(Held());
    }
    EXPECT_EQ(Coins(), coins);

    // The building was cancelled while its accept button was disabled; the road tool uses the same
    // path and must not inherit that.
    TakeTool("draw", {4, 7});
    Draw({{1, 7}, {4, 7}});
    RunFor(1);
    EXPECT_TRUE(Find<Button>("Confirm/accept").IsInteractable()) << "the ground was bad for the building only";
    Cancel();

    Open();
    ClickOn(*CardOf(Apartments).GetNode().Find("info"));
    RunFor(0.5);
    EXPECT_EQ(TextOf("properties/materials"), "0/2") << "what the house on the plot is built of";
    Shot("shop-properties");
}

TEST_F(Shop, ABuildingIsNeverHeldWithoutItsButtons) {
    StartGame(Settled({.Level = 9, .Coins = 1000, .Roads = {{1, 1, 7, 15, 7}}, .Buildings = {{FoodSupply, 9, 8}}}));
    // Takes a building and checks that its buttons came along. A failed ASSERT leaves only this
    // lambda, not the test.
    const auto take = [&] {
        Open();
        ClickOn(CardOf(Apartments));
        RunFor(0.5);
        ASSERT_TRUE(Held());
        EXPECT_TRUE(TryFind("Confirm/accept"));
    };
    // Three things have to go together: the building in hand, its buttons, and the HUD's absence.
    const auto expectFreeHands = [&](std::string_view after) {
        RunFor(0.5);
        EXPECT_FALSE(Held()) << after;
        EXPECT_FALSE(TryFind("Confirm")) << after;
        EXPECT_TRUE(TryFind("Hud/city")) << after;
    };
    // Opening another window through a counter of the balance bar must drop the building, and
    // closing that window must bring the HUD back.
    for (const auto& [counter, close] :
         {std::pair{"Balance/warehouse", "Warehouse/close"}, std::pair{"Balance/food", "FoodSupply/close"}}) {
        take();
        ClickOn(counter);
        RunFor(1);
        ClickOn(close);
        expectFreeHands(counter);
    }

    take();
    Get<IUIManager>().HideAll();
    expectFreeHands("whatever else closes the panel");

    take();
    // Takes 950 coins away, in spite of its name: 50 remain of 1000, too few for a price of 100.
    Get<IPlayerResources>().BuySoftCurrency(950);
    bool hasSucceeded = false;
    Scope listening;
    Get<SignalOnConfirmConstructSucceed>().AddListener(listening, [&] { hasSucceeded = true; });
    ClickOn("Confirm/accept");
    expectFreeHands("it can no longer be paid for");
    EXPECT_FALSE(hasSucceeded);
    Get<IPlayerResources>().AddSoftCurrency(950);
}

TEST_F(Shop, KeepsTheRoomOfTheHudsButtonsWhenThePanelBeforeItHasFaded) {
    StartGame();
    // The shop opens while this panel is still fading out. The end of that fade must not bring the
    // HUD's buttons back over the shop.
    Get<ShowWindowSignal>().Show<UpgradePanelView>(ViewOf(CityHall).ModelAs<IMapBuilding>());
    RunFor(1);
    Open();
    EXPECT_FALSE(TryFind("Hud/city"));
    Get<IUIManager>().HideAll();
    RunFor(1);
    EXPECT_TRUE(TryFind("Hud/city"));
}

TEST_F(Shop, NamesTheMissingCoinsAndStaysOpen) {
    StartGame(Settled({.Coins = 30}));
    Open();
    ClickOn(CardOf(Apartments));
    RunFor(0.5);
    // A price of 100 against 30 coins. The refusal comes at the card, before anything is in hand.
    EXPECT_EQ(TextOf("NotEnoughMoney/amount"), "70");
    EXPECT_TRUE(IsOpen());
    EXPECT_FALSE(Held());
}

TEST_F(Shop, SellsADearHomeForGoodsToo) {
    StartGame(Settled({.Level = 13, .Coins = 20000, .Premium = 200}));
    Open({Town, BuildingsCategories::Residential, BuildingSubCategories::Luxury});
    ClickOn(CardOf(Tower).InfoAboutRequirmentsButtonButton());
    RunFor(0.5);
    Shot("shop-materials");
    EXPECT_TRUE(TryFind("Shop/properties/materials/Product"));
    // The first click merely puts the properties away; the second one asks for the building and
    // meets the missing goods.
    ClickOn(CardOf(Tower));
    RunFor(0.5);
    ClickOn(CardOf(Tower));
    RunFor(0.5);
    ClickOn("NotEnoughResources/buy");
    RunFor(0.5);
    ClickOn("Payment/yes");
    RunFor(1.5);
    ASSERT_TRUE(Held());
    ClickOn("Confirm/accept");
    WaitForServer();
    // The tower costs 12000 of the 20000 coins; the missing goods were paid for with premium
    // currency.
    EXPECT_EQ(Coins(), 8000);
}

TEST_F(Shop, TurnsThePagesOfALongCategory) {
    StartGame(Settled({.Level = 13}));
    Open({BusinessSectorsTypes::HeavyIndustry, BuildingsCategories::Factories});
    EXPECT_FALSE(IsOnScreen(CardOf(CarPlant)));
    // Pulls the list 600 to the left, starting to the right of the first card, to turn the page.
    Drag(At(CardOf(LumberCamp).GetNode()) + Vec2{600, 0}, At(CardOf(LumberCamp).GetNode()), 0.3);
    RunFor(1);
    Shot("shop-pages");
    EXPECT_TRUE(IsOnScreen(CardOf(CarPlant)));
}

TEST_F(Shop, ExplainsABuildingWithoutSellingIt) {
    StartGame(Settled({.Level = 3}));
    ShotInBothLanguages("shop-town", [&] { Open(); });
    // The page and its tooltip are opened anew for each language, so their texts are built in that
    // language.
    ShotInBothLanguages("shop-properties", [&] {
        Open({BusinessSectorsTypes::HeavyIndustry, BuildingsCategories::Factories});
        ClickOn(CardOf(LumberCamp).InfoAboutRequirmentsButtonButton());
    });
    EXPECT_TRUE(TryFind("Shop/properties"));
    EXPECT_FALSE(TryFind("properties/materials")) << "they are for its upgrade";
    // With the properties open, a click on the card closes them and takes nothing.
    ClickOn(CardOf(LumberCamp));
    EXPECT_FALSE(TryFind("Shop/properties"));
    EXPECT_FALSE(Held());

    ShotInBothLanguages("shop-makes", [&] {
        Open({BusinessSectorsTypes::HeavyIndustry, BuildingsCategories::Factories});
        ClickOn(CardOf(LumberCamp).InfoAboutProductsButton());
    });
    // The product's name shows while the pointer is down, so the check and the shot come before
    // the Release.
    Press(At("Shop/made/Product"));
    RunFor(0.3);
    EXPECT_TRUE(TryFindText("Logs"));
    Shot("shop-products");
    Release();
    Click({1200, 100});
    EXPECT_FALSE(TryFind("Shop/made"));
}

}  // namespace

}  // namespace tarvello
