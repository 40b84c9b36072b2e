/*
 * Runs the content tool as a process of its own on small sources and checks what it makes. A test
 * writes files below the content folder, calls Run, and reads the result through an AssetLibrary
 * opened on the data folder. Each data folder has its own cache beside it, so a repeated run on
 * one folder can build on the run before, while a run on another starts afresh.
 */
#include <cstdlib>

#include <gmock/gmock.h>

#include "platform/assets/AssetLibrary.h"
#include "support/TempFolder.h"

namespace tarvello {
namespace {

using testing::HasSubstr;

/// Runs the content tool on a small folder of its own.
class Pipeline : public testing::Test {
protected:
    void Write(const std::string& path, std::string_view text) { Files::Write(_folder / "content" / path, text); }

    /// Returns what the tool printed.
    std::string Run(const std::string& data = "data", bool succeeds = true) {
        // Both output streams go to one log, which each run overwrites, so the returned text is
        // that of the last run alone.
        const std::string command = fmt::format("cd '{0}' && '{1}/tarvello-content' content {2} {2}-cache >log 2>&1",
                                                _folder.Path().string(), Files::ExecutableFolder().string(), data);
        EXPECT_EQ(std::system(command.c_str()) == 0, succeeds);
        return Files::Read(_folder / "log").value();
    }

    AssetLibrary Made(const std::string& data = "data") { return AssetLibrary(_folder / data); }

    TempFolder _folder;
};

TEST_F(Pipeline, MakesOnlyWhatChangedAndRemovesOnlyWhatItMade) {
    Write("terms/old.json", "{}");
    Write("art/parts/test.parts", "part cube\n    box 0,0,0 1,1,1 #ff0000\n");
    Write("art/world/test.models", "model cube size=1\n    cube\nmodel ball\n    ball 0,0,0 0.2 #00ff00\n");
    // This lies in the output without a source, so the tool did not make it and must leave it
    // there.
    Files::Write(_folder / "data/balance/foreign.json", "{}");
    Run();
    EXPECT_EQ(Run(), "");

    Write("art/parts/test.parts", "part cube\n    box 0,0,0 1,1,2 #ff0000\n");
    Files::Delete(_folder / "content/terms/old.json");
    EXPECT_EQ(Run(), "Content: 4 made\n") << "the cube, its PNG file, the index and the archive, but not the ball";
    // From this angle the one by one base is 0.707 high and each unit of height adds 0.866, so the
    // new box reaches 2.439. The old one would reach 1.573.
    EXPECT_NEAR(Made().GetSprite("world/cube")->Bounds().Max().y, 0.707f + 2 * 0.866f, 0.03f);
    EXPECT_FALSE(Made().FindFile("terms/old.json"));
    EXPECT_TRUE(Made().FindFile("balance/foreign.json"));
}

TEST_F(Pipeline, TwoRunsMakeTheSameBytes) {
    Write("bundles/things/List.json", "[]");
    Write("bundles/things/test.models", "model stone\n    ball $random,0,0 0.2 #888888:grain lumps=0.2\n");
    Write("sounds/test.sounds", "instrument hiss noise=1\neffect puff\n    hiss 0,0.1 C5\n");
    // Separate folders keep the second run from reusing the first one's cache, so the random
    // position and the noise are really made twice.
    Run("first");
    Run("second");

    const std::vector<std::string> files = Made("first").FilesIn("");
    EXPECT_THAT(files,
                testing::IsSupersetOf({"sounds/effects/puff.ogg", "streaming/AssetBundles/StandaloneLinux64/things"}));
    // Comparing inside EXPECT_TRUE keeps the bytes of a differing file out of the message.
    for (const std::string& file : files)
        EXPECT_TRUE(Made("first").ReadFile(file) == Made("second").ReadFile(file)) << file;
}

TEST_F(Pipeline, AnOutlineHoldsAThinModelAndItsShadow) {
    Write("art/world/test.models", "model post size=1,1\n    rod 0.5,0.5,0 0.5,0.5,0.6 0.02 #888888\n");
    Run();
    const SpriteRef post = Made().GetSprite("world/post");
    const auto [left, right] = std::ranges::minmax(post->Outline, {}, &Vec2::x);
    const auto [lowest, highest] = std::ranges::minmax(post->Outline, {}, &Vec2::y);
    // The outline must span nearly the whole sprite, so neither the thin rod nor the shadow may be
    // cut off.
    EXPECT_NEAR(right.x - left.x, post->Bounds().Width, 0.1f);
    EXPECT_NEAR(highest.y - lowest.y, post->Bounds().Height, 0.1f);
}

TEST_F(Pipeline, AnSvgKeepsItsSizeBorderAndPivot) {
    Write("art/ui/cards/plain.svg",
          R"(<svg xmlns="http://www.w3.org/2000/svg" width="30" height="20" data-border="1 2 3 4" data-pivot="0 1"/>)");
    Run();

    const SpriteRef sprite = Made().GetSprite("ui/cards/plain");
    // A pivot of 0 1 is the upper left corner, so the picture hangs below it, from -20 to 0.
    EXPECT_EQ(sprite->Bounds(), (Rect{0, -20, 30, 20}));
    // The border is kept in pixels, and the division brings it back to the units of the SVG.
    EXPECT_EQ(sprite->Border / sprite->PixelsPerUnit, Vec4(1, 2, 3, 4));
}

TEST_F(Pipeline, AMistakeFailsTheBuildWithItsFileAndLine) {
    const std::pair<std::string, std::string> mistakes[] = {
        {"art/world/bad.models", "model a\n    gazebo 0,0,0\n"},
        {"art/world/bad.models", "model a\n    box 0,0,0 1,1,$height #ffffff\n"},
        {"art/world/bad.models", "model a\n    box 0,0,0 1,1,1 mauve\n"},
        {"art/world/bad.models", "part loop\n    loop\nmodel a\n    loop\n"},
        {"sounds/bad.sounds", "effect a\n    kazoo 0,1 C4\n"},
        {"art/icons/bad.icons", "\nword letters-are-no-emoji\n"},
    };
    for (const auto& [file, text] : mistakes) {
        Write(file, text);
        // Each mistake sits on the second line of its file, for which the icons begin with an
        // empty one.
        EXPECT_THAT(Run("data", false), HasSubstr(file + ":2: ")) << text;
        // A file left behind would make the next run fail for the wrong reason.
        Files::Delete(_folder / "content" / file);
    }
}

}  // namespace
}  // namespace tarvello
