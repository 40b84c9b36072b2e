/*
 * Scores one plot at a time for each sort of building, as function objects that return a
 * PlotProspect to be compared with others. Drawback is measured in cells of road, so it can be
 * weighed against road that must be laid. A service first picks the direction of its area and is
 * then judged with that one.
 */
#include "mapview/placing/PlotProspects.h"

#include <algorithm>
#include <climits>

#include "core/values/VectorExtensions.h"
#include "mapview/placing/OpenGround.h"

namespace tarvello {

namespace {

constexpr int Useless = 8;
constexpr int CellsOfFactory = 9;

}  // namespace

PlotProspect HomeProspects::operator()(Vec2i plot) const {
    const auto reaches = [&](const CellMarks& service) { return service.HoldsAll(plot, Size); };
    return {.Services = static_cast<int>(std::ranges::count_if(Services, reaches))};
}

// A plot in power has no drawback. Elsewhere it is 8 plus the road of the cheapest plant site that
// covers the factory without standing on it: with sites of 5 and 3 cells, 11. Sites of 8 cells or
// more don't count, so 16 is the worst.
PlotProspect FactoryProspects::operator()(Vec2i plot) const {
    if (Powered.HoldsAll(plot, Size)) return {};
    const Rect footprint = Rect::Between(Vec2{plot}, Vec2{plot + Size});
    int roadToPlant = Useless;
    for (const PlantSite& site : SitesOfNextPlant) {
        if (site.Road >= roadToPlant || site.Ground.Overlaps(footprint)) continue;
        if (AoeUtilities::IsFootprintCovered({&site.Area, 1}, plot, Size)) roadToPlant = site.Road;
    }
    return {.Drawback = Useless + roadToPlant};
}

PlotProspect DecorationProspects::operator()(Vec2i plot) const {
    const bool isBesideRoad = Ground.RoadTo(plot, Size) == 0;
    // The four cells diagonally before the plot: for a plot at (10, 7), those from (8, 5) to (9,
    // 6).
    const bool isInSight = Ground.IsOpen(plot - 2, {2, 2});
    return {.Drawback = isBesideRoad + !isInSight};
}

PlotProspect FieldProspects::operator()(Vec2i plot) const {
    // Without fields each plot gets -INT_MAX, which still fits an int and prefers none.
    int nearest = INT_MAX;
    for (const MapObjectPtr& field : Fields) {
        const Vec2i way = glm::abs(plot - ToVector2Int(field->MapPosition));
        nearest = std::min(nearest, way.x + way.y);
    }
    return {.Promise = -nearest};
}

PlotProspect ServiceProspects::operator()(Vec2i plot) const {
    PlotProspect prospect = Judge(plot, BestLayout(plot));
    // While buildings wait, a plant must reach one of them; when none waits, it must leave enough
    // unserved ground for a factory of 9 cells.
    const bool isIdle = Waiting.empty() ? prospect.Promise < CellsOfFactory : prospect.Services == 0;
    if (isIdle && Service.Is<IPowerPlantBuilding>()) prospect.Drawback = Useless;
    return prospect;
}

AoeLayout ServiceProspects::BestLayout(Vec2i plot) const {
    const auto worth = [&](AoeLayout layout) {
        const PlotProspect prospect = Judge(plot, layout);
        // Compared from left to right, so Promise only decides between equal Services, and the
        // building's own layout only between equals in both.
        return std::tuple{prospect.Services, prospect.Promise, layout == Service.AoeLayoutType};
    };
    return std::ranges::max(AllAoeLayouts, {}, worth);
}

PlotProspect ServiceProspects::Judge(Vec2i plot, AoeLayout layout) const {
    const AoeInfoData area = AoeUtilities::AreaOf(Service, plot, layout);
    const auto serves = [&](const MapObjectPtr& building) {
        // Both corner cells must lie inside, so a building that is partly covered doesn't count.
        // One of 3 by 3 at (4, 4) tests (4, 4) and (6, 6).
        const Vector2F first = building->MapPosition, last = first + building->Dimensions - Vector2F::one;
        return AoeUtilities::IsPointInArea(area.PivotPosition, area.Size, first) &&
               AoeUtilities::IsPointInArea(area.PivotPosition, area.Size, last);
    };
    return {.Services = static_cast<int>(std::ranges::count_if(Waiting, serves)),
            .Promise = Unserved.Count(ToVector2Int(area.PivotPosition), ToVector2Int(area.Size)) -
                       Unserved.Count(plot, ToVector2Int(Service.Dimensions))};
}

}  // namespace tarvello
