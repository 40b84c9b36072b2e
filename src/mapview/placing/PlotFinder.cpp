#include "mapview/placing/PlotFinder.h"

#include <algorithm>
#include <unordered_set>

#include "core/values/KnownIds.h"
#include "core/values/VectorExtensions.h"
#include "mapview/maps/CityMapView.h"
#include "mapview/placing/OpenGround.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/construction/IMapObjectPlacementService.h"
#include "model/objects/IMapObjectsData.h"
#include "model/production/IProductionBuilding.h"
#include "model/sectors/ICitySectorService.h"
#include "roads/RoadMapObjectView.h"
#include "roads/RoadViewGrid.h"

namespace tarvello {

namespace {

using enum MapObjectintTypes;

constexpr std::array ServicesOfHomes{School, Hospital, Police, EntertainmentBuilding};

// Drawbacks: a factory without power, and a plant that gives none, or only once the player has turned its area.
constexpr int Useless = 8;
constexpr int UselessUntilTurned = 4;

constexpr int DepthOfPlots = 3;

}  // namespace

Vec2i PlotFinder::FindNear(Vec2i cell, const IMapObject& building) const {
    jPlacementService->SetContextData(building);
    const OpenGround ground = GroundFor(building);
    const Prospects prospects = ProspectsOf(building, ground);
    const Vec2i footprint = ToVector2Int(building.Dimensions);
    const auto rank = [&](Vec2i position) {
        const Prospect prospect = prospects(position);
        const int road = ground.RoadTo(position, footprint);
        // What needs no road leaves the plots beside it to others.
        const int cost = building.IsNeedRoad() ? road + prospect.Drawback : road == 0;
        return std::tuple{ground.IsAheadOfStreet(position, footprint), cost, -prospect.Services, -prospect.Promise,
                          glm::distance(Vec2{cell}, Vec2{position})};
    };

    std::vector<std::pair<decltype(rank(cell)), Vec2i>> plots;
    for (int y = 0; y < ground.Size().y; ++y) {
        for (int x = 0; x < ground.Size().x; ++x) {
            if (jPlacementService->Constructable({x, y})) plots.emplace_back(rank({x, y}), Vec2i{x, y});
        }
    }
    if (plots.empty()) return jPlacementService->FindConstructPosition(cell);

    std::ranges::stable_sort(plots, {}, [](const auto& plot) { return plot.first; });
    const auto best =
        std::ranges::find_if(plots, [&](const auto& plot) { return !ground.IsCutBy(plot.second, footprint); });
    return best == plots.end() ? plots.front().second : best->second;
}

AttentionsTypes PlotFinder::FindLacks(Vec2i cell, const IMapObject& building) const {
    const OpenGround ground = GroundFor(building);
    AttentionsTypes lacks = AttentionsTypes::None;
    if (building.IsNeedRoad() && ground.RoadTo(cell, ToVector2Int(building.Dimensions)) > 0) {
        lacks |= AttentionsTypes::Road;
    }
    if (building.Is<IBuildingWithElectricity>() &&
        !AoeUtilities::IsFootprintCovered(AreasOf(PowerPlant, ToBusinessSectorType(building.SectorId), ground), cell,
                                          building.Dimensions)) {
        lacks |= AttentionsTypes::Electricity;
    }
    return lacks;
}

PlotFinder::Prospects PlotFinder::ProspectsOf(const IMapObject& building, const OpenGround& ground) const {
    if (const auto* service = dynamic_cast<const IAoeBuilding*>(&building)) return ProspectsOfService(*service, ground);
    if (building.Is<IBuildingWithElectricity>()) return ProspectsOfFactory(building, ground);

    std::vector<std::vector<AoeInfoData>> services;
    for (const MapObjectintTypes kind : ServicesOfHomes) {
        services.push_back(AreasOf(kind, ToBusinessSectorType(building.SectorId), ground));
    }
    return [services = std::move(services), size = building.Dimensions](Vec2i position) {
        const auto reaches = [&](const auto& areas) { return AoeUtilities::IsFootprintCovered(areas, position, size); };
        return Prospect{.Services = static_cast<int>(std::ranges::count_if(services, reaches))};
    };
}

PlotFinder::Prospects PlotFinder::ProspectsOfFactory(const IMapObject& factory, const OpenGround& ground) const {
    const auto sector = ToBusinessSectorType(factory.SectorId);
    return [powered = AreasOf(PowerPlant, sector, ground), next = AreasOfNextPlant(sector, ground),
            size = factory.Dimensions](Vec2i position) {
        if (AoeUtilities::IsFootprintCovered(powered, position, size)) return Prospect{};
        const auto reaches = [&](const auto& area) {
            return AoeUtilities::IsFootprintCovered({&area, 1}, position, size);
        };
        return Prospect{.Drawback = Useless, .Promise = std::ranges::any_of(next, reaches)};
    };
}

PlotFinder::Prospects PlotFinder::ProspectsOfService(const IAoeBuilding& service, const OpenGround& ground) const {
    const auto sector = ToBusinessSectorType(service.SectorId);
    const auto others = AreasOf(service.MapObjectType(), sector, ground);
    MapObjectList waiting;
    for (const MapObjectPtr& object : jGameManager->GetMap(sector)->MapObjects()) {
        if (service.IsCoveringBuilding(*object) && !AoeUtilities::IsBuildingCovered(others, *object))
            waiting.push_back(object);
    }
    std::vector<Vec2i> unserved = ground.Within(DepthOfPlots);
    std::erase_if(unserved, [&](Vec2i cell) { return AoeUtilities::IsFootprintCovered(others, cell, Vector2F::one); });

    return [&service, waiting = std::move(waiting), unserved = std::move(unserved)](Vec2i position) {
        const auto countServed = [&](AoeLayout layout) {
            const AoeInfoData area = AoeUtilities::AreaOf(service, position, layout);
            return static_cast<int>(std::ranges::count_if(waiting, [&](const auto& building) {
                return AoeUtilities::IsBuildingCovered({&area, 1}, *building);
            }));
        };
        const AoeInfoData area = AoeUtilities::AreaOf(service, position);
        const auto isInArea = [&](Vec2i cell) {
            return AoeUtilities::IsPointInArea(area.PivotPosition, area.Size, cell);
        };
        Prospect prospect{.Services = countServed(area.Layout),
                          .Promise = static_cast<int>(std::ranges::count_if(unserved, isInArea))};
        if (waiting.empty() || prospect.Services > 0) return prospect;

        for (AoeLayout layout = AoeUtilities::GetPreviousAoeLayout(area.Layout); layout != area.Layout;
             layout = AoeUtilities::GetPreviousAoeLayout(layout)) {
            prospect.Services = std::max(prospect.Services, countServed(layout));
        }
        if (service.MapObjectType() == PowerPlant) {
            prospect.Drawback = prospect.Services > 0 ? UselessUntilTurned : Useless;
        }
        return prospect;
    };
}

std::vector<AoeInfoData> PlotFinder::AreasOf(MapObjectintTypes service, BusinessSectorsTypes sector,
                                             const OpenGround& ground) const {
    std::vector<AoeInfoData> areas;
    const auto buildings = jGameManager->FindAllMapObjectsOnMapByType(sector, service);
    for (const MapObjectPtr& building : buildings.value_or(MapObjectList{})) {
        if (ground.RoadTo(ToVector2Int(building->MapPosition), ToVector2Int(building->Dimensions)) > 0) continue;
        areas.push_back(AoeUtilities::AreaOf(*building->As<IAoeBuilding>(), building->MapPosition));
    }
    return areas;
}

std::vector<AoeInfoData> PlotFinder::AreasOfNextPlant(BusinessSectorsTypes sector, const OpenGround& ground) const {
    std::vector<AoeInfoData> areas;
    const MapObjectList& prototypes = *jMapObjectsData->GetAllMapObjectsForSector(GetBusinessSectorId(sector));
    const auto plant = std::ranges::find(prototypes, PowerPlant, &IMapObject::MapObjectType);
    if (plant == prototypes.end()) return areas;

    const Vec2i footprint = ToVector2Int((*plant)->Dimensions);
    for (const Vec2i cell : ground.Within(footprint.y)) {
        if (ground.RoadTo(cell, footprint) > 0 || !ground.IsOpen(cell, footprint)) continue;
        areas.push_back(AoeUtilities::AreaOf(*(*plant)->As<IAoeBuilding>(), cell));
    }
    return areas;
}

OpenGround PlotFinder::GroundFor(const IMapObject& building) const {
    const auto sector = ToBusinessSectorType(building.SectorId);
    const ICityMap& map = *jGameManager->GetMap(sector);
    return {map.CityGrid().Dimensions(), StreetsOf(sector), [&](Vec2i cell) {
                return !map.CityGrid().ContainsOtherMapObjects(cell, cell, building.MapID) &&
                       !map.SubLockedMap.ContainsLockedSectors(cell, {1, 1}) &&
                       !jCitySectorService->ContainsDisableAreas(sector, cell, Known::Road);
            }};
}

std::vector<Vec2i> PlotFinder::StreetsOf(BusinessSectorsTypes sector) const {
    std::vector<Vec2i> cells;
    std::unordered_set<const RoadMapObjectView*> known;
    for (const Ref<RoadMapObjectView>& road : jGameManager->GetMapView(sector)->RoadGrid()->Roads()) {
        if (road->Level() != RoadLevelType::EnterPoint) continue;
        road->Spread([&](const RoadMapObjectView& next, const RoadMapObjectView&) {
            const bool isNew = known.insert(&next).second;
            if (isNew) cells.push_back(next.GridPosition());
            return isNew;
        });
    }
    return cells;
}

}  // namespace tarvello
