#pragma once

#include <array>

#include "platform/math/Vectors.h"
#include "platform/values/Enum.h"

namespace tarvello {

/// The sides of a cell as they lie on the screen: towards y + 1, x - 1, x + 1 and y - 1.
NAMED_ENUM(Directions, LeftTop, LeftBottom, RightTop, RightBottom);

inline constexpr std::array AllSides{Directions::LeftTop, Directions::LeftBottom, Directions::RightTop,
                                     Directions::RightBottom};

/// One value for each side.
template <class T>
struct BySide {
    void Describe(auto& fields) {
        fields("LeftTop", Values[0])("LeftBottom", Values[1])("RightTop", Values[2])("RightBottom", Values[3]);
    }

    constexpr T& operator[](Directions side) { return Values.at(static_cast<size_t>(side)); }
    constexpr const T& operator[](Directions side) const { return Values.at(static_cast<size_t>(side)); }

    std::array<T, 4> Values{};
};

constexpr Directions Invert(Directions side) {
    return static_cast<Directions>(3 - static_cast<int>(side));
}

/// A quarter turn on, seen from above.
constexpr Directions Clockwise(Directions side) {
    using enum Directions;
    return BySide<Directions>{{RightTop, LeftTop, RightBottom, LeftBottom}}[side];
}

/// From a cell to its neighbour on that side.
inline Vec2i StepTo(Directions side) {
    return BySide<Vec2i>{{Vec2i{0, 1}, {-1, 0}, {1, 0}, {0, -1}}}[side];
}

}  // namespace tarvello
