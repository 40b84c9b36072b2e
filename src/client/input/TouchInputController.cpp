/*
 * Reads the list of touches and drives the press with it while there is one finger, or the pinch
 * while there are two. A second finger cancels the press for good: the one left over neither
 * swipes nor taps until a new touch begins alone.
 */
#include "client/input/TouchInputController.h"

#include "platform/canvas/pointer/PointerSystem.h"
#include "platform/input/Input.h"
#include "platform/reactive/Time.h"

namespace tarvello {

std::optional<TouchHold> TouchInputController::CheckForTouch() {
    // A finger that has just come down must not inherit the time of a press that the system cancelled.
    if (jInput->Touches().size() != 1 || OnlyTouch(TouchPhase::Began)) return std::nullopt;
    return HoldPress();
}

std::optional<TouchDown> TouchInputController::CheckForTouchDown() {
    const Touch* touch = OnlyTouch(TouchPhase::Began);
    if (!touch) return std::nullopt;
    return BeginPress(touch->Position);
}

bool TouchInputController::CheckForTouchRelease() {
    // All fingers may leave in one frame, and the system may take them back.
    const std::span<const Touch> touches = jInput->Touches();
    if (touches.empty() || !std::ranges::all_of(touches, &Touch::IsOver)) return false;
    // Without its start time the press can't become a tap, yet `EndPress` still clears the rest of
    // its state.
    if (touches.front().Phase == TouchPhase::Canceled) CancelPress();
    EndPress();
    return true;
}

std::optional<TouchSwipe> TouchInputController::CalculateSwipe() {
    // The finger that remains after a pinch still moves, and would otherwise swipe on from where
    // the cancelled press stood.
    if (!IsPressed()) return std::nullopt;
    if (!OnlyTouch(TouchPhase::Moved) && !OnlyTouch(TouchPhase::Stationary)) return std::nullopt;
    return MovePress(jInput->Touches().front().Position);
}

std::optional<float> TouchInputController::CalculatePinch() {
    if (jInput->Touches().size() != 2) return std::nullopt;
    // Comes before the test for the interface, so two fingers end the press even where they may
    // not pinch.
    CancelPress();

    const Touch& first = jInput->Touches()[0];
    const Touch& second = jInput->Touches()[1];
    if (Pointers().IsOverUI(first.Position) || Pointers().IsOverUI(second.Position)) return std::nullopt;

    // Rebuilds last frame's distance from the deltas. If it was 200 pixels and is now 180, with a
    // frame time of 0.02, the pinch is 0.4: closing fingers give a positive value.
    const float before = glm::distance(first.Position - first.Delta, second.Position - second.Delta);
    const float pinch = (before - glm::distance(first.Position, second.Position)) * Time::Delta();
    if (pinch == 0) return std::nullopt;

    _isPinchStarted = true;
    return pinch;
}

bool TouchInputController::CalculatePitchEnd() {
    // The flag is only cleared once at most one finger is left, and so the end is reported once
    // per pinch.
    return jInput->Touches().size() <= 1 && std::exchange(_isPinchStarted, false);
}

const Touch* TouchInputController::OnlyTouch(TouchPhase phase) const {
    const std::span<const Touch> touches = jInput->Touches();
    return touches.size() == 1 && touches.front().Phase == phase ? &touches.front() : nullptr;
}

}  // namespace tarvello
