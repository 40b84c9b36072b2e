/*
 * Keeps one vertex for each road cell, with the edges that leave it, in a map ordered by cell. A
 * build adds all vertices before it asks the subclass for edges, so that any neighbour can be
 * looked up; later additions and removals patch the graph in place. Edges point straight at
 * vertices, which is why each tile is held by a unique_ptr: its address stays the same while the
 * map changes.
 */
#pragma once

#include <memory>

#include "platform/values/OrderedMap.h"
#include "roads/RoadMapObjectView.h"
#include "roads/RoadViewGrid.h"
#include "roads/traffic/graphs/IGraph.h"

namespace tarvello {

/// The middle of a road tile.
struct ConnectionVertex : IVertex {
    ConnectionVertex(RoadMapObjectView& road, Vec3 offset)
        : IVertex{GetWorldPostionFor(road.GridPosition(), offset, {1, 1}), road.GridPosition()}, MapObjectView(road) {}

    /// The middle of a footprint.
    static Vec3 GetWorldPostionFor(Vec2 cell, Vec3 offset, Vec2 dimensions) {
        // Cell (3, 5) with a 1 by 1 footprint and no offset gives (3.5, 0, 5.5). The grid's y
        // becomes the world's z, and the offset's own y is ignored.
        const Vec2 middle = cell + dimensions / 2.0f;
        return {middle.x + offset.x, 0, middle.y + offset.z};
    }

    std::string ToString() const { return fmt::format("[{},{}]", MapPosition.x, MapPosition.y); }

    Ref<RoadMapObjectView> MapObjectView;
};

/// One that remembers how a search came to it.
struct PathRetrievableVertex : ConnectionVertex {
    using ConnectionVertex::ConnectionVertex;

    // Null on the vertex where a search began as well as on those it did not reach.
    PathRetrievableVertex* GetHereFromVertex = nullptr;
    int CostToGetHere = 0;
};

/// A vertex on each road tile of a sector, for services that run along the roads; a subclass says which are joined.
/// No service has one.
template <class Vertex, class Edge = EdgeBase<Vertex>>
class ConnectionGraphBase : public IGraph<Vertex, Edge> {
public:
    void Build(const RoadViewGrid& grid, Vec3 offset) {
        Clear();
        _vertexPosOffset = offset;
        for (const auto& road : grid.Roads()) AddVertex(*road);
        for (auto& [cell, tile] : _tiles) tile->Edges = CreateEdges(tile->Middle);
    }

    void AddRoadView(RoadMapObjectView& road) {
        // A known cell is left alone, since replacing its tile would leave the neighbours' edges
        // pointing at a destroyed vertex.
        if (TileAt(road.GridPosition())) return;
        Tile& tile = AddVertex(road);
        tile.Edges = CreateEdges(tile.Middle);
        // The neighbours' edges were made before this tile existed, so each new edge is also added
        // the other way round. This takes every join to be two-way and every end to be in the
        // graph.
        for (const Edge& edge : tile.Edges) TileAt(edge.End->MapPosition)->Edges.emplace_back(*edge.End, *edge.Start);
    }

    void RemoveRoadView(const RoadMapObjectView& road) {
        const Vertex* removed = GetVertexByPosition(road.GridPosition());
        if (!removed) return;
        if (removed == StartNode) StartNode = nullptr;
        // Edges are matched by the vertex's address, so they go before the tile that owns it.
        for (auto& [cell, tile] : _tiles)
            std::erase_if(tile->Edges, [&](const Edge& edge) { return edge.End == removed; });
        _tiles.Remove(KeyOf(road.GridPosition()));
    }

    void Clear() {
        _tiles.clear();
        StartNode = nullptr;
    }

    std::vector<Vertex*> Vertices() const override {
        std::vector<Vertex*> vertices;
        for (const auto& [cell, tile] : _tiles) vertices.push_back(&tile->Middle);
        return vertices;
    }

    // The start must belong to this graph. The span looks into the tile's own vector and holds
    // only until those edges change.
    std::span<const Edge> GetEdges(const Vertex& start) const override { return TileAt(start.MapPosition)->Edges; }

    Vertex* GetVertexByPosition(Vec2i cell) const {
        Tile* tile = TileAt(cell);
        return tile ? &tile->Middle : nullptr;
    }

    Vertex* StartNode = nullptr;  ///< On the sector's entrance.

protected:
    /// Those that leave it.
    virtual std::vector<Edge> CreateEdges(Vertex& start) const = 0;

private:
    struct Tile {
        Vertex Middle;
        std::vector<Edge> Edges;
    };

    static std::pair<int, int> KeyOf(Vec2i cell) { return {cell.x, cell.y}; }

    // The unique_ptr does not pass its constness on, so const queries can still hand out vertices
    // that a search writes to.
    Tile* TileAt(Vec2i cell) const {
        const auto* tile = _tiles.Find(KeyOf(cell));
        return tile ? tile->get() : nullptr;
    }

    Tile& AddVertex(RoadMapObjectView& road) {
        auto& tile = _tiles.Set(KeyOf(road.GridPosition()), std::make_unique<Tile>(Tile{{road, _vertexPosOffset}, {}}));
        // With several entrance tiles, the last one added wins.
        if (road.Level() == RoadLevelType::EnterPoint) StartNode = &tile->Middle;
        return *tile;
    }

    OrderedMap<std::pair<int, int>, std::unique_ptr<Tile>> _tiles;
    // Kept from the last build, so that tiles added later are placed with the same offset.
    Vec3 _vertexPosOffset{};
};

}  // namespace tarvello
