#pragma once

#include <span>
#include <vector>

#include "platform/math/Vectors.h"

namespace tarvello {

/// A place on a road tile, in its sector's space.
struct IVertex {
    Vec3 WorldPosition{};
    Vec2i MapPosition{};  ///< The tile's cell.
};

template <class Vertex>
struct EdgeBase {
    EdgeBase(Vertex& start, Vertex& end)
        : Start(&start), End(&end), Length(glm::distance(start.WorldPosition, end.WorldPosition)) {}

    bool IsHorizontal() const { return Start->MapPosition.y == End->MapPosition.y; }

    Vertex* Start;
    Vertex* End;
    float Length;
};

/// A directed graph. What it hands out is good until it changes.
template <class TVertex, class TEdge>
class IGraph {
public:
    using Vertex = TVertex;
    using Edge = TEdge;

    virtual ~IGraph() = default;

    virtual std::vector<Vertex*> Vertices() const = 0;

    /// Those that leave it; none at a dead end.
    virtual std::span<const Edge> GetEdges(const Vertex& start) const = 0;

    const Edge* GetEdge(const Vertex& start, const Vertex& end) const {
        for (const Edge& edge : GetEdges(start)) {
            if (edge.End == &end) return &edge;
        }
        return nullptr;
    }
};

}  // namespace tarvello
