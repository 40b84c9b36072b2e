/*
 * Drives the city camera with drags, wheel turns and direct requests, and checks where it ends up,
 * along with two things seen through it: the building grid and the weather. Most checks compare
 * Focus(), the ground point in the middle of the screen, or Zoom() before and after some simulated
 * time. LookAt puts the camera in a known state first, because glides and springs go on after the
 * input has ended. Frame lengths matter here: some tests pass their own, to compare frame rates or
 * to get through long waits.
 */
#include "platform/render/Camera.h"

#include "harness/PlayTest.h"
#include "mapview/bubbles/BuildingStatesAttentionView.h"
#include "mapview/camera/CameraBounds.h"
#include "mapview/camera/CameraSignals.h"
#include "mapview/grid/TileMapMulti.h"
#include "mapview/weather/CloudsController.h"
#include "model/construction/IConstructionController.h"
#include "platform/audio/AudioSource.h"
#include "platform/render/Renderer.h"

namespace tarvello {
namespace {

using enum CameraSwipeMode;

constexpr Vec2 Middle{640, 360};
// X and Y are the ground's x and z, so this is the world point (-3, 0, -13).
constexpr Vector2F OpenLawn{-3, -13};

class CityCamera : public PlayTest {
protected:
    CityCamera() { StartGame(); }

    void LookAt(Vector2F point, float zoom = 8) {
        Get<IGameCamera>().ZoomTo(point, Jump, zoom, 100, true);
        RunFor(0.2);
    }

    float Zoom() { return Find<Camera>().OrthographicSize; }

    /// The ground in the middle of the screen.
    Vec3 Focus() {
        // Follows the view direction down to height 0. From a height of 10 with Forward().y at
        // -0.5 the quotient is -20, so the point lies 20 units ahead of the camera. The camera
        // must look down, or there is no such point.
        const Node& node = Find<Camera>().GetNode();
        return node.Position() - node.Forward() * (node.Position().y / node.Forward().y);
    }
};

TEST_F(CityCamera, FollowsTheHandGlidesOnAndStopsAtTheBounds) {
    Shot("city-start");
    // 1280x720 comes last, so that Middle is the window's centre again for the drags below.
    for (const Vec2i size : {Vec2i{1024, 768}, Vec2i{2560, 1080}, Vec2i{1280, 720}}) {
        Resize(size);
        for (const float zoom : {4.0f, 8.0f, 10.0f}) {
            LookAt(OpenLawn, zoom);
            const Vec2 from = AtWorld(Focus()), to = from + Vec2{200, 150};
            const Vec3 grabbed = Focus();
            Press(from);
            GlideTo(to);
            // The hand rests before it lets go, so no glide follows and the grabbed ground must
            // still lie within 3 pixels of the pointer.
            RunFor(0.1);
            Release();
            RunFor(0.5);
            EXPECT_LT(glm::distance(AtWorld(grabbed), to), 3) << size.x << " " << zoom;
        }
    }

    std::vector<float> glides;
    // The same drag is followed for 2 seconds at 30 and at 144 frames a second; the glide must not
    // depend on the frame rate.
    for (const double frameSeconds : {1.0 / 30, 1.0 / 144}) {
        LookAt(OpenLawn);
        Drag(Middle, Middle + Vec2{-200, 0});
        const Vec3 released = Focus();
        RunFor(2, frameSeconds);
        glides.push_back(glm::distance(released, Focus()));
    }
    EXPECT_GT(glides[0], 1);
    EXPECT_NEAR(glides[0], glides[1], 0.1f);

    LookAt(OpenLawn);
    Drag(Middle, Middle + Vec2{-300, 0});
    std::vector<float> steps;
    // The condition first runs a frame and then compares, so the loop ends at the first frame in
    // which the view stands still.
    for (Vec3 last = Focus(); RunFrames(), Focus() != last; last = Focus())
        steps.push_back(glm::distance(last, Focus()));
    ASSERT_GT(steps.size(), 10u);
    // Each frame keeps nine tenths of the last step. The glide ends while steps are still about
    // 0.028 long, which is 0.02 along both ground axes.
    EXPECT_NEAR(steps[5] / steps[4], 0.9f, 0.01f);
    EXPECT_NEAR(steps.back(), 0.02f * std::sqrt(2.0f), 0.004f);

    for (int drag = 0; drag < 6; ++drag) Drag({900, 360}, {300, 360});
    RunFor(1);
    const Vec3 atTheEdge = Focus();
    Drag({900, 360}, {300, 360});
    RunFor(1);
    EXPECT_LT(glm::distance(Focus(), atTheEdge), 0.01f);
}

TEST_F(CityCamera, NeitherAZoomNorAWiderWindowShowsWhatLiesOutside) {
    constexpr Vector2F farRight{300, -300};
    LookAt(farRight);
    Resize({2560, 1080});
    const Vec3 shown = Focus();
    // This drag pushes further outward. Had the resize left the view past the bounds, the pan
    // would now pull it back and Focus() would jump.
    Drag({900, 360}, {890, 360});
    RunFor(1);
    EXPECT_LT(glm::distance(Focus(), shown), 0.01f) << "the pan finds nothing to put right";

    LookAt(farRight, 4);
    for (int turn = 0; turn < 40; ++turn) {
        Service<Input>().Push({PointerAction::Scroll, Middle, MousePointer, WheelNotch});
        RunFrames();
    }
    float longestStep = 0;
    // Zooming in went past the limit of 4. While the view springs back and widens, the bounds push
    // it inward, which must be spread over the frames and not come in one jump.
    for (Vec3 last = Focus(); Zoom() < 4; last = Focus()) {
        RunFrames();
        longestStep = std::max(longestStep, glm::distance(last, Focus()));
    }
    EXPECT_LT(longestStep, 0.3f) << "the view springs back evenly";
}

TEST_F(CityCamera, ZoomsPastItsLimitsAndSpringsBack) {
    LookAt(OpenLawn);
    for (const auto& [notches, overflow, limit] : {std::tuple{-1.0f, 15.0f, 10.0f}, std::tuple{1.0f, 2.0f, 4.0f}}) {
        for (int turn = 0; turn < 40; ++turn) {
            Service<Input>().Push({PointerAction::Scroll, Middle, MousePointer, notches * WheelNotch});
            RunFrames();
        }
        EXPECT_EQ(Zoom(), overflow);

        // The spring covers 2 units of zoom a second: from 15 to 10 takes 2.5 seconds, from 2 to 4
        // takes 1. The zoom is checked 0.2 seconds before that moment and 0.4 after it.
        const double seconds = std::abs(overflow - limit) / 2;
        RunFor(seconds - 0.2);
        EXPECT_NE(Zoom(), limit);
        RunFor(0.6);
        EXPECT_EQ(Zoom(), limit);
        EXPECT_TRUE(Get<IGameCamera>().InZoomRange()) << "A click on a building would change the zoom";
    }

    const Node& bubble = Find<BuildingStatesAttentionView>().GetNode();
    // An orthographic size is half the height of the view, so scale divided by zoom is
    // proportional to the size on the screen.
    const float before = bubble.LocalScale().x / Zoom();
    Get<IGameCamera>().AutoZoom(10, 2, false);
    RunFor(0.2);
    EXPECT_NEAR(bubble.LocalScale().x / Zoom(), before, 0.05f * before) << "It keeps its size on the screen";
}

TEST_F(CityCamera, AFlightEndsAtTheBoundsAndOnlyAHardRequestReplacesIt) {
    auto& camera = Get<IGameCamera>();
    int arrivals = 0;
    const Scope listening;
    Get<SignalOnCameraAutoSwipeEnded>().AddListener(listening, [&] { ++arrivals; });

    camera.SwipeTo(Vector2F{300, 0}, Fly, 10, false);
    // The last argument decides whether a flight under way is replaced. Here it is false, so the
    // first flight goes on to the right; in the second pair it is true and OpenLawn wins.
    camera.SwipeTo(OpenLawn, Fly, 10, false);
    WaitUntil("the flight's end", [&] { return arrivals == 1; });
    EXPECT_GT(Focus().x, 50);

    camera.SwipeTo(Vector2F{-300, 0}, Fly, 10, false);
    camera.SwipeTo(OpenLawn, Fly, 10, true);
    WaitUntil("the second flight's end", [&] { return arrivals == 2; });
    EXPECT_LT(glm::distance(Focus(), Vec3{OpenLawn.X, 0, OpenLawn.Y}), 0.01f);

    Get<IGameCameraModel>().IsNeedToLockSwipeProperty.Set(true);
    Drag(Middle, Middle + Vec2{200, 0});
    Scroll(Middle, 1);
    EXPECT_LT(glm::distance(Focus(), Vec3{OpenLawn.X, 0, OpenLawn.Y}), 0.01f);
    EXPECT_EQ(Zoom(), 8);
}

TEST_F(CityCamera, BuildModeShowsTheGridWithWhatWasLoadedAndWhatIsClosed) {
    EXPECT_EQ(TryFind("Town/Grid"), nullptr);
    LookAt({-4, 11});
    Get<IConstructionController>().CreateMapObject(Apartments, BusinessSectorsTypes::Town, {});
    RunFor(0.5);
    Shot("city-grid");

    // A chunk is 16 by 16 cells: {31, 31} is cell {15, 15} of chunk {1, 1}. The first corner's UV
    // tells which picture the cell shows.
    const auto firstUv = [&](Vec2i cell) {
        return Find<TileMapMulti>("Town/Grid").GetChunk(cell / 16)->UvsOf(cell % 16)[0];
    };
    EXPECT_EQ(firstUv({12, 12}), Vec2(0, 0));
    EXPECT_EQ(firstUv({7, 2}), Vec2(0.5f, 0));
    EXPECT_EQ(firstUv({31, 31}), Vec2(0.6f, 0.6f));

    Get<IConstructionController>().CancelChangeObject();
    EXPECT_EQ(TryFind("Town/Grid"), nullptr);
}

TEST_F(CityCamera, AShowerComesByItselfSwellsAndPasses) {
    auto& weather = Find<CloudsController>();
    auto& sky = weather.GetNode().Require<Renderer>();
    const auto rain = [&] { return sky.GetMaterial()->Values.GetFloat("_Rain"); };

    RunFor(80, 0.25);
    EXPECT_FALSE(weather.IsRaining());
    EXPECT_FALSE(sky.IsEnabled());
    WaitUntil(
        "rain", [&] { return weather.IsRaining(); }, 1000, 0.25);
    // The shower counts as begun before a drop falls: there is no rain after 4 seconds, but plenty
    // after 21.
    RunFor(4, 0.25);
    EXPECT_EQ(rain(), 0);
    RunFor(17, 0.25);
    EXPECT_GT(rain(), 5);
    EXPECT_GT(Find<AudioSource>("Clouds").Volume, 0.5f);
    Shot("city-rain");
    // This wait keeps the default frame length, as a short flash could fall between two frames of
    // 0.25 seconds.
    WaitUntil(
        "lightning", [&] { return sky.GetMaterial()->Values.GetFloat("_Multiplier") > 5; }, 20);

    WaitUntil(
        "the shower's end", [&] { return !weather.IsRaining(); }, 50, 0.25);
    EXPECT_FALSE(Find<AudioSource>("Clouds").IsPlaying());
    LookAt({5, 22}, 10);
    Shot("city-far");
}

}  // namespace
}  // namespace tarvello
