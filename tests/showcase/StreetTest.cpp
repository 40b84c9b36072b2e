#include "platform/templates/TemplateLibrary.h"
#include "support/Driver.h"

namespace tarvello {
namespace {

using StreetTest = DriverTest;

TEST_F(StreetTest, FillsTheScreenInFewDrawCalls) {
    Load([](Scene& scene) { scene.Service<TemplateLibrary>().Instantiate("showcase/Street", scene.Root()); });
    const Texture shot = Shot("street");
    EXPECT_LE(GetEngine().Picture().Batches().size(), 20u);

    const Color meadow = PixelAt(shot, AtWorld({-11.5f, 0, -6.5f}));
    EXPECT_GT(meadow.G, std::max(meadow.R, meadow.B));

    // Asphalt beside the centre line, on the road that leads out of town.
    const Color road = PixelAt(shot, AtWorld({-1.7f, 0, -11.5f}));
    EXPECT_NEAR(road.G, 0x71 / 255.0f, 0.05f);
}

}  // namespace
}  // namespace tarvello
