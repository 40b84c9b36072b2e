#pragma once

#include "platform/assets/Sprite.h"
#include "platform/render/Renderer.h"

namespace tarvello {

NAMED_ENUM(SpriteDrawMode, Simple, Sliced, Tiled);

/// Shows a sprite in its node's x-y plane, with the pivot at the node.
class SpriteRenderer final : public Renderer {
public:
    const SpriteRef& GetSprite() const { return _sprite; }
    void SetSprite(SpriteRef sprite);

    SpriteDrawMode DrawMode() const { return _drawMode; }

    /// What a sliced or tiled sprite fills, in local units. A simple one keeps its own size.
    Vec2 Size() const { return _size; }
    void SetSize(Vec2 size);

    Bounds LocalBounds() const override;
    void Describe(Fields& fields) override;

    Color Tint;

private:
    void Draw(DrawList& list, const Camera& camera) override;
    Rect Area() const;

    SpriteRef _sprite;
    SpriteDrawMode _drawMode = SpriteDrawMode::Simple;
    Vec2 _size{1};
};

}  // namespace tarvello
