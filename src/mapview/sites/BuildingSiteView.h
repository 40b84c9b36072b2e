#pragma once

#include "core/pools/GameObjectPullable.h"
#include "platform/context/View.h"
#include "platform/render/Material.h"

namespace tarvello {

class MapObjectView;
class ParticleSystem;
class SpriteRenderer;

/// The fence, scaffolding and crane that stand in for a building while it goes up.
class BuildingSiteView final : public Pullable<View> {
public:
    void Describe(Fields& fields) override;

    /// Stands on the view's footprint, and moves with it.
    void SetTarget(MapObjectView& target);
    void SetMaterialToAllSprites(const MaterialRef& material);
    void SwitchVfxParticles(bool on);

    void OnPush() override;

    Ref<SpriteRenderer> MainSprite;
    int ViewSize = 1;  ///< The width of the footprint that its art covers.

private:
    void OnCreate() override;

    std::vector<Ref<SpriteRenderer>> _animatedSprites;
    std::vector<Ref<ParticleSystem>> _vfxParticles;
    MaterialRef _idleMaterial;
};

}  // namespace tarvello
