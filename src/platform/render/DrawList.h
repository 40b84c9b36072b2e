#pragma once

#include <optional>

#include "platform/assets/Sprite.h"
#include "platform/render/BatchPlanner.h"

namespace tarvello {

/// A corner of something to draw, in the space of the list's transform.
struct Vertex {
    Vec3 Position{};
    Vec2 Uv{};
    Color Tint;
};

/// A corner as the graphics card gets it.
struct ScreenVertex {
    Vec2 Position;
    Vec2 Uv;
    glm::u8vec4 Tint;       ///< Premultiplied.
    glm::u8vec4 Effect;     ///< The glow to add, and in alpha how grey.
    glm::u8vec4 Source{0};  ///< In x, whether it shows its batch's second picture; in y, how much of the ground.
};

/// One frame's picture as batches of triangles in screen pixels, y up. What is added later covers what came before.
/// The list is reused from frame to frame, and allocates only to grow.
class DrawList {
public:
    void Reset(Vec2i screenSize);

    /// Starts a camera's or an overlay's turn, with no transform, no clip and the default material.
    void BeginPass(const Mat4& worldToScreen = Mat4{1}, bool grayscale = false);

    // These hold for all that is added afterwards.

    void SetTransform(const Mat4& localToWorld) { _toScreen = _worldToScreen * localToWorld; }

    /// Positions are screen pixels, until the next `SetTransform`.
    void UseScreenSpace() { _toScreen = Mat4{1}; }

    /// Null is the default material. It must last until the frame is drawn.
    void SetMaterial(const Material* material);

    /// Cuts everything to a rectangle in screen pixels, at no cost in draw calls.
    void SetClip(std::optional<Rect> screenArea);

    /// All so far is the ground, which later materials may let through. It costs a copy of the picture.
    void EndGround();

    /// The first batch above the ground; null unless its end was said.
    const DrawBatch* FirstAboveGround() const;

    /// What lies below the first batch that drifts; nothing if there is none, or if something restless lies there.
    std::span<const DrawBatch> BatchesBelowDrifting() const;

    /// From the current space to screen pixels.
    const Mat4& Transform() const { return _toScreen; }

    /// Where a point in the space of the current transform lands.
    Vec2 ToScreen(Vec3 point) const { return _toScreen * Vec4{point, 1}; }

    // A null texture draws plain colour.

    /// `uvAtMin` belongs to the rectangle's bottom left corner, `uvAtMax` to its top right.
    void AddQuad(const TextureRef& texture, const Rect& area, Vec2 uvAtMin, Vec2 uvAtMax, Color tint = {});

    /// A convex polygon, with its corners in order.
    void AddPolygon(const TextureRef& texture, std::span<const Vertex> corners);

    /// Every index must be that of one of the vertices.
    void AddTriangles(const TextureRef& texture, std::span<const Vertex> vertices, std::span<const uint32_t> indices);

    /// A sprite stretched over `area`.
    void AddSprite(const Sprite& sprite, const Rect& area, Color tint = {});

    /// A sprite at its own size, pivot at the origin. Only what lies within its outline is painted.
    void AddTrimmed(const Sprite& sprite, Color tint = {});

    /// A sprite whose border keeps its size, times `borderScale`, while the rest stretches or repeats. The border
    /// shrinks only where it does not fit.
    void AddSliced(const Sprite& sprite, const Rect& area, Color tint = {}, float borderScale = 1);
    void AddTiled(const Sprite& sprite, const Rect& area, Color tint = {}, float borderScale = 1);

    Vec2i ScreenSize() const { return _screenSize; }
    std::span<const ScreenVertex> Vertices() const { return _vertices; }
    std::span<const DrawBatch> Batches() const { return _planner.Batches(); }

    /// What the screen is cleared to.
    Color Background = Colors::Black;

private:
    void AddPatches(const Sprite& sprite, const Rect& area, Color tint, float borderScale, bool tiled);
    glm::u8vec4 Premultiply(Color tint) const;
    void AddClipped(uint32_t a, uint32_t b, uint32_t c, std::vector<uint32_t>& indices);

    Vec2i _screenSize{1};
    std::vector<ScreenVertex> _vertices;
    std::vector<uint32_t> _fan;  // 0 1 2, 0 2 3, ... for the largest polygon so far.
    std::vector<Vertex> _outline;
    BatchPlanner _planner;

    Mat4 _worldToScreen{1};
    Mat4 _toScreen{1};
    bool _grayscale = false;
    const Material* _material = nullptr;
    MotionType _motion = MotionType::Ordinary;
    glm::u8vec4 _effect{};
    glm::u8vec4 _source{};
    std::optional<size_t> _groundBatches;
    Rect _clip;
    bool _clipped = false;
};

}  // namespace tarvello
