/*
 * Each tween is a pair of functions that read and write one property, handed to `To` with the end
 * value and duration. `Of` builds the pair around a `Ref`, and the public functions choose the
 * getter, setter and target.
 */
#include "platform/canvas/CanvasTweens.h"

#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/canvas/graphics/Image.h"

namespace tarvello::Tweens {
namespace {

// The getter's result, stripped of reference and const, fixes the type of `end`. `std::invoke`
// lets a getter be a lambda, a member function or a data member.
template <class T, class Get, class Set>
Tween Of(const Owner& target, T& object, Get get, Set set, std::decay_t<std::invoke_result_t<Get, T&>> end,
         float duration) {
    const Ref<T> held{object};
    // Once the reference is empty, reading gives `end` and writing does nothing.
    const auto read = [held, get, end] { return held ? std::invoke(get, *held) : end; };
    const auto write = [held, set](decltype(end) value) {
        if (held) std::invoke(set, *held, value);
    };
    return To(target, read, write, end, duration);
}

Tween AnchoredMoveAlong(Axis axis, RectTransform& rect, float end, float duration) {
    const auto get = [axis](const RectTransform& moved) -> float { return moved.AnchoredPosition()[axis]; };
    const auto set = [axis](RectTransform& moved, float value) {
        // The position is read anew on each write, so the other coordinate keeps what anything
        // else has given it, and a move along x can run beside one along y.
        Vec2 position = moved.AnchoredPosition();
        position[axis] = value;
        moved.SetAnchoredPosition(position);
    };
    return Of(rect.GetNode(), rect, get, set, end, duration);
}

}  // namespace

Tween AnchoredMove(RectTransform& rect, Vec2 position, float duration) {
    return Of(rect.GetNode(), rect, &RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition, position,
              duration);
}

Tween AnchoredMoveX(RectTransform& rect, float x, float duration) {
    return AnchoredMoveAlong(AxisX, rect, x, duration);
}

Tween AnchoredMoveY(RectTransform& rect, float y, float duration) {
    return AnchoredMoveAlong(AxisY, rect, y, duration);
}

Tween SizeDelta(RectTransform& rect, Vec2 delta, float duration) {
    return Of(rect.GetNode(), rect, &RectTransform::SizeDelta, &RectTransform::SetSizeDelta, delta, duration);
}

Tween Fade(CanvasGroup& group, float alpha, float duration) {
    // A pointer to the `Alpha` field is enough to read it through `std::invoke`, but not to assign
    // it, so writing takes a lambda.
    const auto set = [](CanvasGroup& faded, float value) { faded.Alpha = value; };
    return Of(group, group, &CanvasGroup::Alpha, set, alpha, duration);
}

Tween Fade(Graphic& graphic, float alpha, float duration) {
    const auto get = [](const Graphic& faded) { return faded.GetColor().A; };
    return Of(graphic, graphic, get, &Graphic::SetAlpha, alpha, duration);
}

Tween Tint(Graphic& graphic, Color color, float duration) {
    return Of(graphic, graphic, &Graphic::GetColor, &Graphic::SetColor, color, duration);
}

Tween Fill(Image& image, float amount, float duration) {
    return Of(image, image, &Image::FillAmount, &Image::SetFillAmount, amount, duration);
}

Tween Scroll(ScrollView& view, Vec2 position, float duration) {
    const auto set = [](ScrollView& scrolled, Vec2 value) { scrolled.SetNormalizedPosition(value); };
    return Of(view, view, &ScrollView::NormalizedPosition, set, position, duration);
}

}  // namespace tarvello::Tweens
