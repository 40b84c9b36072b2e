#pragma once

#include "platform/math/Vectors.h"

namespace tarvello {

/// An axis-aligned rectangle, given by its lowest corner and its size.
struct Rect {
    float X = 0;
    float Y = 0;
    float Width = 0;
    float Height = 0;

    static Rect Between(Vec2 min, Vec2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }

    Vec2 Min() const { return {X, Y}; }
    Vec2 Max() const { return {X + Width, Y + Height}; }
    Vec2 Size() const { return {Width, Height}; }
    Vec2 Center() const { return Min() + Size() * 0.5f; }

    /// The low edges are inside, the high ones outside.
    bool Contains(Vec2 point) const {
        return point.x >= X && point.x < X + Width && point.y >= Y && point.y < Y + Height;
    }

    bool Overlaps(const Rect& other) const {
        return other.X < X + Width && X < other.X + other.Width && other.Y < Y + Height && Y < other.Y + other.Height;
    }

    bool operator==(const Rect&) const = default;
};

}  // namespace tarvello
