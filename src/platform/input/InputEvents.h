#pragma once

#include <string>

#include "platform/math/Vectors.h"

namespace tarvello {

/// The pointer id of the mouse. Fingers count from 0.
inline constexpr int MousePointer = -1;

/// What one forward notch of the wheel is worth. Backward is positive.
inline constexpr float WheelNotch = -0.5f;

enum class PointerAction { Move, Down, Up, Scroll };

/// Something that a finger, or the mouse with its left button, did.
struct PointerEvent {
    PointerAction Action = PointerAction::Move;
    Vec2 Position{};  ///< In screen pixels, y up.
    int Pointer = MousePointer;
    float Wheel = 0;  ///< Of a `Scroll`.
};

// clang-format off
enum class Key {
    None, Backspace, Delete, Enter, Escape, Tab, Space, BackQuote, F1,
    Left, Right, Up, Down, Home, End,
    LeftShift, RightShift, LeftControl, RightControl,
    A, C, V, X,
    Count
};
// clang-format on

/// A key that went down or repeated, or else (`Key::None`) a piece of typed text.
struct Keystroke {
    Key Pressed = Key::None;
    std::string Text;  ///< UTF-8.
    bool Shift = false;
    bool Control = false;
};

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

/// A finger in this frame.
struct Touch {
    int FingerId = 0;
    TouchPhase Phase = TouchPhase::Began;
    Vec2 Position{};
    Vec2 Delta{};  ///< Since the last frame.

    bool IsOver() const { return Phase == TouchPhase::Ended || Phase == TouchPhase::Canceled; }
};

}  // namespace tarvello
