#pragma once

#include "roads/traffic/graphs/GraphBase.h"

namespace tarvello {

/// A corner of the lanes, which one vehicle at a time holds.
class RoadGraphNode : public VertexBase {
public:
    bool IsOccupied() const { return _occupiedId.has_value(); }
    bool IsOccupiedBy(int vehicleId) const { return _occupiedId == vehicleId; }

    // A corner that another vehicle holds stays that one's.
    void MakeOccupation(int vehicleId) { _occupiedId = _occupiedId.value_or(vehicleId); }
    void MakeFree(int vehicleId) {
        if (IsOccupiedBy(vehicleId)) _occupiedId.reset();
    }

private:
    std::optional<int> _occupiedId;
};

struct RoadGraphEdge : EdgeBase<RoadGraphNode> {
    RoadGraphEdge(RoadGraphNode& start, RoadGraphNode& end)
        : EdgeBase(start, end), IsCrossroad(start.RoadView == end.RoadView && start.RoadView->IsCrossroads()) {}

    bool IsCrossroad;  ///< It lies within one.
};

/// The lanes: vehicles keep to the right, turn round at a dead end, and circle a crossroads anticlockwise.
class RoadsGraph final : public GraphBase<RoadGraphNode, RoadGraphEdge> {
    void AddInnerEdges(Vertex& from, Vertex& to) override { AddDirectionalEdge(from, to); }

    void AddAdjacentEdges(BySide<Vertex>& own, BySide<Vertex>& neighbour, Directions side) override {
        AddDirectionalEdge(own[Clockwise(side)], neighbour[Invert(side)]);
    }
};

}  // namespace tarvello
