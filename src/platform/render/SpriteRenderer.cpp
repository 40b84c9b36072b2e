/*
 * Draws a sprite trimmed, sliced or tiled, as its draw mode says. Area gives both the bounds and
 * the rectangle that is filled, so what is culled and what is drawn agree.
 */
#include "platform/render/SpriteRenderer.h"

#include "platform/json/Fields.h"
#include "platform/render/DrawList.h"

namespace tarvello {

REGISTER_COMPONENTS(SpriteRenderer);

void SpriteRenderer::SetSprite(SpriteRef sprite) {
    _sprite = std::move(sprite);
    InvalidateBounds();
}

void SpriteRenderer::SetSize(Vec2 size) {
    _size = size;
    InvalidateBounds();
}

Bounds SpriteRenderer::LocalBounds() const {
    // Area reads the sprite, so null has to be ruled out before it is called, here as in Draw.
    return _sprite ? Bounds::Of(Area()) : Bounds{};
}

void SpriteRenderer::Describe(Fields& fields) {
    Renderer::Describe(fields);
    fields("Sprite", _sprite)("DrawMode", _drawMode)("Size", _size)("Tint", Tint);
}

void SpriteRenderer::Draw(DrawList& list, const Camera&) {
    if (!_sprite || Tint.A <= 0) return;
    switch (_drawMode) {
        case SpriteDrawMode::Simple: return list.AddTrimmed(*_sprite, Tint);
        case SpriteDrawMode::Sliced: return list.AddSliced(*_sprite, Area(), Tint);
        case SpriteDrawMode::Tiled: return list.AddTiled(*_sprite, Area(), Tint);
    }
}

Rect SpriteRenderer::Area() const {
    if (_drawMode == SpriteDrawMode::Simple) return _sprite->Bounds();
    // The pivot's share of the size lies below and left of the node: pivot (0.5, 0) and size (4,
    // 2) give (-2, 0) to (2, 2).
    return Rect::Between(-_sprite->Pivot * _size, (1.0f - _sprite->Pivot) * _size);
}

}  // namespace tarvello
