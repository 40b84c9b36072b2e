/*
 * Lays a flat shade over a sector's rectangle of cells. `SetModel` has to come first, since the
 * size, the place and the choice of material are all read from the model.
 */
#include "mapview/land/LockedSectorView.h"

#include "mapview/depth/MapObjectGeometry.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(LockedSectorView);

void LockedSectorView::Describe(Fields& fields) {
    fields("LockedSectorMaterial", _lockedSectorMaterial)("ReadySectorMaterial", _readySectorMaterial);
    fields("Renderer", _renderer)("Depth", Depth);
}

void LockedSectorView::SetModel(CityLockedSectorPtr model, float gridCellScale) {
    _model = std::move(model);
    _gridCellScale = gridCellScale;
    UpdateDepth();
}

void LockedSectorView::UpdateView() {
    _renderer->SetMaterial(_model->LockedSector.Unlockable ? _readySectorMaterial : _lockedSectorMaterial);
}

void LockedSectorView::UpdateDepth() {
    const Vec2 size = WorldSpaceDimensions();
    // The node sits at the rectangle's middle: a corner at (4, 6) with a size of (2, 2) gives (5,
    // 7), before the shift for `Depth`.
    const Vec2 center = WorldSpacePosition() + size / 2.0f - MapObjectGeometry::GetHeightOffset(Depth);
    GetNode().SetLocalScale({size, 0});
    GetNode().SetLocalPosition({center.x, Depth, center.y});
}

}  // namespace tarvello
