#include "platform/assets/SpriteAtlas.h"

#include <gmock/gmock.h>

#include "platform/assets/Encoding.h"
#include "support/LogWatch.h"

namespace tarvello {
namespace {

std::function<std::string()> PlainPicture(Vec2i size, uint8_t shade) {
    return [=] { return EncodePng({"plain", size, std::vector<uint8_t>(4 * size.x * size.y, shade)}); };
}

TEST(SpriteAtlas, PicturesShareAPageWithoutTouchingAndDoNotFadeAtTheirEdges) {
    SpriteAtlas atlas;
    const AtlasPlace first = atlas.Add("first", PlainPicture({5, 3}, 100));
    const AtlasPlace second = atlas.Add("second", PlainPicture({5, 3}, 200));

    ASSERT_EQ(first.Atlas, second.Atlas);
    const Vec2 page{first.Atlas->Size};
    EXPECT_EQ(glm::round(second.Uv.Size() * page), Vec2(5, 3));
    EXPECT_GE(glm::distance(first.Uv.Min() * page, second.Uv.Min() * page), 11.9f);

    const Texture::Patch& patch = first.Atlas->Patches.at(1);
    EXPECT_EQ(Vec2{patch.Corner + 4}, glm::round(second.Uv.Min() * page));
    EXPECT_EQ(patch.Unpack().Pixels, std::vector<uint8_t>(4 * 16 * 12, 200));
}

TEST(SpriteAtlas, KeepsEachPictureOnceAndMakesRoomForAnyNumberAndSize) {
    SpriteAtlas atlas;
    const AtlasPlace first = atlas.Add("house", PlainPicture({500, 500}, 0));
    EXPECT_EQ(atlas.Add("house after a reload", PlainPicture({500, 500}, 0)).Uv, first.Uv);
    EXPECT_NE(atlas.Add("horizon", PlainPicture({3000, 2}, 0)).Atlas, first.Atlas);

    for (uint8_t shade = 1; shade < 16; ++shade)
        EXPECT_EQ(atlas.Add("", PlainPicture({500, 500}, shade)).Atlas, first.Atlas);
    EXPECT_NE(atlas.Add("one too many", PlainPicture({500, 500}, 16)).Atlas, first.Atlas);
}

TEST(SpriteAtlas, ADamagedPictureIsReportedOnceAndShowsNothing) {
    LogWatch log;
    const Sprite torn{.Name = "torn", .ReadPicture = [] { return std::string("\x89PNG"); }};

    EXPECT_THAT(torn.Atlas()->Pixels, testing::ElementsAre(0, 0, 0, 0));
    torn.UvAt({});
    EXPECT_EQ(log.Count("torn"), 1);
    EXPECT_TRUE(log.TakeError("torn"));
}

}  // namespace
}  // namespace tarvello
