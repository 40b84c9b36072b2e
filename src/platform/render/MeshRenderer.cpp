/*
 * Draws a mesh by bringing its corners to screen pixels itself and handing them over as triangles,
 * followed by a soft fringe along the rim if wanted. `Draw` fills `_vertices` in the order of the
 * mesh's positions, and `DrawRim` looks them up by the mesh's indices, so it has to come after.
 */
#include "platform/render/MeshRenderer.h"

#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(MeshRenderer);

void MeshRenderer::SetMesh(MeshRef mesh) {
    _mesh = std::move(mesh);
    InvalidateBounds();
}

void MeshRenderer::Describe(Fields& fields) {
    Renderer::Describe(fields);
    fields("Mesh", _mesh)("Picture", Picture)("UvScale", UvScale)("Tint", Tint)("SmoothEdges", SmoothEdges);
}

[[gnu::flatten]] void MeshRenderer::Draw(DrawList& list, const Camera&) {
    if (!_mesh || Tint.A <= 0) return;

    _vertices.clear();
    for (size_t index = 0; index < _mesh->Positions().size(); ++index) {
        const Vec2 uv = _mesh->Uvs()[index] * UvScale;
        _vertices.push_back({{list.ToScreen(_mesh->Positions()[index]), 0},
                             Picture ? Picture->UvAt(uv) : Vec2{uv.x, 1 - uv.y},
                             _mesh->VertexColors()[index] * Tint});
    }

    const TextureRef& texture = Picture ? Picture->Atlas() : GetMaterial()->MainTexture;
    // The corners are in pixels by now and must not be transformed a second time. It has to wait
    // until after the loop, as `ToScreen` needs the node's transform.
    list.UseScreenSpace();
    list.AddTriangles(texture, _vertices, _mesh->Triangles());
    if (SmoothEdges) DrawRim(list, texture);
}

// A fringe outside each edge smooths it as multisampling would, without painting the whole screen four times. Nothing
// inside the rim fades, so no seam opens between meshes that touch.
void MeshRenderer::DrawRim(DrawList& list, const TextureRef& texture) const {
    for (const Mesh::RimEdge& edge : _mesh->Rim()) {
        const Vertex& from = _vertices[edge.From];
        const Vertex& to = _vertices[edge.To];
        // The edge turned by a quarter, which may point either way. From {0, 0} to {10, 0} with
        // {5, 5} opposite, it is {0, -10} and `side` is 50, so it already points outward. A
        // negative `side` turns it round, so mirrored meshes work too.
        const Vec3 across{to.Position.y - from.Position.y, from.Position.x - to.Position.x, 0};
        const float side = glm::dot(across, from.Position - _vertices[edge.Opposite].Position);
        // Seen edge-on, the triangle has no outside, and an edge without length could not be
        // normalized.
        if (side == 0) continue;

        const Vec3 outward = glm::normalize(across) * glm::sign(side);
        const auto faded = [&](const Vertex& inner) {
            return Vertex{inner.Position + outward, inner.Uv, inner.Tint.WithAlpha(0)};
        };
        list.AddPolygon(texture, std::array{from, to, faded(to), faded(from)});
    }
}

}  // namespace tarvello
