#include "platform/assets/AssetLibrary.h"

#include <gmock/gmock.h>

#include "platform/assets/Decoding.h"

namespace tarvello {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

int AlphaAt(const Texture& texture, Vec2 pixel) {
    std::vector<uint8_t> pixels;
    for (const std::string& file : texture.Bands) {
        const TextureRef band = DecodeTexture("band", file, Alpha::Premultiplied);
        pixels.insert(pixels.end(), band->Pixels.begin(), band->Pixels.end());
    }
    return pixels.at((static_cast<int>(pixel.y) * texture.Size.x + static_cast<int>(pixel.x)) * 4 + 3);
}

TEST(AssetLibrary, IconsShareAnAtlasWithAWhiteThatDoesNotFadeAtItsEdges) {
    AssetLibrary& assets = AssetLibrary::BuiltIn();
    const SpriteRef white = assets.GetSprite("white");
    const SpriteRef coin = assets.GetSprite("icons/coin");

    EXPECT_EQ(white->Atlas, coin->Atlas);
    EXPECT_EQ(AlphaAt(*white->Atlas, white->Region.Min() - 4.0f), 255);
    EXPECT_EQ(AlphaAt(*white->Atlas, white->Region.Max() + 3.0f), 255);
    EXPECT_EQ(AlphaAt(*coin->Atlas, coin->Region.Center()), 255);
    EXPECT_EQ(AlphaAt(*coin->Atlas, coin->Region.Min()), 0);
}

TEST(AssetLibrary, WhatIsMissingIsNullOrAnErrorThatNamesIt) {
    AssetLibrary& assets = AssetLibrary::BuiltIn();

    EXPECT_EQ(assets.FindSprite("ui/unicorn"), nullptr);
    EXPECT_EQ(assets.FindClip("sounds/unicorn"), nullptr);
    EXPECT_EQ(assets.FindFile("fonts"), std::nullopt);
    EXPECT_THAT(assets.FilesIn("unicorns"), testing::IsEmpty());
    EXPECT_THAT(assets.FilesIn("fonts"), testing::Contains("fonts/Quicksand-Bold.ttf"));
    EXPECT_THAT([&] { assets.GetSprite("ui/unicorn"); }, ThrowsMessage<std::exception>(HasSubstr("ui/unicorn")));
    EXPECT_THAT([&] { assets.ReadFile("unicorn.xml"); }, ThrowsMessage<std::exception>(HasSubstr("unicorn.xml")));
}

TEST(SpriteSheet, DamageIsAnErrorThatNamesTheSheet) {
    const std::string good = AssetLibrary::BuiltIn().ReadFile("sprites/interface.sheet");
    const auto withWhite = [&](std::string_view numbers) {
        return std::string(good).insert(good.find("\n\n"), fmt::format("\nsprite white {}", numbers));
    };
    const std::string damaged[] = {"",
                                   good.substr(0, good.size() - 1),
                                   "sprite white 0 0 1 1 0 0 1 0 0 0 0\n\n",
                                   "atlas 4\nsprite white 0 0 1 1 0 0 1 0 0 0 0\n\n\x89PNG",
                                   withWhite("9000 0 4 4 0 0 1 0 0 0 0"),
                                   withWhite("0 0 4 4 0 0 0 0 0 0 0"),
                                   withWhite("0 0 4")};
    for (const std::string& file : damaged) {
        EXPECT_THAT([&] { SpriteSheet("torn", file).Find("white"); }, ThrowsMessage<std::exception>(HasSubstr("torn")));
    }
}

}  // namespace
}  // namespace tarvello
