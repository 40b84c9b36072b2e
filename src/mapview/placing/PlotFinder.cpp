/*
 * Picks plots for buildings and tells what a plot lacks. Each question first builds the sector's
 * open ground from the roads joined to its entrances. FindNear ranks the plots that the placement
 * service allows by road cost and by prospects suited to the kind of building, FindLayout leaves
 * the choice to a service's prospects, and FindLacks checks only road and power.
 */
#include "mapview/placing/PlotFinder.h"

#include <algorithm>
#include <climits>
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
    // The Constructable and FindConstructPosition calls below are given only cells, so the service
    // needs the building first.
    jPlacementService->SetContextData(building);
    const OpenGround ground = GroundFor(building);
    const auto prospects = ProspectsOf(building, ground);
    const Vec2i footprint = ToVector2Int(building.Dimensions);
    // A lower bound for the first part of the plot's rank, as long as Drawback is not negative. A
    // plot beside a street but on its way on costs 0 + 12, so one that needs 11 cells of road
    // still costs less.
    const auto leastCost = [&](Vec2i plot) {
        return (building.IsNeedRoad() ? ground.RoadTo(plot, footprint) : 0) +
               (ground.IsAheadOfStreet(plot, footprint) ? EndOfStreet : 0);
    };

    std::vector<std::pair<int, Vec2i>> plots;
    for (int y = 0; y < ground.Size().y; ++y) {
        for (int x = 0; x < ground.Size().x; ++x) {
            if (jPlacementService->Constructable({x, y})) plots.emplace_back(leastCost({x, y}), Vec2i{x, y});
        }
    }
    if (plots.empty()) return jPlacementService->FindConstructPosition(cell);
    std::ranges::stable_sort(plots, {}, &std::pair<int, Vec2i>::first);

    // Stands if every plot would cut off ground: the cheapest one is then taken all the same.
    Vec2i best = plots.front().second;
    std::tuple bestRank{INT_MAX, 0, 0, 0.0f};
    for (const auto& [cost, plot] : plots) {
        // The plots come sorted by cost, so none after this one can win. An equal cost goes on,
        // since services, promise or distance may still decide: with a best of 5, a cost of 5 is
        // weighed and 6 ends the search.
        if (cost > std::get<0>(bestRank)) break;
        const PlotProspect prospect = prospects(plot);
        // Compared from left to right, smaller first; services and promise are negated because
        // more of them is better.
        const std::tuple rank{cost + prospect.Drawback, -prospect.Services, -prospect.Promise,
                              glm::distance(Vec2{cell}, Vec2{plot})};
        // IsCutBy floods the whole ground again, so it is asked only about a plot that would take
        // the lead.
        if (rank >= bestRank || ground.IsCutBy(plot, footprint)) continue;
        best = plot;
        bestRank = rank;
    }
    return best;
}

AoeLayout PlotFinder::FindLayout(Vec2i cell, const IAoeBuilding& service) const {
    return ProspectsOfService(service, GroundFor(service)).BestLayout(cell);
}

AttentionsTypes PlotFinder::FindLacks(Vec2i cell, const IMapObject& building) const {
    const OpenGround ground = GroundFor(building);
    const Vec2i footprint = ToVector2Int(building.Dimensions);
    AttentionsTypes lacks = AttentionsTypes::None;
    if (building.IsNeedRoad() && ground.RoadTo(cell, footprint) > 0) lacks |= AttentionsTypes::Road;
    // Every cell under the building has to be powered; a single one outside the map or the plants'
    // areas is enough to lack electricity.
    if (building.Is<IBuildingWithElectricity>() &&
        !CellsServedBy(PowerPlant, ToBusinessSectorType(building.SectorId), ground).HoldsAll(cell, footprint)) {
        lacks |= AttentionsTypes::Electricity;
    }
    return lacks;
}

std::function<PlotProspect(Vec2i)> PlotFinder::ProspectsOf(const IMapObject& building, const OpenGround& ground) const {
    const auto sector = ToBusinessSectorType(building.SectorId);
    const Vec2i size = ToVector2Int(building.Dimensions);
    // Tested first, so a service that also uses electricity gets the prospects of a service and
    // not those of a factory.
    if (const auto* service = dynamic_cast<const IAoeBuilding*>(&building)) return ProspectsOfService(*service, ground);
    if (building.Is<IBuildingWithElectricity>()) {
        return FactoryProspects{size, CellsServedBy(PowerPlant, sector, ground), SitesOfNextPlant(sector, ground)};
    }
    if (building.MapObjectType() == Decoration) return DecorationProspects{size, ground};
    if (building.MapObjectType() == AgriculturalField) {
        return FieldProspects{
            jGameManager->FindAllMapObjectsOnMapByType(sector, AgriculturalField).value_or(MapObjectList{})};
    }
    // Whatever is left is treated as a home, with one map of served cells for each of the four
    // services.
    HomeProspects prospects{.Size = size};
    for (const MapObjectintTypes kind : {School, Hospital, Police, EntertainmentBuilding}) {
        prospects.Services.push_back(CellsServedBy(kind, sector, ground));
    }
    return prospects;
}

ServiceProspects PlotFinder::ProspectsOfService(const IAoeBuilding& service, const OpenGround& ground) const {
    const auto sector = ToBusinessSectorType(service.SectorId);
    const CellMarks served = CellsServedBy(service.MapObjectType(), sector, ground);
    ServiceProspects prospects{.Service = service, .Unserved = CellMarks(ground.Size())};
    for (const MapObjectPtr& object : jGameManager->GetMap(sector)->MapObjects()) {
        // A building that is only partly covered still counts as waiting.
        const bool lacksIt = service.IsCoveringBuilding(*object) &&
                             !served.HoldsAll(ToVector2Int(object->MapPosition), ToVector2Int(object->Dimensions));
        if (lacksIt) prospects.Waiting.push_back(object);
    }
    // Only free ground within 7 cells of road is considered; cells further out stay unmarked and
    // so do not count as unserved.
    for (const Vec2i cell : ground.Within(NextGround))
        prospects.Unserved.Mark(cell, {1, 1}, !served.HoldsAll(cell, {1, 1}));
    return prospects;
}

CellMarks PlotFinder::CellsServedBy(MapObjectintTypes service, BusinessSectorsTypes sector,
                                    const OpenGround& ground) const {
    CellMarks served(ground.Size());
    const auto buildings = jGameManager->FindAllMapObjectsOnMapByType(sector, service);
    for (const MapObjectPtr& building : buildings.value_or(MapObjectList{})) {
        // A service without a street beside it adds no served cells.
        if (ground.RoadTo(ToVector2Int(building->MapPosition), ToVector2Int(building->Dimensions)) > 0) continue;
        const AoeInfoData area = AoeUtilities::AreaOf(*building->As<IAoeBuilding>(), building->MapPosition);
        served.Mark(ToVector2Int(area.PivotPosition), ToVector2Int(area.Size));
    }
    return served;
}

std::vector<PlantSite> PlotFinder::SitesOfNextPlant(BusinessSectorsTypes sector, const OpenGround& ground) const {
    std::vector<PlantSite> sites;
    const MapObjectList& prototypes = *jMapObjectsData->GetAllMapObjectsForSector(GetBusinessSectorId(sector));
    const auto plant = std::ranges::find(prototypes, PowerPlant, &IMapObject::MapObjectType);
    if (plant == prototypes.end()) return sites;

    const Vector2F size = (*plant)->Dimensions;
    // Within judges only the plant's first cell, so IsOpen checks the whole footprint. Each open
    // cell yields one site per layout, all with the same footprint and road length.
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
    // The building's own cells do not count as occupied, so one being moved does not block itself.
    // OpenGround calls this only while it is constructed, so the captured references need not
    // outlive the return.
    return {map.CityGrid().Dimensions(), StreetsOf(sector), [&](Vec2i cell) {
                return !map.CityGrid().ContainsOtherMapObjects(cell, cell, building.MapID) &&
                       !map.SubLockedMap.ContainsLockedSectors(cell, {1, 1}) &&
                       !jCitySectorService->ContainsDisableAreas(sector, cell, Known::Road);
            }};
}

std::vector<Vec2i> PlotFinder::StreetsOf(BusinessSectorsTypes sector) const {
    std::vector<Vec2i> cells;
    // Shared by all entrances, so a road reached from two of them, or round a loop, is listed
    // once.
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
