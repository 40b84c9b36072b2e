#pragma once

#include "client/input/InputController.h"

namespace tarvello {

/// The left button is the finger, and the wheel pinches; the left Shift key keeps a pinch from ending.
class MouseInputController final : public InputController {
public:
    MouseInputController() : InputController(0.02f) {}

    std::optional<TouchHold> CheckForTouch() override;
    std::optional<TouchDown> CheckForTouchDown() override;
    bool CheckForTouchRelease() override;
    std::optional<float> CalculatePinch() override;
    bool CalculatePitchEnd() override;
    std::optional<TouchSwipe> CalculateSwipe() override;

private:
    std::optional<float> PinchValue() const;

    bool _isPinchStarted = false;
    double _lastPinchEndTime = 0;
};

}  // namespace tarvello
