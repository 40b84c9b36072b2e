/*
 * Tests the order of frames in each play mode, a change to fewer frames, and the harvester's
 * single trip. Frames are named by their index, so Watch can write down what was shown as a row of
 * digits. Make sets the timing so that each digit stands for one step of the animation.
 */
#include "client/animation/FarmCropRenderSpriteMeshAnimator.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/templates/TemplateLibrary.h"
#include "support/Driver.h"

namespace tarvello {
namespace {

class SpriteAnimation : public DriverTest {
protected:
    static std::vector<AtlasSprite> Frames(int count) {
        std::vector<AtlasSprite> frames;
        // One transparent pixel serves all the frames, since only their names are compared.
        const auto atlas = std::make_shared<Texture>(Texture{.Size = {1, 1}, .Pixels = {0, 0, 0, 0}});
        for (int index = 0; index < count; ++index) {
            frames.push_back({std::make_shared<Sprite>(
                Sprite{.Name = std::to_string(index), .Placed = std::make_shared<AtlasPlace>(atlas)})});
        }
        return frames;
    }

    /// It advances in every second tick, and a pause takes two more.
    SpriteAnimator& Make(AnimationsPlayMode mode) {
        auto& animator = Root().CreateChild().Add<SpriteAnimator>();
        animator.SetFrames(Frames(3));
        animator.PlayMode = mode;
        animator.FrameRate = 100;
        // One and a half frames end between two ticks, so the pause takes two whole ones, exactly
        // one more digit in Watch.
        animator.LoopPause = animator.PingPongPause = 1.5f * FrameSeconds;
        return animator;
    }

    std::string Watch(SpriteAnimator& animator, int steps) {
        std::string shown;
        while (steps-- > 0) {
            // The frames run before the name is read, so a row begins with 1, not 0.
            RunFrames(2);
            shown += animator.GetNode().Require<SpriteRenderer>().GetSprite()->Name;
        }
        return shown;
    }
};

TEST_F(SpriteAnimation, EachModeHasItsOrderAndPauses) {
    using enum AnimationsPlayMode;
    // Plain PingPong shows each end twice: 1 2 2 1 0 0. PingPongPause holds only the 0 for one
    // step more, and PingPongDoublePause holds both ends, giving 222 and 000. LoopPause shows the
    // 0 twice.
    const std::pair<AnimationsPlayMode, const char*> cases[] = {
        {Loop, "1201201201"},          {LoopPause, "1200120012"},           {PingPong, "1221001221"},
        {PingPongPause, "1221000122"}, {PingPongDoublePause, "1222100012"},
    };
    for (const auto& [mode, frames] : cases) EXPECT_EQ(Watch(Make(mode), 10), frames) << EnumName(mode);
}

TEST_F(SpriteAnimation, FewerFramesKeepThePlaceInRange) {
    SpriteAnimator& animator = Make(AnimationsPlayMode::PingPong);
    ASSERT_EQ(Watch(animator, 2), "12");
    // The animator stands at index 2, which no longer exists with two frames. It must move into
    // range and go on as a ping-pong: 1, 0, 0, 1.
    animator.SetFrames(Frames(2));
    EXPECT_EQ(Watch(animator, 4), "1001");
}

TEST_F(SpriteAnimation, AHarvesterDrivesOutAndBackOnce) {
    Node& node = Root().Instantiate(*Service<TemplateLibrary>().Build(R"(<Node>
        <FarmCropRenderSpriteMeshAnimator AnimationFrames="ui/plus ui/minus" IsPaused="true" Speed="2" EndPosition="-1 0 0"/>
        </Node>)",
                                                                      "Harvester.xml"));
    auto& animator = node.Require<FarmCropRenderSpriteMeshAnimator>();
    std::string events;
    animator.QuarterPastCropSignal.AddListener(node, [&] { events += "half "; });
    animator.CropEndedSignal.AddListener(node, [&] { events += "end"; });

    animator.Play();
    // The first picture is there at once, before any frame has run.
    EXPECT_EQ(node.Require<MeshRenderer>().Picture->Name, "ui/plus");
    RunFor(3);
    EXPECT_EQ(events, "half end");
    // After one round trip it pauses itself, back at its starting place, and EndPosition still
    // holds the value from the template, so another Play has the same goal.
    EXPECT_TRUE(animator.IsPaused());
    EXPECT_EQ(node.LocalPosition(), Vec3(0));
    EXPECT_EQ(animator.EndPosition, Vec3(-1, 0, 0));
}

}  // namespace
}  // namespace tarvello
