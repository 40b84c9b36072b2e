#pragma once

#include "core/pools/GameObjectPullable.h"
#include "model/sectors/CitySector.h"
#include "platform/context/View.h"
#include "platform/render/MeshRenderer.h"

namespace tarvello {

/// The shade over one piece of land that the player has yet to buy.
class LockedSectorView final : public Pullable<View> {
public:
    void Describe(Fields& fields) override;

    const CityLockedSectorPtr& Model() const { return _model; }

    /// Covers that land. Its material follows at the next `UpdateView`.
    void SetModel(CityLockedSectorPtr model, float gridCellScale);
    void UpdateView();

    /// A unit square in its node's x-y plane.
    const MeshRef& GetMesh() const { return _renderer->GetMesh(); }

    // In its map's space.
    Vec2 WorldSpacePosition() const { return Vec2{_model->LockedSector.LeftBottomGridPos()} * _gridCellScale; }
    Vec2 WorldSpaceDimensions() const { return Vec2{_model->LockedSector.GridDimensions()} * _gridCellScale; }

    float Depth = 0.45f;  ///< How high it floats.

private:
    void UpdateDepth();

    MaterialRef _lockedSectorMaterial;
    MaterialRef _readySectorMaterial;
    Ref<MeshRenderer> _renderer;
    CityLockedSectorPtr _model;
    float _gridCellScale = 1;
};

}  // namespace tarvello
