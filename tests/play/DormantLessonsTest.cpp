/*
 * Plays tutorial steps, hints and storyline films that the game itself doesn't start, by creating
 * them through the binder or instantiating them under the root. The fixture subscribes to the
 * completion signal, starts one step and lets a simulated player follow it until the shared
 * completion flag is set; films use the same flag with a signal of their own. Changes to the
 * balance must come before the game starts, because they redirect the server to a changed copy of
 * the data. The tests then look at the town, the stock or the log for what a step left behind.
 */
#include "client/resources/AssetBundleResourcesPolicy.h"
#include "core/game/IHardTutorial.h"
#include "harness/LessonTest.h"
#include "mapview/MapObjectView.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/quests/IUserQuestData.h"
#include "model/services/IAoeBuilding.h"
#include "platform/assets/AssetLibrary.h"
#include "platform/assets/Bundle.h"
#include "platform/render/Camera.h"
#include "platform/storage/Files.h"
#include "platform/templates/TemplateLibrary.h"
#include "platform/values/Text.h"
#include "tutorial/TutorialSignals.h"
#include "tutorial/bubbles/BubbleMessages.h"
#include "tutorial/hints/HappinessHints.h"
#include "tutorial/sequel/FarmSequel.h"
#include "tutorial/sequel/IndustrySequel.h"
#include "tutorial/sequel/TownSequel.h"
#include "tutorial/soft/SoftTutorialView.h"
#include "tutorial/storyline/StorylineView.h"

namespace tarvello {

namespace {

constexpr int Running = 3, Achieved = 4;
// Prepared buildings take the layout of their area as a plain number after the level, hence the
// cast.
constexpr int BottomLeft = static_cast<int>(AoeLayout::BottomLeft);

// The first scene lasts 5 seconds: Dawn runs for 2, then waits out a delay of 1 and runs for 2
// again. Rise comes 1 second into the clip, but only the first item ties the sun to it, so the sun
// is up from second 1 to 2 and stays down during the repeat. The second scene adds 2 seconds,
// which makes 7 in all.
constexpr const char* Film = R"(<Node name="Film">
  <StorylineView StoryCamera="#camera" TabledCameraSize="7" PhoneCameraSize="4" Scenes="#first #second" SkipButton="#skip"/>
  <Node id="camera" active="false"><Camera IsMain="false" Depth="1"/></Node>
  <Canvas sortOrder="99"><Button id="skip" text="Skip" anchor="Center"/></Canvas>
  <Node id="first" active="false">
    <Animator><Clips>
      <Clip name="Dawn">
        <Tracks><Track target="#sun" property="scale" keys="0: 1, 2: 2"/></Tracks>
        <Events><Event time="1" name="Rise"/></Events>
      </Clip>
    </Clips></Animator>
    <StorylineScene SkeletonAnimation="#first"><Animations>
      <Item AnimationName="Dawn">
        <EventObjects><Item EventName="Rise" AdditionalObjects="#sun" IsDisabledAfterComplete="true"/></EventObjects>
      </Item>
      <Item AnimationName="Dawn" Delay="1"/>
    </Animations></StorylineScene>
    <Node id="sun" active="false"/>
  </Node>
  <Node id="second" active="false">
    <Animator><Clips><Clip name="Day"><Tracks><Track property="scale" keys="0: 1, 2: 2"/></Tracks></Clip></Clips></Animator>
    <StorylineScene SkeletonAnimation="#second"><Animations><Item AnimationName="Day"/></Animations></StorylineScene>
  </Node>
</Node>)";

/// What nothing in the game starts is started by hand here.
class DormantLessons : public LessonTest {
protected:
    template <class Step>
    void Start() {
        // The flag is cleared and the listener added before the step starts, so a step that
        // completes at once is still noticed. The listener captures its own copy of the step's
        // handle, which it needs to deactivate the step after this method has returned.
        IsComplete = false;
        const auto step = GetContext().Binder().Create<Step>();
        Get<TutorialStepCompleteSignal>().AddOnce(Listening, [this, step] {
            step->Deactivate();
            IsComplete = true;
        });
        step->StartTutorialStep();
    }

    // Moves are counted over the whole test, not per step, so all steps of one test share a budget
    // of fewer than 60. The assertion leaves only this method; a Play with further steps goes on
    // to the next one.
    void Finish() {
        const auto isComplete = [this] { return IsComplete; };
        while (Player.MakeOneMove(isComplete, 90)) ASSERT_LT(++_moves, 60);
    }

    // The fold runs from left to right and finishes one step before it starts the next, so the
    // order of the template arguments is the order of play.
    template <class... Steps>
    void Play() {
        ((Start<Steps>(), Finish()), ...);
    }

    /// The steps only point at the field, and leave the tool of its panel to the player.
    template <class Step>
    void WorkTheField(std::string_view tool) {
        // Play would not do here, since the player has to drag the tool himself. Two moves and a
        // second bring up the field's panel, in which the tool is looked up by its node name, such
        // as "sickle".
        Start<Step>();
        MakeMoves(2);
        RunFor(1);
        Drag(At(tool), AtBuilding(ViewOf(Field)));
        WaitUntil("the step's end", [this] { return IsComplete; });
    }

    /// Some steps want what the shipped balance has no use for. Only before the game starts.
    void ChangeBalance(const std::string& file, std::string_view text, std::string_view replacement) {
        // The first call copies the shipped folder and points the server to the copy. A second
        // call finds the folder already in place and edits the same copy, so several changes add
        // up, as in the mill's test.
        const std::filesystem::path folder = _changedData.Path() / "balance";
        if (ServerSetup.BalanceFolder != folder) std::filesystem::copy(ServerSetup.BalanceFolder, folder);
        ServerSetup.BalanceFolder = folder;
        const std::string table = Files::Read(folder / file).value();
        // A text that is no longer in the table would otherwise be replaced nowhere, and the test
        // would run on the shipped balance unnoticed.
        ASSERT_NE(table.find(text), std::string::npos) << text;
        Files::Write(folder / file, ReplaceAll(table, text, replacement));
    }

    int Stock(Id_Product product) { return Get<IPlayerResources>().GetProductCount(product); }

    /// Whether the step, which is cut short after a moment, gives the player something to do.
    template <class Step>
    bool HasScript() {
        // The step is never completed here, so it has to be deactivated by hand before the next
        // one is tried.
        const auto step = GetContext().Binder().Create<Step>();
        step->StartTutorialStep();
        RunFor(0.3);
        step->Deactivate();
        return step->ActionsToDoList.size() > 1;  // The first waits for the loading.
    }

    template <class... Steps>
    void ExpectScripts(bool expected) {
        // The type is passed along for its name, so a failure tells which of the listed steps was
        // wrong.
        const auto check = [expected](TypeId step, bool hasScript) { EXPECT_EQ(hasScript, expected) << step.Name(); };
        (check(TypeId::Of<Steps>(), HasScript<Steps>()), ...);
    }

    /// Once their buildings stand, the steps that build have nothing to do, and those that produce have.
    void ExpectBuildingSteps(bool areBuilt) {
        // The road counts among the buildings: its step must have nothing to do as soon as a road
        // leads to the smelter.
        ExpectScripts<BuildSmelterTutorialView, BuildRoadToSmelterTutorialView, BuildAgroFieldTutorialView>(!areBuilt);
        ExpectScripts<ProduceIronBarTutorialView, CollectIronBarTutorialView, ProduceWheatTutorialView,
                      CollectWheatTutorialView, ProduceFlourTutorialView, CollectFlourTutorialView>(areBuilt);
        // A step with nothing to do logs an error that it was skipped, which is expected here.
        ForgiveSkippedSteps();
    }

    // A hint that is started by hand may log this on completion. The result is ignored, so a log
    // without the error is fine too.
    void ForgiveHintWithoutRunner() { std::ignore = Logged().TakeError("Completed hint step isn't equal"); }

    void PlayFilm() { PlayFilm(*Service<TemplateLibrary>().Build(Film, "Film.xml")); }

    void PlayFilm(const Node& film) {
        IsComplete = false;
        // Subscribed before the story starts, for the same reason as in Start.
        Get<SignalOnStorylineCompleted>().AddOnce(Listening, [this] { IsComplete = true; });
        Root().Instantiate(film).Require<StorylineView>().PlayStory();
    }

    // Holds the listeners of steps and films, as well as the loading routine of the shipped film.
    Scope Listening;
    bool IsComplete = false;

private:
    TempFolder _changedData;
    // Never reset, see Finish.
    int _moves = 0;
};

TEST_F(DormantLessons, TheFilmPlaysItsClipsAndScenesInTurnOrIsSkipped) {
    StartGame();
    PlayFilm();
    // This is the film's PhoneCameraSize; the wider TabledCameraSize is expected after the resize
    // to 1024 by 768 below.
    EXPECT_EQ(Find<Camera>("Film/camera").OrthographicSize, 4);
    // The sun is looked for in the middle of each second, at 0.5, 1.5, 2.5, 3.5 and 4.5. It is up
    // only at 1.5; at 4.5 the clip has passed Rise a second time without raising it.
    for (const bool isSunUp : {false, true, false, false, false}) {
        RunFor(0.5);
        EXPECT_EQ(TryFind("Film/sun") != nullptr, isSunUp);
        RunFor(0.5);
    }
    // Now at 5.5 seconds: the first scene ended at 5 and the second runs until 7. The 2 seconds
    // that follow lead to 7.5, past the end.
    RunFor(0.5);
    EXPECT_FALSE(TryFind("Film/first"));
    EXPECT_FALSE(IsComplete);
    RunFor(2);
    EXPECT_TRUE(IsComplete);
    EXPECT_FALSE(TryFind("Film"));

    Resize({1024, 768});
    PlayFilm();
    EXPECT_EQ(Find<Camera>("Film/camera").OrthographicSize, 7);
    RunFor(1);
    ClickOn("Film/skip");
    EXPECT_TRUE(IsComplete);
    // The scene must have a main camera again after a film that was cut short.
    EXPECT_TRUE(Camera::Main(GetScene()));
}

TEST_F(DormantLessons, TheShippedFilmPlaysToItsEnd) {
    StartGame();
    // A cast to a reference throws when another resources policy is bound, which ends the test
    // here instead of at a null pointer later.
    auto& resources = dynamic_cast<AssetBundleResourcesPolicy&>(Get<IResourcesPolicy>());
    const auto file = AssetLibrary::BuiltIn().StreamingFolder() / "AssetBundles/StandaloneLinux64/storyline";
    StartRoutine(Listening, resources.LoadStoryline(std::make_shared<Bundle>("storyline", Files::Read(file).value())));
    // The routine loads over several frames, and GetStoryline stays null until it is through.
    WaitUntil("the film", [&] { return resources.GetStoryline() != nullptr; });

    PlayFilm(*resources.GetStoryline());
    // A scene takes about 6 seconds. The pictures are taken at 2, 8 and 14, and the film must be
    // over at 18.
    for (const char* scene : {"valley", "fields", "town"}) {
        RunFor(2);
        EXPECT_TRUE(TryFind(fmt::format("Storyline/{}/speech", scene))) << scene;
        Shot(fmt::format("storyline-{}", scene));
        RunFor(4);
    }
    EXPECT_TRUE(IsComplete);
}

TEST_F(DormantLessons, AnAnchorHoldsOneBubbleUntilItsTimeIsUp) {
    StartGame();
    int clicks = 0;
    int hidings = 0;
    // The 2 is the bubble's time in seconds. Both callbacks hang on the fixture's scope and count
    // into the test's variables.
    const auto show = [&](std::string_view anchor, BubbleMessageType kind) {
        Get<ShowBubbleMessageSignal>().Dispatch({kind,
                                                 "SHARED_BTN_CLAIM",
                                                 Ref<Node>{TryFind(anchor)},
                                                 {0, 70},
                                                 2,
                                                 {Listening, [&] { ++clicks; }},
                                                 {Listening, [&] { ++hidings; }}});
    };
    const auto shown = [this] { return Root().GetAllInChildren<BubbleMessageView>(); };

    show("Hud/city", BubbleMessageType::OneLineText);
    show("Hud/city", BubbleMessageType::OneLineText);
    // The second bubble on the same anchor pushed out the first, which reported its hiding.
    EXPECT_EQ(hidings, 1);
    show("roads/open", BubbleMessageType::TextWithImage);
    ASSERT_EQ(shown().size(), 2u);
    RunFor(0.2);
    Shot("bubble-messages");
    ClickOn(*shown().front());
    EXPECT_EQ(clicks, 1);

    // After the click and two requests for the same anchor, the count has risen from 1 to 2: a
    // bubble reports its hiding once, and a request that finds none does nothing.
    for (int twice = 0; twice < 2; ++twice) Get<HideBubbleMessageSignal>().Dispatch({Ref<Node>{TryFind("Hud/city")}});
    EXPECT_EQ(hidings, 2);
    RunFor(2);
    // The bubble at the roads got no request. It was shown more than 2 seconds ago, so its time
    // ran out.
    EXPECT_EQ(hidings, 3);
    EXPECT_TRUE(shown().empty());
}

TEST_F(DormantLessons, EveryStepBeyondTheEndStartsInABareCity) {
    StartGame(Settled({.Level = 5}));
    ExpectScripts<BuildIronMineTutorialView, FinishIndustryQuestTutorialView, FinishAgroQuestTutorialView,
                  BuildMillTutorialView, BuildAgroPowerPlantTutorialView, UpgradeWarehouseTutorialView,
                  UpgradeCityHallTutorialView>(true);
    ExpectScripts<RepairCityHallTutorialView, SendCityOrderTutorialView, CollectCityOrderTutorialView,
                  FinishCityOrderQuestTutorialView>(false);
    ExpectBuildingSteps(false);
}

TEST_F(DormantLessons, TheStepsBeyondTheEndFindTheirBuildings) {
    // The road is part of the setup because the step that builds it is among those that must find
    // nothing left to do.
    StartGame(Settled({.Level = 5,
                       .Roads = {{.Sector = 3, .FromX = 9, .FromY = 15, .ToX = 9, .ToY = 20}},
                       .Buildings = {{Smelter, 6, 15}, {Field, 20, 2}, {FlourMill, 2, 2}}}));
    ExpectBuildingSteps(true);
}

TEST_F(DormantLessons, TheIndustrysStepsLeadFromANewSmelterToAnIronBar) {
    constexpr int SmeltingQuest = 23;  // The last step waits for its fanfare.
    // The quest asks for 3 bars as shipped, but the test smelts a single one. With 1 the quest is
    // achieved by that bar.
    ChangeBalance("quests.json", R"(["iron_bar", 3])", R"(["iron_bar", 1])");
    StartGame(Settled({.Level = 5,
                       .Products = {{IronOre, 2}},
                       .QuestStatuses = {{SmeltingQuest, Running}},
                       .Buildings = {{PowerPlant, 10, 18, 0, BottomLeft}}}));
    // Writing the step into the profile isn't enough; the tutorial takes it over in UpdateStep.
    const auto pretendStep = [this](StepType step) {
        Get<IPlayerProfile>().TutorialStep = step;
        Get<IHardTutorial>().UpdateStep();
    };
    Play<BuildSmelterTutorialView>();
    pretendStep(StepType::BuildCityRoad);  // Accepting a road ends the drawing only while the tutorial lasts.
    Play<BuildRoadToSmelterTutorialView>();
    pretendStep(StepType::TutorialFinished);
    // The road step ends while the smelter is still a building site, and a site can't produce yet.
    WaitUntil(
        "the smelter", [this] { return ViewOf(Smelter).MapObjectModel()->IsConstructed(); }, 300, 0.3);
    WaitForServer();
    Play<ProduceIronBarTutorialView, CollectIronBarTutorialView>();
    EXPECT_EQ(Stock(IronBar), 1);
}

TEST_F(DormantLessons, TheFieldsStepsLeadFromANewFieldToItsWheat) {
    StartGame(Settled({.Level = 4, .Products = {{Wheat, 1}}}));
    Play<BuildAgroFieldTutorialView>();
    EXPECT_EQ(ViewOf(Field).GridPosition(), Vec2i(20, 2));
    WaitForServer();

    WorkTheField<ProduceWheatTutorialView>("seed0/item");
    RunFor(35, 0.3);
    WorkTheField<CollectWheatTutorialView>("sickle");
    // The single wheat of the setup was sown, and the harvest leaves 2.
    EXPECT_EQ(Stock(Wheat), 2);

    // There is no mill, so the step ends by skipping itself, and Play returns without any flour.
    Play<CollectFlourTutorialView>();
    EXPECT_TRUE(Logged().TakeError("CollectFlourTutorialView skipped."));
}

// The shipped farm keeps their cells for fields, and sells the mill among the factories.
TEST_F(DormantLessons, TheMillAndItsTurbineAreBuiltOnAFarmThatHasRoomForThem) {
    // The last number shrinks from 8 to 6, and row 6 is where both buildings are expected. They
    // end up 3 columns apart, which is the mill's width, so the turbine stands right beside it.
    ChangeBalance("maps.json", "[16, 0, 12, 8]", "[16, 0, 12, 6]");
    ChangeBalance("buildings.json", R"("sector": "farm", "size": [3, 3], "categories": ["factories"])",
                  R"("sector": "farm", "size": [3, 3], "categories": ["crops"])");
    StartGame(Settled({.Level = 5, .Coins = 2000, .AllLandBought = true}));
    Play<BuildMillTutorialView, BuildAgroPowerPlantTutorialView>();
    EXPECT_EQ(ViewOf(FlourMill).GridPosition(), Vec2i(15, 6));
    EXPECT_EQ(ViewOf(WindTurbine).GridPosition(), Vec2i(18, 6));
}

TEST_F(DormantLessons, TheMillsStepsLeadToItsFlour) {
    StartGame(Settled(
        {.Level = 5, .Products = {{Wheat, 2}}, .Buildings = {{FlourMill, 2, 5}, {WindTurbine, 6, 6, 0, BottomLeft}}}));
    Play<ProduceFlourTutorialView, CollectFlourTutorialView>();
    EXPECT_EQ(Stock(Flour), 1);
}

TEST_F(DormantLessons, TheTownsStepsClaimAQuestAndLeadToTwoUpgrades) {
    // The quest starts out achieved but unclaimed. Once the step has claimed it, the town has no
    // achieved quests left. The planks and stone are there for the upgrades.
    StartGame(Settled({.Level = 4,
                       .Products = {{Planks, 2}, {Stone, 3}},
                       .QuestStatuses = {{TutorialConst::OrderQuestID, Achieved}}}));
    Play<FinishCityOrderQuestTutorialView>();
    RunFor(4);
    EXPECT_EQ(Get<IUserQuestData>().GetAchievedQuestsCount(BusinessSectorsTypes::Town), 0);

    Play<UpgradeWarehouseTutorialView>();
    WaitForServer();
    EXPECT_EQ(ViewOf(Warehouse).MapObjectModel()->Level, 1);
    Play<UpgradeCityHallTutorialView>();
}

TEST_F(DormantLessons, TheHappinessHintEndsAtADeclinedOffer) {
    StartGame();
    Start<HappinessHintStep>();
    RunFor(4);
    ClickOn("Dialog/show");
    MakeMoves(1);
    RunFor(4);
    // Following the hint isn't enough to end it; it holds until the offer is closed.
    EXPECT_FALSE(IsComplete);
    ClickOn("Dialog/hint/close");
    EXPECT_TRUE(IsComplete);
    ForgiveHintWithoutRunner();
}

TEST_F(DormantLessons, TheAreaOfAParkIsTurned) {
    StartGame(
        Settled({.Level = 4, .Roads = {{.FromX = 1, .FromY = 7, .ToX = 7, .ToY = 7}}, .Buildings = {{Park, 2, 8}}}));
    Play<AoeHintStep>();
    EXPECT_EQ(ViewOf(Park).ModelAs<IAoeBuilding>()->AoeLayoutType, AoeLayout::BottomRight);
    ForgiveHintWithoutRunner();
}

TEST_F(DormantLessons, TheCinemasTipLeadsIntoItsPanel) {
    StartGame(Settled({.Level = 11, .AllRepaired = true}));
    Play<SoftTutorialViewCinema>();
    EXPECT_TRUE(TryFind("Cinema/close"));
}

}  // namespace

}  // namespace tarvello
