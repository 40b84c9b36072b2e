/*
 * Holds the cells of a rectangular grid in one flat vector with the grid's size beside it, and
 * lets map objects be set, moved and removed by cell. Lookups go by whole cell or by fractional
 * position. The size is zero by zero until a grid is created.
 */
#pragma once

#include "model/city/ICityGrid.h"
#include "platform/inject/Inject.h"

namespace tarvello {

struct ICityMapSettings;

class MCityGrid final : public ICityGrid, public Injectable {
public:
    void CreateGrid(int width, int height) override;
    Vec2i Dimensions() const override { return _dimensions; }
    const CityGridCell& Cell(int x, int y) const override;
    MapObjectPtr GetMapObject(Vector2F position) const override;

    void SetMapObject(Vec2i cell, const MapObjectPtr& object) override;
    void RemoveMapObject(Vec2i cell, const MapObjectPtr& object) override;
    void MoveMapObject(Vec2i oldCell, Vec2i newCell, const MapObjectPtr& object) override;
    void ClearGrid() override;

    // A single cell is asked about as a footprint of one by one, so both overloads share one rule
    // for the bounds.
    bool Contains(int x, int y) const override { return Contains({x, y}, {1, 1}); }
    bool Contains(Vec2i cell, Vec2i size) const override;
    bool ContainsOtherMapObjects(Vec2i first, Vec2i last, Id_IMapObject mapId) const override;

private:
    size_t IndexOf(int x, int y) const;

    /// Leaves out what lies beyond the grid.
    void Fill(Vec2i cell, Vector2F size, const MapObjectPtr& occupant);

    Inject<ICityMapSettings> jCityMapSettings{this};

    Vec2i _dimensions{0, 0};
    std::vector<CityGridCell> _cells;  // Column by column.
};

}  // namespace tarvello
