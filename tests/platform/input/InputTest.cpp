/*
 * Pushes raw pointer and key events into an Input and checks what each frame then shows. Pushed
 * events wait until `BeginFrame`, which takes only as many as one frame can show, so a press and
 * its release never share a frame. Mouse state, touches and the list of pointer events are views
 * of the same queue.
 */
#include "platform/input/Input.h"

#include <gtest/gtest.h>

namespace tarvello {
namespace {

using enum PointerAction;

// Gives the mouse state as words, so that one comparison also catches a flag that should not be
// set.
std::string MouseOf(const Input& input) {
    return fmt::format("{}{}{}", input.MouseWentDown() ? "down " : "", input.MouseIsHeld() ? "held " : "",
                       input.MouseWentUp() ? "up " : "");
}

TEST(InputTest, AClickWithinOneFrameLastsUntilTheNext) {
    Input input;
    // With no press before it, this release is dropped; otherwise it would be the first event of
    // the frame.
    input.Push({Up, {1, 1}});  // Of a press that began in another window.
    input.Push({Down, {2, 2}});
    input.Push({Move, {3, 3}});  // No hand is quite steady.
    input.Push({Up, {3, 3}});
    input.Push({Scroll, {3, 3}, MousePointer, WheelNotch});
    input.Push({Scroll, {3, 3}, MousePointer, WheelNotch});
    EXPECT_EQ(MouseOf(input), "");

    input.BeginFrame();
    EXPECT_EQ(MouseOf(input), "down held ");
    // The press and the move. The release waits for the next frame, and the scrolls pushed after
    // it wait as well, which keeps the order.
    ASSERT_EQ(input.PointerEvents().size(), 2u);
    EXPECT_EQ(input.PointerEvents()[0].Action, Down);

    input.BeginFrame();
    EXPECT_EQ(MouseOf(input), "up ");
    EXPECT_EQ(input.Wheel(), -1);

    input.BeginFrame();
    EXPECT_EQ(MouseOf(input), "");
    EXPECT_EQ(input.Wheel(), 0);
    EXPECT_EQ(input.MousePosition(), Vec2(3, 3));
}

TEST(InputTest, APressThatMovesWithinOneFrameBeginsWhereItDidAndEndsWhereItWent) {
    // A finger must work the mouse just as the mouse itself does.
    for (const int pointer : {MousePointer, 0}) {
        Input input;
        for (const PointerEvent& event : {PointerEvent{Down, {2, 2}}, {Move, {9, 9}}, {Move, {30, 9}}, {Up, {30, 9}}})
            input.Push({event.Action, event.Position, pointer});

        // The first move shares the frame of the press, the second comes a frame later and the
        // release last. Merging them would hide either where the drag began or how far it went.
        const std::pair<const char*, Vec2> frames[] = {{"down held ", {9, 9}}, {"held ", {30, 9}}, {"up ", {30, 9}}};
        for (const auto& [mouse, position] : frames) {
            input.BeginFrame();
            EXPECT_EQ(MouseOf(input), mouse) << pointer;
            EXPECT_EQ(input.MousePosition(), position) << pointer;
        }
    }
}

TEST(InputTest, LosingTheFocusLetsGoOfEverything) {
    Input input;
    input.Push({Down, {5, 5}});
    input.Push({Down, {9, 9}, 0});
    // Shift goes down first, so the keystroke of the arrow key carries it.
    input.PushKey(Key::LeftShift, true);
    input.PushKey(Key::Left, true);
    input.BeginFrame();
    EXPECT_TRUE(input.Keystrokes().back().Shift);

    input.PushFocusLoss();
    input.BeginFrame();
    EXPECT_EQ(MouseOf(input), "up ");
    // One release for the mouse and one for the finger, made up by the input since no real ones
    // came.
    EXPECT_EQ(input.PointerEvents().size(), 2u);
    EXPECT_EQ(input.Touches()[0].Phase, TouchPhase::Canceled);
    EXPECT_TRUE(input.WentUp(Key::LeftShift));

    // The real release arrives late and finds nothing held, so it must not count as a second one.
    input.Push({Up, {5, 5}});
    input.BeginFrame();
    EXPECT_EQ(MouseOf(input), "");
    EXPECT_TRUE(input.PointerEvents().empty());
}

TEST(InputTest, FingersGoThroughEveryPhaseAndTheFirstWorksTheMouse) {
    Input input;
    input.Push({Down, {10, 10}, 0});
    input.Push({Down, {50, 50}, 1});
    // The second finger lands and lifts before any frame: it is seen as Began in one frame and as
    // Ended in the next.
    input.Push({Up, {50, 50}, 1});
    input.Push({Move, {12, 10}, 0});
    input.Push({Move, {15, 11}, 0});
    input.BeginFrame();
    ASSERT_EQ(input.Touches().size(), 2u);
    EXPECT_EQ(input.Touches()[1].Phase, TouchPhase::Began);
    EXPECT_EQ(MouseOf(input), "down held ");

    input.BeginFrame();
    EXPECT_EQ(input.Touches()[0].Phase, TouchPhase::Moved);
    // Both moves count together, from where the finger landed: (15, 11) - (10, 10) = (5, 1).
    EXPECT_EQ(input.Touches()[0].Delta, Vec2(5, 1));
    EXPECT_EQ(input.Touches()[1].Phase, TouchPhase::Ended);
    EXPECT_EQ(MouseOf(input), "held ");
    EXPECT_EQ(input.MousePosition(), Vec2(15, 11));

    input.BeginFrame();
    ASSERT_EQ(input.Touches().size(), 1u);
    EXPECT_EQ(input.Touches()[0].Phase, TouchPhase::Stationary);

    input.Push({Up, {15, 11}, 0});
    // The real mouse moves in the frame in which the finger lifts. The release still shows, but
    // the later position wins.
    input.Push({Move, {99, 99}});
    input.BeginFrame();
    EXPECT_EQ(MouseOf(input), "up ");
    EXPECT_EQ(input.MousePosition(), Vec2(99, 99));
}

}  // namespace
}  // namespace tarvello
