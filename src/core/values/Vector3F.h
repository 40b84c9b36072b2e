/*
 * Holds a float vector for space, with arithmetic, length and conversion from the scene's Vec3.
 * Set and Normalize change the vector in place, while the operators return a new one. Unlike
 * Vector2F it has no ordering or cell comparison, so 0.2 and 0.7 on one axis differ although both
 * cut to 0.
 */
#pragma once

#include <cmath>
#include <string>

#include "platform/values/Numbers.h"

namespace tarvello {

/// A point of the model in three dimensions. It compares exactly.
struct Vector3F {
    static const Vector3F Zero, One, UnitX, UnitY, UnitZ;

    static Vector3F ConverterVect3(Vec3 vector) { return {vector.x, vector.y, vector.z}; }

    // Cut toward zero.
    constexpr int IntX() const { return SaturatingCast<int>(X); }
    constexpr int IntY() const { return SaturatingCast<int>(Y); }
    constexpr int IntZ() const { return SaturatingCast<int>(Z); }
    int operator[](int index) const;
    void Set(int index, int value);

    constexpr float SqrMagnitude() const { return X * X + Y * Y + Z * Z; }
    float Magnitude() const { return std::sqrt(SqrMagnitude()); }
    // Needs a non-zero length, as each component is divided by it: (0, 3, 4) has length 5 and
    // becomes (0, 0.6, 0.8).
    Vector3F Normalized() const { return *this / Magnitude(); }
    void Normalize() { *this = Normalized(); }

    constexpr Vector3F operator+(Vector3F other) const { return {X + other.X, Y + other.Y, Z + other.Z}; }
    constexpr Vector3F operator-(Vector3F other) const { return {X - other.X, Y - other.Y, Z - other.Z}; }
    constexpr Vector3F operator*(float factor) const { return {X * factor, Y * factor, Z * factor}; }
    constexpr Vector3F operator/(float divisor) const { return {X / divisor, Y / divisor, Z / divisor}; }
    friend constexpr Vector3F operator*(float factor, Vector3F vector) { return vector * factor; }
    constexpr bool operator==(const Vector3F&) const = default;

    std::string ToString() const;

    // Braced lists such as {x, y, z} fill the fields in this order.
    float X = 0;
    float Y = 0;
    float Z = 0;
};

inline constexpr Vector3F Vector3F::Zero{0, 0, 0}, Vector3F::One{1, 1, 1}, Vector3F::UnitX{1, 0, 0},
    Vector3F::UnitY{0, 1, 0}, Vector3F::UnitZ{0, 0, 1};

}  // namespace tarvello
