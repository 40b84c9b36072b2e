/*
 * Turns a sprite or a whole texture into shapes on the canvas's draw list. `Image::Draw` takes the
 * area from `DrawnArea` and then picks one way to cover it: filled, tiled, sliced or plain. A
 * filled image goes on to `DrawFilled`, which cuts the area from one side or hands over to
 * `DrawSweep` for a fan of triangles. Measuring only ever raises the preferred size, so a larger
 * wish from elsewhere stands.
 */
#include "platform/canvas/graphics/Image.h"

#include <numbers>

#include "platform/assets/AssetLibrary.h"
#include "platform/canvas/CanvasSystem.h"
#include "platform/json/Fields.h"
#include "platform/render/DrawList.h"
#include "platform/values/Numbers.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(Image, RawImage);

/// Plain colour comes from the interface's atlas, so that it shares a batch with the sprites around it.
const Sprite& White() {
    static const SpriteRef white = AssetLibrary::BuiltIn().GetSprite("white");
    return *white;
}

Vec2 PointIn(const Rect& area, Vec2 share) {
    return area.Min() + area.Size() * share;
}

Rect FilledShare(FillMethod method, float amount, bool isRightToLeft) {
    if (method == FillMethod::FromStart && isRightToLeft) method = FillMethod::FromRight;
    switch (method) {
        case FillMethod::FromRight: return {1 - amount, 0, amount, 1};
        case FillMethod::FromBottom: return {0, 0, 1, amount};
        case FillMethod::FromTop: return {0, 1 - amount, 1, amount};
        default: return {0, 0, amount, 1};
    }
}

}  // namespace

void Image::Describe(Fields& fields) {
    Graphic::Describe(fields);
    fields("Sprite", _sprite)("Type", _type)("PreserveAspect", _preserveAspect)("BorderScale", _borderScale);
    fields("FillMethod", _fillMethod)("FillAmount", _fillAmount)("Bleed", _bleed);
}

void Image::SetFillAmount(float amount) {
    // Written so that NaN fails the comparison and becomes 0 too.
    _fillAmount = amount > 0 ? std::min(amount, 1.0f) : 0;
}

void Image::SetNativeSize() {
    if (_sprite) GetRect().SetSize(_sprite->Size());
}

void Image::Measure(Axis axis, LayoutSize& size) {
    if (!_sprite || HasBorder() || _type == ImageType::Tiled) return;
    const Axis other = axis == AxisX ? AxisY : AxisX;
    const Vec2 native = _sprite->Size();
    // When the aspect is kept, a sprite of 200 by 100 with an own height of 50 prefers a width of
    // 200 * 50 / 100 = 100.
    const float scale = _preserveAspect && GetRect().HasOwnSize(other) ? GetRect().Size()[other] / native[other] : 1;
    size.Preferred = std::max(size.Preferred, native[axis] * scale);
}

void Image::Draw(Painter& painter) {
    if (!_sprite && _preserveAspect) return;
    DrawList& list = Begin(painter);
    const Sprite& sprite = _sprite ? *_sprite : White();
    const Rect area = DrawnArea();
    if (_type == ImageType::Filled) return DrawFilled(list, sprite, area);
    if (_type == ImageType::Tiled && _sprite) return list.AddTiled(sprite, area, GetColor(), _borderScale);
    if (_type == ImageType::Sliced && HasBorder()) return list.AddSliced(sprite, area, GetColor(), BorderScaleIn(area));
    list.AddSprite(sprite, area, GetColor());
}

Rect Image::DrawnArea() const {
    const Rect local = GetRect().LocalRect();
    const Rect area = Rect::Between(local.Min() - _bleed, local.Max() + _bleed);
    const bool stretches = _type == ImageType::Tiled || (_type != ImageType::Simple && HasBorder());
    if (!_preserveAspect || !_sprite || stretches) return area;

    const Vec2 scale = area.Size() / _sprite->Size();
    // The smaller scale fits the whole sprite in: 100 by 100 in an area of 300 by 200 has scales 3
    // and 2, so it covers 200 by 200 in the middle.
    const Vec2 reach = _sprite->Size() * std::min(scale.x, scale.y) / 2.0f;
    return Rect::Between(area.Center() - reach, area.Center() + reach);
}

// A border that does not fit shrinks along both axes alike, so round corners stay round.
float Image::BorderScaleIn(const Rect& area) const {
    const Vec4 border = _sprite->Border / _sprite->PixelsPerUnit;
    // Left and right borders of 40 together in a width of 30 give 0.75. The lower bound avoids a
    // division by zero along an axis without a border.
    const Vec2 fitting = area.Size() / glm::max(Vec2{border.x + border.z, border.y + border.w}, 1e-3f);
    return std::min({_borderScale, fitting.x, fitting.y});
}

void Image::DrawFilled(DrawList& list, const Sprite& sprite, const Rect& area) const {
    if (_fillAmount <= 0) return;
    // Relies on the two sweeps standing last in `FillMethod`.
    if (_fillMethod >= FillMethod::Clockwise) return DrawSweep(list, sprite, area);

    const Rect share = FilledShare(_fillMethod, Clamp01(_fillAmount), IsRightToLeft(GetNode()));
    const Rect part = Rect::Between(PointIn(area, share.Min()), PointIn(area, share.Max()));
    // Scaled for the whole area, so that the corners do not change size as the part grows.
    if (HasBorder()) return list.AddSliced(sprite, part, GetColor(), BorderScaleIn(area));
    list.AddQuad(sprite.Atlas(), part, sprite.UvAt(share.Min()), sprite.UvAt(share.Max()), GetColor());
}

// One triangle for each eighth of the turn, since the rim is straight within each.
void Image::DrawSweep(DrawList& list, const Sprite& sprite, const Rect& area) const {
    const auto vertexAt = [&](Vec2 share) { return Vertex{{PointIn(area, share), 0}, sprite.UvAt(share), GetColor()}; };
    const auto rimAt = [&](float turns) {
        const float angle = turns * 2 * std::numbers::pi_v<float> * (_fillMethod == FillMethod::Clockwise ? 1 : -1);
        const Vec2 way{std::sin(angle), std::cos(angle)};
        // Dividing by the longer side pushes the point from the circle out to the square: an
        // eighth of a turn clockwise gives (0.71, 0.71), then (1, 1), which is the top right
        // corner.
        return vertexAt(0.5f + 0.5f * way / std::max(std::abs(way.x), std::abs(way.y)));
    };
    for (float turns = 0; turns < Clamp01(_fillAmount); turns += 0.125f) {
        // At 0.3 the wedges end at 0.125, 0.25 and 0.3, the last one cut short.
        const Vertex wedge[] = {vertexAt(Vec2{0.5f}), rimAt(turns), rimAt(std::min(turns + 0.125f, _fillAmount))};
        list.AddPolygon(sprite.Atlas(), wedge);
    }
}

void RawImage::Describe(Fields& fields) {
    Graphic::Describe(fields);
    fields("Texture", _texture);
}

void RawImage::Measure(Axis axis, LayoutSize& size) {
    if (_texture) size.Preferred = std::max(size.Preferred, static_cast<float>(_texture->Size[axis]));
}

void RawImage::Draw(Painter& painter) {
    // V is 1 at the bottom and 0 at the top, against the rectangle's y.
    Begin(painter).AddQuad(_texture, GetRect().LocalRect(), {0, 1}, {1, 0}, GetColor());
}

}  // namespace tarvello
