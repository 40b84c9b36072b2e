#pragma once

#include <vector>

#include "platform/math/Vectors.h"
#include "platform/object/Ref.h"

namespace tarvello {

class RoadMapObjectView;

/// The road tiles of one sector by cell. It keeps each tile's shape in step with its neighbours.
class RoadViewGrid {
public:
    RoadViewGrid(int width, int height);

    bool Contains(Vec2i cell) const;

    /// Null for a cell without a road, and outside the grid.
    RoadMapObjectView* At(Vec2i cell) const;

    void AddRoad(RoadMapObjectView& road);
    void RemoveRoad(RoadMapObjectView& road);
    void UpdateRoads();
    void DeselectRoads();
    void Clear();

    /// Off while a map loads; `UpdateRoads` then shapes all tiles at once.
    bool updateRoadTiles = true;

private:
    void Set(Vec2i cell, RoadMapObjectView* road);
    void UpdateTile(Vec2i cell) const;

    Vec2i _size;
    std::vector<Ref<RoadMapObjectView>> _cells;
};

}  // namespace tarvello
