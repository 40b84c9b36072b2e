#pragma once

#include "core/values/ModelIds.h"
#include "core/values/Vector2F.h"
#include "platform/object/Signal.h"

namespace tarvello {

enum class CellTileType { Free, Closed, MinePlace };

struct MapSize {
    void Describe(auto& fields) { fields("width", Width)("height", Height); }

    int Width = 0;
    int Height = 0;
};

struct CityGridCell {
    MapObjectPtr Value;
    Vector2F GlobalPosition;
};

/// Which object covers each cell of one map. Cell (0, 0) is the lower left.
class ICityGrid {
public:
    virtual ~ICityGrid() = default;

    virtual void CreateGrid(int width, int height) = 0;
    virtual Vec2i Dimensions() const = 0;
    int Width() const { return Dimensions().x; }
    int Height() const { return Dimensions().y; }

    /// Throws outside the grid.
    virtual const CityGridCell& Cell(int x, int y) const = 0;

    /// Null for an empty cell, and outside the grid.
    virtual MapObjectPtr GetMapObject(Vector2F position) const = 0;

    /// Also sets the object's `MapPosition`.
    virtual void SetMapObject(Vec2i cell, const MapObjectPtr& object) = 0;
    virtual void RemoveMapObject(Vec2i cell, const MapObjectPtr& object) = 0;
    virtual void MoveMapObject(Vec2i oldCell, Vec2i newCell, const MapObjectPtr& object) = 0;

    /// Raises no event.
    virtual void ClearGrid() = 0;

    virtual bool Contains(int x, int y) const = 0;
    virtual bool Contains(Vec2i cell, Vec2i size) const = 0;

    /// `last` is included.
    virtual bool ContainsOtherMapObjects(Vec2i first, Vec2i last, Id_IMapObject mapId) const = 0;

    /// From the first cell up to, but without, the second.
    Signal<Vec2i, Vec2i, CellTileType> OnMapCellsChanged;
};

}  // namespace tarvello
