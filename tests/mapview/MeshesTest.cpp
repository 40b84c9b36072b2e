/*
 * Checks the mesh builders for lines, dashes, arcs and borders by the positions and order of their
 * vertices, then the tile map that spreads its cells over chunks. The expected numbers follow from
 * small shapes that can be worked out by hand.
 */
#include <gmock/gmock.h>

#include "mapview/grid/TileMapMulti.h"
#include "mapview/meshes/MeshUtils.h"
#include "support/StageTest.h"

namespace tarvello {
namespace {

using namespace MeshUtils;
using testing::ElementsAre;

// Compares x and y only, so a wrong z goes unnoticed here.
MATCHER_P2(IsAt, x, y, "") {
    return glm::distance(Vec2{arg}, Vec2{x, y}) < 0.001f;
}

TEST(Meshes, LinesAreQuadsWithCapsThatBulgeOutwards) {
    MetaMesh line;
    AddLineTo(line, {0, 0, 0}, {2, 0, 0}, 1, {});
    EXPECT_THAT(line.Vertices, ElementsAre(IsAt(0, 0.5), IsAt(2, 0.5), IsAt(2, -0.5), IsAt(0, -0.5)));

    MetaMesh rounded;
    AddRoundedLineTo(rounded, {0, 0, 0}, {0, 4, 0}, 1, {}, 3);
    EXPECT_THAT(rounded.Vertices[5], IsAt(0, 0));
    EXPECT_THAT(rounded.Vertices[9], IsAt(0, 4));

    rounded.Add(line);
    // The rounded line has 12 vertices, so the added line's indices 0 1 2 2 3 0 move up by 12.
    EXPECT_THAT(std::vector(rounded.Triangles.end() - 6, rounded.Triangles.end()), ElementsAre(12, 13, 14, 14, 15, 12));
}

TEST(Meshes, DashesStretchToFillTheirLineOrContour) {
    const Dashes dashes{.Thick = 0, .PartLength = 2, .PartsSpace = 1};
    MetaMesh line, stub, square;
    AddDashedLineTo(line, {0, 0, 0}, {10, 0, 0}, dashes);
    // Three dashes of four vertices. With gaps of 1 they stretch from 2 to 2.667, as 3 * 2.667 + 2
    // * 1 = 10, and the second one starts at 3.667.
    ASSERT_EQ(line.Vertices.size(), 12u);
    EXPECT_THAT(line.Vertices[4], IsAt(3.667, 0));
    EXPECT_THAT(line.Vertices[9], IsAt(10, 0));

    AddDashedLineTo(stub, {0, 0, 0}, {1, 0, 0}, dashes);
    // A line shorter than one dash becomes a single dash of its own length. With no thickness, its
    // corners coincide in pairs.
    EXPECT_THAT(stub.Vertices, ElementsAre(IsAt(0, 0), IsAt(1, 0), IsAt(1, 0), IsAt(0, 0)));

    AddDashedContourTo(square, {{0, 0, 0}, {3, 0, 0}, {3, 3, 0}, {0, 3, 0}}, true, dashes);
    // The contour of 12 holds four dashes at a pitch of 3, so nothing stretches. The last runs
    // from (0, 3) to (0, 1).
    ASSERT_EQ(square.Vertices.size(), 16u);
    EXPECT_THAT(square.Vertices[13], IsAt(0, 1));

    EXPECT_THAT(GenerateDashedRectMesh({}, {4, 2}, {.Thick = 1})->GetBounds().Max, IsAt(3, 2));
}

TEST(Meshes, ArcsAndAreasRunClockwise) {
    // The axis itself is a full turn, not zero.
    EXPECT_FLOAT_EQ(AngleFromAxisX({1, 0}), 360);
    EXPECT_FLOAT_EQ(AngleFromAxisX({0, -1}), 270);
    // The radius passes from 1 to 3 along the arc. Halfway it is 2, at 45 degrees: 2 * 0.707 =
    // 1.414.
    EXPECT_THAT(GenerateArcVertices({0, 1, 0}, {3, 0, 0}, Vec3{0}, 3)[1], IsAt(1.414, 1.414));

    const Points outer = GenerateRoundedRectVertices({4, 4}, {}, 1, 2);
    EXPECT_THAT(outer, ElementsAre(IsAt(1, 2), IsAt(2, 1), IsAt(2, -1), IsAt(1, -2), IsAt(-1, -2), IsAt(-2, -1),
                                   IsAt(-2, 1), IsAt(-1, 2)));
    EXPECT_EQ(GenerateBorderMesh(outer, GenerateRoundedRectVertices({3, 3}, {}, 1, 2), {}, {})->Triangles().size(),
              3u * (8 + 16));
}

using TileMap = StageTest;

TEST_F(TileMap, ChangesOnlyCellsWithinTheGrid) {
    auto& map = Root().CreateChild().Add<TileMapMulti>();
    map.TilesPerGrid = {50, 50};
    map.BuildTileMap();
    EXPECT_EQ(map.GetChunk({2, 2})->GetNode().Name(), "part_2_2");

    // The range reaches beyond the grid on both sides, and its upper end is excluded: rows 19 and
    // 20 change, row 21 doesn't. Chunks are 20 cells wide, so cell 9 of chunk 2 is column 49, the
    // last of the grid, and cell 10 is outside it.
    map.UpdateGrid({-5, 19}, {70, 21}, {1, 1});
    map.UpdateGrid({60, 0}, {1, 0});
    EXPECT_THAT(map.GetChunk({2, 1})->UvsOf({9, 0})[1], IsAt(0.9, 0.6));
    EXPECT_THAT(map.GetChunk({2, 1})->UvsOf({10, 0})[1], IsAt(0.9, 0.9));
    EXPECT_THAT(map.GetChunk({0, 1})->UvsOf({0, 0})[0], IsAt(0.6, 0.6));
    EXPECT_THAT(map.GetChunk({0, 1})->UvsOf({0, 1})[0], IsAt(0.9, 0.9));
}

}  // namespace
}  // namespace tarvello
