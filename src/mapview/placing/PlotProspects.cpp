#include "mapview/placing/PlotProspects.h"

#include <algorithm>
#include <climits>

#include "core/values/VectorExtensions.h"

namespace tarvello {

namespace {

constexpr int Useless = 8;
constexpr int UselessUntilTurned = 4;
constexpr int CellsOfFactory = 9;

}  // namespace

PlotProspect HomeProspects::operator()(Vec2i plot) const {
    const auto reaches = [&](const auto& areas) { return AoeUtilities::IsFootprintCovered(areas, plot, Size); };
    return {.Services = static_cast<int>(std::ranges::count_if(Services, reaches))};
}

PlotProspect FactoryProspects::operator()(Vec2i plot) const {
    if (AoeUtilities::IsFootprintCovered(Powered, plot, Size)) return {};
    int roadToPlant = Useless;
    for (const PlantSite& site : SitesOfNextPlant) {
        if (site.Road < roadToPlant && AoeUtilities::IsFootprintCovered({&site.Area, 1}, plot, Size))
            roadToPlant = site.Road;
    }
    return {.Drawback = Useless + roadToPlant};
}

PlotProspect FieldProspects::operator()(Vec2i plot) const {
    int nearest = INT_MAX;
    for (const MapObjectPtr& field : Fields) {
        const Vec2i way = glm::abs(plot - ToVector2Int(field->MapPosition));
        nearest = std::min(nearest, way.x + way.y);
    }
    return {.Promise = -nearest};
}

PlotProspect ServiceProspects::operator()(Vec2i plot) const {
    const AoeInfoData area = AoeUtilities::AreaOf(Service, plot);
    const auto isInArea = [&](Vec2i cell) { return AoeUtilities::IsPointInArea(area.PivotPosition, area.Size, cell); };
    PlotProspect prospect{.Services = CountServed(plot, area.Layout),
                          .Promise = static_cast<int>(std::ranges::count_if(Unserved, isInArea))};
    const bool isPlant = Service.Is<IPowerPlantBuilding>();
    if (Waiting.empty() && isPlant && prospect.Promise < CellsOfFactory) prospect.Drawback = Useless;
    if (Waiting.empty() || prospect.Services > 0) return prospect;

    // The player can turn the area once the building stands.
    prospect.Promise = 0;
    for (AoeLayout turned = AoeUtilities::GetPreviousAoeLayout(area.Layout); turned != area.Layout;
         turned = AoeUtilities::GetPreviousAoeLayout(turned)) {
        prospect.Promise = std::max(prospect.Promise, CountServed(plot, turned));
    }
    if (isPlant) prospect.Drawback = prospect.Promise > 0 ? UselessUntilTurned : Useless;
    return prospect;
}

int ServiceProspects::CountServed(Vec2i plot, AoeLayout layout) const {
    const AoeInfoData area = AoeUtilities::AreaOf(Service, plot, layout);
    return static_cast<int>(std::ranges::count_if(Waiting, [&](const auto& building) {
        return AoeUtilities::IsBuildingCovered({&area, 1}, *building);
    }));
}

}  // namespace tarvello
