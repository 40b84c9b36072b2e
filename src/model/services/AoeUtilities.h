#pragma once

#include <span>

#include "model/services/IAoeBuilding.h"

namespace tarvello {

/// An area as it lies on the grid.
struct AoeInfoData {
    AoeLayout Layout = AoeLayout::None;
    Vector2F PivotPosition;  ///< Its lower-left cell.
    Vector2F Size;           ///< After the layout's turn.
};

/// An area as the server describes it with a map. The game goes by its buildings instead.
struct AoeBuildingZone {
    void Describe(auto& fields) { fields("id", MapObjectId)("point1", Point1)("point2", Point2); }

    Id_IMapObject MapObjectId;
    Vector2F Point1;
    Vector2F Point2;
};

/// The geometry of areas of effect, in cells. A size is the one before the layout's turn, unless it says otherwise.
namespace AoeUtilities {

Vector2F ConvertAreaToRealSize(AoeLayout layout, Vector2F size);

/// The area's lower-left cell. Throws for a layout that is no corner.
Vector2F CalculateAoeAreaPivot(Vector2F position, Vector2F dimensions, AoeLayout layout, Vector2F size);

/// The same, seen from the building's own cell; an error and no offset for a layout that is no corner.
Vector2F GetAoeOffsetPosition(AoeLayout layout, Vector2F buildingSize, Vector2F areaSize);

/// Where its area lies when it stands at that position, and is turned that way.
AoeInfoData AreaOf(const IAoeBuilding& service, Vector2F position, AoeLayout layout);
AoeInfoData AreaOf(const IAoeBuilding& service, Vector2F position);

AoeLayout GetPreviousAoeLayout(AoeLayout layout);
bool IsPointInArea(Vector2F pivot, Vector2F realSize, Vector2F point);

// Every cell must be covered, by this area or by some of these.
bool IsGridCellCoveredByAoe(AoeLayout layout, Vector2F pivot, Vector2F size, const IMapObject& object);
bool IsBuildingCovered(std::span<const AoeInfoData> areas, const IMapObject& object);
bool IsFootprintCovered(std::span<const AoeInfoData> areas, Vector2F position, Vector2F dimensions);

}  // namespace AoeUtilities

}  // namespace tarvello
