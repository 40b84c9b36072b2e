/*
 * Renders whole scenes and compares pixels, batch counts and the share of the screen that changed.
 * The fixture supplies a camera on a blue background, and the helpers add squares in the world and
 * curtains laid over it. Several tests draw the same picture twice, first on top of what the
 * rasterizer kept and then after StartAfresh, and demand identical bytes. Changes to a scene show
 * only in a later frame or screenshot, so the tests take one before they look.
 */
#include <GLES3/gl3.h>

#include "platform/assets/AssetLibrary.h"
#include "platform/render/Camera.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderWorld.h"
#include "platform/render/ScreenChanges.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/render/gl/Rasterizer.h"
#include "support/Driver.h"

namespace tarvello {
namespace {

constexpr Color Red{1, 0, 0};
constexpr Color Green{0, 1, 0};
constexpr Color Blue{0, 0, 1};

// An overlay of one plain rectangle. Without a camera its area is in screen pixels, with one it is
// in the camera's world. The fields are read through the methods at drawing time, so a test may
// change them between frames.
struct Curtain final : Component, IOverlay {
    int SortOrder() const override { return Order; }
    const Camera* ViewCamera() const override { return Through; }
    void Draw(DrawList& list) override { list.AddQuad(nullptr, Area, {}, {}, Tint); }
    void OnEnable() override { GetScene().System<RenderWorld>().AddOverlay(*this); }

    int Order = 0;
    const Camera* Through = nullptr;
    Rect Area;
    Color Tint;
};

class DrawingTest : public DriverTest {
protected:
    DrawingTest() {
        _camera.GetNode().SetPosition({0, 0, -50});
        _camera.Background = Blue;
    }

    /// One unit wide.
    SpriteRenderer& AddSquare(Vec3 position, Color tint) {
        auto& square = Root().CreateChild().Add<SpriteRenderer>();
        square.SetSprite(Service<AssetLibrary>().GetSprite("white"));
        // Dividing by the sprite's own width makes the square one unit wide, whatever picture
        // stands behind "white".
        square.GetNode().SetLocalScale(1 / square.GetSprite()->Size().x);
        square.GetNode().SetPosition(position);
        square.Tint = tint;
        return square;
    }

    Curtain& AddCurtain(int order, Rect area, Color tint) {
        auto& curtain = Root().CreateChild().Add<Curtain>();
        curtain.Order = order;
        curtain.Area = area;
        curtain.Tint = tint;
        return curtain;
    }

    std::string SeenAt(Vec3 point) { return PixelAt(GetEngine().TakeScreenshot(), AtWorld(point)).ToHex(); }

    // Counts the quads in the newest picture, at four vertices each. Squares out of sight are not
    // among them.
    size_t SquaresDrawn() {
        RunFrames();
        return GetEngine().Picture().Vertices().size() / 4;
    }

    // Member initialisers run before the constructor's body, so the camera exists by the time the
    // body places it.
    Camera& _camera = Root().CreateChild().Add<Camera>();
};

TEST_F(DrawingTest, DrawsByQueueThenOrderThenDistance) {
    auto& near = AddSquare({0, 0, 0}, Red);
    auto& far = AddSquare({0, 0, 5}, Green);
    EXPECT_EQ(SeenAt({}), Red.ToHex());
    EXPECT_EQ(SeenAt({2, 0, 0}), Blue.ToHex());

    far.SortingOrder = 1;
    EXPECT_EQ(SeenAt({}), Green.ToHex());

    // OwnMaterial gives this square a material of its own, so the other one stays in the queue for
    // sprites, as the last check confirms.
    near.OwnMaterial().Queue += 1;
    EXPECT_EQ(SeenAt({}), Red.ToHex());
    EXPECT_EQ(far.GetMaterial()->Queue, RenderQueue::Sprites);
}

TEST_F(DrawingTest, OverlaysCoverSpritesAndScreenOverlaysCoverWorldOnes) {
    AddSquare({0, 0, -40}, Red);
    AddCurtain(9, {-1, -1, 2, 2}, Green).Through = &_camera;
    EXPECT_EQ(SeenAt({}), Green.ToHex());

    Curtain& top = AddCurtain(2, {600, 300, 100, 100}, Colors::White);
    AddCurtain(1, {600, 300, 100, 100}, Colors::Black);
    // Both screen overlays cover the world one although its order of 9 is higher. Order decides
    // only among overlays of a kind, where 2 beats 1.
    EXPECT_EQ(SeenAt({}), Colors::White.ToHex());

    top.GetNode().Destroy();
    RunFrames();
    EXPECT_EQ(SeenAt({}), Colors::Black.ToHex());
}

TEST_F(DrawingTest, GrayscaleSparesHighlightsAndMaterialsShareOneCall) {
    AddSquare({-2, 0, 0}, Red);
    AddSquare({0, 0, 0}, Red).OwnMaterial().Type = RenderType::Highlight;
    AddSquare({2, 0, 0}, Green).SetMaterial(Material::Get("grey"));
    AddSquare({6, 0, 0}, Red).OwnMaterial().Tint.A = 0.6f;
    EXPECT_EQ(SeenAt({-2, 0, 0}), Red.ToHex());
    // Hexadecimal 96 is 150, the usual weight of green in brightness, 0.587, times 255.
    EXPECT_EQ(SeenAt({2, 0, 0}), "969696FF");
    // Red at 0.6 gives 99 and the blue behind it, at 0.4, gives 66.
    EXPECT_EQ(SeenAt({6, 0, 0}), "990066FF");
    EXPECT_EQ(GetEngine().Picture().Batches().size(), 1u);

    _camera.Grayscale = true;
    // Red weighs 0.299 in brightness, which makes 76, or 4C. The highlighted square keeps its
    // colour.
    EXPECT_EQ(SeenAt({-2, 0, 0}), "4C4C4CFF");
    EXPECT_EQ(SeenAt({0, 0, 0}), Red.ToHex());
}

TEST_F(DrawingTest, ATranslucentSpriteLetsOnlyTheGroundThrough) {
    AddSquare({0, 0, 9}, Green).SetMaterial(Material::Get("ground"));
    AddSquare({0, 0, 5}, Red);
    AddSquare({0, 0, 4}, Blue).SetMaterial(Material::Get("translucent"));
    AddSquare({0, 0, 3}, Red).SetMaterial(Material::Get("translucent"));
    // The foremost red contributes 0.45 and the green ground 0.55. The plain red and the
    // translucent blue between them leave nothing, or green would be lower and blue above 0.
    const Color seen = PixelAt(GetEngine().TakeScreenshot(), AtWorld({}));
    EXPECT_NEAR(seen.R, 0.45f, 0.01f);
    EXPECT_NEAR(seen.G, 0.55f, 0.01f);
    EXPECT_EQ(seen.B, 0);
}

TEST_F(DrawingTest, TwoAtlasesInAPileShareACallAndKeepTheirOrder) {
    const auto green = std::make_shared<Texture>(Texture{"green", {1, 1}, {0, 255, 0, 255}});
    const auto leaf = std::make_shared<Sprite>(Sprite{.Placed = std::make_shared<AtlasPlace>(green)});
    // Thirty squares alternate between two textures, each 0.2 to the right of the last and one
    // unit nearer. Neighbours overlap, so joining only consecutive squares of the same texture
    // would take thirty batches.
    for (float layer = 0; layer < 30; layer += 2) {
        AddSquare({layer / 5, 0, -layer}, Red);
        auto& above = AddSquare({(layer + 1) / 5, 0, -layer - 1}, Colors::White);
        above.SetSprite(leaf);
        above.GetNode().SetLocalScale(1);
    }
    // The last red square covers x from 5.1 to 6.1 and the last green one, in front of it, from
    // 5.3 to 6.3. So 5.2 is still red and 5.4 is green.
    EXPECT_EQ(SeenAt({5.2f, 0, 0}), Red.ToHex());
    EXPECT_EQ(SeenAt({5.4f, 0, 0}), Green.ToHex());
    EXPECT_LE(GetEngine().Picture().Batches().size(), 6u);
}

TEST_F(DrawingTest, OnlyWhatIsInSightIsDrawnWhateverMoves) {
    Node& carrier = Root().CreateChild();
    auto& square = AddSquare({256, 0, 0}, Red);  // Where the index wraps around.
    square.GetNode().SetParent(carrier);
    EXPECT_EQ(SquaresDrawn(), 0u);

    // Only the parent moves here. The square has to be found at its new place, 256 - 256 = 0, all
    // the same.
    carrier.SetPosition({-256, 0, 0});
    EXPECT_EQ(SquaresDrawn(), 1u);

    carrier.SetActive(false);
    EXPECT_EQ(SquaresDrawn(), 0u);
    carrier.SetActive(true);
    EXPECT_EQ(SquaresDrawn(), 1u);

    // From z = -50 the turned camera looks away from the square. Once it stands at z = 50, the
    // same direction leads back to it.
    _camera.GetNode().SetEuler({0, 180, 0});
    EXPECT_EQ(SquaresDrawn(), 0u);
    _camera.GetNode().SetPosition({0, 0, 50});
    EXPECT_EQ(SquaresDrawn(), 1u);

    // Its centre is far away now, but it reaches the screen.
    square.GetNode().SetLocalScale(2000);
    carrier.SetPosition({900, 0, 0});
    // The centre is at 256 + 900 = 1156.
    EXPECT_EQ(SquaresDrawn(), 1u);
}

TEST_F(DrawingTest, AMeshFollowsItsTextureCoordinatesAndHasSmoothEdges) {
    auto sheet = std::make_shared<Texture>(Texture{"sheet", {1, 2}, {255, 0, 0, 255, 0, 255, 0, 255}});
    const auto mesh =
        std::make_shared<Mesh>(std::vector<Vec3>{{-3, -3, 0}, {3, -2, 0}, {0, 3, 0}}, std::vector<uint32_t>{0, 1, 2});
    auto& renderer = Root().CreateChild().Add<MeshRenderer>();
    renderer.SetMesh(mesh);
    renderer.OwnMaterial().MainTexture = sheet;
    // The sheet has a red row of pixels followed by a green one. The mesh starts out showing the
    // second row, and v = 1 selects the first.
    EXPECT_EQ(SeenAt({}), Green.ToHex());

    std::ranges::fill(mesh->Uvs(), Vec2{0, 1});
    EXPECT_EQ(SeenAt({}), Red.ToHex());

    const Texture shot = GetEngine().TakeScreenshot();
    // A hard edge would give two values of red in this patch. More than four show that the edge is
    // blended.
    std::set<float> reds;
    for (float x = 500; x < 530; ++x) {
        for (float y = 140; y < 180; ++y) reds.insert(PixelAt(shot, {x, y}).R);
    }
    EXPECT_GT(reds.size(), 4u);

    // Byte 1 is the green of the first pixel, so red becomes yellow.
    sheet->Pixels[1] = 255;
    ++sheet->Revision;
    EXPECT_EQ(SeenAt({}), "FFFF00FF");
    // Index 1 points past the only vertex.
    EXPECT_THROW(Mesh({{0, 0, 0}}, {0, 0, 1}), std::invalid_argument);
}

TEST_F(DrawingTest, CameraConversionsAgreeAtAnySize) {
    _camera.GetNode().SetEuler({30, 45, 0});
    _camera.GetNode().SetPosition({-196, 160, -196});
    Resize({900, 1000});

    const Vec3 point{1.5f, 0, -2};
    const Vec3 onScreen = _camera.WorldToScreen(point);
    EXPECT_LT(glm::distance(_camera.ScreenToWorld(onScreen), point), 1e-3f);
    EXPECT_LT(glm::distance(_camera.ViewportToWorld(_camera.WorldToViewport(point)), point), 1e-3f);
    EXPECT_LT(glm::distance(Vec3{_camera.WorldToScreenMatrix() * Vec4{point, 1}}, onScreen), 0.05f);
    // Turned by 45 degrees, the camera has (1, 0, -1) / √2 to its right. The point lies (1.5 + 2)
    // / √2 = 2.47 units that way, at 100 pixels each, from the middle of a screen 900 wide.
    EXPECT_NEAR(onScreen.x, 450 + 100 * 3.5f / std::sqrt(2.0f), 0.05f);

    const Ray ray = _camera.ScreenPointToRay(onScreen);
    EXPECT_LT(glm::distance(ray.At(Plane{}.Intersect(ray).value()), point), 1e-3f);

    // Counts the planes that have the probe on their inner side. Inside the frustum that is all
    // six. The second probe is past the right, the bottom and the far plane, which leaves three.
    const auto planesFacing = [&](Vec3 viewport) {
        const Vec3 probe = _camera.ViewportToWorld(viewport);
        return std::ranges::count_if(_camera.FrustumPlanes(), [&](Plane plane) { return plane.DistanceTo(probe) > 0; });
    };
    EXPECT_EQ(planesFacing({0.99f, 0.01f, 999}), 6);
    EXPECT_EQ(planesFacing({1.01f, -0.01f, 1001}), 3);
}

TEST_F(DrawingTest, OnlyWhatHasChangedIsPaintedAndNoPixelComesOutDifferently) {
    for (int index = 0; index < 20; ++index)
        AddCurtain(index, {37.3f * index, 11.7f * index, 301.5f, 205.2f}, Color{0.1f * (index % 10), 0.6f, 0.3f, 0.4f});
    Curtain& moving = AddCurtain(7, {200, 100, 45.5f, 30.5f}, {1, 0.5f, 0, 0.7f});
    RunFrames();
    ScreenChanges changes;
    // The first call gives the later ones a picture to compare with.
    changes.Follow(GetEngine().Picture(), GetEngine().Picture().Batches());

    for (int step = 0; step < 5; ++step) {
        moving.Area.X += 9.3f;
        const Texture shot = GetEngine().TakeScreenshot();
        changes.Follow(GetEngine().Picture(), GetEngine().Picture().Batches());
        // Old and new place together cover about 55 by 31 pixels, under 0.2 percent of the screen.
        // Repainting everything would give a share near 1.
        EXPECT_LT(changes.Share(), 0.01f);
        // Makes the rasterizer forget what it kept, so the second screenshot is painted in full
        // and can judge the first.
        GetEngine().GetRasterizer().StartAfresh();
        EXPECT_EQ(shot.Pixels, GetEngine().TakeScreenshot().Pixels);
    }
}

TEST_F(DrawingTest, ALongSlantingTriangleChangesNoMoreThanItCoversAtAnySize) {
    Rasterizer& rasterizer = GetEngine().GetRasterizer();
    ScreenChanges changes;
    DrawList list;
    for (const Vec2i size : {Vec2i{1280, 720}, Vec2i{1111, 613}}) {
        const auto paint = [&] {
            rasterizer.Draw(list, Rasterizer::Target::Offscreen);
            return rasterizer.ReadPixels().Pixels;
        };
        for (float step = 0; step < 12; ++step) {
            list.Reset(size);
            // Covers the whole screen at either size, so the background is the same in every step.
            list.AddQuad(nullptr, {0, 0, 2000, 1000}, {}, {}, Blue);
            const float turn = 0.55f * step;
            const Vec3 tip{600 + 3000 * std::cos(turn), 300 + 3000 * std::sin(turn), 0};
            // A sliver 3000 pixels long whose tip lies off the screen. Its bounding box may take
            // in much of the picture, while the triangle itself covers little.
            const Vertex corners[] = {{{600, 300, 0}}, {tip}, {{tip.x + 40, tip.y - 30, 0}}};
            list.AddPolygon(nullptr, corners);
            changes.Follow(list, list.Batches());
            // Step 0 follows a picture of another size or none at all, so no limit applies to it.
            EXPECT_TRUE(step == 0 || changes.Share() < 0.1f) << changes.Share();

            const auto kept = paint();
            rasterizer.StartAfresh();
            ASSERT_EQ(kept, paint()) << step;
        }
    }
}

TEST_F(DrawingTest, WhatDriftsOverThePictureLeavesNoTraceInIt) {
    auto& shade = AddSquare({0, 0, -9}, Color{0, 0, 0, 0.3f});
    shade.OwnMaterial().Motion = MotionType::Drifting;
    // Twenty units wide and nearer than the red square, so the shade lies over it wherever it
    // moves in this test.
    shade.GetNode().SetLocalScale(20 * shade.GetNode().LocalScale().x);
    auto& below = AddSquare({0, 0, 0}, Red);
    Curtain& above = AddCurtain(1, {600, 300, 45.5f, 90}, Color{0, 1, 0, 0.5f});

    // The remainders vary what changes together: nothing in step 0, all three in step 1, the
    // sprite below alone in step 4. In step 6 the shade disappears while the curtain moves.
    for (int step = 0; step < 8; ++step) {
        if (step % 2) shade.Tint.A += 0.1f;
        if (step % 3) below.GetNode().SetPosition({0.13f * step, 0, 0});
        if (step % 4) above.Area.X += 7.3f;
        if (step == 6) shade.SetEnabled(false);
        const Texture shot = GetEngine().TakeScreenshot();
        GetEngine().GetRasterizer().StartAfresh();
        ASSERT_EQ(shot.Pixels, GetEngine().TakeScreenshot().Pixels) << step;
    }
}

TEST_F(DrawingTest, RainFallsOverAKeptPictureAndUnderWhatCoversTheMap) {
    Rasterizer& rasterizer = GetEngine().GetRasterizer();
    auto& rain = AddSquare({0, 0, -9}, {1, 1, 1, 0.4f});
    rain.OwnMaterial().Motion = MotionType::Restless;
    rain.GetNode().SetLocalScale(4 * rain.GetNode().LocalScale().x);
    AddSquare({0, 0, 0}, Red);
    Curtain& cover = AddCurtain(1, {640, 300, 45.5f, 200}, Green);
    ScreenChanges changes;

    for (const float step : {0, 1, 2, 3, 4}) {
        rain.GetNode().SetPosition({0.3f * step, 0.2f * step, -9});
        cover.Area.X += 3;
        RunFrames(2);
        rasterizer.Draw(GetEngine().Picture(), Rasterizer::Target::Window);
        changes.Follow(GetEngine().Picture(), GetEngine().Picture().Batches());
        // The rain moves in each step, but its area must not count as changed. It covers about 9
        // percent of the screen, so the limit of 5 would be broken. The curtain's 3 pixels stay
        // far below it.
        EXPECT_EQ(changes.Share() < 0.05f, step > 0);
    }

    std::vector<uint8_t> inWindow(size_t{4} * 1280 * 720);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glReadPixels(0, 0, 1280, 720, GL_RGBA, GL_UNSIGNED_BYTE, inWindow.data());
    const Texture shot = GetEngine().TakeScreenshot();
    for (int y = 0; y < 720; ++y) {
        const auto row = [&](auto& pixels, int at) {
            return std::span{pixels}.subspan(size_t{4} * 1280 * at, size_t{4} * 1280);
        };
        // OpenGL delivers the lowest row first, while the screenshot starts at the top, so row y
        // is compared with row 719 - y.
        ASSERT_TRUE(std::ranges::equal(row(inWindow, 719 - y), row(shot.Pixels, y))) << y;
    }
}

TEST_F(DrawingTest, ANewTextureIsSeenEvenAtTheAddressOfTheLastAndACornerThatIsNoNumberIsHarmless) {
    DrawList list;
    // Each round makes a new texture that may be allocated where the last one was. Recognising
    // textures by address alone would show the old red. The polygon with the NAN corner comes
    // first and must not spoil the quad after it.
    for (const uint8_t red : {50, 100, 150}) {
        list.Reset({4, 4});
        const Vertex odd[] = {{{NAN, 0, 0}}, {{1, 0, 0}}, {{1, 1, 0}}, {{0, 1, 0}}};
        list.AddPolygon(nullptr, odd);
        list.AddQuad(std::make_shared<Texture>(Texture{"photo", {1, 1}, {red, 0, 0, 255}}), {0, 0, 4, 4}, {}, {1, 1});
        GetEngine().GetRasterizer().Draw(list, Rasterizer::Target::Offscreen);
        EXPECT_EQ(GetEngine().GetRasterizer().ReadPixels().Pixels[0], red);
    }
}

TEST_F(DrawingTest, AGraphicsCardThatForgetsInItsSleepIsSentEverythingAgain) {
    SpriteRenderer& square = AddSquare({}, Red);
    RunFrames();
    EXPECT_EQ(SeenAt({}), "FF0000FF");

    // Plays the loss of memory by overwriting the textures that exist under the first 99 names
    // with zeros, on three levels of 2048, 1024 and 512 pixels.
    const std::vector<uint8_t> nothing(size_t{4} * 2048 * 2048);
    for (GLuint texture = 1; texture < 100; ++texture) {
        if (!glIsTexture(texture)) continue;
        glBindTexture(GL_TEXTURE_2D, texture);
        for (const int level : {0, 1, 2}) {
            glTexSubImage2D(GL_TEXTURE_2D, level, 0, 0, 2048 >> level, 2048 >> level, GL_RGBA, GL_UNSIGNED_BYTE,
                            nothing.data());
        }
    }
    // A change of size forces the square to be painted again. Otherwise the kept picture would go
    // on showing red and hide the loss.
    square.GetNode().SetLocalScale(1.1f * square.GetNode().LocalScale().x);
    EXPECT_EQ(SeenAt({}), "0000FFFF");

    // The clock leaps 10 s without a frame, as it does when a device sleeps, and after that the
    // textures are sent again.
    Clock().Advance(10);
    RunFrames();
    EXPECT_EQ(SeenAt({}), "FF0000FF");
}

}  // namespace
}  // namespace tarvello
