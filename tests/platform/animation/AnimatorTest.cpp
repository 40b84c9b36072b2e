/*
 * Plays the clips of one small template frame by frame and checks poses, state changes and events.
 * The fixture builds the mill once per test; its animator drives the root and the gear below it,
 * and listeners gather event and end names in _heard in the order they are raised. Triggers and
 * Play only make requests, so the tests run frames before looking at the outcome.
 */
#include "platform/animation/Animator.h"

#include <gmock/gmock.h>

#include "platform/assets/AssetLibrary.h"
#include "platform/json/Fields.h"
#include "platform/templates/TemplateLibrary.h"
#include "support/ErrorText.h"
#include "support/StageTest.h"

namespace tarvello {
namespace {

// Gives the clips a colour to animate. The track property "Lamp.glow" is made of this type's name
// and the field name given in Describe.
struct Lamp final : Component {
    void Describe(Fields& fields) override { fields("glow", Glow); }

    Color Glow;
};

REGISTER_COMPONENTS(Lamp);

class AnimatorTest : public StageTest {
protected:
    AnimatorTest() {
        _animator.OnEvent.AddListener(_scope, [this](const std::string& name) { _heard += name + ' '; });
        _animator.OnEnd.AddListener(_scope, [this](const std::string& name) { _heard += name + "-end "; });
    }

    // Keys are written as time and value. A track without a target moves the animator's own node.
    // Turn can start only from Idle, and Fade goes on to Idle when it ends.
    static constexpr std::string_view Mill = R"(<Node>
        <Animator initial="Idle"><Clips>
          <Clip name="Idle"/>
          <Clip name="Turn" trigger="Work" from="Idle" loop="true">
            <Tracks><Track target="#gear" property="rotation.z" keys="0: 0, 1: 360"/></Tracks>
            <Events><Event time="0" name="top"/><Event time="0.5" name="bottom"/></Events>
          </Clip>
          <Clip name="Fade" next="Idle"><Tracks>
            <Track target="#gear" property="Lamp.glow" keys="0: #FF0000, 1: 0 0 1 0"/>
            <Track target="#gear" property="active" keys="0: true, 0.75: false"/>
            <Track property="position" keys="0: 0, 1: 8 0 4"/>
          </Tracks></Clip>
          <Clip name="Sway" posesPerSecond="4">
            <Tracks><Track property="position" keys="0: 0, 1.1: 11"/></Tracks>
          </Clip>
        </Clips></Animator>
        <Node id="gear"><Lamp/></Node></Node>)";

    // The order of these members matters, as each is initialized from ones above it: the templates
    // from the assets, the mill from the templates, the gear and animator from the mill.
    AssetLibrary _assets{"no-assets"};
    TemplateLibrary _templates{_assets};
    Node& _mill = Root().Instantiate(*_templates.Build(Mill, "Mill.xml"));
    Node& _gear = _mill.Child(0);
    Animator& _animator = _mill.Require<Animator>();
    Scope _scope;
    std::string _heard;
};

TEST_F(AnimatorTest, ALoopRaisesEachEventOncePerPassUntilItIsStopped) {
    _animator.SetTrigger("Work");
    // The clip lasts one second, so 1.25 seconds is a quarter into the second pass: 360 * 0.25 =
    // 90 degrees. "top" has come twice, and the second "bottom" is not due until 1.5.
    RunFor(1.25);
    EXPECT_TRUE(_animator.IsPlaying("Turn"));
    EXPECT_NEAR(_gear.LocalEuler().z, 90, 0.1);
    EXPECT_EQ(_heard, "top bottom top ");

    // Stop leaves the pose where it is; it takes Rewind to bring back the first one.
    _animator.Stop();
    RunFor(0.5);
    EXPECT_NEAR(_gear.LocalEuler().z, 90, 0.1);
    _animator.Rewind();
    EXPECT_EQ(_gear.LocalEuler().z, 0);
}

TEST_F(AnimatorTest, AClipMayMoveInStepsAndStillReachesItsEnd) {
    _animator.Play("Sway");
    std::set<float> places;
    for (int frame = 0; frame < 80; ++frame) {
        RunFrames();
        places.insert(_mill.LocalPosition().x);
    }
    // Four poses a second at ten units a second gives steps of 2.5. There is no 0, so the first
    // frame already shows the pose for 0.25 seconds, and the end at 1.1 is reached although it is
    // no multiple of a step.
    EXPECT_THAT(places, testing::ElementsAre(2.5f, 5, 7.5f, 10, 11));
}

TEST_F(AnimatorTest, ATriggerWaitsForItsStateAndCanBeTakenBack) {
    _animator.SetTrigger("Work");
    _animator.ResetTrigger("Work");
    RunFrames();
    EXPECT_EQ(_animator.State(), "Idle");

    _animator.Play("Fade");
    // Turn starts only from Idle, so the trigger waits until Fade has ended at one second and then
    // fires.
    _animator.SetTrigger("Work");
    RunFor(0.5);
    EXPECT_NEAR(_gear.Require<Lamp>().Glow.B, 0.5f, 1e-3);
    // A bool is not blended: it holds true until its key at 0.75.
    EXPECT_TRUE(_gear.IsActive());
    RunFor(0.6);
    EXPECT_FALSE(_gear.IsActive());
    EXPECT_EQ(_mill.LocalPosition(), Vec3(8, 0, 4));
    // Idle has no second end here, because the waiting trigger takes over as soon as Fade has led
    // back to it.
    EXPECT_EQ(_heard, "Idle-end Fade-end top ");
}

TEST_F(AnimatorTest, PlaysBackwardsPastADestroyedTargetAndStopsWhenDisabled) {
    _animator.SetSpeed(2);
    _animator.PlayBackwards("Fade");
    _gear.Destroy();
    // At double speed 0.25 seconds covers half the clip, so x is 4 on the way down from 8. The
    // tracks of the destroyed gear are passed over.
    RunFor(0.25);
    EXPECT_NEAR(_mill.LocalPosition().x, 4, 1e-3);

    _mill.SetActive(false);
    RunFor(1);
    EXPECT_FALSE(_animator.IsPlaying());
    // Being disabled stops the clip without raising its end.
    EXPECT_EQ(_heard, "");
}

TEST_F(AnimatorTest, ATemplateWithABadTrackIsRefused) {
    const auto build = [this] {
        _templates.Build(R"(<Node><Animator><Clips><Clip name="A"><Tracks><Track property="glow" keys="0: 1"/>
            </Tracks></Clip></Clips></Animator></Node>)",
                         "Bad.xml");
    };
    // The property is checked when the template is built, not when the clip first plays, and the
    // error gives file and line.
    EXPECT_EQ(ErrorText(build), "Bad.xml:1: 'Bad' has no \"glow\" to animate");
}

}  // namespace
}  // namespace tarvello
