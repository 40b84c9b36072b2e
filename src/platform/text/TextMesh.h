#pragma once

#include "platform/render/DrawList.h"
#include "platform/text/TextLayout.h"

namespace tarvello {

/// How a text is coloured. Lengths are in the text's own units; what is clear is not drawn.
struct TextPaint {
    Color Fill;  ///< Its alpha fades all the rest too.
    Color Outline = Colors::Clear;
    float OutlineWidth = 2;
    Color Shadow = Colors::Clear;
    Vec2 ShadowOffset{0, -2};

    bool operator==(const TextPaint&) const = default;
};

/// The quads of an arranged text: all shadows, then all outlines, then the glyphs themselves.
class TextMesh {
public:
    /// Rasterises for a screen on which a unit is `pixelsPerUnit` long. Drawn at just that scale from a whole pixel,
    /// every texel lands on a pixel.
    void Build(std::span<const PlacedGlyph> glyphs, const TextPaint& paint, float pixelsPerUnit);

    /// Whether its glyphs are still those of the shared atlas.
    bool IsCurrent() const;

    void Draw(DrawList& list) const { list.AddTriangles(_page, _vertices, _indices); }

    size_t QuadCount() const { return _baselines.size(); }

    /// Bottom left, top left, top right, bottom right.
    std::span<Vertex, 4> Quad(size_t index) { return std::span{_vertices}.subspan(4 * index).first<4>(); }
    float BaselineOf(size_t quad) const { return _baselines.at(quad); }

private:
    void AddLayers(std::span<const PlacedGlyph> glyphs, const TextPaint& paint);
    void AddGlyph(const PlacedGlyph& glyph, float outline, Vec2 offset, Color color);

    float _pixelsPerUnit = 1;
    TextureRef _page;
    std::vector<Vertex> _vertices;
    std::vector<uint32_t> _indices;
    std::vector<float> _baselines;
};

}  // namespace tarvello
