#pragma once

namespace tarvello {

/// The geometry of the city's grid.
struct ICityMapSettings {
    void Describe(auto& fields) {
        fields("GridCellScale", GridCellScale)("CellSize", CellSize)("RoadViewScale", RoadViewScale);
        fields("BuildingViewScale", BuildingViewScale)("BuildingViewPositionOffset", BuildingViewPositionOffset);
    }

    float GridCellScale = 1;  ///< World units per cell.
    float BuildingViewScale = 1;
    float BuildingViewPositionOffset = 0;
    float CellSize = 1;  ///< A building view's scale is its own factor times this times its width in cells.
    float RoadViewScale = 1;
};

}  // namespace tarvello
