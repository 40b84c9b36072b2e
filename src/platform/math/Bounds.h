#pragma once

#include <limits>

#include "platform/math/Rect.h"

namespace tarvello {

/// An axis-aligned box. A default one is empty, and grows to what it is told to include.
struct Bounds {
    Vec3 Min{std::numeric_limits<float>::max()};
    Vec3 Max{std::numeric_limits<float>::lowest()};

    static Bounds Around(Vec3 center, Vec3 size) {
        return {center - glm::abs(size) / 2.0f, center + glm::abs(size) / 2.0f};
    }
    static Bounds Of(const Rect& rect) { return Around(Vec3{rect.Center(), 0}, Vec3{rect.Size(), 0}); }

    bool IsEmpty() const { return !glm::all(glm::lessThanEqual(Min, Max)); }
    Vec3 Center() const { return Min / 2.0f + Max / 2.0f; }
    Vec3 Size() const { return IsEmpty() ? Vec3{0} : Max - Min; }
    Vec3 Extents() const { return Size() / 2.0f; }

    void Include(Vec3 point) {
        Min = glm::min(Min, point);
        Max = glm::max(Max, point);
    }

    bool Overlaps(const Bounds& other) const {
        return glm::all(glm::lessThanEqual(Min, other.Max)) && glm::all(glm::lessThanEqual(other.Min, Max));
    }

    /// The smallest box around this one after the transformation.
    Bounds Transformed(const Mat4& matrix) const {
        if (IsEmpty()) return {};
        const Vec3 size = Size();
        const Vec4 reach = glm::abs(matrix[0]) * size.x + glm::abs(matrix[1]) * size.y + glm::abs(matrix[2]) * size.z;
        return Around(matrix * Vec4{Center(), 1}, reach);
    }
};

}  // namespace tarvello
