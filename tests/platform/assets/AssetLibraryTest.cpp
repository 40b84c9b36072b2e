/*
 * Checks that lookups of missing assets follow two conventions, null or empty from the Find calls
 * and FilesIn but an exception from GetSprite and ReadFile, and that a damaged sheet index is
 * refused.
 */
#include "platform/assets/AssetLibrary.h"

#include <gmock/gmock.h>

#include "platform/assets/ZipFile.h"

namespace tarvello {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

TEST(AssetLibrary, WhatIsMissingIsNullOrAnErrorThatNamesIt) {
    AssetLibrary& assets = AssetLibrary::BuiltIn();

    EXPECT_EQ(assets.FindSprite("ui/unicorn"), nullptr);
    EXPECT_EQ(assets.FindClip("sounds/unicorn"), nullptr);
    // This is a folder and not a file, so there is nothing to find, although FilesIn below lists
    // what it holds.
    EXPECT_EQ(assets.FindFile("fonts"), std::nullopt);
    EXPECT_THAT(assets.FilesIn("unicorns"), testing::IsEmpty());
    EXPECT_THAT(assets.FilesIn("fonts"), testing::Contains("fonts/Quicksand-Bold.ttf"));
    EXPECT_THAT([&] { assets.GetSprite("ui/unicorn"); }, ThrowsMessage<std::exception>(HasSubstr("ui/unicorn")));
    EXPECT_THAT([&] { assets.ReadFile("unicorn.xml"); }, ThrowsMessage<std::exception>(HasSubstr("unicorn.xml")));
}

TEST(SpriteSheet, DamageIsAnErrorThatNamesTheSheet) {
    const auto archive = std::make_shared<ZipFile>("torn", AssetLibrary::BuiltIn().Folder() / "sprites.zip");
    // The last index line is cut short; the other two are complete but hold values that are
    // refused. The archive itself is sound, so the error comes from the index alone.
    for (const char* index : {"white 0 4 0 0 1 0 0 0 0", "white 4 4 0 0 0 0 0 0 0", "white 4 4 0"}) {
        EXPECT_THAT([&] { SpriteSheet(archive, index); }, ThrowsMessage<std::exception>(HasSubstr("torn"))) << index;
    }
}

}  // namespace
}  // namespace tarvello
