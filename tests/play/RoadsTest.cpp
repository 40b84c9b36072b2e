/*
 * Draws and removes roads with the tools of the HUD and checks the tiles, the two end flags and
 * what the roads mean to the buildings beside them. A stroke first produces a sketch of new tiles;
 * Confirm turns it into road and Cancel drops it, so a test has to end its sketch in one of these
 * ways before it counts roads. Cells are compared as text, which shows the whole shape of a sketch
 * in one line. Restarting the game proves that the server holds the same roads.
 */
#include <gmock/gmock.h>

#include "client/console/DebugConsoleCommands.h"
#include "client/input/InputSignals.h"
#include "harness/RoadTest.h"
#include "mapview/bubbles/BuildingAttentionComponent.h"
#include "mapview/bubbles/BuildingStatesAttentionView.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "mapview/floating/MapObjectLooker.h"
#include "mapview/grid/TileMapMulti.h"
#include "mapview/maps/CityMapView.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/services/ICityTaxesService.h"
#include "platform/templates/TemplateLibrary.h"
#include "roads/FarmState.h"
#include "roads/tiles/RoadPropsView.h"

namespace tarvello {

namespace {

using enum BusinessSectorsTypes;
using enum RoadMarkingsType;
using enum RoadTileType;
using testing::ElementsAre;

class Roads : public RoadTest {
protected:
    /// The cells whose tiles are in that state, as "x,y x,y".
    std::string Marked(RoadTileState state) {
        std::vector<std::string> cells;
        for (const auto& road : Grid().Roads()) {
            const Vec2i cell = road->GridPosition();
            if (road->TileState() == state) cells.push_back(fmt::format("{},{}", cell.x, cell.y));
        }
        // The cells are sorted as text, not as numbers, so "5,10" comes before "5,9". Expected
        // strings must follow that order.
        std::ranges::sort(cells);
        return fmt::format("{}", fmt::join(cells, " "));
    }

    std::string Sketch() { return Marked(RoadTileState::New); }

    const MapObjectView* Flagged(bool isHead) {
        const MapObjectLooker& flag = Get<IWorldSpaceCanvas>().GetEndRoadTile(isHead);
        // A hidden flag may still have a target, so only an active one counts, and null means that
        // no flag is shown.
        return flag.GetNode().IsActive() ? flag.Target() : nullptr;
    }
};

TEST_F(Roads, AreDrawnFromTheHudAndReachTheServer) {
    StartGame();
    LookAtCell({4, 7});
    ClickOn("Hud/roads/open");
    ShotInBothLanguages("road-tools");
    ClickOn("Hud/roads/draw");

    Draw({{1, 7}, {7, 7}});
    EXPECT_EQ(Sketch(), "1,7 2,7 3,7 4,7 5,7 6,7 7,7");
    // The head is where the stroke ended and the tail where it began.
    EXPECT_EQ(Flagged(true), Grid().At({7, 7}));
    EXPECT_EQ(Flagged(false), Grid().At({1, 7}));
    RunFor(1);
    Shot("road-sketch");

    Click(AtTown({4, 10}));
    EXPECT_EQ(Grid().At({4, 10}), nullptr) << "A sketch goes on only from its ends";

    Confirm();
    Shot("road-dust");
    EXPECT_EQ(Sketch(), "");
    EXPECT_EQ(Flagged(true), nullptr);
    EXPECT_TRUE(Construction().IsCreateRoad());

    RestartGame();
    // The town starts with one road tile, and the stroke adds seven.
    EXPECT_EQ(Grid().Roads().size(), 8);
    EXPECT_EQ(Grid().At({7, 7})->TileType(), Deadlock_LB);
}

TEST_F(Roads, ASketchOutlastsALevelUp) {
    StartGame(Settled({.Level = 3}));
    TakeTool("draw", {4, 7});
    Draw({{1, 7}, {7, 7}});
    // Two levels are gained while the sketch is open. The window has to wait, since it would come
    // between the player and an unfinished road.
    Get<DebugConsoleCommands>().AddLevel(1);
    Get<DebugConsoleCommands>().AddLevel(1);
    RunFor(1);
    EXPECT_FALSE(TryFind("LevelUp"));
    EXPECT_EQ(Sketch(), "1,7 2,7 3,7 4,7 5,7 6,7 7,7");

    Confirm();
    EXPECT_EQ(Grid().Roads().size(), 8);
    RunFor(1);
    ClickOn("LevelUp/open");
    RunFor(3);
}

TEST_F(Roads, AFactorysBubbleAsksForOneAndThenForPower) {
    StartGame(Settled({.Level = 3, .Buildings = {{Sawmill, 10, 18}, {PowerPlant, 8, 22}}}));
    const auto bubble = [&] {
        const auto* view = ViewOf(Sawmill).GetCachedComponent<BuildingAttentionComponent>()->AttentionView();
        // A building without a bubble has no view, which counts as asking for nothing. Of several
        // wishes, the highest is the one compared.
        return view ? GetOnlyHighest(view->CurrentAttentionsType()) : AttentionsTypes::None;
    };
    // The factory lacks both road and power at first, so this shows that the road comes first.
    EXPECT_EQ(bubble(), AttentionsTypes::Road);

    TakeTool("draw", {4, 7});
    LookAtCell({10, 21}, HeavyIndustry);
    // One cell is enough to join the sawmill to the road.
    Click(AtCellOf(HeavyIndustry, {10, 21}));
    Confirm();
    ClickOn("Hud/roads/fold");
    WaitForServer();
    EXPECT_EQ(bubble(), AttentionsTypes::Electricity);

    ClickBuilding(ViewOf(PowerPlant));
    RunFor(1.5);
    ClickOn("PowerArea/right");
    RunFor(0.8);
    // The bubble stays until the moved power area has reached the factory: not yet after 0.8
    // seconds, but after 1.1.
    EXPECT_EQ(bubble(), AttentionsTypes::Electricity);
    RunFor(0.3);
    WaitForServer();
    EXPECT_EQ(bubble(), AttentionsTypes::None);
}

TEST_F(Roads, FollowAQuickFingerStraightAndARestingOneRoundTheCorner) {
    StartGame();
    TakeTool("draw", {4, 9});
    Press(AtTown({1, 9}));
    for (const Vec2i cell : {Vec2i{2, 9}, {3, 9}, {4, 10}, {5, 10}}) GlideTo(AtTown(cell), 0.1);
    // The finger is already at 5,10, but at a tenth of a second per cell the sketch keeps to its
    // row and ends at 5,9.
    EXPECT_EQ(Sketch(), "1,9 2,9 3,9 4,9 5,9");

    // Resting for 0.4 seconds is what adds the corner down to 5,10.
    RunFor(0.4);
    EXPECT_EQ(Sketch(), "1,9 2,9 3,9 4,9 5,10 5,9");

    MoveTo(AtTown({2, 9}));
    RunFor(0.4);
    EXPECT_EQ(Sketch(), "1,9 2,9") << "Going back takes tiles back";
    Release();

    Cancel();
    EXPECT_EQ(Grid().Roads().size(), 1);
    // The fingers are held down and lifted in turn, with time between, so a lone finger left on
    // the ground must not start drawing either.
    Finger(0, PointerAction::Down, AtTown({2, 9}));
    Finger(1, PointerAction::Down, AtTown({6, 9}));
    RunFor(0.4);
    Finger(0, PointerAction::Up, AtTown({2, 9}));
    RunFor(0.4);
    Finger(1, PointerAction::Up, AtTown({6, 9}));
    EXPECT_EQ(Sketch(), "") << "Two fingers zoom";
    Click(AtTown({2, 9}));
    EXPECT_EQ(Sketch(), "2,9") << "The tool is still in hand, and the last cell can be drawn on again";
    Cancel();
    LookAtCell({2, 16});
    Draw({{2, 14}, {2, 18}});
    // The stroke goes on to 2,18, but the sketch ends at the last cell that may be built on.
    EXPECT_EQ(Sketch(), "2,14 2,15") << "The land beyond is not open yet";
}

TEST_F(Roads, BendRoundABuildingAndStayInTheirSector) {
    StartGame();
    TakeTool("draw", {7, 2});
    Press(AtTown({5, 3}));
    RunFrames(2);
    // The finger jumps four cells in a single move, so the way between has to be found: down to
    // row 4, along it past the building, and up again to 9,3.
    MoveTo(AtTown({9, 3}));
    Release();
    EXPECT_EQ(Sketch(), "5,3 5,4 6,4 7,4 8,4 9,3 9,4");

    LookAtCell({9, 4}, HeavyIndustry);
    Click(AtCellOf(HeavyIndustry, {10, 3}));
    // The cell borders on the sketch but belongs to another sector, so it must not be added.
    EXPECT_EQ(Grid(HeavyIndustry).At({10, 3}), nullptr);

    ClickOn("Hud/roads/fold");
    EXPECT_FALSE(Construction().IsRoadBuildingMode());
    // Folding the tools away drops the sketch, and only the tile from the start is left.
    EXPECT_EQ(Grid().Roads().size(), 1);
}

TEST_F(Roads, TakeTheirShapesAndMarkingsFromTheirNeighbours) {
    StartGame(Settled({.Roads = {{1, 1, 7, 12, 7}, {1, 3, 8, 3, 12}, {1, 4, 12, 6, 12}}}));
    TakeTool("draw", {6, 8});
    // The stroke crosses row 7 at 8,7, which turns a straight tile placed earlier into an
    // intersection.
    Draw({{8, 5}, {8, 10}});
    Confirm();
    RunFor(2);
    Shot("road-shapes");

    EXPECT_EQ(Grid().At({3, 7})->TileType(), Tside_LT_LB_RT);
    EXPECT_EQ(Grid().At({8, 7})->TileType(), Intersection);
    EXPECT_EQ(Grid().At({3, 12})->TileType(), Turn_RB_RT);
    std::vector<RoadMarkingsType> markings;
    for (int x = 3; x <= 8; ++x) markings.push_back(Grid().At({x, 7})->MarkingsType());
    // Cells 3 and 8 are junctions and get crossings. The divider between them ends next to each
    // junction and is full in the two cells in the middle.
    EXPECT_THAT(markings, ElementsAre(Zebra, DividerEnd, DividerFull, DividerFull, DividerEnd, Zebra));
}

TEST_F(Roads, CanBeFurnishedWithLightsAndLamps) {
    StartGame(Settled({.Roads = {{1, 1, 7, 12, 7}, {1, 6, 8, 6, 13}}}));
    const auto propsAt = [&](Vec2i cell) { return Grid().At(cell)->GetNode().GetInChildren<RoadPropsView>(); };
    for (const auto& road : Grid().Roads())
        Service<TemplateLibrary>()
            .Instantiate<RoadPropsView>("traffic/props/Props", road->GetNode())
            .UpdateRoadProps(*road);

    EXPECT_TRUE(propsAt({9, 7})->IsShown());
    // This cell lies next to the junction at 6,7 and gets no props, while 9,7, further along,
    // does.
    EXPECT_FALSE(propsAt({7, 7})->IsShown());
    // Three roads meet at 6,7, so the side without one has no traffic light.
    EXPECT_EQ(propsAt({6, 7})->GetTrafficLightItem(Directions::RightBottom), nullptr);
    // The cast to a reference throws if the item is of another type, so it checks the type as
    // well.
    dynamic_cast<RoadTrafficLightItem&>(*propsAt({6, 7})->GetTrafficLightItem(Directions::LeftTop)).ShowGreenLight();
    LookAtCell({6, 7});
    Shot("road-props");
}

TEST_F(Roads, AreRemovedByTheRunWhichCutsHousesOff) {
    StartGame(Settled({.Roads = {{1, 1, 7, 5, 7}, {1, 5, 4, 5, 6}, {1, 6, 4, 8, 4}}, .Buildings = {{Cottage, 2, 8}}}));
    const auto isConnected = [&](int type) { return ViewOf(type).MapObjectModel()->IsConnectedToGeneralRoad(); };
    ASSERT_TRUE(isConnected(Duplex));

    TakeTool("remove", {4, 5});
    Click(AtTown({0, 7}));
    // The tile at 0,7 was there from the start and cannot be chosen for removal.
    EXPECT_EQ(Marked(RoadTileState::Delete), "");
    Click(AtTown({5, 5}));
    // One click marks the whole run between two corners: 5,4 and 5,7 themselves stay.
    EXPECT_EQ(Marked(RoadTileState::Delete), "5,5 5,6");
    RunFor(1);
    Click(AtTown({1, 7}));
    // The new run replaces the one marked before, and again stops short of the corner at 5,7.
    EXPECT_EQ(Marked(RoadTileState::Delete), "1,7 2,7 3,7 4,7");
    RunFor(1);
    Shot("road-removal");

    Confirm();
    WaitForServer();
    EXPECT_FALSE(isConnected(Duplex));
    // No house is connected any more, so the town earns nothing.
    EXPECT_EQ(Get<ICityTaxesService>().GetCityTaxes().CoinsPerSecond, 0);
    RestartGame();
    EXPECT_FALSE(isConnected(Duplex));
    EXPECT_FALSE(isConnected(Cottage));

    TakeTool("draw", {4, 5});
    Draw({{1, 7}, {4, 7}});
    Confirm();
    WaitForServer();
    EXPECT_TRUE(isConnected(Duplex));
    // Laying the same four tiles again connects both houses, so nothing else was removed.
    EXPECT_TRUE(isConnected(Cottage));
}

TEST_F(Roads, ThatAwaitTheirIdsAreNeitherDroppedWithASketchNorSelected) {
    StartGame();
    TakeTool("draw", {4, 7});
    Draw({{1, 7}, {3, 7}});

    // All in one frame, so that the server cannot have answered.
    Construction().ConfirmChangeObject();
    // Tiles whose ids have not come yet cannot be marked for removal.
    EXPECT_THAT(Grid().At({2, 7})->SelectRoadSegment(), testing::IsEmpty());
    const Vec2 point = AtTown({2, 7});
    Construction().CreateMapObject(Road, Town, {point.x, point.y, 0});
    Get<SignalOnSwipe>().Dispatch({point.x, point.y, 0});
    EXPECT_EQ(Sketch(), "2,7");
    Construction().CancelChangeObject();

    // Cancelling drops only the new sketch: the tile from the start and the three confirmed ones
    // remain.
    EXPECT_EQ(Grid().Roads().size(), 4);
}

TEST_F(Roads, GroundThatIsKeptForFieldsIsMarkedWhileARoadIsDrawn) {
    StartGame(Settled({.Level = 8}));
    const auto& grid = *Get<IGameManager>().GetMapView(Farm)->GetNode().GetInChildren<TileMapMulti>(Search::All);
    // The mark is read from the texture coordinates of one cell: an x above 0.5 means that it is
    // drawn as kept ground.
    const auto isMarked = [&] { return grid.GetChunk({1, 0})->UvsOf({0, 0})[0].x > 0.5f; };
    TakeTool("draw", {4, 7});
    EXPECT_TRUE(isMarked());
    // Only drawing needs the mark, so changing to the removal tool must clear it.
    TakeTool("remove", {4, 7});
    EXPECT_FALSE(isMarked());
}

TEST_F(Roads, TheFarmOpensAtTheLevelOfItsFirstBuilding) {
    StartGame(Settled({.Level = 3}));
    const FarmState& farm = Get<FarmState>();
    EXPECT_TRUE(farm.FarmLocked.Value());
    ClickOn("Hud/farm");
    RunFor(0.5);
    // The button of the locked farm answers with a hint that names level 5.
    EXPECT_THAT(TextOf("Hud/shops/hint"), testing::HasSubstr("5"));

    // The level is raised below in the client's model alone, so at the end of the test client and
    // server do not agree.
    EndsInAgreement = false;
    Get<IPlayerProfile>().CurrentLevelData().LevelUp(1);
    // The lock follows the level at once, without a restart.
    EXPECT_FALSE(farm.FarmLocked.Value());
}

}  // namespace

}  // namespace tarvello
