#pragma once

#include "platform/math/Ray.h"
#include "platform/render/Mesh.h"
#include "platform/scene/Component.h"

namespace tarvello {

/// A shape that rays hit, from either side, while it is enabled. Its layer is its node's.
class Collider : public Component {
public:
    /// How far along the ray its nearest surface lies, if within `maxDistance`.
    std::optional<float> Intersect(const Ray& ray, float maxDistance);

private:
    /// In the node's space; may be null.
    virtual const MeshRef& Shape() = 0;

    void OnEnable() final;
    void OnDisable() final;
    void OnTransformChanged() final { _measured = nullptr; }

    MeshRef _measured;  // The shape that `_worldBounds` was taken of.
    Bounds _worldBounds;
};

class MeshCollider final : public Collider {
public:
    const MeshRef& GetMesh() const { return _mesh; }
    void SetMesh(MeshRef mesh) { _mesh = std::move(mesh); }

    void Describe(Fields& fields) override;

private:
    const MeshRef& Shape() override { return _mesh; }

    MeshRef _mesh;
};

/// It may be flat.
class BoxCollider final : public Collider {
public:
    void Describe(Fields& fields) override;

    Vec3 Center{0};
    Vec3 Size{1};

private:
    const MeshRef& Shape() override;

    MeshRef _mesh;
    std::pair<Vec3, Vec3> _shapedFor{};
};

/// The outline of whichever sprite its node's `SpriteRenderer` shows.
class SpriteCollider final : public Collider {
    const MeshRef& Shape() override;

    MeshRef _mesh;
    SpriteRef _shapedFor;
};

}  // namespace tarvello
