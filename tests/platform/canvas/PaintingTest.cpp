/*
 * Renders canvases and judges the picture itself: pixel colours, the number of draw batches, and
 * how finely text is rasterised. Tests read points from a shot, or count batches and mesh builds
 * while frames run. A shot holds the state of its moment, so a new state needs a new shot.
 */
#include "platform/canvas/CanvasTest.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/text/GlyphAtlas.h"

namespace tarvello {
namespace {

using Painting = CanvasTest;

TEST_F(Painting, FillsMasksGroupsAndSortOrdersShowAsTheyShould) {
    Show(R"(<Image anchor="BottomLeft" size="100" type="Filled" fillMethod="FromTop" fillAmount="0.3"/>
            <Image anchor="BottomLeft" size="100" offset="100 0" type="Filled" fillMethod="Clockwise" fillAmount="0.3"/>
            <Box anchor="BottomLeft" size="50" offset="200 0"><RectMask/><Image anchor="BottomLeft" size="100"/></Box>
            <Box anchor="BottomLeft" size="100" offset="300 0"><CanvasGroup alpha="0.2"/><Image anchor="Fill"/></Box>
            <Image anchor="BottomLeft" size="100" offset="400 0" color="#FF0000"><This.Canvas sortOrder="1"/></Image>
            <Image anchor="BottomLeft" size="100" offset="400 0"/>
            <Image anchor="BottomLeft" size="100" offset="500 0"><This.Canvas enabled="false"/></Image>
            <Particles anchor="BottomLeft" offset="650 50">
              <ParticleSystem size="40" speed="0" burst="1"/>
            </Particles>)");
    const Texture shot = Shot("canvas-images");

    // The fill from the top covers y from 70 to 100. Clockwise, 0.3 is 108 degrees from the top:
    // (190, 45) lies at about 97 and is filled, (190, 25) at about 122 is not. An alpha of 0.2
    // over black gives 51, which is 33 in hex.
    const std::pair<Vec2, std::string_view> cases[] = {
        {{50, 75}, "FFFFFF"},  {{50, 65}, "000000"},  {{190, 45}, "FFFFFF"}, {{190, 25}, "000000"},
        {{140, 90}, "000000"}, {{245, 45}, "FFFFFF"}, {{255, 45}, "000000"}, {{350, 50}, "333333"},
        {{450, 50}, "FF0000"}, {{550, 50}, "000000"}, {{650, 50}, "FFFFFF"}};
    for (const auto& [point, color] : cases) {
        EXPECT_EQ(PixelAt(shot, point).ToHex().substr(0, 6), color) << point.x << ", " << point.y;
    }
}

TEST_F(Painting, AHudAndAWindowTakeAHandfulOfDrawCalls) {
    Service<TemplateLibrary>().Instantiate("showcase/Widgets", Root());
    RunFrames();
    EXPECT_LE(GetEngine().Picture().Batches().size(), 8u);
}

TEST_F(Painting, AButtonLooksDifferentInEachState) {
    Show(R"(<Button style="primary"/>)");
    const auto face = [this] { return PixelAt(Shot("canvas-button"), Middle); };
    const Color normal = face();
    MoveTo(Middle);
    EXPECT_GT(face().R, normal.R + 0.04f);
    Press(Middle);
    EXPECT_LT(face().G, normal.G - 0.04f);
    // The pointer is still pressing the button here, and the barred look, a grey, has to win.
    Find<Button>().SetInteractable(false);
    const Color barred = face();
    EXPECT_NEAR(barred.R, barred.G, 0.01f);
}

TEST_F(Painting, TextIsRasterisedForTheWindowButNotForEveryStepOfAnAnimation) {
    Show(R"(<Label id="label" text="H" fontSize="20"/>)");
    int builds = 0;
    float texels = 0;
    Find<Label>().OnMeshBuilt.AddListener(GetScene(), [&](TextMesh& mesh) {
        ++builds;
        texels = (mesh.Quad(0)[0].Uv.y - mesh.Quad(0)[1].Uv.y) * GlyphAtlas::Shared().Page()->Size.y;
    });

    Resize({3840, 2160});
    EXPECT_NEAR(texels, 3 * 14 + 2, 2);
    for (float scale = 0.15f; scale < 2; scale += 0.1f) {
        Find("label").SetLocalScale(scale);
        RunFrames();
    }
    // The steps of the loop make do with the one mesh built for the new window size; only once the
    // scale has rested is it built again.
    EXPECT_EQ(builds, 1);
    RunFrames(10);
    EXPECT_EQ(builds, 2);
    EXPECT_GT(texels, 80);

    Find("label").SetLocalScale(0.05f);
    RunFrames(10);
    EXPECT_LT(texels, 10);
    Find("label").SetLocalScale(0.3f);
    RunFrames();
    // More than 40 means a raster for the full size, as one for a scale of 0.3 would give only
    // about 15.
    EXPECT_GT(texels, 40) << "it would be smeared while it grows";
}

}  // namespace
}  // namespace tarvello
