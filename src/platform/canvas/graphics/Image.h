#pragma once

#include "platform/assets/Sprite.h"
#include "platform/canvas/graphics/Graphic.h"

namespace tarvello {

/// A sprite without a border is drawn as `Simple` even when it is `Sliced`.
NAMED_ENUM(ImageType, Simple, Sliced, Tiled, Filled);

/// The side from which a filled image grows, or the way in which it sweeps round from the top. `FromStart` is the side
/// on which the current language begins to read.
NAMED_ENUM(FillMethod, FromStart, FromLeft, FromRight, FromBottom, FromTop, Clockwise, Counterclockwise);

/// A sprite in a rectangle; without one, plain colour, or nothing if it was to keep the sprite's aspect.
class Image : public Graphic {
public:
    void Describe(Fields& fields) override;

    const SpriteRef& GetSprite() const { return _sprite; }
    void SetSprite(SpriteRef sprite) { SetForLayout(_sprite, sprite); }

    ImageType Type() const { return _type; }

    /// From 0 to 1. A sprite with a border keeps both its ends as it fills from a side.
    float FillAmount() const { return _fillAmount; }
    void SetFillAmount(float amount);

    /// Gives the rectangle the sprite's own size.
    void SetNativeSize();

    void Measure(Axis axis, LayoutSize& size) override;

protected:
    void Draw(Painter& painter) override;

    /// What the sprite covers, in the node's space.
    Rect DrawnArea() const;

private:
    bool HasBorder() const { return _sprite && _sprite->Border != Vec4{0}; }
    float BorderScaleIn(const Rect& area) const;
    void DrawFilled(DrawList& list, const Sprite& sprite, const Rect& area) const;
    void DrawSweep(DrawList& list, const Sprite& sprite, const Rect& area) const;

    SpriteRef _sprite;
    ImageType _type = ImageType::Sliced;
    FillMethod _fillMethod = FillMethod::FromStart;
    float _fillAmount = 1;
    float _borderScale = 1;
    float _bleed = 0;  // How far the sprite reaches out of the rectangle, for the shadow that is drawn in it.
    bool _preserveAspect = false;
};

/// A whole texture in a rectangle.
class RawImage : public Graphic {
public:
    void Describe(Fields& fields) override;

    const TextureRef& GetTexture() const { return _texture; }
    void SetTexture(TextureRef texture) { SetForLayout(_texture, texture); }

    void Measure(Axis axis, LayoutSize& size) override;

protected:
    void Draw(Painter& painter) override;

private:
    TextureRef _texture;
};

}  // namespace tarvello
