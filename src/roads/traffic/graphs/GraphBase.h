#pragma once

#include <memory>

#include "roads/RoadMapObjectView.h"
#include "roads/RoadViewGrid.h"
#include "roads/traffic/TrafficConfig.h"
#include "roads/traffic/graphs/IGraph.h"

namespace tarvello {

/// A corner of a tile. Corner S is where traffic from side S comes in, and corner `Clockwise(S)` where it leaves for S.
struct VertexBase : IVertex {
    std::string ToString() const { return fmt::format("[{},{}, D{}]", MapPosition.x, MapPosition.y, int(Direction)); }

    Ref<RoadMapObjectView> RoadView;
    Directions Direction{};
    size_t Index = 0;        ///< Unique in its graph, and below the graph's `IndexLimit`.
    bool IsBlocked = false;  ///< By a red light.
};

/// Four corners on each road tile of a sector; a subclass says which of them are joined.
template <class Vertex, class Edge>
class GraphBase : public IGraph<Vertex, Edge> {
public:
    /// The grid's size and the offsets hold until the next build.
    void Build(const RoadViewGrid& grid, const RoadTileNodeConfigs& offsets) {
        _offsets = &offsets;
        _size = grid.Size();
        _tiles.clear();
        _tiles.resize(size_t(_size.x) * _size.y);
        for (const auto& road : grid.Roads()) AddVertices(*road);
        for (const auto& road : grid.Roads()) RemakeEdges(*road);
        Refresh();
    }

    /// Finds the city's gate, and what can be reached from it. Any change of the tiles forgets both.
    void Refresh() {
        ForgetReach();
        FindGate();
        if (!_cityExitVertex) return;

        std::vector<bool> visited(_tiles.size());
        _cityExitVertex->RoadView->Spread([&](RoadMapObjectView& road, const RoadMapObjectView&) {
            Tile* tile = TileAt(road.GridPosition());
            if (!tile || visited[IndexOf(road.GridPosition())]) return false;
            visited[IndexOf(road.GridPosition())] = true;
            for (Vertex& corner : tile->Corners.Values) _reachableVertices.push_back(&corner);
            return true;
        });
    }

    void AddRoadView(RoadMapObjectView& road) {
        if (TileAt(road.GridPosition())) return;
        AddVertices(road);
        UpdateAdjacentRoadViews(road);
    }

    void RemoveRoadView(RoadMapObjectView& road) {
        if (!TileAt(road.GridPosition())) return;
        _tiles[IndexOf(road.GridPosition())].reset();
        UpdateAdjacentRoadViews(road);
    }

    std::vector<Vertex*> Vertices() const override {
        std::vector<Vertex*> vertices;
        for (const auto& tile : _tiles) {
            if (!tile) continue;
            for (Vertex& corner : tile->Corners.Values) vertices.push_back(&corner);
        }
        return vertices;
    }

    std::span<const Edge> GetEdges(const Vertex& start) const override {
        return TileAt(start.MapPosition)->Edges[start.Direction];
    }

    /// Null where there is no road.
    Vertex* GetVerticesByMapPosition(Vec2i cell, Directions corner) const {
        Tile* tile = TileAt(cell);
        return tile ? &tile->Corners[corner] : nullptr;
    }

    size_t IndexLimit() const { return _tiles.size() * AllSides.size(); }
    const std::vector<Vertex*>& ReachableVertices() const { return _reachableVertices; }
    size_t ReachableTileCount() const { return _reachableVertices.size() / AllSides.size(); }
    bool HasEnoughReachableVertices() const { return ReachableTileCount() > 1; }

    // Both are null without an entrance.
    Vertex* CityEnterVertex() const { return _cityEnterVertex; }
    Vertex* CityExitVertex() const { return _cityExitVertex; }

protected:
    /// Along one side of a tile, anticlockwise. A crossroads has all four, any other tile its closed sides.
    virtual void AddInnerEdges(Vertex& from, Vertex& to) = 0;

    /// To the neighbour on that side.
    virtual void AddAdjacentEdges(BySide<Vertex>& own, BySide<Vertex>& neighbour, Directions side) = 0;

    void AddDirectionalEdge(Vertex& start, Vertex& end) {
        TileAt(start.MapPosition)->Edges[start.Direction].emplace_back(start, end);
    }

private:
    struct Tile {
        BySide<Vertex> Corners;
        BySide<std::vector<Edge>> Edges;  // By the corner that they leave.
    };

    size_t IndexOf(Vec2i cell) const { return size_t(cell.x) * _size.y + cell.y; }

    Tile* TileAt(Vec2i cell) const {
        const bool isInside = cell.x >= 0 && cell.x < _size.x && cell.y >= 0 && cell.y < _size.y;
        return isInside ? _tiles[IndexOf(cell)].get() : nullptr;
    }

    void AddVertices(RoadMapObjectView& road) {
        _tiles[IndexOf(road.GridPosition())] = std::make_unique<Tile>();
        UpdateVertices(road);
    }

    void UpdateVertices(RoadMapObjectView& road) {
        const Vec2i cell = road.GridPosition();
        for (const Directions corner : AllSides) {
            Vertex& vertex = TileAt(cell)->Corners[corner];
            vertex.WorldPosition = Vec3{cell.x, 0, cell.y} + _offsets->Of(road.TileType()).Offsets[corner];
            vertex.MapPosition = cell;
            vertex.RoadView = road;
            vertex.Direction = corner;
            vertex.Index = IndexOf(cell) * AllSides.size() + static_cast<size_t>(corner);
        }
    }

    void RemakeEdges(const RoadMapObjectView& road) {
        Tile& tile = *TileAt(road.GridPosition());
        tile.Edges = {};
        for (const Directions side : AllSides) {
            if (!road.IsCrossroads() && IsOpenOn(road.TileType(), side)) continue;
            AddInnerEdges(tile.Corners[Clockwise(side)], tile.Corners[side]);
        }
        for (const Directions side : AllSides) {
            Tile* neighbour = TileAt(road.GridPosition() + StepTo(side));
            if (neighbour && IsOpenOn(road.TileType(), side)) AddAdjacentEdges(tile.Corners, neighbour->Corners, side);
        }
    }

    // The neighbours' corners move with their new shapes, which changes the edges from their own neighbours too.
    void UpdateAdjacentRoadViews(const RoadMapObjectView& changed) {
        ForgetReach();
        std::vector<RoadMapObjectView*> neighbours;
        for (const Directions side : AllSides) {
            if (RoadMapObjectView* neighbour = changed.Adjacent(side)) neighbours.push_back(neighbour);
        }
        for (RoadMapObjectView* neighbour : neighbours) UpdateVertices(*neighbour);

        if (TileAt(changed.GridPosition())) RemakeEdges(changed);
        for (const RoadMapObjectView* neighbour : neighbours) {
            RemakeEdges(*neighbour);
            for (const Directions side : AllSides) {
                if (const RoadMapObjectView* beyond = neighbour->Adjacent(side)) RemakeEdges(*beyond);
            }
        }
    }

    /// Units come in from outside the map, on the entrance's side of lowest x.
    void FindGate() {
        for (const auto& tile : _tiles) {
            const RoadMapObjectView* road = tile ? tile->Corners.Values[0].RoadView.Get() : nullptr;
            if (!road || road->Level() != RoadLevelType::EnterPoint) continue;
            _cityEnterVertex = &tile->Corners[Directions::LeftBottom];
            _cityExitVertex = &tile->Corners[Clockwise(Directions::LeftBottom)];
            return;
        }
    }

    void ForgetReach() {
        _reachableVertices.clear();
        _cityEnterVertex = _cityExitVertex = nullptr;
    }

    const RoadTileNodeConfigs* _offsets = nullptr;
    Vec2i _size{};
    std::vector<std::unique_ptr<Tile>> _tiles;
    std::vector<Vertex*> _reachableVertices;
    Vertex* _cityEnterVertex = nullptr;
    Vertex* _cityExitVertex = nullptr;
};

}  // namespace tarvello
