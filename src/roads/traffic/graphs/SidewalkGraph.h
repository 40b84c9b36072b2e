#pragma once

#include "roads/traffic/graphs/GraphBase.h"

namespace tarvello {

struct SidewalkVertex : VertexBase {};

struct SidewalkEdge : EdgeBase<SidewalkVertex> {
    SidewalkEdge(SidewalkVertex& start, SidewalkVertex& end)
        : EdgeBase(start, end),
          IsCrossing(start.RoadView == end.RoadView && start.RoadView->IsCrossroads() &&
                     start.RoadView->Adjacent(ToAdjacentRoadToEdge(start.Direction, end.Direction))) {}

    bool IsBlocked() const { return IsCrossing && (Start->IsBlocked || End->IsBlocked); }

    bool IsCrossing;  ///< A zebra over one arm of a crossroads.
};

/// The footpaths on both sides of a road, walked both ways.
class SidewalkGraph final : public GraphBase<SidewalkVertex, SidewalkEdge> {
    void AddInnerEdges(Vertex& from, Vertex& to) override {
        AddDirectionalEdge(from, to);
        AddDirectionalEdge(to, from);
    }

    // The neighbour adds the ways back.
    void AddAdjacentEdges(BySide<Vertex>& own, BySide<Vertex>& neighbour, Directions side) override {
        AddDirectionalEdge(own[side], neighbour[Clockwise(Invert(side))]);
        AddDirectionalEdge(own[Clockwise(side)], neighbour[Invert(side)]);
    }
};

}  // namespace tarvello
