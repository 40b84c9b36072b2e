/*
 * Lets cars and walkers loose in small towns and checks them against the roads, the traffic lights
 * and the lane and sidewalk graphs. Most tests share the town of StartTown; the others lay out
 * roads for one situation, such as a cut-off stub or a crossroads. A lane vertex is named by tile
 * and corner, and scripted cars are sent out through MoveVehicleSignal. The last two tests turn to
 * the graphs themselves, which have to follow the grid while tiles come and go.
 */
#include <gmock/gmock.h>

#include "harness/RoadTest.h"
#include "model/construction/IConstructionController.h"
#include "model/services/ICityPopulation.h"
#include "roads/connections/DijkstraPathFinder.h"
#include "roads/traffic/ITrafficManager.h"
#include "roads/traffic/TrafficController.h"
#include "roads/traffic/VFXCarsController.h"

namespace tarvello {

namespace {

using enum Directions;
using enum MovedByPathEventsType;

class Traffic : public RoadTest {
protected:
    /// Forty tiles, with an intersection on (6, 7).
    void StartTown() {
        // After its first number, each road gives its two end tiles. These make 13 + 3 + 5 + 7 + 4
        // + 7 = 39 tiles; the fortieth is (0, 7), where the city is entered and which no list
        // names.
        StartGame(Settled(
            {.Level = 9,
             .Roads = {{1, 1, 7, 13, 7},
                       {1, 6, 4, 6, 6},
                       {1, 6, 8, 6, 12},
                       {1, 7, 12, 13, 12},
                       {1, 13, 8, 13, 11},
                       {1, 7, 4, 13, 4}},
             .Buildings = {{Apartments, 7, 8, 3}, {Cottage, 2, 8, 1}, {Apartments, 4, 5, 2}, {Duplex, 10, 8, 2}}}));
        LookAtCell({7, 8});
    }

    TrafficController& Town() { return *Get<ITrafficManager>().GetTrafficController(Id_IBusinessSector{1}); }
    RoadGraphNode& Lane(Vec2i cell, Directions corner) {
        // The cell has to be a road tile with a vertex at that corner, since the result is
        // dereferenced unchecked.
        return *Town().Lanes().GetVerticesByMapPosition(cell, corner);
    }
};

TEST_F(Traffic, FillsTheRoadsKeepsToThemAndMakesWayForBuilding) {
    StartTown();
    ASSERT_EQ(Grid().Roads().size(), 40);
    const float people = Get<ICityPopulation>().GetTotalCityPopulation();
    // One citizen for every ten people, rounded up and never more than eight.
    EXPECT_EQ(Town().Citizens().size(), std::ceil(std::min(0.1f * people, 8.0f)));
    // Asserted, because the first car is taken from the list next.
    ASSERT_THAT(Town().Locomotors().size(), testing::AllOf(testing::Ge(1), testing::Le(4)));

    const Ref<Locomotor> first = Town().Locomotors()[0];
    const Vec3 start = first->CurrentPosition();
    bool hasDriven = false;  // In the end it may wait at the same red light.
    for (int second = 0; second < 70; ++second) {
        RunFor(1, 0.1);
        hasDriven |= first->CurrentPosition() != start;
        for (const auto& car : Town().Locomotors()) {
            // Only cars that wander are held to the road tiles; others are let off.
            EXPECT_TRUE(!car->IsWandering() || Grid().At({car->CurrentPosition().x, car->CurrentPosition().z}));
        }
    }
    Shot("traffic");
    EXPECT_TRUE(hasDriven);
    EXPECT_FALSE(Find<VFXCarsController>().Cars().empty());

    TakeTool("draw", {7, 8});
    EXPECT_TRUE(Town().Locomotors().empty() && Town().Citizens().empty());
    // This sketch is confirmed and adds two tiles. The next one, on column 9, is left open and
    // then cancelled.
    Draw({{13, 5}, {13, 6}});
    Confirm();
    Draw({{9, 5}, {9, 6}});

    // Build mode ends and begins again in one call.
    Scope listening;
    // Between the end of build mode and its new beginning, traffic must not come back even for a
    // moment.
    Get<SignalOnConstructControllerChangeState>().AddListener(
        listening, [this] { EXPECT_TRUE(Town().Locomotors().empty() && Town().Citizens().empty()); });
    Cancel();

    Draw({{9, 5}, {9, 6}});
    ClickOn("Hud/roads/fold");
    RunFrames();
    EXPECT_FALSE(Town().Locomotors().empty());
    // 40 tiles and the two confirmed ones, with four vertices each, make 168.
    EXPECT_EQ(Town().Lanes().ReachableVertices().size(), 42 * 4) << "With the saved tiles, and without the sketch";
    RunFor(20, 0.1);
}

TEST_F(Traffic, HasGreenOnOneArmAtATime) {
    StartTown();
    RunFor(6, 0.1);
    BySide<float> green;
    float walking = 0;
    // 640 steps of 0.05 s are 32 s, which is what four arms with 5 s of green and 12 s for the
    // walkers add up to.
    for (int step = 0; step < 640; ++step) {
        RunFor(0.05, 0.05);
        for (const Directions side : AllSides) green[side] += Lane({6, 7}, side).IsBlocked ? 0 : 0.05f;
        walking += Town().Sidewalks().GetVerticesByMapPosition({6, 7}, LeftTop)->IsBlocked ? 0 : 0.05f;
    }
    EXPECT_THAT(green.Values, testing::Each(testing::FloatNear(5, 0.5f)));
    EXPECT_NEAR(walking, 12, 0.5);
}

TEST_F(Traffic, AStubThatIsCutOffFromTheOtherRoadsHasRoomForItsCars) {
    // Tile (3, 7) is missing, so (1, 7) and (2, 7) hang on the entrance alone, while the houses
    // stand by the larger part.
    StartGame(
        Settled({.Level = 9,
                 .Roads = {{1, 1, 7, 2, 7}, {1, 4, 7, 16, 7}, {1, 4, 8, 4, 15}, {1, 8, 8, 8, 15}, {1, 12, 8, 12, 15}},
                 .Buildings = {{Apartments, 5, 8, 3}, {Apartments, 9, 8, 3}}}));
    for (int minute = 0; minute < 2; ++minute) {
        RunFor(60, 0.1);
        EXPECT_LE(Town().Locomotors().size(), 1u);
    }
}

TEST_F(Traffic, FollowsAScriptAndLeavesTheCity) {
    StartTown();
    Scope listening;
    std::vector<MovedByPathEventsType> events;
    Get<SignalOnMovedVehicle>().AddListener(listening, [&](auto, int, auto event) { events.push_back(event); });
    LocomotiveMoveParametrs move;
    move.Path = {{{8, 12}, LeftBottom}, {{11, 12}, LeftBottom, 1}, {{13, 9}, LeftTop}};
    move.CreateNewInFirstPathPoint = true;
    Get<MoveVehicleSignal>().Dispatch(move);

    // The script's car was created by the dispatch above and so stands last in the list.
    const Ref<Locomotor> car = Town().Locomotors().back();
    WaitUntil(
        "the script's end", [&] { return !car->IsMovingByPath(); }, 60, 0.1);
    EXPECT_THAT(events, testing::ElementsAre(Started, InNextPoint, InNextPoint, Comleted));
    // Compared without tolerance: the car has to stop on the vertex itself, not near it.
    EXPECT_EQ(car->CurrentPosition(), Lane({13, 9}, LeftTop).WorldPosition);

    std::vector<RoadGraphNode*> path;
    ShortestPathFinder<RoadsGraph>{}.FindPath(Lane({1, 7}, LeftBottom), Lane({6, 8}, RightBottom), Town().Lanes(),
                                              path);
    // The path counts vertices, which are corners, and not tiles; the way from (1, 7) to (6, 8)
    // crosses only seven tiles.
    EXPECT_EQ(path.size(), 14);

    // Once its script is over, the car finds its own way out of the city. That can take long,
    // hence the high limit and the coarser steps.
    WaitUntil(
        "the car to leave", [&] { return !car->GetNode().IsActive(); }, 2000, 0.25);
}

TEST_F(Traffic, FourWhoWaitForEachOtherOnACrossroadsGetAway) {
    constexpr Vec2i Crossing{2, 10};
    StartGame(Settled({.Roads = {{1, 0, 8, 0, 10}, {1, 1, 10, 4, 10}, {1, 2, 8, 2, 9}, {1, 2, 11, 2, 12}}}));
    EXPECT_EQ(Town().Lanes().CityEnterVertex(), &Lane({0, 7}, LeftBottom)) << "Whichever way the road goes on";

    Scope listening;
    int arrived = 0;
    Get<SignalOnMovedVehicle>().AddListener(listening, [&](auto, int, auto event) { arrived += event == Comleted; });
    for (const Directions side : AllSides) {
        LocomotiveMoveParametrs move;
        // Each car starts on another corner of the crossing and wants to leave by the side
        // opposite to that corner, so the four fill the tile and stand in each other's way.
        move.Path = {{Crossing, Invert(side)}, {Crossing + StepTo(side), Invert(side)}};
        move.CreateNewInFirstPathPoint = true;
        Get<MoveVehicleSignal>().Dispatch(move);
    }
    RunFor(30, 0.1);
    // Shows that they really are stuck after 30 s; without this, the wait below would prove
    // nothing.
    EXPECT_EQ(arrived, 0);
    WaitUntil(
        "all to get away", [&] { return arrived == 4; }, 60, 0.1);
}

/// Joins all neighbours.
class Pipes final : public ConnectionGraphBase<PathRetrievableVertex> {
    // Looks for a vertex on each of the four sides and skips those where there is none. Every
    // vertex does so for itself, so neighbours are joined both ways.
    std::vector<Edge> CreateEdges(Vertex& start) const override {
        std::vector<Edge> edges;
        for (const Directions side : AllSides) {
            if (Vertex* end = GetVertexByPosition(start.MapPosition + StepTo(side))) edges.emplace_back(start, *end);
        }
        return edges;
    }
};

TEST_F(Traffic, SharesItsRoadsWithServiceConnections) {
    StartTown();
    Pipes pipes;
    pipes.Build(Grid(), {});
    const auto tilesTo = [&](Vec2i cell) {
        // The paths are worked out anew for each question, as tiles were removed or added since
        // the last one.
        DijkstraPathFinder::GenerateAllPaths(*pipes.StartNode, pipes);
        return DijkstraPathFinder::FindPath(*pipes.StartNode, *pipes.GetVertexByPosition(cell)).size();
    };
    // From (0, 7) straight to (10, 7), both ends counted.
    EXPECT_EQ(tilesTo({10, 7}), 11);
    pipes.RemoveRoadView(*Grid().At({8, 7}));
    // Without (8, 7) the way goes round by the south: 7 tiles to the intersection, 5 down, 7
    // across, 4 up and 4 back along row 7 make 27.
    EXPECT_EQ(tilesTo({10, 7}), 27);
    pipes.RemoveRoadView(*Grid().At({2, 7}));
    // Cut off right behind the entrance, the tile has no path at all, which shows as an empty one.
    EXPECT_EQ(tilesTo({10, 7}), 0);
    pipes.AddRoadView(*Grid().At({2, 7}));
    // Back to the detour and not to 11, because (8, 7) is still missing.
    EXPECT_EQ(tilesTo({10, 7}), 27);
}

// Writes each edge as its start and end, in the order the graph keeps them. Comparing two such
// lists therefore checks the order as well as the edges.
template <class Graph>
std::vector<std::string> EdgesOf(const Graph& graph) {
    std::vector<std::string> edges;
    for (const auto* vertex : graph.Vertices()) {
        for (const auto& edge : graph.GetEdges(*vertex)) edges.push_back(vertex->ToString() + edge.End->ToString());
    }
    return edges;
}

TEST_F(Traffic, KeepsUpWithRoadsThatAreDrawnAndRemovedAtRandom) {
    StartTown();
    // The fixed seed repeats the same drawn cells on each run. The tiles to remove are picked by
    // Random instead.
    RandomSource dice(7);
    const auto anyCell = [&] { return Vec2i{dice.Range(1, 13), dice.Range(4, 13)}; };
    for (int round = 0; round < 12; ++round) {
        if (round % 2 == 0) {
            TakeTool("draw", {7, 8});
            Drag(AtTown(anyCell()), AtTown(anyCell()), 0.2);
        } else {
            TakeTool("remove", {7, 8});
            Click(AtTown((*Random::OneOf(Grid().Roads()))->GridPosition()));
        }
        // Every third round is left unconfirmed, so leaving build mode has to undo a drawing in
        // rounds 2 and 8 and a removal in rounds 5 and 11.
        if (round % 3 != 2) Construction().ConfirmChangeObject();
        ClickOn("Hud/roads/fold");
        RunFor(3, 0.1);
    }

    const TrafficConfig& config = Get<ITrafficManager>().TrafficConfig;
    // Graphs built in one go from the final grid are the measure: those that lived through twelve
    // rounds of changes must have neither a stale edge nor a missing one.
    RoadsGraph lanes;
    SidewalkGraph sidewalks;
    lanes.Build(Grid(), config.Lanes);
    sidewalks.Build(Grid(), config.Sidewalks);
    EXPECT_EQ(EdgesOf(Town().Lanes()), EdgesOf(lanes));
    EXPECT_EQ(EdgesOf(Town().Sidewalks()), EdgesOf(sidewalks));
}

}  // namespace

}  // namespace tarvello
