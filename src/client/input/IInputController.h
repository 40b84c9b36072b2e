#pragma once

#include <optional>

#include "platform/math/Vectors.h"
#include "platform/object/Signal.h"

namespace tarvello {

class Node;

struct TouchDown {
    Vec2 Position;
    bool IsOverUi;
};

struct TouchHold {
    std::optional<float> Milliseconds;  ///< None once a second finger has come.
    bool HasSwiped;
    bool IsOverUi;
};

struct TouchSwipe {
    Vec2 Position;
    Vec3 Displacement;  ///< On the ground, since the last frame, against the finger's motion.
    bool HasSwiped;     ///< Or has only trembled since the press.
};

/// The finger, or the mouse as one. The `Check...` and `Calculate...` functions are for the layer checker, which calls
/// each once a frame; they answer when their event is there. Positions are screen pixels, y up.
class IInputController {
public:
    virtual ~IInputController() = default;

    /// As of the press, or of its last swipe step.
    virtual Vec2 CurrentTouchPosition() const = 0;
    virtual Vec2 CurrentFingerPosition() const = 0;

    virtual std::optional<TouchHold> CheckForTouch() = 0;
    virtual std::optional<TouchDown> CheckForTouchDown() = 0;

    /// Dispatches `OnTapSignal` first, if the press was a tap.
    virtual bool CheckForTouchRelease() = 0;
    virtual std::optional<float> CalculatePinch() = 0;
    virtual bool CalculatePitchEnd() = 0;
    virtual std::optional<TouchSwipe> CalculateSwipe() = 0;

    /// Neither the press nor the second half of its double click is meant for the map.
    virtual void CountAsTouchOfUi() = 0;

    /// Makes the press count as a swipe.
    virtual void OnMapMovedUnderTouch() = 0;

    /// With the milliseconds of the press and the selected control, if any.
    Signal<float, Node*> OnTapSignal;
};

}  // namespace tarvello
