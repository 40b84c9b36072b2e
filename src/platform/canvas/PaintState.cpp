/*
 * Maps between a rectangle's own plane and the screen, with `ToScreen` as the one matrix from
 * which both the bounds and the reverse mapping are derived.
 */
#include "platform/canvas/PaintState.h"

#include "platform/canvas/RectTransform.h"

namespace tarvello {

Mat4 PaintState::ToScreen(const RectTransform& rect) const {
    const Mat4& toWorld = rect.GetNode().WorldMatrix();
    return WorldToScreen ? *WorldToScreen * toWorld : toWorld;
}

Rect PaintState::ScreenBounds(const RectTransform& rect) const {
    const Mat4 toScreen = ToScreen(rect);
    const Rect local = rect.LocalRect();
    const Vec2 center = toScreen * Vec4{local.Center(), 0, 1};
    // Half the extent on the screen: a rectangle of 100 by 50, turned a quarter at scale 1,
    // reaches 25 across and 50 up.
    const Vec2 reach = (glm::abs(Vec2{toScreen[0]} * local.Width) + glm::abs(Vec2{toScreen[1]} * local.Height)) / 2.0f;
    return Rect::Between(center - reach, center + reach);
}

std::optional<Vec2> PaintState::ToLocal(const RectTransform& rect, Vec2 screenPoint) const {
    const Mat4 toScreen = ToScreen(rect);
    const glm::mat2 axes{Vec2{toScreen[0]}, Vec2{toScreen[1]}};
    // A zero scale also flattens the plane, and then there is no inverse.
    if (std::abs(glm::determinant(axes)) < 1e-12f) return std::nullopt;
    return glm::inverse(axes) * (screenPoint - Vec2{toScreen[3]});
}

}  // namespace tarvello
