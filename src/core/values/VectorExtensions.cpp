/*
 * Rounds scene coordinates to checked integers and tests whether one rectangle lies within
 * another.
 */
#include "core/values/VectorExtensions.h"

#include <stdexcept>

#include <fmt/format.h>

namespace tarvello {
namespace {

int RoundChecked(float value) {
    const int64_t rounded = RoundToLong(value);
    // NaN is tested by itself because it has no integer whose range could be checked.
    if (std::isnan(value) || !std::in_range<int>(rounded)) {
        throw std::overflow_error(fmt::format("{} does not fit a 32-bit integer", value));
    }
    return static_cast<int>(rounded);
}

}  // namespace

int GetIntX(Vec2 vector) {
    return RoundChecked(vector.x);
}

int GetIntY(Vec2 vector) {
    return RoundChecked(vector.y);
}

bool RectExtensions::Contains(const Rect& outer, const Rect& inner, bool includeEdges) {
    if (!includeEdges) return outer.Contains(inner.Min()) && outer.Contains(inner.Max());
    // Here equal edges count on all four sides, so a rectangle contains itself.
    return outer.X <= inner.X && outer.Y <= inner.Y && outer.Max().x >= inner.Max().x && outer.Max().y >= inner.Max().y;
}

}  // namespace tarvello
