/*
 * Loads the map's landscape from its asset bundle together with the map camera, and checks it from
 * two sides. Pictures taken across the camera's range must show no gap and need few draw calls,
 * and no sprite may have its foot on a sector of the city.
 */
#include "mapview/camera/CameraBounds.h"
#include "mapview/depth/MapObjectGeometry.h"
#include "mapview/maps/CityMapView.h"
#include "platform/assets/AssetLibrary.h"
#include "platform/assets/Bundle.h"
#include "platform/render/Camera.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/templates/TemplateLibrary.h"
#include "support/Driver.h"

namespace tarvello {
namespace {

// A colour that the landscape itself must not use, since a pixel of it is taken for a gap.
constexpr Color Void{1, 0, 1, 1};

class LandscapeTest : public DriverTest {
protected:
    LandscapeTest() {
        Load([](Scene& scene) {
            const Bundle bundle("map_global", scene.Service<AssetLibrary>().ReadFile(
                                                  "streaming/AssetBundles/StandaloneLinux64/map_global"));
            auto& templates = scene.Service<TemplateLibrary>();
            scene.Root().Instantiate(*templates.Build(bundle.FindDocument("Map")->Text, "Map"));
            templates.Instantiate("map/Camera", scene.Root());
        });
        Find<Camera>().Background = Void;
    }

    /// As near to the point as the bounds allow.
    void LookAt(Vec2 point, float zoom) {
        auto& camera = Find<Camera>();
        // The camera is orthographic, so pulling it back 320 units along its own axis changes
        // neither the size of the picture nor the point in its centre.
        const Vec3 back = camera.GetNode().Forward() * -320.0f;
        camera.OrthographicSize = zoom;
        camera.GetNode().SetPosition(Find<CameraBounds>().ClampByBorders({point.x, 0, point.y}, zoom) + back);
        RunFrames();
    }
};

TEST_F(LandscapeTest, FillsTheScreenInFewDrawCallsWhereverTheCameraGoes) {
    for (const int across : {-1, 0, 1}) {
        for (const int up : {-1, 0, 1}) {
            // Turns screen directions into ground directions: one step across is (200, -200), one
            // step up is (200, 200). LookAt then clamps the point to the camera's bounds.
            LookAt(Vec2{up + across, up - across} * 200.0f, 15);
            const Texture shot = Shot(fmt::format("landscape{:+}{:+}", across, up));
            EXPECT_LE(GetEngine().Picture().Batches().size(), 20u) << across << " " << up;
            for (const Vec2 corner : {Vec2{0, 0}, Vec2{0, 1}, Vec2{1, 0}, Vec2{1, 1}}) {
                // Scaling by the size less one makes corner (1, 1) the last pixel rather than one
                // past it.
                EXPECT_NE(PixelAt(shot, corner * Vec2{shot.Size - 1}), Void) << across << " " << up;
            }
        }
    }
}

TEST_F(LandscapeTest, LeavesTheSectorsClear) {
    // The template is only read for the places of its sectors, so the city isn't added to the
    // scene.
    const Node& city = Service<TemplateLibrary>().Get("map/City");
    for (const auto* prop : Find("Map").GetAllInChildren<SpriteRenderer>()) {
        const Vec3 lifted = prop->GetNode().Position();
        // A raised sprite is seen over ground that lies farther along both axes. The offset for
        // its height leads back to that point, which is where it seems to stand.
        const Vec2 foot = Vec2{lifted.x, lifted.z} + MapObjectGeometry::GetHeightOffset(lifted.y);
        for (const auto* sector : city.GetAllInChildren<CityMapView>()) {
            const Vec3 corner = sector->GetNode().Position();
            // The extra parentheses keep the macro from splitting its argument at the commas
            // within the braces.
            EXPECT_FALSE((Rect{corner.x, corner.z, 31.5f, 31.5f}.Contains(foot))) << prop->GetSprite()->Name;
        }
    }
}

}  // namespace
}  // namespace tarvello
