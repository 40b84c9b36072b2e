/*
 * Builds textured quads for placed glyphs, layer by layer, taking each glyph's picture from the
 * shared atlas. Positions are snapped to pixels at the current scale and then divided by it, so
 * that the vertices stay in the text's own units. The mesh remembers the atlas page that it was
 * built on and has to be built again once IsCurrent is false.
 */
#include "platform/text/TextMesh.h"

#include "platform/text/GlyphAtlas.h"

namespace tarvello {
namespace {

// Small glyphs are rasterised at several fractions of a pixel, or their spacing would look uneven.
constexpr float SmallGlyph = 28;
constexpr float PenSteps = 3;

float RoundTo(float value, float stepsPerPixel) {
    return std::round(value * stepsPerPixel) / stepsPerPixel;
}

}  // namespace

void TextMesh::Build(std::span<const PlacedGlyph> glyphs, const TextPaint& paint, float pixelsPerUnit) {
    _pixelsPerUnit = pixelsPerUnit;
    AddLayers(glyphs, paint);
    if (!IsCurrent()) AddLayers(glyphs, paint);  // The atlas started a new page half way through.
}

bool TextMesh::IsCurrent() const {
    return _page == GlyphAtlas::Shared().Page();
}

void TextMesh::AddLayers(std::span<const PlacedGlyph> glyphs, const TextPaint& paint) {
    // Noted before any glyph is fetched, so that a page change during the pass shows in IsCurrent.
    _page = GlyphAtlas::Shared().Page();
    _vertices.clear();
    _indices.clear();
    _baselines.clear();

    const Color fade = Colors::White.WithAlpha(paint.Fill.A);
    const float outline = paint.Outline.A > 0 ? paint.OutlineWidth : 0;
    for (const PlacedGlyph& glyph : glyphs) AddGlyph(glyph, outline, paint.ShadowOffset, paint.Shadow * fade);
    for (const PlacedGlyph& glyph : glyphs) AddGlyph(glyph, outline, {}, paint.Outline * fade);
    for (const PlacedGlyph& glyph : glyphs)
        AddGlyph(glyph, 0, {}, glyph.Style.Tint ? *glyph.Style.Tint * fade : paint.Fill);
}

void TextMesh::AddGlyph(const PlacedGlyph& glyph, float outline, Vec2 offset, Color color) {
    // The negated test refuses NaN as well as 0, by which the next line would divide.
    if (color.A <= 0 || !(glyph.Size > 0)) return;

    // A glyph too big for the atlas is rasterised at MaxGlyphSize and stretched, as its quad is
    // divided by the same reduced scale.
    const float scale = std::min(_pixelsPerUnit, GlyphAtlas::MaxGlyphSize / glyph.Size);
    const float size = RoundTo(glyph.Size * scale, 4);
    const float penX = RoundTo(glyph.Pen.x * scale, size < SmallGlyph ? PenSteps : 1);
    const Vec2 pen = Vec2{std::floor(penX), std::round(glyph.Pen.y * scale)} + glm::round(offset * scale);
    // A small glyph whose pen is at 10.4 pixels is moved to 10.33: the pen keeps 10 and the look
    // carries the third. Rounding the remainder again gives equal fractions equal values.
    const GlyphLook look{glyph.Index, size, RoundTo(outline * scale, 4), RoundTo(penX - std::floor(penX), PenSteps),
                         glyph.Style.Italic};
    const auto [bounds, uv] = GlyphAtlas::Shared().Get(*glyph.Face, look);
    if (bounds.Width <= 0) return;

    const auto first = static_cast<uint32_t>(_vertices.size());
    for (const Vec2 corner : {Vec2{0, 0}, Vec2{0, 1}, Vec2{1, 1}, Vec2{1, 0}}) {
        const Vec2 position = (pen + bounds.Min() + bounds.Size() * corner) / scale;
        _vertices.push_back({{position, 0}, uv.Min() + uv.Size() * Vec2{corner.x, 1 - corner.y}, color});
    }
    _indices.insert(_indices.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
    _baselines.push_back(pen.y / scale);
}

}  // namespace tarvello
