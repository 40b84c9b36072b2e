#pragma once

#include <array>
#include <memory>
#include <span>
#include <vector>

#include "platform/assets/Sprite.h"
#include "platform/json/Codec.h"
#include "platform/math/Bounds.h"
#include "platform/math/Color.h"

namespace tarvello {

class Mesh;
using MeshRef = std::shared_ptr<const Mesh>;

/// Triangles, seen from both sides and painted in their order. The shape is fixed; texture coordinates and colours may
/// change at any time, and show wherever the mesh is used. Texture coordinates start at the bottom left.
class Mesh {
public:
    /// An edge that only one triangle has.
    struct RimEdge {
        uint32_t From;
        uint32_t To;
        uint32_t Opposite;
    };

    /// Throws when an index or a count does not fit the positions. `uvs` and `colors` may be empty.
    Mesh(std::vector<Vec3> positions, std::vector<uint32_t> triangles, std::vector<Vec2> uvs = {},
         std::vector<Color> colors = {});

    /// A unit square around the origin, upright in the x-y plane.
    static const MeshRef& Quad();

    /// A unit square around the origin, lying on the ground with its picture's top towards +z.
    static const MeshRef& Tile();

    /// The sprite's outline in the x-y plane, with texture coordinates within the sprite.
    static std::shared_ptr<Mesh> FromSprite(const Sprite& sprite);

    std::span<const Vec3> Positions() const { return _positions; }
    std::span<const uint32_t> Triangles() const { return _triangles; }
    const Bounds& GetBounds() const { return _bounds; }

    // One for each position.
    std::span<const Vec2> Uvs() const { return _uvs; }
    std::span<Vec2> Uvs() { return _uvs; }
    std::span<const Color> VertexColors() const { return _colors; }
    std::span<Color> VertexColors() { return _colors; }

    /// Vertices at one position count as one.
    std::span<const RimEdge> Rim() const;

private:
    std::vector<Vec3> _positions;
    std::vector<uint32_t> _triangles;
    std::vector<Vec2> _uvs;
    std::vector<Color> _colors;
    Bounds _bounds;
    mutable std::optional<std::vector<RimEdge>> _rim;
};

/// A mesh is read from "quad", "tile", or an object with "Positions", "Triangles", "Uvs" and "Colors".
template <>
struct Codec<MeshRef> {
    static void Read(const Json& json, MeshRef& mesh, const ReadContext& context);
    static Json Write(const MeshRef&) { return {}; }
};

}  // namespace tarvello
