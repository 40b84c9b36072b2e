#pragma once

#include <optional>

#include "platform/math/Color.h"
#include "platform/math/Rect.h"

namespace tarvello {

class RectTransform;

/// What a rectangle inherits from those above it when it is painted or hit.
struct PaintState {
    const Mat4* WorldToScreen = nullptr;  ///< Null on an overlay canvas, whose world is the screen.
    float CanvasScale = 1;                ///< Pixels per unit of the canvas itself.
    std::optional<Rect> Clip;             ///< In screen pixels.
    Vec2 Shift{};                         ///< In canvas units; it moves the picture only.
    Color Tint;
    float Grey = 0;
    float Glow = 0;
    bool CatchesPointer = true;

    Mat4 ToScreen(const RectTransform& rect) const;

    /// The upright box around the rectangle on the screen.
    Rect ScreenBounds(const RectTransform& rect) const;

    /// The point of the rectangle's plane that is seen at `screenPoint`; nothing when the plane is seen edge on.
    std::optional<Vec2> ToLocal(const RectTransform& rect, Vec2 screenPoint) const;
};

}  // namespace tarvello
