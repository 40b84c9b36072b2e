/*
 * Keeps the occupant of each cell in one flat array, column after column. Placing and removing
 * both go through `Fill`, which clips the area to the grid, writes the cells and raises the change
 * event; a move is a removal followed by a placement. `CreateGrid` must come first, as it sets the
 * size on which every index and bounds check rests.
 */
#include "model/city/MCityGrid.h"

#include "core/logging/Logging.h"
#include "model/city/ICityMapSettings.h"
#include "model/objects/IMapObject.h"

namespace tarvello {

void MCityGrid::CreateGrid(int width, int height) {
    _dimensions = {std::max(0, width), std::max(0, height)};
    _cells.clear();
    // The index one column past the end equals width times height, the number of cells.
    _cells.reserve(IndexOf(Width(), 0));
    for (int x = 0; x < width; ++x) {
        for (int y = 0; y < height; ++y) {
            _cells.push_back({.GlobalPosition = Vector2F{Vec2i{x, y}} * jCityMapSettings->GridCellScale});
        }
    }
}

// With a height of 10, cell (2, 3) has index 2 * 10 + 3 = 23. The loops in `CreateGrid` must fill
// the array in this same order.
size_t MCityGrid::IndexOf(int x, int y) const {
    return static_cast<size_t>(int64_t{x} * Height() + y);
}

const CityGridCell& MCityGrid::Cell(int x, int y) const {
    if (!Contains(x, y)) throw std::out_of_range(fmt::format("Cell ({}, {}) is outside the city's grid", x, y));
    return _cells[IndexOf(x, y)];
}

MapObjectPtr MCityGrid::GetMapObject(Vector2F position) const {
    return Contains(position.intX(), position.intY()) ? Cell(position.intX(), position.intY()).Value : nullptr;
}

void MCityGrid::SetMapObject(Vec2i cell, const MapObjectPtr& object) {
    Fill(cell, object->Dimensions, object);
    object->MapPosition = cell;
}

// Empties the area whoever occupies it, so `cell` must be where the object stands. `MapPosition`
// keeps its old value.
void MCityGrid::RemoveMapObject(Vec2i cell, const MapObjectPtr& object) {
    Fill(cell, object->Dimensions, nullptr);
}

void MCityGrid::MoveMapObject(Vec2i oldCell, Vec2i newCell, const MapObjectPtr& object) {
    // Removal must come first, because the areas may overlap: a 2x2 object going from (4, 4) to
    // (5, 4) would otherwise lose column 5 again. Listeners get two events.
    RemoveMapObject(oldCell, object);
    SetMapObject(newCell, object);
}

void MCityGrid::Fill(Vec2i cell, Vector2F size, const MapObjectPtr& occupant) {
    // Clamps to the width and height themselves, since `end` is exclusive. In a 10x10 grid, size 3
    // at (8, 8) ends at 10 instead of 11 and fills columns 8 and 9.
    const auto within = [this](int64_t x, int64_t y) { return Vec2i{Clamp(x, 0, Width()), Clamp(y, 0, Height())}; };
    const Vec2i start = within(cell.x, cell.y);
    const Vec2i end = within(int64_t{cell.x} + size.intX(), int64_t{cell.y} + size.intY());
    for (int x = start.x; x < end.x; ++x) {
        for (int y = start.y; y < end.y; ++y) _cells[IndexOf(x, y)].Value = occupant;
    }
    OnMapCellsChanged.Dispatch(start, end, occupant ? CellTileType::Closed : CellTileType::Free);
}

void MCityGrid::ClearGrid() {
    for (CityGridCell& cell : _cells) cell.Value = nullptr;
}

bool MCityGrid::Contains(Vec2i cell, Vec2i size) const {
    // The sums are 64-bit so that they can't overflow. At width 10, size 2 fits at x = 8, but size
    // 3 does not.
    return cell.x >= 0 && cell.y >= 0 && int64_t{cell.x} + size.x <= Width() && int64_t{cell.y} + size.y <= Height();
}

bool MCityGrid::ContainsOtherMapObjects(Vec2i first, Vec2i last, Id_IMapObject mapId) const {
    for (int x = first.x; x <= last.x; ++x) {
        for (int y = first.y; y <= last.y; ++y) {
            // Cells outside are logged and don't count as occupied, so false alone doesn't prove
            // that an object fits; `Contains` answers that.
            if (!Contains(x, y)) {
                Logging::LogError(LoggingChannel::Debug, fmt::format("Try to get [({}, {})] [({}, {})] [{}]", first.x,
                                                                     first.y, last.x, last.y, mapId));
            } else if (const MapObjectPtr& occupant = Cell(x, y).Value; occupant && occupant->MapID != mapId) {
                return true;
            }
        }
    }
    return false;
}

}  // namespace tarvello
