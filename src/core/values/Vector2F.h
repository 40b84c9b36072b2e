/*
 * Provides a float vector for the plane with two notions of sameness. Arithmetic and == work on
 * the exact components, while Equals, operator<, the hash and equal_to go through the cell that
 * intX and intY cut out. These four must keep agreeing, or a map would lose keys.
 */
#pragma once

#include <cmath>
#include <string>

#include "platform/values/Numbers.h"

namespace tarvello {

class Fields;

/// A position or a footprint of the model. `==` compares exactly; `Equals`, and every map keyed by one, by grid cell.
struct Vector2F {
    constexpr Vector2F() = default;
    constexpr Vector2F(float x, float y) : X(x), Y(y) {}
    constexpr Vector2F(Vec2i cell) : X(static_cast<float>(cell.x)), Y(static_cast<float>(cell.y)) {}

    static const Vector2F one, right, up, left, down, zero;

    // Cut toward zero.
    constexpr int intX() const { return SaturatingCast<int>(X); }
    constexpr int intY() const { return SaturatingCast<int>(Y); }
    int operator[](int index) const;
    void Set(int index, int value);

    constexpr float sqrMagnitude() const { return X * X + Y * Y; }
    float magnitude() const { return std::sqrt(sqrMagnitude()); }
    // Needs a non-zero vector: dividing by a magnitude of 0 gives no direction.
    Vector2F normalized() const { return *this / magnitude(); }
    void Normalize() { *this = normalized(); }

    constexpr Vector2F operator+(Vector2F other) const { return {X + other.X, Y + other.Y}; }
    constexpr Vector2F operator-(Vector2F other) const { return {X - other.X, Y - other.Y}; }
    constexpr Vector2F operator-() const { return {-X, -Y}; }
    constexpr Vector2F operator*(float factor) const { return {X * factor, Y * factor}; }
    constexpr Vector2F operator/(float divisor) const { return {X / divisor, Y / divisor}; }
    friend constexpr Vector2F operator*(float factor, Vector2F vector) { return vector * factor; }

    constexpr bool operator==(const Vector2F&) const = default;
    constexpr bool Equals(Vector2F other) const { return Cell() == other.Cell(); }

    /// Orders by cell, so that a map finds whatever `Equals` its key.
    constexpr bool operator<(Vector2F other) const { return Cell() < other.Cell(); }

    std::string ToString() const;
    void Describe(Fields& fields);

    float X = 0;
    float Y = 0;

private:
    // Cutting toward zero makes cell 0 span both signs: -0.9 and 0.9 fall in it, while 1.0 starts
    // cell 1.
    constexpr std::pair<int, int> Cell() const { return {intX(), intY()}; }
};

// The constants are defined here because the struct is still incomplete inside its own body.
inline constexpr Vector2F Vector2F::one{1, 1}, Vector2F::right{1, 0}, Vector2F::up{0, 1}, Vector2F::left{-1, 0},
    Vector2F::down{0, -1}, Vector2F::zero{0, 0};

}  // namespace tarvello

template <>
struct std::hash<tarvello::Vector2F> {
    // Built from the cut values, as equal keys must hash alike: (2.7, 3.2) and (2, 3) both give 2
    // * 65599 + 3 = 131201.
    size_t operator()(tarvello::Vector2F vector) const noexcept {
        return static_cast<size_t>(vector.intX()) * 65599 + static_cast<size_t>(vector.intY());
    }
};

template <>
struct std::equal_to<tarvello::Vector2F> {
    bool operator()(tarvello::Vector2F a, tarvello::Vector2F b) const { return a.Equals(b); }
};
