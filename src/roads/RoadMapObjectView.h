#pragma once

#include "mapview/MapObjectView.h"

namespace tarvello {

class MeshRenderer;

/// One tile of road, lying flat on its cell.
class RoadMapObjectView final : public MapObjectView {
public:
    void Describe(Fields& fields) override;
    void SortObject() override;

    /// Lays the straight tile along the grid's y, or else along its x.
    void UpdateRoadTileView(bool runsAlongY);

    /// Selects it for removal, and gives the tiles that were selected with it.
    std::vector<RoadMapObjectView*> SelectRoadSegment();
    void Deselect();

private:
    ComponentNames GetComponentsNames() const override { return {"SelectComponent"}; }

    Ref<MeshRenderer> _tile;
};

}  // namespace tarvello
