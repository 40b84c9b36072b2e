/*
 * Adds made-up pictures to an atlas and checks where they land, how pages are shared and who gives
 * way when they are full. Add returns a shared place whose Atlas and Uv say where the picture is;
 * when the room is needed for another, Atlas becomes null in that same place. CountPicture moves
 * the atlas's count on, and LastUse is measured against it.
 */
#include "platform/assets/SpriteAtlas.h"

#include <gmock/gmock.h>

#include "platform/assets/Encoding.h"
#include "support/LogWatch.h"

namespace tarvello {
namespace {

constexpr Vec2i HouseSize{390};  // A page has room for 25.

// Returns a function, so the picture is encoded only when it is called. Pictures of one size
// differ by shade alone, which makes them different contents to the atlas.
std::function<std::string()> PlainPicture(Vec2i size, uint8_t shade) {
    return [=] { return EncodePng({"plain", size, std::vector<uint8_t>(4 * size.x * size.y, shade)}); };
}

TEST(SpriteAtlas, PicturesShareAPageWithoutTouchingAndDoNotFadeAtTheirEdges) {
    SpriteAtlas atlas;
    const auto first = atlas.Add("first", PlainPicture({5, 3}, 100));
    const auto second = atlas.Add("second", PlainPicture({5, 3}, 200));

    ASSERT_EQ(first->Atlas, second->Atlas);
    const Vec2 page{first->Atlas->Size};
    EXPECT_EQ(glm::round(second->Uv.Size() * page), Vec2(5, 3));
    // The corners should be at least 12 pixels apart; 11.9 leaves room for rounding in the texture
    // coordinates.
    EXPECT_GE(glm::distance(first->Uv.Min() * page, second->Uv.Min() * page), 11.9f);

    const Texture::Patch& patch = first->Atlas->Patches.at(2);
    EXPECT_EQ(Vec2{patch.Corner + 4}, glm::round(second->Uv.Min() * page));
    // The patch starts four pixels before the picture and is 16 by 12 for a picture of 5 by 3. All
    // of it has the picture's own shade, so sampling at an edge blends in nothing foreign.
    EXPECT_EQ(patch.Unpack().Pixels, std::vector<uint8_t>(4 * 16 * 12, 200));
}

TEST(SpriteAtlas, KeepsEachPictureOnceAndMakesRoomForAnyNumberAndSize) {
    SpriteAtlas atlas;
    auto archive = std::make_shared<int>();
    const std::weak_ptr closed = archive;
    // Moving the archive in makes the function its last owner, so the expiry below proves that the
    // atlas lets the function go once it has read the picture.
    const auto first = atlas.Add("house", [archive = std::move(archive)] { return PlainPicture(HouseSize, 0)(); });
    // The contents are compared, not the names: the same picture under another name gets the same
    // place.
    EXPECT_EQ(atlas.Add("house after a reload", PlainPicture(HouseSize, 0)), first);
    EXPECT_TRUE(closed.expired());
    EXPECT_NE(atlas.Add("horizon", PlainPicture({3000, 2}, 0))->Atlas, first->Atlas);

    // With the first house these 24 fill the 25 places of the page, so the next one has to go
    // elsewhere.
    for (uint8_t shade = 1; shade < 25; ++shade)
        EXPECT_EQ(atlas.Add("", PlainPicture(HouseSize, shade))->Atlas, first->Atlas);
    EXPECT_NE(atlas.Add("one too many", PlainPicture(HouseSize, 25))->Atlas, first->Atlas);
}

TEST(SpriteAtlas, WhatHasNotBeenSeenForTheLongestTimeMakesRoomForANewPicture) {
    SpriteAtlas atlas;
    const auto seen = atlas.Add("seen", PlainPicture(HouseSize, 0));
    const auto horizon = atlas.Add("horizon", PlainPicture({600, 600}, 0));
    std::vector<std::shared_ptr<const AtlasPlace>> unseen;
    for (uint8_t shade = 1; shade < 25; ++shade) unseen.push_back(atlas.Add("unseen", PlainPicture(HouseSize, shade)));
    const TextureRef page = seen->Atlas;
    const auto oldest = unseen.at(7);

    for (int picture = 0; picture < 1000; ++picture) atlas.CountPicture();
    seen->LastUse = atlas.PictureCount();
    // The oldest is behind the others by a single picture, and that must be enough to choose it
    // and no other.
    for (const auto& place : unseen) place->LastUse = place == oldest ? 1 : 2;
    const auto added = atlas.Add("new", PlainPicture(HouseSize, 25));
    EXPECT_EQ(added->Atlas, page);
    // The new house takes over the exact spot of the one that gave way, on the same page.
    EXPECT_EQ(added->Uv, oldest->Uv);
    EXPECT_EQ(page->Patches.size(), 25);
    EXPECT_EQ(seen->Atlas, page);
    for (const auto& place : unseen) EXPECT_EQ(place->Atlas == nullptr, place == oldest);

    EXPECT_NE(horizon->Atlas, nullptr);
    // The old horizon was unused all along but stayed while just a house needed room; a new large
    // picture is what displaces it.
    atlas.Add("another horizon", PlainPicture({700, 700}, 0));
    EXPECT_EQ(horizon->Atlas, nullptr);
}

TEST(SpriteAtlas, WhatTheLastPictureShowedKeepsItsPlaceWhenSomethingNewIsDrawnBeforeIt) {
    SpriteAtlas atlas;
    std::vector seen{atlas.Add("horizon", PlainPicture({600, 600}, 0))};
    for (uint8_t shade = 0; shade < 26; ++shade) seen.push_back(atlas.Add("house", PlainPicture(HouseSize, shade)));

    // Counts on by one, so everything above was last used in the picture just before. That is too
    // recent to give way, and both new pictures must find room elsewhere.
    atlas.CountPicture();
    atlas.Add("new house", PlainPicture(HouseSize, 26));
    atlas.Add("new horizon", PlainPicture({700, 700}, 0));
    for (const auto& place : seen) EXPECT_NE(place->Atlas, nullptr);
}

TEST(SpriteAtlas, ADamagedPictureIsReportedOnceAndShowsNothing) {
    LogWatch log;
    // The reader returns only the start of a PNG, which cannot be decoded. A single transparent
    // pixel stands in for it.
    const Sprite torn{.Name = "torn", .ReadPicture = [] { return std::string("\x89PNG"); }};

    EXPECT_THAT(torn.Atlas()->Pixels, testing::ElementsAre(0, 0, 0, 0));
    // A second use of the same sprite must not log the damage again, hence the count of 1.
    torn.UvAt({});
    EXPECT_EQ(log.Count("torn"), 1);
    EXPECT_TRUE(log.TakeError("torn"));
}

}  // namespace
}  // namespace tarvello
