/*
 * Compiles shaders from a temporary content folder and reads back the colour they paint. Values
 * come from the shared globals unless the material sets its own, and a keyword switches on part of
 * the source. A shader that fails to compile is reported in the log, and painting with it still
 * gives a defined colour.
 */
#include "platform/assets/AssetLibrary.h"
#include "platform/render/gl/Rasterizer.h"
#include "support/Driver.h"

namespace tarvello {
namespace {

constexpr std::string_view Sky = R"(
uniform float _Red;
uniform vec4 _Base;
uniform sampler2D _Clouds;
void main() {
    Result = _Base + vec4(_Red, 0, 0, 0);
#ifdef RAIN_ON
    Result += texture(_Clouds, Uv);
#endif
})";

using ShaderTest = DriverTest;

TEST_F(ShaderTest, AContentShaderSeesItsMaterialThenTheGlobalsAndABrokenOneIsNamed) {
    const TempFolder content;
    Files::Write(content / "shaders/sky.frag", Sky);
    Files::Write(content / "shaders/broken.frag", "void main() { Result = }");
    // Listing the broken shader here has it compiled when the rasterizer is made, so the error is
    // logged before anything is painted.
    Files::Write(content / "settings/PreloadedShaders.json", R"([{"Shader": "broken", "Keywords": ["RAIN_ON"]}])");
    const AssetLibrary assets{content.Path()};

    ShaderGlobals globals;
    globals.SetFloat("_Red", 1);
    globals.SetColor("_Base", {0, 0.2f, 0});
    globals.SetTexture("_Clouds", std::make_shared<Texture>(Texture{"blue", {1, 1}, {0, 0, 255, 255}}));

    GetEngine().GetRasterizer();  // For its context.
    Rasterizer rasterizer{assets, globals};
    EXPECT_TRUE(Logged().TakeError("does not compile"));
    Material material{.Shader = "sky"};
    const auto paint = [&] {
        DrawList list;
        list.Reset({4, 4});
        list.SetMaterial(&material);
        list.AddQuad(nullptr, {0, 0, 4, 4}, {}, {});
        rasterizer.Draw(list, Rasterizer::Target::Offscreen);
        return PixelAt(rasterizer.ReadPixels(), {1, 1}).ToHex();
    };

    // Red is the global 1, and green is 0.2 × 255 = 51, or 33.
    EXPECT_EQ(paint(), "FF3300FF");
    material.Values.SetFloat("_Red", 0.4f);
    material.Keywords.insert("RAIN_ON");
    // The material's 0.4 replaces the global red and gives 66. The keyword adds the blue texture,
    // and alpha is cut off at 1.
    EXPECT_EQ(paint(), "6633FFFF");

    material.Shader = "broken";
    EXPECT_EQ(paint(), "000000FF");
    paint();
    // Two paints with the broken shader leave its path in the log once.
    EXPECT_EQ(Logged().Count("shaders/broken.frag"), 1);
}

}  // namespace
}  // namespace tarvello
