#pragma once

#include "client/input/IInputController.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class Input;
class PointerSystem;
class Scene;

/// What the mouse and the fingers share: how a press is timed, and becomes a swipe or a tap.
class InputController : public Injectable, public IInputController {
public:
    Vec2 CurrentTouchPosition() const final { return _currentTouchPosition; }
    Vec2 CurrentFingerPosition() const final;
    void CountAsTouchOfUi() final;
    void OnMapMovedUnderTouch() final { _atLeastOneSwipeHappened = true; }

protected:
    /// The tolerance is a converted displacement, on either axis.
    explicit InputController(float swipeTolerance) : _swipeTolerance(swipeTolerance) {}

    TouchDown BeginPress(Vec2 position);
    TouchHold HoldPress() const;
    TouchSwipe MovePress(Vec2 position);
    void EndPress();

    /// Until the next one, there is neither a tap nor a long tap nor a swipe.
    void CancelPress() { _startTouchTime.reset(); }
    bool IsPressed() const { return _startTouchTime.has_value(); }

    PointerSystem& Pointers() const;

    Inject<Input> jInput{this};
    Inject<Scene> jScene{this};

private:
    struct TimedTouch {
        Vec2 Position;
        double Time;
    };

    std::optional<float> PressMilliseconds() const;
    bool IsSecondClickOnUi(Vec2 position) const;

    float _swipeTolerance;
    Vec2 _currentTouchPosition{};
    Vec2 _startTouchPosition{};
    std::optional<double> _startTouchTime;
    std::optional<TimedTouch> _lastTouchOfUi;
    bool _atLeastOneSwipeHappened = false;
};

}  // namespace tarvello
