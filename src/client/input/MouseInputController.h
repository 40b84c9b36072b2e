#pragma once

#include "client/input/TouchInputController.h"

namespace tarvello {

/// The left button is the finger, and the wheel pinches; the left Shift key keeps a pinch from ending. While there are
/// real fingers on the screen, they have it all.
class MouseInputController final : public TouchInputController {
public:
    MouseInputController() : TouchInputController(0.02f) {}

    std::optional<TouchHold> CheckForTouch() override;
    std::optional<TouchDown> CheckForTouchDown() override;
    bool CheckForTouchRelease() override;
    std::optional<float> CalculatePinch() override;
    bool CalculatePitchEnd() override;
    std::optional<TouchSwipe> CalculateSwipe() override;

private:
    bool HasFingers() const;
    std::optional<float> PinchValue() const;

    double _lastPinchEndTime = 0;
};

}  // namespace tarvello
