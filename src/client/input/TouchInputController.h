#pragma once

#include "client/input/InputController.h"
#include "platform/input/InputEvents.h"

namespace tarvello {

/// One finger presses and swipes, and two pinch.
class TouchInputController : public InputController {
public:
    TouchInputController() : InputController(0.05f) {}

    std::optional<TouchHold> CheckForTouch() override;
    std::optional<TouchDown> CheckForTouchDown() override;
    bool CheckForTouchRelease() override;
    std::optional<float> CalculatePinch() override;
    bool CalculatePitchEnd() override;
    std::optional<TouchSwipe> CalculateSwipe() override;

protected:
    explicit TouchInputController(float swipeTolerance) : InputController(swipeTolerance) {}

    bool _isPinchStarted = false;

private:
    /// Null unless there is exactly one, in this phase.
    const Touch* OnlyTouch(TouchPhase phase) const;
};

}  // namespace tarvello
