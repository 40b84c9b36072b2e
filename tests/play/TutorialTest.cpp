/*
 * Plays the tutorial through the game's own screens with a simulated player who follows the hints'
 * gestures, and then looks at the city that results. A test first starts the game as a new player,
 * at a chosen step or with a plain start, since the helpers read the running game's objects.
 * Progress is the step number in the player's profile: waits compare it with the wanted step, so a
 * step that is already past also ends them. Between start and finish the tests disturb the play
 * with idle taps, restarts, failed requests, closed windows and a skip.
 */
#include "client/input/InputSignals.h"
#include "core/game/IHardTutorial.h"
#include "harness/LessonTest.h"
#include "mapview/MapObjectView.h"
#include "mapview/land/NonPlayableBuildingView.h"
#include "mapview/maps/CityMapView.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/IMapObject.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/services/IAoeBuilding.h"
#include "panels/shop/BuildingsShopPanelMediator.h"
#include "platform/canvas/controls/Button.h"
#include "platform/render/SpriteRenderer.h"
#include "tutorial/markers/TutorialMapObjects.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/settings/SettingsPanelView.h"

namespace tarvello {

// Declared outside the unnamed namespace below, where the same name would be a new type and the
// visibility check would ask for another view.
class EntertaimentPanelView;

namespace {

class HardTutorialPlay : public LessonTest {
protected:
    /// The hints, which begin at a later level, are out of the way.
    void StartAsNewPlayer() {
        server::PlayerSetup player;
        // Hints 1 to 18 are entered as done before the game starts, so that they cannot come
        // between the player and the lessons.
        for (int hint = 1; hint <= 18; ++hint) player.HintsDone.insert(hint);
        StartGame(player);
    }

    StepType Step() { return Get<IPlayerProfile>().TutorialStep; }
    // Relies on the step values being in playing order, with the finish above the lessons.
    bool IsOver() { return Step() >= StepType::TutorialFinished; }

    void StartAt(StepType step, server::PlayerSetup town) {
        // Settled comes first, and the two tutorial fields are set afterwards, so that they win
        // over whatever it filled in.
        server::PlayerSetup player = Settled(std::move(town));
        player.LessonsDone = false;
        player.TutorialStep = static_cast<int>(step);
        StartGame(player);
    }

    void PlayUpTo(StepType step) {
        Player.PlayUntil(EnumName(step), [&] { return Step() >= step; });
    }

    // TryFind answers first, so a missing confirm button means "no" and the button itself is not
    // asked for.
    bool CanAccept() { return TryFind("Confirm/accept") && Find<Button>("Confirm/accept").CanBeUsed(); }

    Vec2 AtTown(Vec2i cell) { return AtCellOf(BusinessSectorsTypes::Town, cell); }

    void DragAndRest(Vec2 from, Vec2 to) {
        Press(from);
        // The finger glides for 0.4 seconds and rests for 0.1 before it lifts, so the drop happens
        // at the end point and not in full motion. The three frames afterwards let the game react
        // before a test asks about the result.
        GlideTo(to, 0.4);
        RunFor(0.1);
        Release();
        RunFrames(3);
    }

    void ExpectTheLessonsWereLearned() {
        // The cells are the ones the lessons mark, so a building that was put anywhere else fails
        // here even if the tutorial did finish.
        const auto cellOf = [this](Id_IMapObjectType type) { return ViewOf(type.Value).GridPosition(); };
        EXPECT_EQ(cellOf(Duplex), Vec2i(5, 8));
        EXPECT_EQ(cellOf(Apartments), Vec2i(6, 5));
        EXPECT_EQ(cellOf(PowerPlant), Vec2i(6, 19));
        EXPECT_EQ(cellOf(School), Vec2i(2, 5));
        EXPECT_EQ(ViewOf(Apartments).MapObjectModel()->Level, 1);
        EXPECT_EQ(Get<IPlayerProfile>().CurrentLevelData().CurrentLevel, 1);
        ExpectTheCityIsThePlayers();
    }
};

TEST_F(HardTutorialPlay, ANewPlayerWhoFollowsThePointerFinishesEveryStep) {
    StartAsNewPlayer();
    TakePictures("tutorial", [&] { return static_cast<int>(Step()); });
    PlayUpTo(StepType::TutorialFinished);

    ExpectTheLessonsWereLearned();
    Shot("tutorial-over");
}

TEST_F(HardTutorialPlay, AClumsyAndSlowPlayerFinishesEveryStep) {
    StartAsNewPlayer();
    // Set after the start and before the play: three misses and rests of 40 seconds put the player
    // far behind the pace of the pointer.
    Player.Hand = {.Misses = 3, .RestSeconds = 40};
    PlayUpTo(StepType::TutorialFinished);
    ExpectTheLessonsWereLearned();
}

TEST_F(HardTutorialPlay, WhoeverOnlyTapsForThreeMinutesInEveryLessonStillLearnsThemAll) {
    StartAsNewPlayer();
    while (!IsOver()) {
        const StepType lesson = Step();
        // 120 taps with 1.5 seconds after each make the 180 seconds of the test's name. The loop
        // stops early when a tap moves the step on, and a moment without a gesture still uses up
        // its time.
        for (int taps = 0; taps < 120 && Step() == lesson; ++taps) {
            if (const auto gesture = Player.Look()) Click(gesture->From);
            RunFor(1.5, 0.25);
        }
        // Proper play takes over for the rest of this lesson. If the taps have already finished
        // it, the condition holds from the start.
        Player.PlayUntil("the next lesson", [&] { return Step() != lesson; });
    }
    ExpectTheLessonsWereLearned();
}

TEST_F(HardTutorialPlay, AStepNeverBeginsAnewUnderThePlayersFinger) {
    StartAsNewPlayer();
    MakeMoves(5);
    RunFor(2);
    // Twenty seconds of taps beside the target, then a drag that takes three seconds. A step that
    // began anew during either would take the drawn road away, and there would be nothing to
    // accept.
    for (int taps = 0; taps < 20; ++taps) {
        Click({200, 200});
        RunFor(1);
    }
    Press(AtTown({1, 7}));
    GlideTo(AtTown({7, 7}), 3);
    Release();
    RunFor(1);
    EXPECT_TRUE(CanAccept());
}

TEST_F(HardTutorialPlay, AStepThatCannotBeDoneEndsTheTutorial) {
    StartAsNewPlayer();
    PlayUpTo(StepType::BuildApartments);
    Scope fault;
    // The lock lasts as long as the scope, so the lesson's button stays dead while the player
    // keeps trying.
    Find<Button>("Hud/city").LockWhile(fault);
    Player.Hand.RestSeconds = 1;
    Player.PlayUntil(
        "freedom", [this] { return IsOver(); }, 400);
    // The button is released before the last check, which is about a city in normal use.
    fault.Reset();
    ExpectTheCityIsThePlayers();
}

TEST_F(HardTutorialPlay, ARestartInTheMiddleOfAnyStepGoesOnToTheEnd) {
    StartAsNewPlayer();
    // The first function tells which step is being played, the second when to stop. Both read the
    // profile anew, because a restart replaces the running game.
    PlayWithRestarts([&] { return static_cast<int>(Step()); }, [&] { return IsOver(); });
    ForgiveSkippedSteps();
    ExpectTheLessonsWereLearned();
}

class StrayInput : public HardTutorialPlay, public testing::WithParamInterface<int> {};

TEST_P(StrayInput, NeverStrandsThePlayer) {
    StartAsNewPlayer();
    // The parameter is handed on unchanged, so each value is a run of its own. The stray touches
    // end at the last tax lesson, and the remainder is played without them.
    PlayAmongStrayTouches(GetParam(), [&] { return Step() >= StepType::CollectTaxesFinish; });
    PlayUpTo(StepType::TutorialFinished);
    ForgiveSkippedSteps();
    ExpectTheLessonsWereLearned();
}

INSTANTIATE_TEST_SUITE_P(HardTutorialPlay, StrayInput, testing::Values(1, 2));

TEST_F(HardTutorialPlay, OnlyTheMarkedCellsAreAccepted) {
    StartAsNewPlayer();

    MakeMoves(1);
    ShotInBothLanguages("tutorial-dialog");
    MakeMoves(4);
    RunFor(2);
    // Row 9 lies beside the marked road in row 7, so this drag must leave nothing to accept.
    DragAndRest(AtTown({2, 9}), AtTown({4, 9}));
    EXPECT_FALSE(CanAccept());

    // A road that stops short is drawn on, and one that goes too far ends with the marks.
    DragAndRest(AtTown({3, 7}), AtTown({5, 7}));
    EXPECT_FALSE(CanAccept());
    DragAndRest(AtTown({5, 7}), AtTown({9, 7}));
    Shot("tutorial-road-half");
    PlayUpTo(StepType::ReplaceDuplex);
    const CityMapView& town = *Get<IGameManager>().GetMapView(BusinessSectorsTypes::Town);
    // The drag went on to x = 9, but the road must end at x = 7: cells 1 to 7 have an element, 8
    // and 9 have none. The cell in row 9 checks that the first drag left no trace either.
    for (int x = 1; x <= 9; ++x) EXPECT_EQ(town.GetRoadElement(Vec2i{x, 7}) != nullptr, x <= 7) << x;
    EXPECT_FALSE(town.GetRoadElement({3, 9}));

    MakeMoves(1);
    RunFor(1);
    // The duplex belongs on (5, 8). Cell (1, 8) also lies along the road, yet it must be refused
    // because it is not the marked one.
    DragAndRest(Player.Look()->From, AtTown({1, 8}));
    EXPECT_FALSE(CanAccept());
    PlayUpTo(StepType::BuildApartments);

    // A click on the card buys nothing, and its price shows that.
    MakeMoves(2);
    RunFor(1);
    EXPECT_FALSE(Find<Button>("Shop/price").IsInteractable());
    Click(Player.Look()->From);
    EXPECT_FALSE(Get<IConstructionController>().IsBuildModeEnabled());
    PlayUpTo(StepType::StartApartmentConstruction);
}

struct FirstDrop {
    StepType Lesson;
    Vec2i Window;
    Vec2 Miss;  // By how much the player misses the end of the hand's way, in pixels.
};

class DropFromTheShop : public HardTutorialPlay, public testing::WithParamInterface<FirstDrop> {};

TEST_P(DropFromTheShop, LiesOnItsPlot) {
    const FirstDrop& drop = GetParam();
    // The town already has what earlier lessons leave behind: a road from (1, 7) to (7, 7) and the
    // apartments at level 1.
    StartAt(drop.Lesson, {.Level = 1, .Roads = {{1, 1, 7, 7, 7}}, .Buildings = {{Apartments, 6, 5, 1}}});
    // The window is resized before the shop opens and the gesture is read, so both ends of the
    // drag belong to the new size.
    Resize(drop.Window);
    Player.PlayUntil("the shop", [this] { return TryFind("Shop"); });
    RunFor(3);
    DragAndRest(Player.Look()->From, Player.Look()->To + drop.Miss);
    EXPECT_TRUE(CanAccept());
}

// The misses go up to 40 pixels sideways and 20 upwards, at four window sizes and shapes in part
// shared, and the building must still snap to its plot.
INSTANTIATE_TEST_SUITE_P(HardTutorialPlay, DropFromTheShop,
                         testing::Values(FirstDrop{StepType::BuildIndustryPowerPlant, {1280, 720}, {0, 0}},
                                         FirstDrop{StepType::BuildIndustryPowerPlant, {1920, 1080}, {-40, 10}},
                                         FirstDrop{StepType::BuildSchool, {1280, 720}, {30, 15}},
                                         FirstDrop{StepType::BuildSchool, {800, 900}, {0, -20}}));

TEST_F(HardTutorialPlay, TheMarkOfARoadCoversItsCellsWhicheverWayItLeads) {
    StartGame();
    auto& markers = Get<TutorialMapObjects>();
    markers.SetActive(true);
    const Vector2F start{7, 5};
    for (const Vector2F end : {Vector2F{7, 9}, Vector2F{7, 2}, Vector2F{11, 5}, Vector2F{3, 5}}) {
        markers.ShowRoadPlace(BusinessSectorsTypes::Town, start, end);
        const Node& mark = *markers.RoadStart().Parent();
        const auto& strip = *mark.GetInChildren<SpriteRenderer>();
        // Takes a corner from the strip's own space through the world into the mark's space, where
        // the start cell begins at zero and one unit is one cell.
        const auto cornerOf = [&](Vec3 corner) { return mark.ToLocal(strip.GetNode().ToWorld(corner)); };
        const Vec3 one = cornerOf(strip.LocalBounds().Min);
        const Vec3 other = cornerOf(strip.LocalBounds().Max);

        // The strip may be turned, so its corners are sorted before they are compared. From (7, 5)
        // to (7, 2) the way is -3, and the strip must reach from -3 to 1: four cells, with the
        // start and the end both covered.
        const Vec3 way{end.X - start.X, 0, end.Y - start.Y};
        EXPECT_LT(glm::distance(glm::min(one, other), glm::min(way, Vec3{0})), 0.01f) << end.ToString();
        EXPECT_LT(glm::distance(glm::max(one, other), glm::max(way, Vec3{0}) + Vec3{1, 0, 1}), 0.01f) << end.ToString();
    }
}

TEST_F(HardTutorialPlay, AStepStartsAnewWhenItsTargetIsCoveredOrClosed) {
    StartAsNewPlayer();
    PlayUpTo(StepType::ReplaceDuplex);
    Player.PlayUntil("the duplex in hand", [this] { return Get<IConstructionController>().HasChangeInHand(); });
    // Closes the windows while the duplex is in hand. The step has to recover by itself, or the
    // next wait would not end.
    Get<IUIManager>().HideAll();
    PlayUpTo(StepType::BuildApartments);
    MakeMoves(1);
    Get<ShowWindowSignal>().Show<SettingsPanelView>();
    WaitUntil("the first line again", [this] { return TryFind("Dialog/speech"); });
    // Clicks as soon as the line is back, like a player whose tap was meant for what was there
    // before.
    Click({640, 300});
    EXPECT_TRUE(TryFind("Dialog/speech")) << "a tap that was on its way closed the line unread";
    RunFor(1.5);

    MakeMoves(2);
    RunFor(1);
    Get<IUIManager>().HideAll();
    WaitUntil("the first line again", [this] { return TryFind("Dialog/speech"); });
    PlayUpTo(StepType::StartApartmentConstruction);
}

TEST_F(HardTutorialPlay, ATapThroughASpeechKeepsThePanelThatItExplains) {
    StartAt(StepType::SchoolAoE, {.Level = 1, .Roads = {{1, 1, 7, 7, 7}}, .Buildings = {{School, 2, 5}}});
    Player.PlayUntil("the line about the area", [this] { return TryFind("Dialog/speech"); });
    // The signal is sent directly, as though the tap had gone through the speech to the building
    // behind it.
    Get<SignalOnNonPlayableBuildTap>().Dispatch(*GetScene().FindFirst<NonPlayableBuildingView>());
    RunFor(1);
    EXPECT_TRUE(Get<IUIManager>().IsViewVisible<EntertaimentPanelView>());
}

TEST_F(HardTutorialPlay, TheOfferToReloadCanBePressedWhateverTheTutorialWasDoing) {
    StartAsNewPlayer();
    const auto failAndReload = [this](const char* path) {
        // The fault has to be in place before the player goes on, because it is the play that
        // sends the request which fails.
        Server().Inject({.Path = path, .Kind = server::FaultKind::Status, .Status = 500});
        Player.PlayUntil("the failure", [this] { return TryFind("NetworkError"); });
        RunFor(3);
        ClickOn("NetworkError/reload");
        RunFor(1);
        WaitUntilReady();
    };
    failAndReload("/v1/user/tutorial");  // With the screen's canvas switched off.
    PlayUpTo(StepType::BuildApartments);
    failAndReload("/v1/user/building/*");  // Under a veil.
    PlayUpTo(StepType::BuildIndustryPowerPlant);

    ForgiveSkippedSteps();
    // The injected failure leaves an error in the log. It is taken out here because this test
    // expects it.
    std::ignore = Logged().TakeError("500");
}

TEST_F(HardTutorialPlay, WhoeverStillClicksWhenALineComesUpSeesIt) {
    StartAt(StepType::CollectTaxes, {.Level = 1});
    Player.PlayUntil("the coins", [this] { return TryFind("Taxes/collect") && Player.Look(); });
    // The position is kept from before the first click, since later clicks must land on the same
    // spot even if the button has gone.
    const Vec2 collect = At("Taxes/collect");
    for (int clicks = 0; clicks < 3; ++clicks) {
        Click(collect);
        WaitForServer();
        RunFor(0.3);
    }
    EXPECT_TRUE(TryFind("Dialog/speech"));
}

TEST_F(HardTutorialPlay, TheTouchThatClosesTheVeryLastLineOpensNothingWhenTheMapComesBackUnderIt) {
    StartAt(StepType::CollectTaxesFinish, {.Level = 1});
    Player.PlayUntil("the line", [this] { return TryFind("Dialog/tap"); });
    const Vec2 cityHall = AtBuilding(ViewOf(CityHall));
    // The press alone ends the tutorial, so the release reaches a map that is already open to the
    // player. That release must not count as a click on the city hall.
    Press(cityHall);
    WaitForServer();
    EXPECT_TRUE(IsOver());
    Release();
    RunFor(1);
    EXPECT_FALSE(TryFind("Taxes"));

    Click(cityHall);
    RunFor(1);
    EXPECT_TRUE(TryFind("Taxes")) << "the next one counts";
}

TEST_F(HardTutorialPlay, ASkipInTheMiddleOfAStepLeavesNothingBehind) {
    StartAsNewPlayer();
    PlayUpTo(StepType::BuildApartments);
    MakeMoves(1);
    // Makes sure that the step has really left shop data behind; otherwise the skip would have
    // nothing to clear and the test would prove nothing.
    ASSERT_TRUE(BuildingsShopPanelMediator::CategoryData);

    Get<IHardTutorial>().SkipTutorial();
    WaitForServer();
    ExpectTheCityIsThePlayers();
    ClickOn("Hud/city");
    RunFor(2);
    EXPECT_FALSE(Player.Look());
}

TEST_F(HardTutorialPlay, ASlotIsFreeOnlyWhileTheLessonGivesItAway) {
    constexpr int TowardsMine = static_cast<int>(AoeLayout::BottomLeft);
    StartAt(StepType::AddMineProductionSlot, {.Level = 1, .Buildings = {{PowerPlant, 6, 19, 0, TowardsMine}}});
    Player.PlayUntil("the mine's panel", [this] { return TryFind("Mine/buySlot"); });
    EXPECT_EQ(TextOf("Mine/buySlot"), "Free");

    Get<IHardTutorial>().SkipTutorial();
    WaitForServer();
    // The panel is closed and opened again, so that the price is read from a fresh panel after the
    // skip.
    Get<IUIManager>().HideAll();
    RunFor(1);
    ClickBuilding(ViewOf(IronMine));
    RunFor(1);
    EXPECT_EQ(TextOf("Mine/buySlot"), "2");
}

TEST_F(HardTutorialPlay, ABuildWithoutTheTutorialJumpsToItsEnd) {
    // The setting is replaced before the start, because the game decides about the tutorial while
    // it starts.
    OverrideSettings("BuildSettings", R"({"DisableHardTutorial": true})");
    StartAsNewPlayer();
    ExpectTheCityIsThePlayers();
}

}  // namespace

}  // namespace tarvello
