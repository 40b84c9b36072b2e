#include "mapview/placing/PlotFinder.h"

#include <algorithm>
#include <unordered_set>

#include "core/values/VectorExtensions.h"
#include "mapview/maps/CityMapView.h"
#include "model/city/IGameManager.h"
#include "model/construction/IMapObjectPlacementService.h"
#include "model/objects/IMapObject.h"
#include "roads/RoadMapObjectView.h"
#include "roads/RoadViewGrid.h"

namespace tarvello {

Vec2i PlotFinder::FindNear(Vec2i cell, const IMapObject& building) const {
    jPlacementService->SetContextData(building);
    if (!building.IsNeedRoad()) return jPlacementService->FindConstructPosition(cell);

    const auto sector = ToBusinessSectorType(building.SectorId);
    const bool isHome = building.MapObjectType() == MapObjectintTypes::DwellingHouse;
    const bool isPlant = building.MapObjectType() == MapObjectintTypes::PowerPlant;
    const auto areas = AreasIn(sector, isHome ? MapObjectintTypes::School : MapObjectintTypes::PowerPlant);
    const auto roads = RoadsOutOf(sector);
    const auto waysOn = WaysOnFrom(roads);
    const Vec2i size = ToVector2Int(building.Dimensions);
    const auto rank = [&](Vec2i position) {
        const bool endsStreet = std::ranges::any_of(
            waysOn, [&](Vec2i way) { return way == glm::clamp(way, position, position + size - 1); });
        const bool isServed = AoeUtilities::IsFootprintCovered(areas, position, building.Dimensions);
        return std::tuple{endsStreet, isServed == isPlant, glm::distance(Vec2{cell}, Vec2{position})};
    };

    std::optional<Vec2i> best;
    std::optional<decltype(rank(cell))> bestRank;
    const auto consider = [&](Vec2i position) {
        const auto candidate = rank(position);
        if ((bestRank && candidate >= *bestRank) || !jPlacementService->Constructable(position)) return;
        best = position;
        bestRank = candidate;
    };
    for (const RoadMapObjectView* road : roads) {
        const Vec2i tile = road->GridPosition();
        for (int x = 1 - size.x; x <= 0; ++x) {
            consider(tile + Vec2i{x, 1});
            consider(tile + Vec2i{x, -size.y});
        }
        for (int y = 1 - size.y; y <= 0; ++y) {
            consider(tile + Vec2i{1, y});
            consider(tile + Vec2i{-size.x, y});
        }
    }
    return best ? *best : jPlacementService->FindConstructPosition(cell);
}

bool PlotFinder::IsBesideRoad(Vec2i cell, const IMapObject& building) const {
    const Vec2i last = cell + ToVector2Int(building.Dimensions) - 1;
    return std::ranges::any_of(RoadsOutOf(ToBusinessSectorType(building.SectorId)), [&](const RoadMapObjectView* road) {
        const Vec2i way = glm::abs(road->GridPosition() - glm::clamp(road->GridPosition(), cell, last));
        return way.x + way.y == 1;
    });
}

std::vector<AoeInfoData> PlotFinder::AreasIn(BusinessSectorsTypes sector, MapObjectintTypes service) const {
    std::vector<AoeInfoData> areas;
    const auto buildings = jGameManager->FindAllMapObjectsOnMapByType(sector, service);
    for (const MapObjectPtr& building : buildings.value_or(MapObjectList{}))
        areas.push_back(AoeUtilities::AreaOf(*building->As<IAoeBuilding>(), building->MapPosition));
    return areas;
}

std::vector<const RoadMapObjectView*> PlotFinder::RoadsOutOf(BusinessSectorsTypes sector) const {
    std::vector<const RoadMapObjectView*> reached;
    std::unordered_set<const RoadMapObjectView*> known;
    const CityMapView* map = jGameManager->GetMapView(sector);
    if (!map) return reached;

    for (const Ref<RoadMapObjectView>& road : map->RoadGrid()->Roads()) {
        if (road->Level() != RoadLevelType::EnterPoint) continue;
        road->Spread([&](const RoadMapObjectView& next, const RoadMapObjectView&) {
            const bool isNew = known.insert(&next).second;
            if (isNew) reached.push_back(&next);
            return isNew;
        });
    }
    return reached;
}

std::vector<Vec2i> PlotFinder::WaysOnFrom(std::span<const RoadMapObjectView* const> roads) {
    std::vector<Vec2i> ways;
    for (const RoadMapObjectView* road : roads) {
        if (road->Shape() != RoadTileShape::Deadlock) continue;
        for (const Directions side : AllSides) {
            if (road->Adjacent(side)) ways.push_back(road->GridPosition() - StepTo(side));
        }
    }
    return ways;
}

}  // namespace tarvello
