/*
 * Checks tweens, sequences, eases and curves against values worked out by hand. Most tests slide
 * _value through a getter and a setter, run time forward and compare; callbacks add letters to
 * _notes, so one string shows both which were called and in what order. Tweens belong to _owner
 * while callbacks belong to _listener, which lets a test end one without the other.
 */
#include <gmock/gmock.h>

#include "platform/animation/Curve.h"
#include "platform/animation/Tweens.h"
#include "platform/reactive/Time.h"
#include "support/StageTest.h"

namespace tarvello {
namespace {

class TweenTest : public StageTest {
protected:
    // The ease is linear so that expected values are plain proportions. The start is not passed
    // in: the tween reads it through get when it begins.
    Tween Slide(float end, float duration) {
        const auto get = [this] { return _value; };
        const auto set = [this](float value) { _value = value; };
        return Tweens::To(_owner, get, set, end, duration).SetEase(Ease::Linear);
    }

    // Bound to _listener, not _owner, so silence after _owner is reset proves that the tween
    // itself has gone.
    Callback<> Note(char letter) {
        return {_listener, [this, letter] { _notes += letter; }};
    }

    Tween Noted(const Tween& tween) { return tween.OnStart(Note('s')).OnStepComplete(Note('.')).OnComplete(Note('c')); }

    // Rounds to thousandths so that sums of frame times can be compared exactly.
    float ValueAfter(double seconds) {
        RunFor(seconds);
        return std::round(_value * 1000) / 1000;
    }

    Scope _owner;
    Scope _listener;
    float _value = 0;
    std::string _notes;
};

TEST_F(TweenTest, WaitsOutItsDelayThenLoopsAndCallsBackInOrder) {
    const Tween tween = Noted(Slide(10, 1).SetDelay(0.5f).SetLoops(2, LoopType::Yoyo));
    RunFor(0.25);
    _value = 2;

    // One second in, the delay has used half of it: 2 + (10 - 2) * 0.5 = 6. The next check is a
    // quarter into the way back, 10 - 8 * 0.25 = 8, and the last finds it back at 2.
    EXPECT_EQ(ValueAfter(0.75), 6) << "the start is read after the delay";
    EXPECT_EQ(ValueAfter(0.75), 8);
    EXPECT_EQ(ValueAfter(0.75), 2);
    EXPECT_EQ(_notes, "s..c");
    EXPECT_FALSE(tween.IsActive());
}

TEST_F(TweenTest, KillCompleteAndRewind) {
    const Tween first = Noted(Slide(10, 1));
    RunFor(0.5);
    // Rewind also pauses, so another second leaves the value at 0. The start is announced again
    // once the tween goes on, hence the two s.
    first.Rewind();
    EXPECT_EQ(ValueAfter(1), 0);
    first.Kill(true);
    // The tween is finished by now, so this second kill must add no note.
    first.Kill(true);
    EXPECT_EQ(_value, 10);
    EXPECT_EQ(std::exchange(_notes, ""), "ss.c");

    const Tween endless = Noted(Slide(20, 1).SetLoops(Tween::Endless));
    // Two and a half passes from 10 to 20 end halfway, at 15.
    EXPECT_EQ(ValueAfter(2.5), 15);
    first.Kill();
    Tweens::Pause(_owner);
    EXPECT_EQ(ValueAfter(0.2), 15);
    // An endless tween has no end to jump to, so even a completing kill leaves the value at 15 and
    // calls no completion.
    Tweens::Kill(_owner, true);
    EXPECT_EQ(ValueAfter(0.2), 15);
    EXPECT_EQ(_notes, "s..");
}

TEST_F(TweenTest, GoesSilentlyWithItsOwnerAndSurvivesItsOwnCallbacks) {
    Noted(Slide(10, 1));
    _owner.Reset();
    EXPECT_EQ(ValueAfter(2), 0);
    EXPECT_EQ(_notes, "");

    Tween tween;
    // The second OnComplete replaces the one from Noted, so no c is noted. The callback can use
    // tween because it runs in a later frame, after the assignment. It kills its own tween and
    // adds a hundred more, which must not disturb the one being finished.
    tween = Noted(Slide(10, 0)).OnComplete({_listener, [&] {
                                                tween.Kill(true);
                                                for (int more = 0; more < 100; ++more) Slide(3, 0);
                                            }});
    EXPECT_EQ(_value, 0) << "not even a tween of no duration moves at once";
    RunFrames(2);
    EXPECT_EQ(_value, 3);
    EXPECT_EQ(_notes, "s.");
}

TEST_F(TweenTest, FromJumpsAtOnceAndUnscaledIgnoresTheTimeScale) {
    Time::SetScale(0);
    Slide(8, 1).From().SetUnscaled();
    // From swaps the direction: the value jumps to 8 and runs back to 0, so after 0.75 seconds it
    // is 8 * 0.25 = 2.
    EXPECT_EQ(_value, 8);
    EXPECT_EQ(ValueAfter(0.75), 2);
}

TEST_F(TweenTest, ASequenceHandsAValueOnAndStartsOverInEachLoop) {
    Node& node = Root().CreateChild();
    const TweenSequence sequence = Tweens::Sequence(_owner)
                                       .Append(Slide(10, 1).OnStart(Note('a')))
                                       .AppendInterval(1)
                                       .Append(Slide(20, 1))
                                       .Join(Tweens::Scale(node, 3, 1).OnStepComplete(Note('z')));
    sequence.SetLoops(2).OnComplete(Note('c'));

    // The slides take seconds 0 to 1 and 2 to 3 around the pause. The second starts from the 10
    // the first left, so 2.5 gives 15; the joined scale is at 1 + 2 * 0.75 = 2.5.
    EXPECT_EQ(ValueAfter(2.5), 15);
    EXPECT_NEAR(node.LocalScale().x, 2.5f, 1e-3) << "the default ease is OutQuad";
    // Half a second into the second loop the slide starts from 0 again and the scale is back at 1.
    EXPECT_EQ(ValueAfter(1), 5);
    EXPECT_EQ(node.LocalScale().x, 1);
    // Completing runs through the remaining steps with their callbacks, which gives the second z
    // before the c.
    sequence.Complete();
    EXPECT_EQ(_value, 20);
    EXPECT_EQ(_notes, "azazc");
}

TEST_F(TweenTest, PunchesJumpsAndTurnsOfANode) {
    Node& node = Root().CreateChild();
    Tweens::PunchScale(node, Vec3{0.5f}, 1, 4, 0);
    Tweens::LocalJump(node, {4, 0, 0}, 2, 1, 1);
    Tweens::RotateBeyond360(node, {0, 0, 340}, 1).SetEase(Ease::Linear);

    RunFor(0.1);
    EXPECT_NEAR(node.LocalScale().x, 1.5f, 1e-3);
    RunFor(0.4);
    EXPECT_NEAR(glm::distance(node.Position(), Vec3{2, 2, 0}), 0, 1e-3);
    // Half of the full 340 degrees. Turning the short way, by -20, would give -10 here.
    EXPECT_NEAR(node.LocalEuler().z, 170, 0.1);
    RunFor(0.5);
    EXPECT_EQ(node.LocalScale(), Vec3{1});
    EXPECT_EQ(node.Position(), Vec3(4, 0, 0));
}

TEST(Ease, EveryEaseIsContinuousAndTheNamedOnesOvershoot) {
    for (const Ease ease : EnumValues<Ease>()) {
        for (int step = 0; step < 1000; ++step) {
            // Neighbouring steps are a thousandth apart, so a jump inside an ease would exceed the
            // 0.02 allowed.
            ASSERT_NEAR(ApplyEase(ease, step / 1000.0f), ApplyEase(ease, (step + 1) / 1000.0f), 0.02) << EnumName(ease);
        }
    }
    EXPECT_NEAR(ApplyEase(Ease::OutBack, 0.58f), 1.1f, 0.001);
    EXPECT_NEAR(ApplyEase(Ease::InOutCubic, 0.25f), 0.0625f, 1e-6);
}

TEST(Curve, PassesThroughItsKeysAndHoldsItsEnds) {
    const auto read = [](const char* text) { return FromJson<Curve>(text, ReadContext::Strict()); };
    EXPECT_EQ(Curve{}.Evaluate(1), 0);
    EXPECT_FLOAT_EQ(read("linear, 0 1, 2 5").Evaluate(0.5f), 2);
    // Without the word linear the keys are joined smoothly: 3 * 0.25^2 - 2 * 0.25^3 = 0.15625.
    EXPECT_FLOAT_EQ(read("0 0, 1 1").Evaluate(0.25f), 0.15625f);
    // Keys may come in any order. The later key is the one at 1, so its value 3 is held beyond it.
    EXPECT_EQ(read("1 3, 0 7").Evaluate(9), 3);
}

}  // namespace
}  // namespace tarvello
