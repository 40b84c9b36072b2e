#pragma once

#include "platform/render/DrawList.h"
#include "platform/render/Mesh.h"
#include "platform/render/Renderer.h"

namespace tarvello {

/// Shows a mesh, with its material's main texture or with a sprite.
class MeshRenderer final : public Renderer {
public:
    const MeshRef& GetMesh() const { return _mesh; }
    void SetMesh(MeshRef mesh);

    Bounds LocalBounds() const override { return _mesh ? _mesh->GetBounds() : Bounds{}; }
    void Describe(Fields& fields) override;

    /// Takes the main texture's place, so that meshes share an atlas, and with it a draw call. It does not repeat.
    SpriteRef Picture;

    Vec2 UvScale{1};
    Color Tint;

    /// Fades the rim out over a pixel. Not needed where the picture fades by itself, or a neighbour covers the rim.
    bool SmoothEdges = true;

private:
    void Draw(DrawList& list, const Camera& camera) override;
    void DrawRim(DrawList& list, const TextureRef& texture) const;

    MeshRef _mesh;
    std::vector<Vertex> _vertices;  // Kept between frames for its capacity.
};

}  // namespace tarvello
