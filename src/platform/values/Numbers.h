#pragma once

#include <algorithm>
#include <cmath>
#include <concepts>
#include <cstdint>
#include <limits>
#include <utility>

#include "platform/math/Color.h"
#include "platform/math/Vectors.h"

namespace tarvello {

/// Cuts toward zero like a cast, but stops at the ends of the range instead of overflowing. Not-a-number gives 0.
template <std::integral To, class From>
constexpr To SaturatingCast(From value) {
    using Limits = std::numeric_limits<To>;
    if constexpr (std::integral<From>) {
        if (std::cmp_less(value, Limits::min())) return Limits::min();
        if (std::cmp_greater(value, Limits::max())) return Limits::max();
    } else {
        if (value != value) return 0;
        if (value <= static_cast<From>(Limits::min())) return Limits::min();
        if (value >= static_cast<From>(Limits::max())) return Limits::max();
    }
    return static_cast<To>(value);
}

/// A half goes to the even neighbour: 0.5 to 0, 1.5 and 2.5 to 2.
template <std::floating_point T>
T Round(T value) {
    return std::nearbyint(value);
}

inline int RoundToInt(double value) {
    return SaturatingCast<int>(Round(value));
}

inline int64_t RoundToLong(double value) {
    return SaturatingCast<int64_t>(Round(value));
}

inline int FloorToInt(double value) {
    return SaturatingCast<int>(std::floor(value));
}

inline int CeilToInt(double value) {
    return SaturatingCast<int>(std::ceil(value));
}

/// Unlike `std::clamp`, it accepts a `min` above `max`, and tests `min` first.
template <class T>
constexpr T Clamp(T value, std::type_identity_t<T> min, std::type_identity_t<T> max) {
    return value < min ? min : value > max ? max : value;
}

constexpr float Clamp01(float value) {
    return Clamp(value, 0, 1);
}

constexpr float LerpUnclamped(float from, float to, float share) {
    return from + (to - from) * share;
}

template <glm::length_t Size>
glm::vec<Size, float> LerpUnclamped(glm::vec<Size, float> from, glm::vec<Size, float> to, float share) {
    return from + (to - from) * share;
}

constexpr Color LerpUnclamped(Color from, Color to, float share) {
    return {LerpUnclamped(from.R, to.R, share), LerpUnclamped(from.G, to.G, share), LerpUnclamped(from.B, to.B, share),
            LerpUnclamped(from.A, to.A, share)};
}

/// Of numbers, vectors or colours. It never goes past either end.
template <class From, class To>
constexpr auto Lerp(From from, To to, float share) {
    return LerpUnclamped(from, to, Clamp01(share));
}

/// How full something is. Without a whole it is empty.
template <std::integral Part, std::integral Whole>
constexpr float Share(Part part, Whole whole) {
    return whole > 0 ? static_cast<float>(part) / static_cast<float>(whole) : 0;
}

/// How far `value` lies between the ends, from 0 to 1; 0 when they are equal.
constexpr float InverseLerp(float from, float to, float value) {
    return from == to ? 0 : Clamp01((value - from) / (to - from));
}

/// Goes at most `step` towards the target, and arrives exactly.
inline float MoveTowards(float current, float target, float step) {
    return std::abs(target - current) <= step ? target : current + std::copysign(1.0f, target - current) * step;
}

template <glm::length_t Size>
glm::vec<Size, float> MoveTowards(glm::vec<Size, float> current, glm::vec<Size, float> target, float step) {
    const float distance = glm::distance(current, target);
    return distance <= step || distance == 0 ? target : current + (target - current) / distance * step;
}

/// Wraps into [0, length], negative values too.
inline float Repeat(float value, float length) {
    return length > 0 ? Clamp(value - std::floor(value / length) * length, 0, length) : 0;
}

}  // namespace tarvello
