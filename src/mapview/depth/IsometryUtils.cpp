/*
 * Works out which boxes stand in front of which on an isometric screen, and numbers them from back
 * to front. Each object's box is projected to a hexagon, and only pairs whose hexagons overlap are
 * compared in space. Each comparison that has an answer becomes an edge from the front object to
 * the one behind it. A depth-first walk along the edges then hands out the numbers, and only after
 * that is each object told to place itself. The edges must be complete and sorted before the walk,
 * which looks them up by binary search and keeps iterators into them.
 */
#include "mapview/depth/IsometryUtils.h"

#include <algorithm>

#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

enum class Front { Neither, First, Second };

/// The one with the smaller coordinates on the first axis that separates them.
Front FrontOf(const IsoBox& first, const IsoBox& second) {
    // Touching counts as apart: if the first box starts at x = 2 where the second ends, the second
    // is in front, and y and z are not looked at.
    for (int axis = 0; axis < 3; ++axis) {
        if (first.Min[axis] >= second.Max[axis]) return Front::Second;
        if (second.Min[axis] >= first.Max[axis]) return Front::First;
    }
    // The boxes cut each other on all three axes, so the pair gets no edge and its order is left
    // to the other edges and the list.
    return Front::Neither;
}

/// Who stands behind whom. Objects are known by their place in the list.
class BehindGraph {
public:
    // Sorting brings all edges of one front object together, in the list order of what is behind
    // it.
    explicit BehindGraph(std::span<IIsometryObject* const> objects) : _objects(objects), _visited(objects.size()) {
        FindEdges();
        std::ranges::sort(_edges);
    }

    int NumberAll() {
        for (size_t index = 0; index < _objects.size(); ++index) {
            if (!_objects[index]->IgnoreDepthSort()) SetObjectDepth(index);
        }
        return _counter;
    }

private:
    using Edge = std::pair<size_t, size_t>;  // The one in front, and one behind it.

    struct Visit {
        size_t Object;
        std::vector<Edge>::const_iterator NextEdge;
    };

    /// Sweeps the screen from left to right, so that only objects which share a column are compared.
    void FindEdges() {
        struct Outline {
            IsoHexagon Hexagon;
            size_t Object;
        };
        std::vector<Outline> outlines;
        for (size_t index = 0; index < _objects.size(); ++index) {
            const IIsometryObject& object = *_objects[index];
            if (!object.IgnoreDepthSort()) outlines.push_back({IsoHexagon{object.GetIsoBox()}, index});
        }
        // With the left edges in order, the inner loop below can stop at the first outline that
        // starts at or beyond the right edge of the current one.
        std::ranges::sort(outlines, {}, [](const Outline& outline) { return outline.Hexagon.HMin; });

        for (auto left = outlines.begin(); left != outlines.end(); ++left) {
            for (auto right = left + 1; right != outlines.end() && right->Hexagon.HMin < left->Hexagon.HMax; ++right) {
                // The lower place in the list goes first, so that two boxes flat at the same
                // coordinate are settled by the list and not by the order of the sweep.
                if (left->Hexagon.Overlaps(right->Hexagon)) Link(std::minmax(left->Object, right->Object));
            }
        }
    }

    void Link(std::pair<size_t, size_t> pair) {
        const auto [first, second] = pair;
        const Front front = FrontOf(_objects[first]->GetIsoBox(), _objects[second]->GetIsoBox());
        if (front == Front::First) _edges.emplace_back(first, second);
        if (front == Front::Second) _edges.emplace_back(second, first);
    }

    /// Numbers all that is behind the object, then the object. The chain may be as long as the list, so no recursion.
    void SetObjectDepth(size_t index) {
        Enter(index);
        while (!_path.empty()) {
            Visit& visit = _path.back();
            if (visit.NextEdge != _edges.end() && visit.NextEdge->first == visit.Object) {
                // Enter may grow the path and leave the visit reference dangling. The edge is
                // therefore stepped over before the call, and the loop fetches the reference
                // again.
                Enter(visit.NextEdge++->second);
                continue;
            }
            IIsometryObject& object = *_objects[visit.Object];
            object.Depth = static_cast<float>(_counter);
            // A footprint of 4 by 4 takes up two numbers. A very small one, such as 1 by 0, rounds
            // to none and shares its number with the next object.
            _counter += RoundToInt((object.IsoSize.x + object.IsoSize.y) / 4);
            _path.pop_back();
        }
    }

    void Enter(size_t index) {
        // Marked on entry and not on leaving, so a ring of objects that each stand in front of the
        // next ends here instead of going round for ever.
        if (_visited[index]) return;
        _visited[index] = true;
        _path.push_back({index, std::ranges::lower_bound(_edges, index, {}, &Edge::first)});
    }

    std::span<IIsometryObject* const> _objects;
    std::vector<Edge> _edges;
    std::vector<bool> _visited;
    std::vector<Visit> _path;
    int _counter = 0;
};

}  // namespace

IsoHexagon::IsoHexagon(const IsoBox& box) {
    const IsoVertex frontDown{box.Min};
    const IsoVertex backUp{box.Max};
    XMin = frontDown.X;
    YMin = frontDown.Y;
    XMax = backUp.X;
    YMax = backUp.Y;
    // Height adds equally to X and Y and cancels out in H, so the left and right corners depend on
    // the ground only. A box from (0, 0, 0) to (2, 1, 3) spans 0 to 5 in X, 0 to 4 in Y and about
    // -0.87 to 1.73 in H.
    HMin = IsoVertex{{box.Min.x, box.Max.y, box.Min.z}}.H;
    HMax = IsoVertex{{box.Max.x, box.Min.y, box.Min.z}}.H;
}

bool IsometryUtils::DoObjectsOverlap(const IIsometryObject& a, const IIsometryObject& b) {
    return IsoHexagon{a.GetIsoBox()}.Overlaps(IsoHexagon{b.GetIsoBox()});
}

const IIsometryObject* IsometryUtils::GetFrontObject(const IIsometryObject& a, const IIsometryObject& b) {
    const Front front = DoObjectsOverlap(a, b) ? FrontOf(a.GetIsoBox(), b.GetIsoBox()) : Front::Neither;
    return front == Front::First ? &a : front == Front::Second ? &b : nullptr;
}

int IsometryUtils::SortObjects(std::span<IIsometryObject* const> objects) {
    const int counter = BehindGraph{objects}.NumberAll();
    // Objects that ignore the sort are placed too, with the Depth they had before.
    for (IIsometryObject* object : objects) object->SortObject();
    return counter;
}

}  // namespace tarvello
