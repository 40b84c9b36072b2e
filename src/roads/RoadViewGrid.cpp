/*
 * Stores the road tiles of a grid both by cell and in order of arrival, and reshapes them when one
 * comes or goes. A change passes through Set to UpdateRoadTiles, which gives the tiles around it
 * new types, resets the looks along their roads and has RebuildLooks paint what was reset. Types
 * always come before looks, because painting walks from neighbour to neighbour. With updates
 * switched off, only the two stores change until UpdateRoads is called.
 */
#include "roads/RoadViewGrid.h"

#include <unordered_set>

#include "roads/RoadMapObjectView.h"

namespace tarvello {

// Widened before multiplying, so the product is not computed in int.
RoadViewGrid::RoadViewGrid(int width, int height) : _size(width, height), _cells(size_t(width) * height) {}

bool RoadViewGrid::IsPositionCorrect(Vec2i cell) const {
    return cell.x >= 0 && cell.x < _size.x && cell.y >= 0 && cell.y < _size.y;
}

RoadMapObjectView* RoadViewGrid::At(Vec2i cell) const {
    return IsPositionCorrect(cell) ? _cells[cell.y * _size.x + cell.x].Get() : nullptr;
}

bool RoadViewGrid::IsAreaFreeFromRoads(Vec2i cell, Vec2i size) const {
    // Two opposite corners inside the grid mean the whole rectangle is inside: cell (2, 3) with
    // size (2, 2) tests (2, 3) and (3, 4).
    if (!IsPositionCorrect(cell) || !IsPositionCorrect(cell + size - 1)) return false;
    for (int x = 0; x < size.x; ++x) {
        for (int y = 0; y < size.y; ++y) {
            if (At(cell + Vec2i{x, y})) return false;
        }
    }
    return true;
}

void RoadViewGrid::AddRoad(RoadMapObjectView& road) {
    // A tile outside the grid or on a taken cell is ignored without a signal.
    if (!IsPositionCorrect(road.GridPosition()) || At(road.GridPosition())) return;
    // Listed before Set, since the repaint that Set starts looks through _roads and would miss the
    // new tile.
    _roads.emplace_back(road);
    Set(road.GridPosition(), &road);
    OnRoadViewAddedSignal.Dispatch(road);
}

void RoadViewGrid::RemoveRoad(RoadMapObjectView& road) {
    // The tile is looked up by its present position, so one that is not stored there is left
    // alone.
    if (At(road.GridPosition()) != &road) return;
    std::erase(_roads, &road);
    Set(road.GridPosition(), nullptr);
    OnRoadViewRemovedSignal.Dispatch(road);
}

void RoadViewGrid::Set(Vec2i cell, RoadMapObjectView* road) {
    // The index is unchecked; both callers have made sure that the cell is in the grid.
    _cells[cell.y * _size.x + cell.x] = road;
    if (_updateRoadTiles) UpdateRoadTiles(cell);
}

void RoadViewGrid::UpdateRoadTile(RoadMapObjectView& road) const {
    RoadMapObjectView::Neighbours neighbours;
    // Beyond the edge At gives null, so a border tile has no neighbour there.
    for (const Directions side : AllSides) neighbours[side] = At(road.GridPosition() + StepTo(side));
    road.UpdateRoadTileType(neighbours);
}

void RoadViewGrid::UpdateRoadTiles(Vec2i cell) {
    std::vector<RoadMapObjectView*> reshaped;
    // After a removal the cell itself is empty, and only the tiles around it are reshaped.
    for (const Vec2i step : {Vec2i{0, 0}, {-1, 0}, {0, -1}, {1, 0}, {0, 1}}) {
        if (RoadMapObjectView* road = At(cell + step)) reshaped.push_back(road);
    }
    for (RoadMapObjectView* road : reshaped) UpdateRoadTile(*road);

    // Their roads are painted anew, as far as the next crossroads.
    std::unordered_set<const RoadMapObjectView*> reset;
    for (RoadMapObjectView* start : reshaped) {
        start->Spread([&](RoadMapObjectView& road, const RoadMapObjectView&) {
            if (!reset.insert(&road).second) return false;
            road.ResetView();
            // A crossroads is reset but not passed, unless it is one of the reshaped tiles, whose
            // every arm may look different now.
            return !road.IsCrossroads() || std::ranges::count(reshaped, &road) > 0;
        });
    }
    RebuildLooks();
}

void RoadViewGrid::UpdateRoads() {
    for (const Ref<RoadMapObjectView>& road : _roads) UpdateRoadTile(*road);
    RebuildLooks();
}

// Markings spread from wherever the painting starts, so the shapes that have most to say go first.
void RoadViewGrid::RebuildLooks() {
    const auto paint = [this](RoadMapObjectView& road, const RoadMapObjectView&) {
        // Painted tiles are refused, which ends the walk at roads that were not reset and keeps it
        // from going in circles.
        if (road.IsViewUpdated()) return false;
        road.UpdateRoadView(_isUnderConstruction);
        return true;
    };
    using enum RoadTileShape;
    for (const RoadTileShape shape : {Crossroads, Deadlock, Turn, Straight}) {
        for (const Ref<RoadMapObjectView>& road : _roads) {
            if (road->Shape() == shape && !road->IsViewUpdated()) road->Spread(paint);
        }
    }
}

void RoadViewGrid::SetUnderConstruction(bool isUnderConstruction) {
    _isUnderConstruction = isUnderConstruction;
    // Tiles painted during construction count as updated though their markings are provisional, so
    // all of them are reset and painted again.
    if (!isUnderConstruction) UpdateRoads();
}

void RoadViewGrid::DeselectRoads() {
    // Walks a copy, so the loop stays valid even if deselecting changes the list.
    for (const Ref<RoadMapObjectView>& road : RoadList{_roads}) {
        if (road && road->IsSelected()) road->Deselect();
    }
}

void RoadViewGrid::Clear() {
    // Both stores are emptied together, and no removal signals are sent.
    std::ranges::fill(_cells, nullptr);
    _roads.clear();
}

}  // namespace tarvello
