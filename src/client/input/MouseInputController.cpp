/*
 * Feeds the mouse button into the same press steps that a finger uses, and the wheel into the
 * pinch. Each query goes to the touch version while the input reports any touches, and reads the
 * mouse otherwise. Both share `_isPinchStarted`, so a pinch begun on the wheel can be ended by the
 * touch version.
 */
#include "client/input/MouseInputController.h"

#include "platform/canvas/pointer/PointerSystem.h"
#include "platform/input/Input.h"

namespace tarvello {

std::optional<TouchHold> MouseInputController::CheckForTouch() {
    if (HasFingers()) return TouchInputController::CheckForTouch();
    if (!jInput->MouseIsHeld()) return std::nullopt;
    return HoldPress();
}

std::optional<TouchDown> MouseInputController::CheckForTouchDown() {
    if (HasFingers()) return TouchInputController::CheckForTouchDown();
    if (!jInput->MouseWentDown()) return std::nullopt;
    return BeginPress(jInput->MousePosition());
}

bool MouseInputController::CheckForTouchRelease() {
    if (HasFingers()) return TouchInputController::CheckForTouchRelease();
    if (!jInput->MouseWentUp()) return false;
    EndPress();
    return true;
}

std::optional<TouchSwipe> MouseInputController::CalculateSwipe() {
    if (HasFingers()) return TouchInputController::CalculateSwipe();
    if (!jInput->MouseIsHeld()) return std::nullopt;
    return MovePress(jInput->MousePosition());
}

std::optional<float> MouseInputController::CalculatePinch() {
    if (HasFingers()) return TouchInputController::CalculatePinch();
    const std::optional<float> pinch = PinchValue();
    if (pinch) _isPinchStarted = true;
    return pinch;
}

bool MouseInputController::CalculatePitchEnd() {
    if (HasFingers()) return TouchInputController::CalculatePitchEnd();
    // A pointer over an overlay also leaves `PinchValue` empty, so moving there ends a pinch even
    // while the wheel turns.
    if (!_isPinchStarted || jInput->IsHeld(Key::LeftShift) || PinchValue()) return false;
    // `PinchValue` refuses the wheel until the scene's age has passed this moment, so no new pinch
    // starts at the very age at which one ended.
    _lastPinchEndTime = jScene->Age();
    _isPinchStarted = false;
    return true;
}

bool MouseInputController::HasFingers() const {
    return !jInput->Touches().empty();
}

std::optional<float> MouseInputController::PinchValue() const {
    if (jInput->Wheel() == 0 || _lastPinchEndTime >= jScene->Age() || Pointers().IsPointerOverOverlay())
        return std::nullopt;
    return jInput->Wheel();
}

}  // namespace tarvello
