/*
 * Drives the mouse controller and the long-press widget with simulated wheel, pointer and fingers.
 * Use creates a controller and polls it in every frame, adding its answers to counters that the
 * tests compare after each gesture. The counters run on through a test, so later expectations
 * include earlier gestures unless a counter is reset.
 */
#include "client/input/LongPressEventTrigger.h"
#include "client/input/MouseInputController.h"
#include "platform/context/Context.h"
#include "platform/reactive/Timers.h"
#include "platform/templates/TemplateLibrary.h"
#include "support/Driver.h"

namespace tarvello {
namespace {

using enum PointerAction;

constexpr Vec2 Middle{640, 360};

class InputControllers : public DriverTest {
protected:
    // The panel takes up the bottom left corner and catches the pointer, while Middle lies outside
    // it. The tests use the two as "on the interface" and "beside it".
    InputControllers() {
        Root().Instantiate(*Service<TemplateLibrary>().Build(R"(
            <Canvas><Image name="panel" sprite="white" size="100" anchor="BottomLeft" raycastTarget="true">
              <LongPressEventTriggerForGui DurationThreshold="0.5"/>
            </Image></Canvas>)",
                                                             "Panel.xml"));
    }

    template <class Controller>
    void Use() {
        _input = Context::AddTo(GetScene()).Binder().Create<Controller>();
        // The listeners belong to _test, a member of the fixture, as are the counters they change.
        _input->OnTapSignal.AddListener(_test, [this] { ++_taps; });
        EveryFrame({_test, [this] {
                        _input->CheckForTouchDown();
                        _releases += _input->CheckForTouchRelease();
                        _pinch += _input->CalculatePinch().value_or(0);
                        _pinchEnds += _input->CalculatePitchEnd();
                        _swipes += _input->CalculateSwipe().has_value();
                    }});
        RunFrames();
    }

    std::shared_ptr<IInputController> _input;
    Scope _test;
    int _taps = 0;
    int _releases = 0;
    int _swipes = 0;
    int _pinchEnds = 0;
    float _pinch = 0;
};

TEST_F(InputControllers, AWobbleIsATapButASlowPanIsNot) {
    Use<MouseInputController>();
    Drag(Middle, Middle + Vec2{6, 0});
    // Six units of movement still count as a tap. The drag of 120 below must leave the count at 1.
    EXPECT_EQ(_taps, 1);
    Drag(Middle, Middle + Vec2{120, 0}, 1);
    EXPECT_EQ(_taps, 1);
}

TEST_F(InputControllers, TheWheelPinchesOnlyBesideTheInterface) {
    Use<MouseInputController>();
    Scroll(At("panel"), 1);
    EXPECT_EQ(_pinch, 0);

    Scroll(Middle, 1);
    RunFrames(2);
    EXPECT_EQ(_pinch, WheelNotch);
    // One notch gives a single pinch and, within the two frames, a single end.
    EXPECT_EQ(_pinchEnds, 1);
}

TEST_F(InputControllers, ASecondFingerPinchesAndCancelsThePress) {
    Use<MouseInputController>();
    Finger(0, Down, Middle);
    Finger(1, Down, Middle + Vec2{200, 0});
    Finger(1, Move, Middle + Vec2{100, 0});
    Finger(1, Up, Middle + Vec2{100, 0});
    // Clears what the two fingers may have counted, so the check below covers only the finger that
    // stays down. Its movement after a pinch must not become a swipe.
    _swipes = 0;
    Finger(0, Move, Middle + Vec2{50, 0});
    Finger(0, Up, Middle);
    EXPECT_EQ(_swipes, 0);
    EXPECT_GT(_pinch, 0);
    EXPECT_EQ(_pinchEnds, 1);
    EXPECT_EQ(_taps, 0);

    Finger(0, Down, Middle);
    Finger(0, Up, Middle);
    EXPECT_EQ(_taps, 1);
    // Three fingers have been lifted by now but only two releases counted, since the pinch does
    // not report one for each finger.
    EXPECT_EQ(_releases, 2);

    Finger(0, Down, Middle);
    SetFocused(false);
    // Losing focus ends the press as a release, but it must not pass for a tap.
    EXPECT_EQ(_releases, 3) << "the system has taken the finger back";
    EXPECT_EQ(_taps, 1);
}

TEST_F(InputControllers, AWidgetTellsShortPressesFromLongOnes) {
    auto& trigger = Find<LongPressEventTriggerForGui>();
    std::string events;
    trigger.OnShortTap.AddListener(_test, [&] { events += "tap "; });
    trigger.OnLongPress.AddListener(_test, [&] { events += "long "; });
    trigger.OnLongPressEnd.AddListener(_test, [&] { events += "end "; });

    Hold(At("panel"), 0.3);
    Hold(At("panel"), 1.5);
    MoveTo(Middle);
    // With a threshold of 0.5, the hold of 0.3 is a tap and that of 1.5 a long press. The end
    // signal has come twice by the time the pointer has left the panel.
    EXPECT_EQ(events, "tap long end end ");
}

}  // namespace
}  // namespace tarvello
