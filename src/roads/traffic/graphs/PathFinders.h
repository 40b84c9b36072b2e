#pragma once

#include <algorithm>
#include <map>
#include <queue>

#include "platform/reactive/Random.h"
#include "roads/GridFlood.h"
#include "roads/traffic/GroundInView.h"
#include "roads/traffic/graphs/GraphBase.h"

namespace tarvello {

template <class Graph>
class IPathFinder {
public:
    using Vertex = typename Graph::Vertex;
    using Path = std::vector<Vertex*>;

    virtual ~IPathFinder() = default;

    /// Replaces `path`. It begins with `start`.
    virtual void FindPath(Vertex& start, Vertex& end, const Graph& graph, Path& path) = 0;
};

/// Any path, for wandering; only the start when there is none.
template <class Graph, class Vertex = typename Graph::Vertex>
class RandomPathFinder final : public IPathFinder<Graph> {
public:
    void FindPath(Vertex& start, Vertex& end, const Graph& graph, std::vector<Vertex*>& path) override {
        _visited.assign(graph.IndexLimit(), Visit::Never);
        const auto enter = [&](Vertex& vertex) {
            _visited[vertex.Index] = Random::Value() >= 0.5f ? Visit::FirstEdgeFirst : Visit::LastEdgeFirst;
            path.push_back(&vertex);
        };

        path.clear();
        enter(start);
        while (!path.empty() && path.back() != &end) {
            if (Vertex* next = NextUnvisited(*path.back(), graph)) {
                enter(*next);
            } else {
                path.pop_back();
            }
        }
        if (path.empty()) path.push_back(&start);
    }

private:
    enum class Visit : uint8_t { Never, FirstEdgeFirst, LastEdgeFirst };

    Vertex* NextUnvisited(const Vertex& vertex, const Graph& graph) const {
        Vertex* next = nullptr;
        for (const auto& edge : graph.GetEdges(vertex)) {
            if (_visited[edge.End->Index] != Visit::Never) continue;
            next = edge.End;
            if (_visited[vertex.Index] == Visit::FirstEdgeFirst) break;
        }
        return next;
    }

    std::vector<Visit> _visited;
};

/// The fewest tiles, followed along the lanes. It stops where it enters the end's tile, or where the lanes fail it.
template <class Graph, class Vertex = typename Graph::Vertex>
class WavePathFinder final : public IPathFinder<Graph> {
public:
    void FindPath(Vertex& start, Vertex& end, const Graph& graph, std::vector<Vertex*>& path) override {
        constexpr GridSteps Preferred{Vec2i{0, -1}, {0, 1}, {1, 0}, {-1, 0}};
        const auto cells = FindGridWay(start.MapPosition, end.MapPosition, Preferred, [&](Vec2i from, Vec2i to) {
            if (from == start.MapPosition) return !ChainInto(to, start, graph).empty();
            return graph.GetVerticesByMapPosition(to, Directions::LeftTop) != nullptr;
        });

        path = {&start};
        for (size_t index = 1; index < cells.size(); ++index) {
            const std::vector<Vertex*> chain = ChainInto(cells[index], *path.back(), graph);
            if (chain.empty()) return;
            path.insert(path.end(), chain.begin(), chain.end());
        }
    }

private:
    /// The shortest way through the rest of a tile into the neighbouring cell, without its start; empty for none.
    static std::vector<Vertex*> ChainInto(Vec2i cell, const Vertex& from, const Graph& graph, int cornersLeft = 3) {
        std::vector<Vertex*> shortest;
        for (const auto& edge : graph.GetEdges(from)) {
            if (edge.End->MapPosition == cell) return {edge.End};
            if (edge.End->MapPosition != from.MapPosition || cornersLeft == 0) continue;

            std::vector<Vertex*> chain = ChainInto(cell, *edge.End, graph, cornersLeft - 1);
            if (chain.empty()) continue;
            chain.insert(chain.begin(), edge.End);
            if (shortest.empty() || chain.size() < shortest.size()) shortest = std::move(chain);
        }
        return shortest;
    }
};

/// The shortest distance, by A*; an empty path when there is none. No unit uses it.
template <class Graph, class Vertex = typename Graph::Vertex>
class ShortestPathFinder final : public IPathFinder<Graph> {
public:
    void FindPath(Vertex& start, Vertex& end, const Graph& graph, std::vector<Vertex*>& path) override {
        struct Reach {
            float Distance = std::numeric_limits<float>::max();
            Vertex* CameFrom = nullptr;
        };
        std::vector<Reach> reach(graph.IndexLimit());
        std::multimap<float, Vertex*> open{{0, &start}};
        reach[start.Index].Distance = 0;

        while (!open.empty() && open.begin()->second != &end) {
            Vertex* current = open.extract(open.begin()).mapped();
            for (const auto& edge : graph.GetEdges(*current)) {
                const float distance = reach[current->Index].Distance + edge.Length;
                if (distance >= reach[edge.End->Index].Distance) continue;
                reach[edge.End->Index] = {distance, current};
                open.emplace(distance + glm::distance(edge.End->WorldPosition, end.WorldPosition), edge.End);
            }
        }

        path.clear();
        if (open.empty()) return;
        for (Vertex* vertex = &end; vertex; vertex = reach[vertex->Index].CameFrom) path.push_back(vertex);
        std::ranges::reverse(path);
    }
};

/// A graph with what all its units share.
template <class TGraph>
struct TrafficLayer {
    TGraph Graph;
    RandomPathFinder<TGraph> RandomFinder;
    WavePathFinder<TGraph> WaveFinder;
    std::vector<typename TGraph::Vertex*> FoundPath;  ///< The last one.
    GroundInView InView;

    /// In this frame. After building, every unit wants a new path at once.
    int SearchesLeft = 0;
};

}  // namespace tarvello
