#include "roads/RoadViewGrid.h"

#include "roads/RoadMapObjectView.h"

namespace tarvello {

RoadViewGrid::RoadViewGrid(int width, int height) : _size(width, height), _cells(size_t(width) * height) {}

bool RoadViewGrid::Contains(Vec2i cell) const {
    return cell.x >= 0 && cell.x < _size.x && cell.y >= 0 && cell.y < _size.y;
}

RoadMapObjectView* RoadViewGrid::At(Vec2i cell) const {
    return Contains(cell) ? _cells[cell.y * _size.x + cell.x].Get() : nullptr;
}

void RoadViewGrid::AddRoad(RoadMapObjectView& road) {
    Set(road.GridPosition(), &road);
}

void RoadViewGrid::RemoveRoad(RoadMapObjectView& road) {
    if (At(road.GridPosition()) == &road) Set(road.GridPosition(), nullptr);
}

void RoadViewGrid::Set(Vec2i cell, RoadMapObjectView* road) {
    if (!Contains(cell)) return;
    _cells[cell.y * _size.x + cell.x] = road;
    if (!updateRoadTiles) return;
    for (const Vec2i step : {Vec2i{0, 0}, {-1, 0}, {1, 0}, {0, -1}, {0, 1}}) UpdateTile(cell + step);
}

void RoadViewGrid::UpdateRoads() {
    for (const Ref<RoadMapObjectView>& road : _cells) {
        if (road) UpdateTile(road->GridPosition());
    }
}

void RoadViewGrid::UpdateTile(Vec2i cell) const {
    RoadMapObjectView* road = At(cell);
    if (!road) return;
    const auto continues = [&](Vec2i step) { return At(cell + step) || At(cell - step); };
    road->UpdateRoadTileView(continues({0, 1}) && !continues({1, 0}));
}

void RoadViewGrid::DeselectRoads() {
    for (const Ref<RoadMapObjectView>& road : _cells) {
        if (road) road->Deselect();
    }
}

void RoadViewGrid::Clear() {
    std::ranges::fill(_cells, nullptr);
}

}  // namespace tarvello
