#pragma once

#include <queue>

#include "roads/connections/ConnectionGraphBase.h"

/// Shortest paths from one vertex to all others, where every edge costs 1.
namespace tarvello::DijkstraPathFinder {

using Vertex = PathRetrievableVertex;

/// Leaves in each vertex that it reaches the cost, and the vertex before.
template <class Edge>
void GenerateAllPaths(Vertex& start, const IGraph<Vertex, Edge>& graph) {
    for (Vertex* vertex : graph.Vertices()) {
        vertex->GetHereFromVertex = nullptr;
        vertex->CostToGetHere = 0;
    }
    for (std::queue<Vertex*> open{{&start}}; !open.empty(); open.pop()) {
        for (const Edge& edge : graph.GetEdges(*open.front())) {
            if (edge.End == &start || edge.End->GetHereFromVertex) continue;
            edge.End->GetHereFromVertex = open.front();
            edge.End->CostToGetHere = open.front()->CostToGetHere + 1;
            open.push(edge.End);
        }
    }
}

/// From the end back to the start of the last `GenerateAllPaths`; empty when that did not reach it.
inline std::vector<Vertex*> FindPath(const Vertex& start, Vertex& end) {
    std::vector<Vertex*> path;
    for (Vertex* vertex = &end; vertex; vertex = vertex->GetHereFromVertex) path.push_back(vertex);
    if (path.back() != &start) path.clear();
    return path;
}

}  // namespace tarvello::DijkstraPathFinder
