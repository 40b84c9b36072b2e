#pragma once

#include "platform/render/Material.h"
#include "platform/render/SpatialIndex.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Camera;
class DrawList;
class RenderWorld;

/// Something in the world that cameras see while it is enabled. They draw by material queue, then by `SortingOrder`,
/// then from far to near by the node's position along the view axis. One that is out of sight costs nothing.
class Renderer : public Component {
public:
    /// Never null.
    const MaterialRef& GetMaterial() const { return _material; }
    void SetMaterial(MaterialRef material);

    /// A copy of its material that is its own to change, made when first asked for.
    Material& OwnMaterial();

    /// What it covers in its node's space.
    virtual Bounds LocalBounds() const = 0;

    void Describe(Fields& fields) override;

    int SortingOrder = 0;

protected:
    /// To be called whenever `LocalBounds` changes.
    void InvalidateBounds();

    void OnEnable() override;
    void OnDisable() override;
    void OnTransformChanged() override { InvalidateBounds(); }

private:
    friend class RenderWorld;

    /// The list has the node's transform and the material already.
    virtual void Draw(DrawList& list, const Camera& camera) = 0;

    MaterialRef _material = Material::Default();
    Material* _ownMaterial = nullptr;

    RenderWorld* _world = nullptr;  // While enabled.
    SpatialIndex::Entry _entry{this};
    uint64_t _serial = 0;
    bool _awaitsIndexing = false;
};

}  // namespace tarvello
