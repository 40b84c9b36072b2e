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

// In cells of road.
constexpr int DepthOfPlots = 3;
constexpr int NextGround = 7;    // Where others may soon follow.
constexpr int EndOfStreet = 12;  // What it is worth to keep the way on free.

}  // namespace

Vec2i PlotFinder::FindNear(Vec2i cell, const IMapObject& building) const {
    jPlacementService->SetContextData(building);
    const OpenGround ground = GroundFor(building);
    const auto prospects = ProspectsOf(building, ground);
    const Vec2i footprint = ToVector2Int(building.Dimensions);
    const auto rank = [&](Vec2i position) {
        const PlotProspect prospect = prospects(position);
        const int cost = (building.IsNeedRoad() ? ground.RoadTo(position, footprint) : 0) + prospect.Drawback +
                         (ground.IsAheadOfStreet(position, footprint) ? EndOfStreet : 0);
        return std::tuple{cost, -prospect.Services, -prospect.Promise, glm::distance(Vec2{cell}, Vec2{position})};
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

AoeLayout PlotFinder::FindLayout(Vec2i cell, const IAoeBuilding& service) const {
    return ProspectsOfService(service, GroundFor(service)).BestLayout(cell);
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

std::function<PlotProspect(Vec2i)> PlotFinder::ProspectsOf(const IMapObject& building, const OpenGround& ground) const {
    const auto sector = ToBusinessSectorType(building.SectorId);
    if (const auto* service = dynamic_cast<const IAoeBuilding*>(&building)) return ProspectsOfService(*service, ground);
    if (building.Is<IBuildingWithElectricity>()) {
        return FactoryProspects{building.Dimensions, AreasOf(PowerPlant, sector, ground),
                                SitesOfNextPlant(sector, ground)};
    }
    if (building.MapObjectType() == Decoration) return DecorationProspects{ToVector2Int(building.Dimensions), ground};
    if (building.MapObjectType() == AgriculturalField) {
        return FieldProspects{
            jGameManager->FindAllMapObjectsOnMapByType(sector, AgriculturalField).value_or(MapObjectList{})};
    }
    HomeProspects prospects{.Size = building.Dimensions};
    for (const MapObjectintTypes kind : {School, Hospital, Police, EntertainmentBuilding}) {
        prospects.Services.push_back(AreasOf(kind, sector, ground));
    }
    return prospects;
}

ServiceProspects PlotFinder::ProspectsOfService(const IAoeBuilding& service, const OpenGround& ground) const {
    const auto sector = ToBusinessSectorType(service.SectorId);
    const auto areas = AreasOf(service.MapObjectType(), sector, ground);
    ServiceProspects prospects{.Service = service, .Unserved = ground.Within(NextGround)};
    for (const MapObjectPtr& object : jGameManager->GetMap(sector)->MapObjects()) {
        const bool lacksIt = service.IsCoveringBuilding(*object) && !AoeUtilities::IsBuildingCovered(areas, *object);
        if (lacksIt) prospects.Waiting.push_back(object);
    }
    std::erase_if(prospects.Unserved,
                  [&](Vec2i cell) { return AoeUtilities::IsFootprintCovered(areas, cell, Vector2F::one); });
    return prospects;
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

std::vector<PlantSite> PlotFinder::SitesOfNextPlant(BusinessSectorsTypes sector, const OpenGround& ground) const {
    std::vector<PlantSite> sites;
    const MapObjectList& prototypes = *jMapObjectsData->GetAllMapObjectsForSector(GetBusinessSectorId(sector));
    const auto plant = std::ranges::find(prototypes, PowerPlant, &IMapObject::MapObjectType);
    if (plant == prototypes.end()) return sites;

    const Vector2F size = (*plant)->Dimensions;
    for (const Vec2i cell : ground.Within(DepthOfPlots)) {
        if (!ground.IsOpen(cell, ToVector2Int(size))) continue;
        const Rect footprint = Rect::Between(Vec2{cell}, Vec2{cell} + ToVector2(size));
        for (const AoeLayout layout : AllAoeLayouts) {
            const AoeInfoData area = AoeUtilities::AreaOf(*(*plant)->As<IAoeBuilding>(), cell, layout);
            sites.push_back({footprint, area, ground.RoadTo(cell, ToVector2Int(size))});
        }
    }
    return sites;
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
