/*
 * Checks the order in which isometric objects are drawn: which of two is in front, which depth
 * numbers sorting hands out, and how a depth becomes a place along the view axis. The sorting
 * sweep is held against a slow numbering that compares every pair, and a higher number means
 * nearer to the viewer. The later tests need no sorting and check the geometry alone.
 */
#include <deque>

#include <gtest/gtest.h>

#include "mapview/depth/IsometryUtils.h"
#include "mapview/depth/MapObjectGeometry.h"
#include "platform/reactive/Random.h"
#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

// A map object reduced to its footprint. It counts how often sorting places it, so that a test can
// tell a skipped or repeated placing.
struct Block final : IIsometryObject {
    Block(Vec2i cell, Vec2i size) {
        IsoPosition = {cell, 0};
        IsoSize = {size, size.x};
    }

    bool IgnoreDepthSort() const override { return IsIgnored; }
    void SortObject() override { ++TimesPlaced; }

    bool IsIgnored = false;
    int TimesPlaced = 0;
};

// Sorting writes the depths into the blocks through these pointers. The result is the counter
// after the last block: a single block of 3 by 3 gives 2.
int Sort(std::deque<Block>& blocks) {
    std::vector<IIsometryObject*> objects;
    for (Block& block : blocks) objects.push_back(&block);
    return IsometryUtils::SortObjects(objects);
}

/// The numbering by its definition: every pair is compared, and all that is behind an object comes before it.
std::vector<float> DepthsByDefinition(const std::deque<Block>& blocks) {
    std::vector<float> depths(blocks.size());
    std::vector<bool> visited(blocks.size());
    int counter = 0;
    const std::function<void(size_t)> number = [&](size_t index) {
        // The mark is set before the recursion, so that blocks which are in front of each other in
        // a ring can't recurse for ever. An ignored block keeps depth 0 and doesn't move the
        // counter.
        if (visited[index] || blocks[index].IsIgnored) return;
        visited[index] = true;
        for (size_t other = 0; other < blocks.size(); ++other) {
            // The block with the lower index is always passed first, whichever of the two is being
            // numbered, so that the answer for a pair can't depend on the order of the arguments.
            const Block& first = blocks[std::min(index, other)];
            const Block& second = blocks[std::max(index, other)];
            if (IsometryUtils::GetFrontObject(first, second) == &blocks[index]) number(other);
        }
        depths[index] = static_cast<float>(counter);
        // A quarter of the two sides together: 2 by 2 gives 1, and 1 by 1 gives 0.5, which becomes
        // 0, so the next block shares its number.
        counter += RoundToInt((blocks[index].IsoSize.x + blocks[index].IsoSize.y) * 0.25);
    };
    for (size_t index = 0; index < blocks.size(); ++index) number(index);
    return depths;
}

TEST(Depth, TheNearerOfTwoOverlappingObjectsIsInFront) {
    struct Case {
        Vec2i OtherCell;
        int Size;
        bool IsInFront;
    };
    for (const Case& test : {Case{{1, 0}, 1, true}, {{3, 0}, 1, false}, {{2, 0}, 2, true}, {{2, 2}, 3, false}}) {
        const Block near{{0, 0}, Vec2i{test.Size}};
        const Block other{test.OtherCell, Vec2i{test.Size}};
        // Null means that neither has to be in front of the other.
        EXPECT_EQ(IsometryUtils::GetFrontObject(other, near), test.IsInFront ? &near : nullptr) << test.Size;
    }
}

TEST(Depth, TheStepAfterAnObjectRoundsHalvesToEven) {
    // The step is half the side of a square: 1.5 goes up to 2, but 2.5 goes down to 2, so sizes 3,
    // 4 and 5 share a step.
    for (const auto& [size, step] : {std::pair{1, 0}, {2, 1}, {3, 2}, {4, 2}, {5, 2}, {6, 3}}) {
        std::deque<Block> one{Block{{0, 0}, Vec2i{size}}};
        EXPECT_EQ(Sort(one), step) << size;
    }
}

TEST(Depth, TheSweepNumbersACrowdedMapAsComparingEveryPairDoes) {
    // The fixed seed gives the same map on every run.
    RandomSource random{7};
    std::deque<Block> blocks;
    for (int count = 0; count < 400; ++count) {
        Block& block = blocks.emplace_back(Vec2i{random.Range(0, 50), random.Range(0, 50)},
                                           Vec2i{random.Range(1, 5), random.Range(1, 5)});
        block.IsIgnored = count % 37 == 0;
    }

    Sort(blocks);
    const std::vector<float> expected = DepthsByDefinition(blocks);
    for (size_t index = 0; index < blocks.size(); ++index) {
        ASSERT_EQ(blocks[index].Depth, expected[index]) << index;
        // The eleven ignored blocks are placed once as well, though they get no number.
        ASSERT_EQ(blocks[index].TimesPlaced, 1) << index;
    }
}

TEST(Depth, AVeryLongRowDoesNotExhaustTheStack) {
    std::deque<Block> row;
    // Each block of 2 by 2 touches the next, and the first is in front of the whole chain. A sort
    // that recursed once per block would go 100,000 calls deep. With a step of 1 each, the first
    // one gets 99,999.
    for (int x = 0; x < 100'000; ++x) row.emplace_back(Vec2i{2 * x, 0}, Vec2i{2});
    EXPECT_EQ(Sort(row), 100'000);
    EXPECT_EQ(row.front().Depth, 99'999);
}

TEST(Depth, PlacingInDepthMovesAPointOnlyAlongTheViewAxis) {
    // Turns world coordinates into the camera's: x and y lie on the screen, and a smaller z is
    // nearer.
    const Quat toView = glm::conjugate(FromEuler({30, 45, 0}));
    const Vec3 point{7, 0, -3};
    const Vec3 resting = toView * MapObjectGeometry::PlaceObjectInDepth(point, 0);
    const Vec3 lifted = toView * MapObjectGeometry::PlaceObjectInDepth(point, 100);

    EXPECT_LT(glm::distance(Vec2{resting}, Vec2{toView * point}), 1e-3f);
    EXPECT_LT(glm::distance(resting - lifted, Vec3{0, 0, 100}), 1e-3f);
    EXPECT_LT(resting.z, (toView * MapObjectGeometry::PlaceObjectInDepth(point + Vec3{1, 0, 1}, 0)).z);
    // Seen at 30 degrees, a height of 1.01 covers 1.01 / tan 30 = 1.749 on the ground, which is
    // 1.749 * cos 45 = 1.237 along each axis.
    EXPECT_NEAR(MapObjectGeometry::GetHeightOffset(1.01f, 30), 1.2370f, 1e-4f);
}

TEST(Depth, WhatStandsInFrontIsDrawnInFrontWhateverTheSizes) {
    const Quat toView = glm::conjugate(FromEuler({30, 45, 0}));
    const auto distance = [&](const Block& block) {
        const Vec3 corner{block.IsoPosition.x, 0, block.IsoPosition.y};
        const float shift = MapObjectGeometry::ShiftOfFootprint(block.IsoSize);
        return (toView * MapObjectGeometry::PlaceObjectInDepth(corner, shift)).z;
    };
    // For size 3 the large block covers cells 5 to 7. The small ones at (4, 5), (4, 7) and (7, 4)
    // touch it from the front, those at (8, 5), (5, 8) and (7, 8) from behind.
    for (int size = 1; size <= 5; ++size) {
        const Block large{{5, 5}, Vec2i{size}};
        for (const Vec2i cell : {Vec2i{4, 5}, Vec2i{4, 4 + size}, Vec2i{4 + size, 4}}) {
            EXPECT_LT(distance(Block{cell, {1, 1}}), distance(large)) << size << ": " << cell.x << " " << cell.y;
        }
        for (const Vec2i cell : {Vec2i{5 + size, 5}, Vec2i{5, 5 + size}, Vec2i{4 + size, 5 + size}}) {
            EXPECT_GT(distance(Block{cell, {1, 1}}), distance(large)) << size << ": " << cell.x << " " << cell.y;
        }
    }
}

TEST(Depth, ABoxThatTouchesAPlaneIsNotInsideIt) {
    // The normals point inwards, so the two planes enclose x from 0 to 10.
    const Plane walls[] = {{{1, 0, 0}, 0}, {{-1, 0, 0}, 10}};
    EXPECT_TRUE(MapObjectGeometry::TestPlanesAABBInside(walls, {1, 0, 0}, {9, 1, 1}));
    EXPECT_FALSE(MapObjectGeometry::TestPlanesAABBInside(walls, {0, 0, 0}, {9, 1, 1}));
    EXPECT_FALSE(MapObjectGeometry::TestPlanesAABBInside(walls, {1, 0, 0}, {11, 1, 1}));
}

}  // namespace

}  // namespace tarvello
