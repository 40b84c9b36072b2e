/*
 * Sets up the draw list for one graphic after another. `MoveTo` must come first, because the other
 * calls read the rectangle and state through the pointers it keeps, and both must outlive that
 * use. `Begin` then merges the material with the state's tint, grey and glow.
 */
#include "platform/canvas/graphics/Painter.h"

#include "platform/canvas/RectTransform.h"

namespace tarvello {

// Shadows and outlines reach this far out of a rectangle at most, in its own units.
static constexpr float Overhang = 48;

Painter::Painter(DrawList& list) : _list(list) {
    _list.BeginPass();
}

Painter::~Painter() {
    _list.BeginPass();
}

void Painter::MoveTo(const RectTransform& rect, const PaintState& state) {
    _rect = &rect;
    _state = &state;
}

bool Painter::IsOutOfSight() const {
    const Rect bounds = _state->ScreenBounds(*_rect);
    const float margin = Overhang * PixelsPerUnit();
    // Without a clip the whole screen counts.
    const Rect seen = _state->Clip.value_or(Rect::Between({}, _list.ScreenSize()));
    return !seen.Overlaps(Rect::Between(bounds.Min() - margin, bounds.Max() + margin));
}

float Painter::PixelsPerUnit() const {
    const Mat4 toScreen = _state->ToScreen(*_rect);
    return std::max(glm::length(Vec2{toScreen[0]}), glm::length(Vec2{toScreen[1]}));
}

DrawList& Painter::Begin(const Material* material, bool onPixelGrid) {
    Mat4 toScreen = _state->ToScreen(*_rect);
    // The shift is in the rectangle's own units: 10 at a scale of 2 moves it 20 pixels.
    const Vec2 origin = Vec2{toScreen[3]} + _state->Shift * glm::length(Vec2{toScreen[1]});
    toScreen[3] = Vec4{onPixelGrid ? glm::round(origin) : origin, 0, 1};
    _list.SetTransform(toScreen);
    _list.SetClip(_state->Clip);

    const Material& own = material ? *material : *Material::Default();
    _blend.Tint = own.Tint * _state->Tint;
    _blend.Grey = std::max(own.Grey, _state->Grey);
    _blend.Glow = own.Glow.A > _state->Glow ? own.Glow : Colors::White.WithAlpha(_state->Glow);
    // A material with its own shader goes in as it is, without the state's tint, grey or glow.
    _list.SetMaterial(own.Shader.empty() ? &_blend : &own);
    return _list;
}

}  // namespace tarvello
