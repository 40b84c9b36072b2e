/*
 * Turns shapes into screen-space vertices and into indices grouped by batch. Quads, sprites and
 * patches all end in `AddTriangles`, which transforms and tints the vertices, drops what lies
 * outside the clip, asks the planner for a batch and cuts the triangles where a clip demands it.
 * Transform, material and clip are state that each shape reads as it is added, so they must be set
 * before it. `BeginPass` puts material and clip back to their defaults and therefore comes before
 * either is set.
 */
#include "platform/render/DrawList.h"

#include <algorithm>

namespace tarvello {
namespace {

/// More tiles than this along one side are stretched instead.
constexpr float MaxTiles = 256;

glm::u8vec4 ToBytes(Vec4 parts) {
    // Adding a half rounds to the nearest: 0.5 becomes 128. The clamp comes first, since a byte
    // cannot hold more than 255.
    return glm::u8vec4{glm::min(glm::max(Vec4{0}, parts), 1.0f) * 255.0f + 0.5f};
}

// `Effect` and `Source` are taken over unblended, as `AddTriangles` gives all vertices of a shape
// the same ones.
ScreenVertex Between(const ScreenVertex& from, const ScreenVertex& to, float share) {
    return {glm::mix(from.Position, to.Position, share), glm::mix(from.Uv, to.Uv, share),
            glm::u8vec4{glm::mix(Vec4{from.Tint}, Vec4{to.Tint}, share) + 0.5f}, from.Effect, from.Source};
}

/// A triangle, or what is left of it after up to four cuts.
struct Fragment {
    // Cutting a convex shape along a line adds at most one corner, so four cuts of a triangle
    // leave at most seven.
    std::array<ScreenVertex, 10> Corners;
    size_t Count = 0;

    /// The part where `side * (position[axis] - limit)` is not negative.
    Fragment Cut(int axis, float limit, float side) const {
        Fragment kept;
        // One edge can add two corners, its start and a crossing, so two places must be free.
        for (size_t index = 0; index < Count && kept.Count + 2 <= Corners.size(); ++index) {
            const ScreenVertex& from = Corners[index];
            const ScreenVertex& to = Corners[(index + 1) % Count];
            const float fromInside = side * (from.Position[axis] - limit);
            const float toInside = side * (to.Position[axis] - limit);
            if (fromInside >= 0) kept.Corners[kept.Count++] = from;
            // A corner exactly on the limit makes the product zero: it is kept itself and needs no
            // crossing.
            if (fromInside * toInside < 0) {
                // From 3 inside to 1 outside, the crossing lies at 3 / (3 + 1) = 0.75 of the way.
                kept.Corners[kept.Count++] = Between(from, to, fromInside / (fromInside - toInside));
            }
        }
        return kept;
    }
};

/// One stretch of a sliced sprite along one axis: where it lies, and which share of the sprite it shows.
struct Slice {
    float From, To, ShareFrom, ShareTo;
};

// Visits the stretches of one axis in order: the first border, the middle in one piece or in
// tiles, and the last border. A border of zero width is left out.
template <class Visit>
void ForEachSlice(const Sprite& sprite, const Rect& area, int axis, float scale, bool tiled, const Visit& visit) {
    const float size = sprite.Size()[axis] * scale;
    const float length = area.Size()[axis];
    const Vec2 share = Vec2{sprite.Border[axis], sprite.Border[axis + 2]} / sprite.PixelSize[axis];
    const float borders = (share[0] + share[1]) * size;
    // Borders too large for the area shrink together: 30 and 30 in a length of 40 become 20 each,
    // with no middle left.
    const Vec2 border = share * size * (borders > length ? length / borders : 1);
    const float from = area.Min()[axis] + border[0];
    const float to = area.Max()[axis] - border[1];

    if (border[0] > 0) visit(Slice{area.Min()[axis], from, 0, share[0]});
    // A middle of 100 with tiles of 30 gives three whole tiles and one of 10, which shows the
    // first third of the sprite's middle. The lower bound on the step keeps the count within
    // `MaxTiles`.
    const float step = tiled && size > borders ? std::max(size - borders, (to - from) / MaxTiles) : to - from;
    // The slack of a thousandth of a step keeps rounding from adding a sliver after the last tile.
    for (float tile = 0; step > 0 && tile < MaxTiles && from + tile * step < to - step * 1e-3f; ++tile) {
        const float start = from + tile * step;
        const float end = std::min(from + (tile + 1) * step, to);
        visit(Slice{start, end, share[0], glm::mix(share[0], 1 - share[1], (end - start) / step)});
    }
    if (border[1] > 0) visit(Slice{to, area.Max()[axis], 1 - share[1], 1});
}

}  // namespace

void DrawList::Reset(Vec2i screenSize) {
    _screenSize = screenSize;
    _vertices.clear();
    _planner.Reset(screenSize);
    Background = Colors::Black;
    _groundBatches.reset();
    // Comes last, since setting the material reads `_groundBatches` and may seal the planner.
    BeginPass();
}

void DrawList::BeginPass(const Mat4& worldToScreen, bool grayscale) {
    _toScreen = _worldToScreen = worldToScreen;
    _grayscale = grayscale;
    // Must follow the change of `_grayscale`, from which the effect is worked out.
    SetMaterial(nullptr);
    SetClip(std::nullopt);
}

void DrawList::SetMaterial(const Material* material) {
    _material = material ? material : Material::Default().get();
    // A batch has a single `Motion`, so shapes of different motion must not meet in one.
    if (_motion != _material->Motion) _planner.Seal();
    _motion = _material->Motion;
    const Color glow = _material->Glow;
    const bool replaced = _grayscale && _material->Type != RenderType::Highlight;
    const Vec3 added = Vec3{glow.R, glow.G, glow.B} * glow.A;
    // The ground share is zero until `EndGround`, and counts only from the next `SetMaterial`
    // after it.
    _source = ToBytes({0, _groundBatches ? _material->GroundShare : 0, 0, 0});
    // The fourth part says how grey the shape is drawn. A replaced material gets 1, and its glow
    // is averaged too: (0.6, 0.3, 0) becomes 0.3 in each channel.
    _effect = ToBytes(replaced ? Vec4{Vec3{(added.r + added.g + added.b) / 3}, 1} : Vec4{added, _material->Grey});
}

void DrawList::EndGround() {
    // Without the seal, later shapes could join ground batches, and the count would no longer
    // divide the two.
    _planner.Seal();
    _groundBatches = Batches().size();
}

const DrawBatch* DrawList::FirstAboveGround() const {
    // Null before `EndGround` and until something is placed after it. The pointer holds only until
    // the next shape, which may make the planner's list grow.
    return _groundBatches && *_groundBatches < Batches().size() ? &Batches()[*_groundBatches] : nullptr;
}

std::span<const DrawBatch> DrawList::BatchesBelowDrifting() const {
    const auto moves = [](const DrawBatch& batch) { return batch.Motion != MotionType::Ordinary; };
    const auto first = std::ranges::find_if(Batches(), moves);
    // The first moving batch decides: if it is `Restless` the result is empty, even when batches
    // of another motion follow.
    if (first == Batches().end() || first->Motion == MotionType::Restless) return {};
    return {Batches().begin(), first};
}

void DrawList::SetClip(std::optional<Rect> screenArea) {
    _clipped = screenArea.has_value();
    // With no clip given, shapes wholly off the screen are still dropped, but those crossing its
    // edge stay uncut.
    _clip = screenArea.value_or(Rect::Between({}, _screenSize));
}

void DrawList::AddQuad(const TextureRef& texture, const Rect& area, Vec2 uvAtMin, Vec2 uvAtMax, Color tint) {
    const Vec2 min = area.Min();
    const Vec2 max = area.Max();
    const Vertex corners[] = {{{min.x, min.y, 0}, uvAtMin, tint},
                              {{max.x, min.y, 0}, {uvAtMax.x, uvAtMin.y}, tint},
                              {{max.x, max.y, 0}, uvAtMax, tint},
                              {{min.x, max.y, 0}, {uvAtMin.x, uvAtMax.y}, tint}};
    AddPolygon(texture, corners);
}

void DrawList::AddPolygon(const TextureRef& texture, std::span<const Vertex> corners) {
    if (corners.size() < 3) return;
    const size_t triangles = corners.size() - 2;
    // The list only grows, and its start serves every smaller polygon: five corners take 0 1 2, 0
    // 2 3 and 0 3 4. All triangles share the first corner, which suits convex outlines.
    for (auto next = static_cast<uint32_t>(_fan.size() / 3); next < triangles; ++next) {
        _fan.insert(_fan.end(), {0, next + 1, next + 2});
    }
    AddTriangles(texture, corners, std::span{_fan}.first(triangles * 3));
}

// Flattened, since the compiler otherwise makes a call of each vertex's transform.
[[gnu::flatten]] void DrawList::AddTriangles(const TextureRef& texture, std::span<const Vertex> vertices,
                                             std::span<const uint32_t> indices) {
    if (indices.empty()) return;

    const auto first = static_cast<uint32_t>(_vertices.size());
    Vec2 min{std::numeric_limits<float>::max()};
    Vec2 max = -min;
    Color tint = vertices.front().Tint;
    glm::u8vec4 premultiplied = Premultiply(tint);
    for (const Vertex& vertex : vertices) {
        if (vertex.Tint != tint) premultiplied = Premultiply(tint = vertex.Tint);
        const Vec2 position = ToScreen(vertex.Position);
        min = glm::min(min, position);
        max = glm::max(max, position);
        _vertices.push_back({position, vertex.Uv, premultiplied, _effect, _source});
    }

    const Rect shown = Rect::Between(glm::max(min, _clip.Min()), glm::min(max, _clip.Max()));
    // Nothing shows, so the vertices just added are taken back. The negated test also catches a
    // size that is not a number.
    if (!(shown.Width > 0 && shown.Height > 0)) return _vertices.resize(first);

    // Only a material with its own shader needs separate batches; the others travel in the
    // vertices' tint, effect and source.
    DrawBatch& batch = _planner.Place(texture, _material->Shader.empty() ? nullptr : _material, shown);
    // The batch took this shape for its second picture, and each vertex has to say so.
    if (texture != batch.Picture) {
        for (ScreenVertex& vertex : std::span{_vertices}.subspan(first)) vertex.Source.x = 255;
    }
    batch.Motion = _motion;
    // Never unset here, so one shape with an effect puts its whole batch on the dearer shader.
    batch.HasEffects |= _effect != glm::u8vec4{0} || _source.y > 0;
    if (!_clipped || shown == Rect::Between(min, max)) {
        for (const uint32_t index : indices) batch.Indices.push_back(first + index);
        return;
    }
    for (size_t at = 0; at + 2 < indices.size(); at += 3) {
        AddClipped(first + indices[at], first + indices[at + 1], first + indices[at + 2], batch.Indices);
    }
}

void DrawList::AddSprite(const Sprite& sprite, const Rect& area, Color tint) {
    AddQuad(sprite.Atlas(), area, sprite.UvAt({0, 0}), sprite.UvAt({1, 1}), tint);
}

void DrawList::AddTrimmed(const Sprite& sprite, Color tint) {
    if (sprite.Outline.empty()) return AddSprite(sprite, sprite.Bounds(), tint);

    const Vec2 uvAtPivot = sprite.UvAt(sprite.Pivot);
    // Outline corners are in units from the pivot. At 100 pixels per unit in an atlas 1000 wide,
    // one unit to the right adds 0.1 to u; v falls as y rises, hence the minus.
    const Vec2 uvPerUnit = Vec2{sprite.PixelsPerUnit, -sprite.PixelsPerUnit} / Vec2{sprite.Atlas()->Size};
    _outline.clear();
    for (const Vec2 corner : sprite.Outline) _outline.push_back({{corner, 0}, uvAtPivot + corner * uvPerUnit, tint});
    AddPolygon(sprite.Atlas(), _outline);
}

void DrawList::AddSliced(const Sprite& sprite, const Rect& area, Color tint, float borderScale) {
    AddPatches(sprite, area, tint, borderScale, false);
}

void DrawList::AddTiled(const Sprite& sprite, const Rect& area, Color tint, float borderScale) {
    AddPatches(sprite, area, tint, borderScale, true);
}

void DrawList::AddPatches(const Sprite& sprite, const Rect& area, Color tint, float borderScale, bool tiled) {
    if (area.Width <= 0 || area.Height <= 0) return;
    // Crosses the slices of both axes, so four borders and a stretched middle make nine quads.
    ForEachSlice(sprite, area, 1, borderScale, tiled, [&](Slice row) {
        ForEachSlice(sprite, area, 0, borderScale, tiled, [&](Slice column) {
            AddQuad(sprite.Atlas(), Rect::Between({column.From, row.From}, {column.To, row.To}),
                    sprite.UvAt({column.ShareFrom, row.ShareFrom}), sprite.UvAt({column.ShareTo, row.ShareTo}), tint);
        });
    });
}

glm::u8vec4 DrawList::Premultiply(Color tint) const {
    const Color color = tint * _material->Tint;
    // The glow's alpha is the share it takes from the shape's own colour: at 0.25 the shape keeps
    // 0.75, and `SetMaterial` has the glow added for the rest. Opacity is unchanged.
    const Vec3 light = Vec3{color.R, color.G, color.B} * color.A * (1 - _material->Glow.A);
    return ToBytes({light, color.A});
}

void DrawList::AddClipped(uint32_t a, uint32_t b, uint32_t c, std::vector<uint32_t>& indices) {
    // Works on copies, as the insertion below may move the vertices in memory.
    Fragment left{{_vertices[a], _vertices[b], _vertices[c]}, 3};
    for (const int axis : {0, 1}) left = left.Cut(axis, _clip.Min()[axis], 1).Cut(axis, _clip.Max()[axis], -1);

    const auto first = static_cast<uint32_t>(_vertices.size());
    _vertices.insert(_vertices.end(), left.Corners.begin(), left.Corners.begin() + left.Count);
    // Fewer than three corners add no triangle, and five add three.
    for (uint32_t corner = 2; corner < left.Count; ++corner) {
        indices.insert(indices.end(), {first, first + corner - 1, first + corner});
    }
}

}  // namespace tarvello
