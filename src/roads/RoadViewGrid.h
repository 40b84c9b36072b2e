#pragma once

#include <vector>

#include "platform/math/Vectors.h"
#include "platform/object/Ref.h"
#include "platform/object/Signal.h"

namespace tarvello {

class RoadMapObjectView;

/// The road tiles of one sector by cell. It keeps each tile's shape and markings in step with its neighbours.
class RoadViewGrid {
public:
    using RoadList = std::vector<Ref<RoadMapObjectView>>;

    RoadViewGrid(int width, int height);

    Vec2i Size() const { return _size; }
    bool IsPositionCorrect(Vec2i cell) const;

    /// Null for a cell without a road, and outside the grid.
    RoadMapObjectView* At(Vec2i cell) const;

    /// In the order in which they were added.
    const RoadList& Roads() const { return _roads; }

    /// False also for an area that leaves the grid.
    bool IsAreaFreeFromRoads(Vec2i cell, Vec2i size) const;

    void AddRoad(RoadMapObjectView& road);
    void RemoveRoad(RoadMapObjectView& road);
    void UpdateRoads();
    void DeselectRoads();
    void Clear();

    /// Off while a map loads; `UpdateRoads` then shapes all tiles at once.
    void SetUpdateRoadTiles(bool update) { _updateRoadTiles = update; }

    /// While many tiles change, they take their shapes at once and their markings only at the end.
    void SetUnderConstruction(bool isUnderConstruction);

    // The neighbours have their new shapes by then. A removed tile still knows the neighbours that it had.
    Signal<RoadMapObjectView&> OnRoadViewAddedSignal;
    Signal<RoadMapObjectView&> OnRoadViewRemovedSignal;

private:
    void Set(Vec2i cell, RoadMapObjectView* road);
    void UpdateRoadTile(RoadMapObjectView& road) const;
    void UpdateRoadTiles(Vec2i cell);
    void RebuildLooks();

    Vec2i _size;
    RoadList _cells;
    RoadList _roads;
    bool _updateRoadTiles = true;
    bool _isUnderConstruction = false;
};

}  // namespace tarvello
