/*
 * Fills a draw list without any graphics card and examines the batches, vertices and indices that
 * come out. The tests cover when quads may share a batch, how a clip trims them, and how bordered
 * sprites are cut into pieces. AreaPainted gives the geometry an independent measure, which would
 * expose gaps and overlaps alike.
 */
#include "platform/render/DrawList.h"

#include <gtest/gtest.h>

namespace tarvello {
namespace {

class DrawListTest : public testing::Test {
protected:
    DrawListTest() { _list.Reset({1280, 720}); }

    void Add(const TextureRef& texture, Rect area) { _list.AddQuad(texture, area, {0, 0}, {1, 1}); }

    // Adds up half the cross product of two sides for each triangle. The absolute value makes the
    // winding irrelevant, and places covered twice count twice.
    float AreaPainted() const {
        float area = 0;
        for (const DrawBatch& batch : _list.Batches()) {
            const auto corner = [&](size_t at) { return Vec3{_list.Vertices()[batch.Indices[at]].Position, 0}; };
            for (size_t at = 0; at < batch.Indices.size(); at += 3) {
                area += std::abs(glm::cross(corner(at + 1) - corner(at), corner(at + 2) - corner(at)).z) / 2;
            }
        }
        return area;
    }

    DrawList _list;
    const TextureRef _panels = std::make_shared<Texture>(Texture{"panels", {30, 30}});
    const TextureRef _letters = std::make_shared<Texture>();
};

TEST_F(DrawListTest, MergesBatchesUnlessThatWouldChangeWhatCoversWhat) {
    for (float x = 0; x < 1200; x += 100) {
        Add(_panels, {x, 0, 90, 90});
        Add(_letters, {x + 20, 20, 50, 50});
    }
    // Letters lie on their own panel only, and the next panel starts 10 pixels after the last.
    // Later panels can therefore join the first batch without covering any letter.
    EXPECT_EQ(_list.Batches().size(), 2u);

    // This panel lies on letters that span 20 to 70, so it has to be drawn after them and cannot
    // join the first batch.
    Add(_panels, {30, 30, 10, 10});
    ASSERT_EQ(_list.Batches().size(), 3u);
    EXPECT_EQ(_list.Batches()[2].Picture, _panels);
}

TEST_F(DrawListTest, WhatMovesAllOverTheScreenSharesNoBatch) {
    const Material rain{.Motion = MotionType::Restless};
    // The casts give the braced list a single type, which the loop needs.
    for (const Material* material : {(const Material*)nullptr, &rain, (const Material*)nullptr}) {
        _list.SetMaterial(material);
        for (const float x : {0, 200}) Add(nullptr, {x, 0, 90, 90});
    }
    ASSERT_EQ(_list.Batches().size(), 3u);
    EXPECT_EQ(_list.Batches()[0].Motion, MotionType::Ordinary);
    EXPECT_EQ(_list.Batches()[1].Motion, MotionType::Restless);
    EXPECT_EQ(_list.Batches()[2].Motion, MotionType::Ordinary);
}

TEST_F(DrawListTest, AClipCutsShapesAndTheirTextures) {
    _list.SetClip(Rect{25, 50, 50, 200});
    Add(_panels, {0, 0, 100, 100});
    Add(_letters, {300, 0, 100, 100});

    ASSERT_EQ(_list.Batches().size(), 1u);
    // The clip spans x from 25 to 75 and y from 50 to 250, which leaves 50 by 50 of the first quad
    // and nothing of the second.
    EXPECT_NEAR(AreaPainted(), 50 * 50, 0.01f);
    for (const uint32_t index : _list.Batches()[0].Indices) {
        // A quad of 100 pixels runs from 0 to 1 in its texture, so a corner cut at (25, 50) must
        // have (0.25, 0.5).
        EXPECT_LT(glm::distance(_list.Vertices()[index].Uv, _list.Vertices()[index].Position / 100.0f), 1e-5f);
    }
}

TEST_F(DrawListTest, SlicesAndTilesFillTheirAreaExactly) {
    const Sprite frame{.PixelSize = {30, 30}, .Border = Vec4{10}, .Placed = std::make_shared<AtlasPlace>(_panels)};
    const struct {
        bool Tiled;
        Vec2 Size;
        // Borders of 10 leave a middle of 10. A width of 12 has no room for a middle column, which
        // makes 2 by 3 pieces. Tiling 45 pixels fills the 25 between the borders with tiles of 10,
        // 10 and 5, hence five columns.
        size_t Quads;
    } cases[] = {{false, {200, 100}, 9}, {false, {12, 100}, 6}, {true, {45, 30}, 5 * 3}, {false, {0, 10}, 0}};

    for (const auto& [tiled, size, quads] : cases) {
        _list.Reset({1280, 720});
        tiled ? _list.AddTiled(frame, Rect::Between({}, size)) : _list.AddSliced(frame, Rect::Between({}, size));
        EXPECT_EQ(_list.Vertices().size(), quads * 4);
        EXPECT_NEAR(AreaPainted(), size.x * size.y, 0.01f);
    }
}

}  // namespace
}  // namespace tarvello
