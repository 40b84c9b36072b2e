/*
 * Plays the hints that follow the tutorial, from a prepared town in which the earlier ones are
 * done. A simulated player does what a hint points at until no hint, popup or level-up window is
 * left, and the tests then compare the first open hint and the state of the town. Many of them
 * disturb the course with restarts, stray touches, missing goods, locked buttons or odd towns, and
 * ask that the player is set free and the next hint still comes. A table of such towns at the end
 * runs through one common test.
 */
#include "client/console/DebugConsoleCommands.h"
#include "client/localization/LocalizationUtils.h"
#include "core/game/IHintTutorial.h"
#include "features/foodsupply/FoodSupplyPanelView.h"
#include "features/metro/MetroOrderDeskPanelView.h"
#include "features/metro/MetroSlotItemView.h"
#include "features/metro/MetroTrainView.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "features/seaport/SeaportOrderItemView.h"
#include "features/seaport/SeaportOrderStatusPanelView.h"
#include "features/seaport/SeaportPanelView.h"
#include "harness/LessonTest.h"
#include "mapview/MapObjectView.h"
#include "mapview/bubbles/BuildingAttentionComponent.h"
#include "mapview/bubbles/BuildingStatesAttentionView.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/IMapObject.h"
#include "model/player/IPlayerResources.h"
#include "model/sectors/ICitySectorService.h"
#include "model/services/IAoeBuilding.h"
#include "panels/farm/AgroFieldPanelView.h"
#include "panels/shop/BuildingItem.h"
#include "panels/shop/BuildingShopData.h"
#include "panels/shop/BuildingsShopPanelView.h"
#include "panels/upgrade/UpgradeWithProductsPanelView.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/graphics/Label.h"
#include "ui/drag/DraggableProductItem.h"
#include "ui/drag/DraggableUpgradeItem.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/popups/BasePopupView.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

// Needed only as a template argument, so a declaration is enough. It stands outside the unnamed
// namespace, since inside it would declare a different class.
class EntertaimentPanelView;

namespace {

// The order in which the hints are due, which isn't that of their numbers: 3 comes before 2.
// Everything that says "before" or "next" in these tests goes by this list.
constexpr int HintOrder[] = {1, 3, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16};

class HintsPlay : public LessonTest {
protected:
    /// In the town that the tutorial leaves behind, with the hints before that one done.
    void StartBefore(int hint, server::PlayerSetup player) {
        // The setup is taken by value because it is completed here. Daily bonus, quests and
        // achievements are settled so that they don't come between the hints.
        player.TutorialStep = 1000;
        player.DailyBonusTaken = player.QuestsDone = player.AchievementsDone = true;
        player.Roads.push_back({.FromX = 1, .FromY = 7, .ToX = 16, .ToY = 7});
        // A test that brings apartments of its own gets no others, so it decides alone where they
        // stand and how far they are built.
        if (std::ranges::count(player.Buildings, int{Apartments}, &server::PreparedBuilding::Type) == 0)
            player.Buildings.push_back({.Type = Apartments, .X = 6, .Y = 5, .Level = 1});
        // Enters the hints ahead of the given one as done. For 2 these are 1 and 3; for 5 they are
        // 1, 3, 2 and 4.
        player.HintsDone.insert(HintOrder, std::ranges::find(HintOrder, hint));
        StartGame(player);
    }

    void GainLevels(int count) {
        Get<DebugConsoleCommands>().AddLevel(count);
        WaitForServer();
    }

    template <class Panel>
    bool IsOpen() {
        return Get<IUIManager>().IsViewVisible<Panel>();
    }

    /// The first that the server has not heard of.
    int Hint() {
        // Returns 0 when all hints of the list are done. Since the search follows HintOrder, a
        // result of 2 means that 1 and 3 are already done.
        const auto isDone = [this](int hint) { return Get<IHintTutorial>().IsHintCompleted(HintType{hint}); };
        const int* next = std::ranges::find_if_not(HintOrder, isDone);
        return next == std::end(HintOrder) ? 0 : *next;
    }

    // Tells that no hint is running at this moment, not that none is left.
    bool IsOver() { return !Get<IHintTutorial>().IsHintTutorialActive(); }

    /// Until no other hint begins. Each may wait until nothing has been open for a second.
    void PlayToTheEnd() {
        const auto isOver = [this] {
            return IsOver() && !TryFind("LevelUp") && Get<IPopupManager>().HasNoActivePopup();
        };
        // Starts with 2 seconds of calm and repeats them after each round, because the next hint
        // may begin only after a pause. The loop ends when such a calm passes without anything
        // new.
        for (RunFor(2); !isOver(); RunFor(2)) Player.PlayUntil("the hints to end", isOver);
        // Hint() goes by what the server knows, so its answers must be in before a test asks.
        WaitForServer();
    }

    void PlayWithRestartsUpTo(int hint) {
        // Hint() serves both as the measure of progress and as the condition to stop. A hint that
        // is taken up again may skip steps whose work is already done, and those errors are
        // expected.
        PlayWithRestarts([this] { return Hint(); }, [&] { return Hint() == hint; });
        ForgiveSkippedSteps();
    }

    void PlayToRefusal() {
        // Any popup counts as a refusal. While it is open, nothing may be pointed at, even after 3
        // seconds.
        const auto isRefused = [this] { return !Get<IPopupManager>().HasNoActivePopup(); };
        Player.PlayUntil("a refusal", isRefused);
        RunFor(3);
        EXPECT_FALSE(Player.Look());
    }

    // For a player with premium currency; the purchase has to be confirmed in a second window.
    void BuyWhatIsMissing() {
        PlayToRefusal();
        ClickOn("NotEnoughResources/buy");
        RunFor(0.5);
        ClickOn("Payment/yes");
    }

    /// From the open shop.
    void PlaceFoodSupply() {
        // The building is held over one place for a second and then moved on, all in one press.
        // The final cell lies in row 8, beside the road that StartBefore lays along row 7.
        Press(At(Find<BuildingsShopPanelView>().BuildingItems().front()->GetNode()));
        GlideTo(AtCellOf(BusinessSectorsTypes::Town, {2, 10}), 0.5);
        RunFor(1);
        GlideTo(AtCellOf(BusinessSectorsTypes::Town, {3, 8}), 0.3);
        Release();
        RunFor(1);
        ClickOn("Confirm/accept");
    }

    void TakeHospital() {
        Player.PlayUntil("the hospital in hand", [this] { return Held(); });
    }

    // Null while no building is in the player's hand.
    MapObjectView* Held() { return Get<IConstructionController>().SelectedObjectView(); }

    void Dismiss(std::string_view popup) { ClickOn(fmt::format("{}/close", popup)); }

    int ApartmentsLevel() { return ViewOf(Apartments).MapObjectModel()->Level; }
    int CountOf(Id_IMapObjectType type) { return Get<IGameManager>().GetMapObjectsCountInCity(type); }

    void ExpectLevelFiveWasTaught() {
        WaitForServer();
        // Everything up to 14 is done, and 15 isn't due before a higher level.
        EXPECT_EQ(Hint(), 15);
        EXPECT_EQ(CountOf(Field), 2);
        EXPECT_EQ(CountOf(Hospital), 1);
        EXPECT_GT(Get<IPlayerResources>().GoldCurrency(), 0);
        EXPECT_TRUE(ViewOf(Hospital).MapObjectModel()->IsConnectedToGeneralRoad());
        // An open panel would get in the way of the check that the city obeys the player.
        Get<IUIManager>().HideAll();
        ExpectTheCityIsThePlayers();
    }

    static server::PlayerSetup WithOre(int level) { return {.Level = level, .Products = {{IronOre, 2}}}; }
};

TEST_F(HintsPlay, TheSeaportPaysForTheApartmentsAtLevelThree) {
    // Levels count from 0 in the setup, so 1 and the gain of one make what the test's name calls
    // level three. Without that gain no hint is due yet.
    StartBefore(1, {.Level = 1});
    EXPECT_TRUE(IsOver());
    GainLevels(1);
    TakePictures("hint", [this] { return Hint(); });
    PlayToTheEnd();

    // The four hints 1, 3, 2 and 4 belong to this level, and together they raise the apartments
    // from 1 to 2.
    EXPECT_EQ(Hint(), 5);
    EXPECT_EQ(ApartmentsLevel(), 2);
    ExpectTheCityIsThePlayers();

    ClickBuilding(ViewOf(Seaport));
    RunFor(1.5);
    // A hint may lock buttons to keep the player on its path. None of those locks may outlive it.
    for (const Button* button : Find<SeaportPanelView>().GetNode().GetAllInChildren<Button>())
        EXPECT_TRUE(button->IsEnabled()) << button->GetNode().Name();
}

TEST_F(HintsPlay, ALevelThatIsReachedWithABuildingInHandWaitsForIt) {
    StartBefore(1, {.Level = 1});
    const IMapObject& duplex = *ViewOf(Duplex).MapObjectModel();
    // A copy, since the model's own position changes when the move is accepted.
    const Vector2F before = duplex.MapPosition;
    LiftBuilding(ViewOf(Duplex));
    GlideTo(AtCellOf(BusinessSectorsTypes::Town, {12, 10}), 0.5);
    Release();
    // The duplex has been let go but not yet accepted, so it still counts as in hand. Level-up
    // window and hint have to hold back.
    GainLevels(1);
    RunFor(3);
    EXPECT_TRUE(IsOver());
    EXPECT_FALSE(TryFind("LevelUp"));
    EXPECT_TRUE(Get<ISeaportOrderDeskService>().GetSlot(1)) << "The seaport opens with its orders";

    ClickOn("Confirm/accept");
    EXPECT_FALSE(duplex.MapPosition == before);
    Player.PlayUntil("the hint's first line", [this] { return TryFind("Dialog"); });
    RunFor(2);
    // The search includes hidden buttons, because one that appears later must be locked as well.
    for (const Button* button : Find("Hud/quests").GetAllInChildren<Button>(Search::All))
        EXPECT_FALSE(button->IsEnabled()) << button->GetNode().Name();
    // The touch goes to land that isn't bought yet. While the line is up it must close the line
    // and not offer the land.
    Click(AtCellOf(BusinessSectorsTypes::Town, {2, 18}));
    RunFor(0.5);
    EXPECT_FALSE(TryFind("UnlockArea")) << "the touch only closes the line";
    PlayToTheEnd();
    EXPECT_EQ(Hint(), 5);
    ExpectTheCityIsThePlayers();
}

// The level of the hints is jumped over.
TEST_F(HintsPlay, FarmMetroAndHospitalAreTaughtFromLevelFive) {
    StartBefore(5, {.Level = 3});
    // From 3 to 5 at once, past level 4, on which these hints are taught in the other tests.
    GainLevels(2);
    TakePictures("hint", [this] { return Hint(); });
    PlayToTheEnd();
    ExpectLevelFiveWasTaught();
}

TEST_F(HintsPlay, TheFoodSupplyIsOfferedAtLevelEightAndShownOnceItIsOnTheRoad) {
    StartBefore(15, {.Level = 6, .Coins = 5000});
    GainLevels(1);
    TakePictures("hint", [this] { return Hint(); });
    PlayToTheEnd();
    RunFor(1);
    ASSERT_TRUE(Get<IUIManager>().IsViewVisible<BuildingsShopPanelView>());
    Shot("hint-15-shop");

    PlaceFoodSupply();
    // The building site alone doesn't start the tour; it comes once the kitchen is finished.
    RunFor(20);
    EXPECT_TRUE(IsOver());
    WaitUntil(
        "the tour", [this] { return !IsOver(); }, 20, 0.1);

    MakeMoves(1);
    RunFor(2);
    ShotInBothLanguages("hint-dialog");
    PlayToTheEnd();
    EXPECT_EQ(Hint(), 0);
    ClickOn("FoodSupply/close");
    ExpectTheCityIsThePlayers();
}

TEST_F(HintsPlay, TheFoodSuppliesTourWaitsUntilThePlayerIsThroughWithTheMine) {
    StartBefore(16, {.Level = 7,
                     .Coins = 5000,
                     .Premium = 0,
                     .Buildings = {{PowerPlant, 6, 19, 0, static_cast<int>(AoeLayout::BottomLeft)}}});
    Get<ShowWindowSignal>().Show<BuildingsShopPanelView>(
        BuildingShopData{BusinessSectorsTypes::Town, BuildingsCategories::FoodSupply});
    RunFor(1);
    PlaceFoodSupply();
    RunFor(1);
    ClickBuilding(ViewOf(IronMine));
    WaitUntil(
        "the food supply", [this] { return ViewOf(FoodSupply).MapObjectModel()->IsConstructed(); }, 60, 0.1);
    RunFor(2);
    ClickOn("Mine/buySlot");
    Dismiss("NotEnoughMoney");
    RunFor(2);
    ClickOn("Mine/upgrade");
    RunFor(4);
    Shot("hint-16-waits");
    // The kitchen is finished by now, but the player is still busy in a panel, so the hint must
    // not have cleared it away.
    EXPECT_TRUE(TryFind("Delivery"));

    Get<IUIManager>().HideAll();
    WaitUntil("the tour", [this] { return !IsOver(); });
    // The other way round: a level that is gained during the hint has to wait for the hint's end
    // before it is celebrated.
    GainLevels(1);
    EXPECT_FALSE(TryFind("LevelUp"));
    Player.PlayUntil("the hint to end", [this] { return IsOver(); });
    RunFor(2);
    EXPECT_TRUE(TryFind("LevelUp"));
    PlayToTheEnd();
    EXPECT_EQ(Hint(), 0);
    ExpectTheCityIsThePlayers();
}

TEST_F(HintsPlay, ARoadThatReachesTheFoodSupplyStartsItsTour) {
    // The kitchen stands in row 10, away from the road in row 7. The stroke over rows 8 and 9 in
    // column 12 closes the gap.
    StartBefore(16, {.Level = 7, .Buildings = {{FoodSupply, 12, 10}}});
    LookAt(ViewOf(FoodSupply));
    ClickOn("Hud/roads/open");
    RunFor(1);
    ClickOn("Hud/roads/draw");
    RunFor(1);
    Drag(AtCellOf(BusinessSectorsTypes::Town, {12, 8}), AtCellOf(BusinessSectorsTypes::Town, {12, 9}));
    RunFor(1);
    EXPECT_TRUE(IsOver());

    ClickOn("Confirm/accept");
    RunFor(3);
    // The accepted road isn't enough while the drawing tools are still unfolded; folding them lets
    // the tour begin.
    EXPECT_TRUE(IsOver());
    ClickOn("Hud/roads/fold");
    WaitUntil("the tour", [this] { return !IsOver(); });
    PlayToTheEnd();
    EXPECT_EQ(Hint(), 0);
    ClickOn("FoodSupply/close");
    ExpectTheCityIsThePlayers();
}

TEST_F(HintsPlay, ARestartInTheMiddleOfASeaportHintGoesOnToTheEnd) {
    StartBefore(1, WithOre(2));
    // 5 follows 1, 3, 2 and 4 in the list, so all the seaport's hints are played with restarts.
    PlayWithRestartsUpTo(5);
    EXPECT_EQ(ApartmentsLevel(), 2);
}

TEST_F(HintsPlay, ARestartInTheMiddleOfAFarmHintGoesOnToTheEnd) {
    StartBefore(5, {.Level = 4});
    PlayWithRestartsUpTo(11);
    EXPECT_EQ(Get<IPlayerResources>().GetProductCount(Wheat), 4);
}

TEST_F(HintsPlay, ARestartInTheMiddleOfAnyLaterHintGoesOnToTheEnd) {
    // With the kitchen in place from the start, the hint that offers it and the tour can both be
    // completed, down to 0 for none left.
    StartBefore(11, {.Level = 7, .Products = {{Wheat, 3}}, .Buildings = {{FoodSupply, 13, 8}}});
    PlayWithRestartsUpTo(0);
    EXPECT_EQ(CountOf(Hospital), 1);
    EXPECT_GT(Get<IPlayerResources>().GoldCurrency(), 0);
}

class StrayInputInHints : public HintsPlay, public testing::WithParamInterface<int> {};

TEST_P(StrayInputInHints, NeverStrandsThePlayer) {
    // Level 4 with ore makes the hints from 1 to 14 due in one go, so the stray touches fall among
    // all of them.
    StartBefore(1, WithOre(4));
    PlayAmongStrayTouches(GetParam(), [this] { return Hint() == 15; });
    ForgiveSkippedSteps();
    Get<IUIManager>().HideAll();
    EXPECT_EQ(ApartmentsLevel(), 2);
    ExpectLevelFiveWasTaught();
}

INSTANTIATE_TEST_SUITE_P(HintsPlay, StrayInputInHints, testing::Values(1, 4));

TEST_F(HintsPlay, MissingOreIsBoughtOnTheWay) {
    // No ore in the setup. The player has to follow the way through the premium currency, which
    // logs an error that is expected here.
    StartBefore(3, {.Level = 2, .Premium = 50});
    PlayToTheEnd();
    EXPECT_TRUE(Logged().TakeError("Attempting premium currency route"));
    EXPECT_EQ(ApartmentsLevel(), 2);
    // Only the direction is checked, so a change of prices doesn't break the test.
    EXPECT_LT(Get<IPlayerResources>().HardCurrency(), 50);
}

TEST_F(HintsPlay, WithoutPremiumTheSeaportsHintsGiveUp) {
    StartBefore(2, {.Level = 2, .Premium = 0});
    Player.PlayUntil("a refusal", [this] { return TryFind("NotEnoughMoney"); });
    RunFor(3);
    // The refusal must not leave an arrow behind that points at something the player can't pay
    // for.
    EXPECT_FALSE(Player.Look());
    Dismiss("NotEnoughMoney");
    RunFor(1);
    Get<IUIManager>().HideAll();
    RunFor(5);
    // Ignored on purpose: whether the error appears makes no difference here.
    std::ignore = Logged().TakeError("Attempting premium currency route");
    EXPECT_EQ(Hint(), 5) << "Without the delivery, the last hint has nothing to say";
    ExpectTheCityIsThePlayers();
}

TEST_F(HintsPlay, WithoutWheatTheFarmDoesNotHoldThePlayerAndTheMetroAsksForNothing) {
    StartBefore(5, {.Level = 4, .Products = {{Wheat, 0}}});
    PlayToRefusal();
    // The fields are there, but there is nothing to sow. Once the offer is declined, 7 is given
    // up, and 8, 9 and 10 go with it, since they need a crop.
    EXPECT_EQ(Hint(), 7);
    Dismiss("NotEnoughResources");
    Player.PlayUntil("the next line", [this] { return TryFind("Dialog"); });
    WaitForServer();
    EXPECT_EQ(Hint(), 11) << "There is nothing to harvest";
    PlayToTheEnd();
    EXPECT_EQ(CountOf(Hospital), 1);
    Get<IUIManager>().HideAll();
    ExpectTheCityIsThePlayers();
}

TEST_F(HintsPlay, WheatThatIsBoughtInTheMiddleOfAHintIsSownAndTheHintGoesOn) {
    StartBefore(7,
                {.Level = 4, .Premium = 50, .Products = {{Wheat, 0}}, .Buildings = {{Field, 20, 2}, {Field, 20, 0}}});
    // Two empty fields and no wheat: the player is refused once for each field, so there are two
    // purchases before the hint goes on to the skip button.
    BuyWhatIsMissing();
    BuyWhatIsMissing();
    Player.PlayUntil("the skip button", [this] { return TryFind("Field/skip"); });
    WaitForServer();
    EXPECT_EQ(Hint(), 8);
}

TEST_F(HintsPlay, WhoeverHasBoughtWheatForOneFieldMayDeclineItForTheNext) {
    StartBefore(7,
                {.Level = 4, .Premium = 50, .Products = {{Wheat, 0}}, .Buildings = {{Field, 20, 2}, {Field, 20, 0}}});
    BuyWhatIsMissing();
    PlayToRefusal();
    Dismiss("NotEnoughResources");
    RunFor(3);
    WaitForServer();
    // One field is sown, which is enough for 7 to count as done, and the harvest still has
    // something to teach.
    EXPECT_EQ(Hint(), 8);
}

TEST_F(HintsPlay, TheMetroPaysItsFirstGoldForWhateverThereIsToSpare) {
    StartBefore(11, {.Level = 4, .Products = {{Wheat, 2}}});
    const auto hasGold = [this] { return Get<IPlayerResources>().GoldCurrency() > 0; };
    Scope untilGold;
    // Until the first gold is there, the metro's panel must stay open. The listener hangs on a
    // scope of its own that is reset right after, since the panel may close later.
    Get<WindowClosedSignal>().AddListener(
        untilGold, [](TypeId panel) { EXPECT_NE(panel, TypeId::Of<MetroOrderDeskPanelView>()) << "It closed"; });
    Player.PlayUntil("the gold", hasGold);
    untilGold.Reset();
    // Of two, one is loaded and one is kept to sow.
    EXPECT_EQ(Get<IPlayerResources>().GetProductCount(Wheat), 1) << "The last is the seed";
    PlayToTheEnd();
    EXPECT_EQ(Hint(), 15);
}

TEST_F(HintsPlay, AFullWarehouseEndsTheHintsThatWouldFillIt) {
    // The ore fills the warehouse, so these three hints, which would each add something, are
    // refused in turn.
    StartBefore(5, {.Level = 4, .Products = {{IronOre, 50}}});
    for (const int refusedHint : {8, 9, 10}) {
        PlayToRefusal();
        EXPECT_EQ(Hint(), refusedHint);
        // The second refusal is accepted and leads into the warehouse, which is closed again after
        // the wait. The other two are cancelled.
        ClickOn(refusedHint == 9 ? "WarehouseFull/ok" : "WarehouseFull/cancel");
        RunFor(refusedHint == 9 ? 30 : 4);  // By then the crops are ripe.
        if (refusedHint == 9) ClickOn("Warehouse/close");
    }
    PlayToTheEnd();
    ExpectLevelFiveWasTaught();
}

TEST_F(HintsPlay, ATownWithoutRoomIsOnlyToldOfTheHospital) {
    server::PlayerSetup player{.Level = 4};
    // Together with row 7 from StartBefore, the roads leave no more than one free row between
    // them, which is too little for the hospital.
    for (const int y : {0, 4, 8, 10, 12}) player.Roads.push_back({.FromX = 0, .FromY = y, .ToX = 16, .ToY = y});
    // Rows 2 and 6 are broken where houses stand. In row 6 the road stops at 5 and goes on at 8,
    // because the apartments at (6, 5) take up what is between.
    for (const auto& [y, afterHouse] : {std::pair{2, 9}, std::pair{6, 8}}) {
        player.Roads.push_back({.FromX = 0, .FromY = y, .ToX = 5, .ToY = y});
        player.Roads.push_back({.FromX = afterHouse, .FromY = y, .ToX = 16, .ToY = y});
    }
    StartBefore(13, player);
    PlayToTheEnd();

    EXPECT_EQ(Hint(), 15);
    EXPECT_EQ(CountOf(Hospital), 0);
    // A hint may confine dragging to a part of the map. A spot far from its target must be allowed
    // again.
    EXPECT_TRUE(Get<ICitySectorService>().IsInsideOfDragArea({20, 20}, {2, 2}));
    ExpectTheCityIsThePlayers();
}

TEST_F(HintsPlay, AHospitalThatIsDroppedOnAHouseIsShownWhereThereIsRoom) {
    StartBefore(13, {.Level = 4});
    TakeHospital();
    // StartBefore puts its apartments on exactly this cell, so the place is taken and can't be
    // accepted.
    Drag(AtBuilding(*Held()), AtCellOf(BusinessSectorsTypes::Town, {6, 5}), 0.5);
    RunFor(1);
    EXPECT_FALSE(Find<Button>("Confirm/accept").IsInteractable());
    Shot("hint-13-occupied");
    PlayToTheEnd();
    EXPECT_EQ(CountOf(Hospital), 1);
}

TEST_F(HintsPlay, InABuiltUpStreetTheHospitalIsLedToAFreePlaceBesideTheRoad) {
    // A place beside this short road would look right but have no connection to the rest, so the
    // hint has to pass it over.
    server::PlayerSetup player{.Level = 4, .Roads = {{1, 3, 4, 5, 4}}};  // It leads nowhere.
    // The list leaves out column 6 in row 5, and as it has apartments already, StartBefore adds
    // none there.
    for (const int x : {2, 4, 8, 10, 12}) player.Buildings.push_back({Apartments, x, 5, 1});
    for (const int x : {3, 5, 7, 9, 11, 13}) player.Buildings.push_back({Apartments, x, 8, 1});
    StartBefore(13, player);
    PlayToTheEnd();
    const auto hospital = ViewOf(Hospital).ModelAs<IAoeBuilding>();
    EXPECT_TRUE(hospital->IsConnectedToGeneralRoad());
    EXPECT_GT(hospital->AoeConnected.size(), 3u);
}

TEST_F(HintsPlay, AHospitalMayAlsoBeBuiltAwayFromTheRoad) {
    StartBefore(13, {.Level = 4});
    TakeHospital();
    // The hospital goes back and forth between columns 12 and 9, and the 25th move ends at 12
    // again. The hint must not give up on a player who is merely undecided.
    for (int moves = 0; moves < 25; ++moves) {
        ASSERT_TRUE(Held()) << "He takes his time to choose a place";
        Drag(AtBuilding(*Held()), AtCellOf(BusinessSectorsTypes::Town, {12 - moves % 2 * 3, 11}), 1);
    }
    RunFor(1);
    Shot("hint-13-off-road");
    EXPECT_EQ(Player.Look()->Mode, PointerMode::Drag) << "The hand advises against it";
    // Read before the building is accepted, for after that there is nothing in hand to ask.
    const Vec2i cell = Held()->GridPosition();
    ClickOn("Confirm/accept");
    WaitForServer();
    EXPECT_EQ(ViewOf(Hospital).GridPosition(), cell);
}

TEST_F(HintsPlay, ABuildingThatStandsBehindOthersCanBeTouchedWhereTheArrowPoints) {
    StartBefore(
        14, {.Level = 4,
             .Roads = {{1, 1, 8, 1, 12}, {1, 2, 12, 8, 12}},
             .Buildings = {{Hospital, 6, 10}, {Apartments, 4, 8, 3}, {Apartments, 6, 8, 3}, {Apartments, 4, 10, 3}}});
    const auto isOpen = [this] { return Get<IUIManager>().IsViewVisible<EntertaimentPanelView>(); };
    // Apartments of level 3 stand around the hospital and can cover it on the screen. The arrow
    // has to point at a part of it that a touch really reaches.
    Player.PlayUntil("the hospital's panel", isOpen, 3);
    PlayToTheEnd();
    Get<IUIManager>().HideAll();
    ExpectTheCityIsThePlayers();
}

TEST_F(HintsPlay, TheTouchThatClosesTheLastLineOpensNoHouseBehindIt) {
    StartBefore(14, {.Level = 4, .Buildings = {{Hospital, 6, 8}}});
    MakeMoves(2);
    Player.PlayUntil("the line", [this] { return TryFind("Dialog/tap"); });
    // Aimed at the house behind the line. If the touch went through, the apartments' panel would
    // take the place of the hospital's, which must still be open.
    Click(AtBuilding(ViewOf(Apartments)));
    RunFor(1);
    EXPECT_TRUE(IsOver());
    EXPECT_TRUE(IsOpen<EntertaimentPanelView>());
}

TEST_F(HintsPlay, TheTouchThatClosesTheLastLineCollectsNoTaxesBehindIt) {
    StartBefore(14, {.Level = 4, .Buildings = {{Hospital, 12, 11}}});
    Player.PlayUntil("the line", [this] { return TryFind("Dialog/tap"); });
    const int coins = Get<IPlayerResources>().SoftCurrency();
    // The button above the city hall is clicked by position while the line is up. Coins that stay
    // the same show that the touch went no further.
    ClickOn(ViewOf(CityHall).GetCachedComponent<BuildingAttentionComponent>()->AttentionView()->AttentionButton());
    RunFor(1);
    EXPECT_TRUE(IsOver());
    EXPECT_EQ(Get<IPlayerResources>().SoftCurrency(), coins);
}

TEST_F(HintsPlay, AHintThatKeepsLosingItsTargetGivesUpAndTheNextStartsAnew) {
    StartBefore(5, {.Level = 4});
    // Closing everything takes the field out of the player's hand. The wait also ends when the
    // hint is over, or it would go on in vain after the last loss.
    const auto loseTheField = [this] {
        Player.PlayUntil("a field in hand, or the end", [this] { return Held() || IsOver(); });
        Get<IUIManager>().HideAll();
        RunFor(3);
    };
    const auto awaitHint = [this] {
        WaitUntil(
            "a hint", [this] { return !IsOver(); }, 150, 0.1);
    };
    awaitHint();
    // Ten losses are the most that are tried. The assertion then tells whether the hint gave up or
    // the loop merely ran out.
    for (int losses = 0; !IsOver() && losses < 10; ++losses) loseTheField();
    ASSERT_TRUE(IsOver());

    // The next hint may lose its target once and must still get to its end; the losses of the one
    // before may not count against it.
    awaitHint();
    loseTheField();
    PlayToTheEnd();
    EXPECT_EQ(CountOf(Field), 1) << "The last loss was the second field's";
    Get<IUIManager>().HideAll();
    ExpectTheCityIsThePlayers();
}

TEST_F(HintsPlay, NothingIsPointedAtWhileASkippedCropRipens) {
    StartBefore(7, {.Level = 4, .Buildings = {{Field, 20, 2}, {Field, 20, 0}}});
    Player.PlayUntil("the skip button", [this] { return Hint() == 8 && TryFind("Field/skip"); });
    // This move presses the skip button. Until the crop is ripe there is nothing to do, so nothing
    // may be pointed at.
    MakeMoves(1);
    EXPECT_FALSE(Player.Look());
    PlayToTheEnd();
}

TEST_F(HintsPlay, ASkipCallsBackOnceTheServerKnowsOfEveryHint) {
    StartBefore(11, {.Level = 4, .Products = {{Wheat, 3}}});
    MakeMoves(3);

    bool hasCalledBack = false;
    Scope waiting;
    Get<IHintTutorial>().SkipTutorial({waiting, [&] { hasCalledBack = true; }});
    // The callback waits for the server's answer, so it can't have come within the call itself.
    EXPECT_FALSE(hasCalledBack);
    WaitUntil("the callback", [&] { return hasCalledBack; });
    // More than the 16 of HintOrder: the skip also marks hints that these tests don't play.
    EXPECT_EQ(Server().Snapshot().HintsDone.size(), 18u);

    ClickOn("Metro/close");
    ExpectTheCityIsThePlayers();
}

TEST_F(HintsPlay, AClumsyAndSlowPlayerLearnsEveryLesson) {
    StartBefore(1, {.Level = 7, .Products = {{IronOre, 2}}, .Buildings = {{FoodSupply, 12, 8}}});
    // He misses three times and rests for 40 seconds, which must not be mistaken for someone who
    // wants to be let go.
    Player.Hand = {.Misses = 3, .RestSeconds = 40};
    PlayToTheEnd();
    EXPECT_EQ(Hint(), 0);
    EXPECT_EQ(ApartmentsLevel(), 2);
    EXPECT_EQ(CountOf(Field), 2);
    EXPECT_EQ(CountOf(Hospital), 1);
    EXPECT_GT(Get<IPlayerResources>().GoldCurrency(), 0);
    EXPECT_EQ(Get<IPlayerResources>().GetProductCount(Wheat), 1) << "Of four, the train took three";
}

TEST_F(HintsPlay, WhoeverTouchesTheScreenAgainAndAgainInVainIsLetGo) {
    StartBefore(3, WithOre(2));
    Player.PlayUntil("the seaport's panel", [this] { return IsOpen<SeaportPanelView>(); });
    Scope fault;
    // Locks the button the hint points at, for as long as the scope lives, so that following the
    // arrow leads nowhere.
    Find<SeaportPanelView>().OrderItemsList.at(1)->ShuffleOrderButton->LockWhile(fault);
    Player.PlayUntil("freedom", [this] { return IsOver(); });
    WaitForServer();
    // 3 has given up and counts as done, and 2 is the next in the order.
    EXPECT_EQ(Hint(), 2);
    ClickOn("Seaport/close");
    ExpectTheCityIsThePlayers();

    fault.Reset();
    WaitUntil(
        "the next hint", [this] { return !IsOver(); }, 150, 0.1);
    PlayToTheEnd();
    EXPECT_EQ(ApartmentsLevel(), 2) << "The order that pays for them comes without the swap, too";
}

TEST_F(HintsPlay, WhoeverTouchesTheScreenWhileAHintWaitsInVainIsLetGo) {
    StartBefore(2, WithOre(2));
    Player.PlayUntil("the seaport's panel", [this] { return IsOpen<SeaportPanelView>(); });
    Scope fault;
    Find<SeaportPanelView>().OrderStatusPanel->ActionButton->LockWhile(fault);
    // The first series is 25 touches within 5 seconds, the second 25 within 37.5. The check at the
    // top of the second round shows that the quick ones were not enough; only after the slow ones
    // is the hint over.
    for (const double pause : {0.2, 1.5}) {
        EXPECT_FALSE(IsOver()) << "Quick touches alone are mere impatience";
        for (int touches = 0; touches < 25; ++touches) {
            Click({500, 500});
            RunFor(pause);
        }
    }
    EXPECT_TRUE(IsOver());
}

TEST_F(HintsPlay, WhoeverWantsNoLessonsPlaysFreelyMostOfTheTime) {
    StartBefore(5, {.Level = 4});
    int freeSeconds = 0;
    int heldFor = 0;  // By the second lesson, in the end.
    for (int second = 0; second < 250; ++second) {
        const bool wasFree = IsOver();
        Click({200, 600});
        RunFor(1, 0.25);
        freeSeconds += IsOver();
        // Starts at 1 when a lesson takes hold and grows while it lasts. Free seconds leave it as
        // it is, so in the end it has the length of the latest lesson: free, held, held, free
        // gives 2.
        if (!IsOver()) heldFor = wasFree ? 1 : heldFor + 1;
    }
    EXPECT_GT(freeSeconds, 190);
    EXPECT_LT(heldFor, 18) << "He had shown that he wants none";

    ASSERT_TRUE(IsOver());
    // The wish to be left alone isn't forever: a new level brings lessons again.
    GainLevels(1);
    Player.PlayUntil("the next lesson", [this] { return !IsOver(); });
    ForgiveSkippedSteps();
}

/// A town that isn't as the lessons would have it.
class OddTown : public HintsPlay {
public:
    struct Row {
        const char* Name;
        int NextHint;  ///< The first that is due.
        int HintAfterwards;
        server::PlayerSetup Player;
        void (OddTown::*Act)() = nullptr;  ///< What the player does before the lesson begins, or how he takes it.
        const char* UntrueLine = nullptr;  ///< The end of its term.
    };

protected:
    // For use as an Act. Any popup from then on until the end of the test is a failure that names
    // it.
    void ExpectNoOffer() {
        Get<PopupOpenedSignal>().AddListener(
            _untilTheEnd, [](BasePopupView& popup) { ADD_FAILURE() << popup.GetNode().Name() << " opened"; });
    }

    void ExpectNoWayToTheMetro() {
        Get<WindowOpenedSignal>().AddListener(
            _untilTheEnd, [](TypeId panel) { EXPECT_NE(panel, TypeId::Of<MetroOrderDeskPanelView>()); });
    }

    void ExpectNoLine(std::string_view key) {
        const std::string line = LocalizationUtils::LocalizeL2(fmt::format("Tutorial/TUTORIAL_DIALOG_{}", key));
        // An empty text would differ from whatever the dialog shows, and the check below would
        // prove nothing.
        EXPECT_FALSE(line.empty()) << key;
        // Wraps the hook that is already there instead of replacing it, so checks can be stacked;
        // the one added last runs first.
        Player.BeforeMove = [this, line, act = Player.BeforeMove] {
            if (TryFind("Dialog/line")) {
                EXPECT_NE(Find<Label>("Dialog/line").Text(), line);
            }
            if (act) act();
        };
    }

    /// An arrow alone would not say what the lesson is about.
    void ExpectALineFirst() {
        Player.BeforeMove = [this, act = Player.BeforeMove, hasBegun = false]() mutable {
            // The flag is false only on the first move, which therefore needs a dialog; later
            // moves pass without one. The lambda is mutable because it changes this flag between
            // calls.
            EXPECT_TRUE(std::exchange(hasBegun, true) || TryFind("Dialog/speech"));
            if (act) act();
        };
    }

    void FinishTheApartments() {
        RunFor(5);
        // Apartments of level 0 are still a building site, and a hint about raising them has to
        // wait until they are finished.
        EXPECT_TRUE(IsOver()) << "Nobody lives there yet";
        ClickBuilding(ViewOf(Apartments));
        RunFor(1.5);
        Drag(At(Find<UpgradeWithProductsPanelView>().UpgradeItems.front()->GetNode()), AtBuilding(ViewOf(Apartments)),
             0.5);
        RunFor(5);
        EXPECT_TRUE(IsOver());
        WaitUntil(
            "the lesson", [this] { return !IsOver(); }, 90, 0.1);
    }

    void OpenSeaport() {
        WaitForServer();
        ClickBuilding(ViewOf(Seaport));
        WaitUntil("the seaport's panel", [this] { return IsOpen<SeaportPanelView>(); });
        RunFor(1);
    }

    // The list counts from 0, the order desk from 1: the same order is at(1) here and 2 in
    // SecondOrderWaits.
    SeaportOrderItemView& SecondOrder() { return *Find<SeaportPanelView>().OrderItemsList.at(1); }

    void ClickAndWait(const Component& button) {
        ClickOn(button);
        WaitForServer();
        RunFor(3);
    }

    void SendTheSecondOrder() {
        OpenSeaport();
        ClickAndWait(*SecondOrder().SelectButton);
        ClickAndWait(*Find<SeaportPanelView>().OrderStatusPanel->ActionButton);
        // Sending the order by hand completes the hint about swapping it, although no swap took
        // place.
        EXPECT_TRUE(Get<IHintTutorial>().IsHintCompleted(HintType::SeaportShuffle));
        Get<IUIManager>().HideAll();
    }

    void SwapTheSecondOrder(int times) {
        // The panel may still be open when the hint has led the player there; otherwise it is
        // opened from the map.
        if (!IsOpen<SeaportPanelView>()) OpenSeaport();
        while (times-- > 0) {
            // After a swap the new order takes some time to arrive. A second swap has to wait
            // until the first is through.
            WaitUntil("the order", [this] { return !SecondOrderWaits(); });
            ClickAndWait(*SecondOrder().ShuffleOrderButton);
        }
        RunFor(3);  // The lesson's own swap is over by then.
        Get<IUIManager>().HideAll();
    }

    void SwapTheSecondOrderOnce() { SwapTheSecondOrder(1); }
    void SwapTheSecondOrderTwice() { SwapTheSecondOrder(2); }

    void SwapTheSecondOrderAfterALevel() {
        // Lets the lesson do its own swap first and gains a level in the middle of it. The
        // player's own swap comes after the celebration.
        Player.PlayUntil("the swap", [this] { return SecondOrderWaits(); });
        GainLevels(1);
        Player.PlayUntil("the hint to end", [this] { return IsOver(); });
        const auto hasCelebrated = [this] { return !TryFind("LevelUp") && Get<IPopupManager>().HasNoActivePopup(); };
        RunFor(1);
        Player.PlayUntil("the celebration to end", hasCelebrated);
        SwapTheSecondOrder(1);
    }

    bool SecondOrderWaits() { return Get<ISeaportOrderDeskService>().GetTimeLeft(2) > 0; }

    void DeclineTheOffer() {
        // Sets the hook without keeping an earlier one. The test calls the Act before it adds its
        // own checks, and those wrap this hook.
        Player.BeforeMove = [this] {
            if (TryFind("NotEnoughResources")) Dismiss("NotEnoughResources");
        };
    }

    void SowTheFields() {
        ClickBuilding(ViewOf(Field));
        RunFor(1);
        // One press that isn't released between the fields, so a single stroke sows them all.
        Press(At(Find<AgroFieldPanelView>().DraggableProductItems().front()->GetNode()));
        for (const MapObjectPtr& field : Get<IGameManager>().GetMapObjectsById(Id_IMapObjectType{Field}))
            GlideTo(AtBuilding(*Get<IGameManager>().GetMapObjectView(field)), 0.5);
        Release();
    }

    void PressSlowly() { Player.Hand.PressSeconds = 0.7; }

    void CarryTheKitchen(Vec2i cell) {
        LiftBuilding(ViewOf(FoodSupply));
        GlideTo(AtCellOf(BusinessSectorsTypes::Town, cell), 0.5);
        RunFor(0.2);
        Release();
        ClickOn("Confirm/accept");
        RunFor(3);
    }

    void MoveTheKitchen() {
        // Row 11 is away from the road and row 8 beside the one in row 7, so only the second move
        // may start the tour.
        CarryTheKitchen({12, 11});
        EXPECT_TRUE(IsOver()) << "The tour waits for a road";
        CarryTheKitchen({12, 8});
    }

    void OpenMetro() {
        WaitForServer();
        // Opened by signal, so these Acts don't depend on where the metro stands on the map.
        Get<ShowWindowSignal>().Show<MetroOrderDeskPanelView>();
        RunFor(2);
    }

    MetroTrainView& FirstTrain() { return *Find<MetroOrderDeskPanelView>().OrderTrainViews.front(); }

    void LoadAndChangeTheFirstTrain() {
        OpenMetro();
        // One wagon is loaded before the train is exchanged, so the lesson meets a train other
        // than the one it would expect.
        ClickAndWait(FirstTrain().OrderSlotViews().front()->SlotButton());
        ClickOn(*FirstTrain().GetNode().Find("shuffle"));
        RunFor(5);
        ClickOn("Metro/close");
    }

    void SendTheFirstTrain() {
        OpenMetro();
        for (const auto& wagon : FirstTrain().OrderSlotViews()) {
            // Wagons that are already loaded are passed over, since another click on them would
            // not load anything.
            if (wagon->Model->NeedsLoading()) ClickAndWait(wagon->SlotButton());
        }
        RunFor(6);
        // After the 6 seconds this click on the first wagon is what completes the metro's hint.
        ClickAndWait(FirstTrain().OrderSlotViews().front()->SlotButton());
        EXPECT_TRUE(Get<IHintTutorial>().IsHintCompleted(HintType::SendMetroHint));
        ClickOn("Metro/close");
    }

    // The apartments stay in column 6 as in StartBefore, but row and level vary: row 10 is off the
    // road, level 0 a building site.
    static server::PlayerSetup WithApartments(int row, int level) {
        return {.Level = 2, .Products = {{IronOre, 4}}, .Buildings = {{Apartments, 6, row, level}}};
    }

    // Defined ahead of Rows, whose entries copy it when they are initialized.
    static inline const server::PlayerSetup ThreeFields{
        .Level = 4, .Products = {{Wheat, 3}}, .Buildings = {{Field, 20, 2}, {Field, 20, 0}, {Field, 17, 0}}};

public:
    // Public for the test's parameter list. As a member, it may still take the addresses of the
    // protected Acts.
    static const Row Rows[];

private:
    Scope _untilTheEnd;
};

// The hint afterwards follows from the level: towns of level 2 end at 5, those of level 4 at 15,
// and the one of level 7 at 0, with nothing left. So "TheOreIsSpent" starts with 1 and 3 done and
// must get past 2 and 4 although the ore is missing.
const OddTown::Row OddTown::Rows[] = {
    {"AFieldAcrossBothPlots", 5, 15, {.Level = 4, .Buildings = {{Field, 20, 1}}}},
    {"TwoFieldsElsewhere", 5, 15, {.Level = 4, .Buildings = {{Field, 16, 0}, {Field, 18, 0}}}},
    {"AThirdField", 7, 15, ThreeFields, &OddTown::ExpectNoOffer},
    {"SownFields", 7, 15, ThreeFields, &OddTown::SowTheFields, "FARM_SOW_PLOTS"},
    {"TheSecondOrderIsSent", 1, 5, WithOre(2), &OddTown::SendTheSecondOrder},
    {"TheSecondOrderIsSwapped", 3, 5, WithOre(2), &OddTown::SwapTheSecondOrderAfterALevel},
    {"TheSecondOrderIsSwappedTwice", 3, 5, WithOre(2), &OddTown::SwapTheSecondOrderTwice},
    {"TheOreIsSpent", 2, 5, {.Level = 2, .Premium = 50}, &OddTown::DeclineTheOffer},
    {"NoRoofTile", 4, 5, {.Level = 2}, &OddTown::ExpectNoOffer, "HINT_SEAPORT_FINISH"},
    {"TheSecondOrderPaysTheRoofTile", 3, 5, WithOre(2), &OddTown::SwapTheSecondOrderOnce, "HINT_SEAPORT_CRATE"},
    {"ApartmentsOffTheRoad", 1, 5, WithApartments(10, 1), nullptr, "HINT_SEAPORT_OPEN"},
    {"ABuildingSite", 1, 5, WithApartments(5, 0), &OddTown::FinishTheApartments},
    {"ASlowFinger", 1, 15, WithOre(4), &OddTown::PressSlowly},
    {"AKitchenOffTheRoad", 16, 0, {.Level = 7, .Buildings = {{FoodSupply, 12, 8}}}, &OddTown::MoveTheKitchen},
    {"TheFirstTrainIsChanged", 11, 15, {.Level = 4, .Products = {{Wheat, 3}}}, &OddTown::LoadAndChangeTheFirstTrain},
    {"TheFirstTrainIsSent", 11, 15, {.Level = 4, .Products = {{Wheat, 3}}}, &OddTown::SendTheFirstTrain},
    {"AHospitalThatServesNobody", 14, 15, {.Level = 4, .Buildings = {{Hospital, 12, 8}}}, nullptr, "HOSPITAL_FINISH"},
    {"TheFirstTrainIsNotLoaded", 12, 15, {.Level = 4, .Products = {{Wheat, 0}}}, &OddTown::ExpectNoWayToTheMetro},
};

class LessonsInOddTowns : public OddTown, public testing::WithParamInterface<OddTown::Row> {};

TEST_P(LessonsInOddTowns, LetThePlayerGo) {
    const Row& town = GetParam();
    StartBefore(town.NextHint, town.Player);
    // The Act comes before the checks are hooked in, so moves that it makes itself don't count as
    // the lesson's first move.
    if (town.Act) (this->*town.Act)();
    if (town.UntrueLine) ExpectNoLine(town.UntrueLine);
    ExpectALineFirst();
    PlayToTheEnd();
    Get<IUIManager>().HideAll();  // The next hint may wait for that.
    PlayToTheEnd();
    std::ignore = Logged().TakeError("Attempting premium currency route");
    ForgiveSkippedSteps();
    EXPECT_EQ(Hint(), town.HintAfterwards);
    // One text has a colon where the other has a space, so neither count includes the lines of the
    // other. They differ when a step was begun more often than it should be.
    EXPECT_EQ(Logged().Count("Tutorial hint step: <b>"), Logged().Count("Tutorial hint step ")) << "One began anew";
    Get<IUIManager>().HideAll();
    ExpectTheCityIsThePlayers();
}

// Names the tests after their rows. GoogleTest wants such names to be unique and made of letters,
// digits and underscores.
INSTANTIATE_TEST_SUITE_P(HintsPlay, LessonsInOddTowns, testing::ValuesIn(OddTown::Rows),
                         [](const auto& row) { return row.param.Name; });

}  // namespace

}  // namespace tarvello
