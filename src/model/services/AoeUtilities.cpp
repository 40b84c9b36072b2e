/*
 * Works out where an area of effect lies on the grid and whether it covers a building. The layout
 * first decides whether the area's sides are swapped, then which corner of the building it is
 * aligned to. The resulting lower-left cell and turned size make up an `AoeInfoData`, against
 * which footprints are tested cell by cell.
 */
#include "model/services/AoeUtilities.h"

#include "core/logging/Logging.h"

namespace tarvello {

namespace AoeUtilities {
namespace {

// The overhang is negative when the area is larger than the building, which shifts the pivot left
// or down. For a 2x2 building and a 6x4 area, `BottomLeft` turns the area to 4x6 and gives (-2,
// -4), so the upper right corners of both coincide. `TopRight` needs no shift, as the area starts
// at the building's own cell.
std::optional<Vector2F> Offset(AoeLayout layout, Vector2F building, Vector2F area) {
    const Vector2F overhang = building - ConvertAreaToRealSize(layout, area);
    switch (layout) {
        case AoeLayout::BottomRight: return Vector2F{0, overhang.Y};
        case AoeLayout::TopRight: return Vector2F::zero;
        case AoeLayout::BottomLeft: return overhang;
        case AoeLayout::TopLeft: return Vector2F{overhang.X, 0};
        default: return std::nullopt;
    }
}

}  // namespace

Vector2F ConvertAreaToRealSize(AoeLayout layout, Vector2F size) {
    // These two layouts lie a quarter turn from the others, so 6x4 becomes 4x6. Passing a size
    // that is already turned would swap it back.
    return layout == AoeLayout::TopRight || layout == AoeLayout::BottomLeft ? Vector2F{size.Y, size.X} : size;
}

Vector2F CalculateAoeAreaPivot(Vector2F position, Vector2F dimensions, AoeLayout layout, Vector2F size) {
    const std::optional<Vector2F> offset = Offset(layout, dimensions, size);
    if (!offset) throw std::out_of_range(fmt::format("aoeLayout is {}, which is no corner", layout));
    return position + *offset;
}

Vector2F GetAoeOffsetPosition(AoeLayout layout, Vector2F buildingSize, Vector2F areaSize) {
    const std::optional<Vector2F> offset = Offset(layout, buildingSize, areaSize);
    if (!offset) Logging::LogError(LoggingChannel::Debug, fmt::format("Unexpected aoe layout: {}", layout));
    return offset.value_or(Vector2F::zero);
}

AoeInfoData AreaOf(const IAoeBuilding& service, Vector2F position) {
    return AreaOf(service, position, service.AoeLayoutType);
}

AoeInfoData AreaOf(const IAoeBuilding& service, Vector2F position, AoeLayout layout) {
    // Throws for a layout that is no corner, through `CalculateAoeAreaPivot`.
    return {layout, CalculateAoeAreaPivot(position, service.Dimensions, layout, service.AoeSize),
            ConvertAreaToRealSize(layout, service.AoeSize)};
}

AoeLayout GetPreviousAoeLayout(AoeLayout layout) {
    using enum AoeLayout;
    // Each step moves to a neighbouring corner and so swaps the area's sides. Four steps lead back
    // to the start, and a layout that is no corner is returned unchanged.
    switch (layout) {
        case BottomRight: return TopRight;
        case TopRight: return TopLeft;
        case TopLeft: return BottomLeft;
        case BottomLeft: return BottomRight;
        default: return layout;
    }
}

// The lower edges belong to the area and the upper ones do not: with a pivot at 2 and a size of 3,
// points 2 and 4 are inside and 5 is outside. Adjoining areas therefore never share a point.
bool IsPointInArea(Vector2F pivot, Vector2F realSize, Vector2F point) {
    const Vector2F end = pivot + realSize;
    return pivot.X <= point.X && point.X < end.X && pivot.Y <= point.Y && point.Y < end.Y;
}

bool IsGridCellCoveredByAoe(AoeLayout layout, Vector2F pivot, Vector2F size, const IMapObject& object) {
    // `size` is the one before the turn, while the stored size has to be the turned one.
    const AoeInfoData area{layout, pivot, ConvertAreaToRealSize(layout, size)};
    return IsBuildingCovered({&area, 1}, object);
}

bool IsBuildingCovered(std::span<const AoeInfoData> areas, const IMapObject& object) {
    return IsFootprintCovered(areas, object.MapPosition, object.Dimensions);
}

bool IsFootprintCovered(std::span<const AoeInfoData> areas, Vector2F position, Vector2F dimensions) {
    const int width = dimensions.intX();
    const int height = dimensions.intY();
    for (int x = 0; x < width; ++x) {
        for (int y = 0; y < height; ++y) {
            const Vector2F cell = position + Vec2i{x, y};
            // Each cell is tested by its lower-left point, and different cells may be covered by
            // different areas. With no areas at all, the first cell already fails.
            const auto covers = [&](const auto& area) { return IsPointInArea(area.PivotPosition, area.Size, cell); };
            if (std::ranges::none_of(areas, covers)) return false;
        }
    }
    // A footprint without cells passes through the loops unchecked, and must not count as covered.
    return width > 0 && height > 0;
}

}  // namespace AoeUtilities

}  // namespace tarvello
