/*
 * Decides where a building goes, which way a service's area should face and which street to draw
 * next. The constructor notes the areas that other services already cover, and both the site rules
 * and the scores build on them. Streets follow a fixed grid of rows and one avenue, whose cells
 * are kept free of buildings so that NextStreet can extend the roads along them.
 */
#include "journey/TownPlan.h"

#include "core/values/KnownIds.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/production/IProductionBuilding.h"
#include "model/sectors/ICitySectorService.h"
#include "model/services/AoeUtilities.h"

namespace tarvello {
namespace {

constexpr int StreetSpacing = 7;
constexpr int AvenueX = 8;
// FindSite and the scores do not use this. It limits one drag, and a longer street grows by
// several.
constexpr int LongestStretch = 7;  // It must fit the screen.
constexpr int WorthOfServedCell = 100;
constexpr std::array<Vec2i, 4> Neighbours{{{1, 0}, {0, 1}, {0, -1}, {-1, 0}}};
constexpr std::array Layouts{AoeLayout::TopRight, AoeLayout::BottomRight, AoeLayout::BottomLeft, AoeLayout::TopLeft};

std::vector<Vec2i> CellsOf(Vec2i first, Vec2i size) {
    std::vector<Vec2i> cells;
    for (int y = 0; y < size.y; ++y) {
        for (int x = 0; x < size.x; ++x) cells.push_back(first + Vec2i{x, y});
    }
    return cells;
}

Vec2i AreaCorner(const IAoeBuilding& service, Vec2i cell, AoeLayout layout) {
    return ToVector2Int(AoeUtilities::CalculateAoeAreaPivot(cell, service.Dimensions, layout, service.AoeSize));
}

}  // namespace

TownPlan::TownPlan(const Estate& estate, MapObjectPtr building)
    : _estate(estate),
      _building(building),
      _sector(building->SectorIds.front()),
      _map(*estate.Get<IGameManager>().GetMap(_sector)),
      _size(ToVector2Int(building->Dimensions)) {
    // For a production building the areas of power plants matter, and for anything else those of
    // its own kind.
    const auto kind = building->Is<IProductionBuilding>() ? MapObjectintTypes::PowerPlant : building->MapObjectType();
    for (const MapObjectPtr& other : _map.MapObjects()) {
        // The building itself is left out. Otherwise its present area would count as covered, and
        // turning it would seem to gain nothing there.
        const auto service = other != building && other->MapObjectType() == kind ? other->As<IAoeBuilding>() : nullptr;
        if (!service) continue;
        const Vec2 corner = AreaCorner(*service, ToVector2Int(service->MapPosition), service->AoeLayoutType);
        _reaches.push_back({corner.x, corner.y, service->AoeSize.X, service->AoeSize.Y});
    }
}

bool TownPlan::IsStreet(Vec2i cell) const {
    const int entranceY = _map.FindMapObject(Known::Road)->MapPosition.intY();
    // Rows are counted from the first road found, so the map must have one. With that road at y
    // 12, the rows are 5, 12, 19 and so on, as the remainder is 0 on both sides.
    return (cell.x == AvenueX || (cell.y - entranceY) % StreetSpacing == 0) &&
           !_estate.Get<ICitySectorService>().ContainsDisableAreas(_sector, cell, Known::Road);
}

bool TownPlan::IsRoad(Vec2i cell) const {
    const MapObjectPtr object = _map.GetMapObject(Vector2F{cell});
    return object && object->ObjectTypeID == Known::Road;
}

bool TownPlan::IsOwned(Vec2i cell) const {
    return _map.CityGrid().Contains(cell.x, cell.y) && !_map.SubLockedMap.ContainsLockedSectors(cell, {1, 1});
}

bool TownPlan::IsReached(Vec2i cell) const {
    // The middle of the cell is tested, so a cell that merely touches the edge of an area is not
    // taken for covered.
    return std::ranges::any_of(_reaches, [&](const Rect& reach) { return reach.Contains(Vec2{cell} + 0.5f); });
}

bool TownPlan::IsSite(Vec2i site) const {
    const std::vector<Vec2i> cells = CellsOf(site, _size);
    const auto isFree = [&](Vec2i cell) {
        return !_map.GetMapObject(Vector2F{cell}) && IsOwned(cell) && !IsStreet(cell);
    };
    const auto isOnRoad = [&](Vec2i cell) {
        // Sharing an edge with a road counts, but touching one at a corner does not.
        return std::ranges::any_of(Neighbours, [&](Vec2i step) { return IsRoad(cell + step); });
    };
    const auto& ground = _estate.Get<ICitySectorService>();
    if (!std::ranges::all_of(cells, isFree)) return false;
    if (ground.ContainsDisabledAreas(site, _size, ground.SectorAreas(_sector), _building->ObjectTypeID)) return false;
    if (_building->IsNeedRoad() && std::ranges::none_of(cells, isOnRoad)) return false;
    // A production building needs every one of its cells within reach of a power plant, not just
    // some.
    return !_building->Is<IProductionBuilding>() ||
           std::ranges::all_of(cells, std::bind_front(&TownPlan::IsReached, this));
}

// The building must be a service. Cells that another service reaches add nothing, so areas are
// drawn apart.
int TownPlan::Gain(Vec2i site, AoeLayout layout) const {
    const auto service = _building->As<IAoeBuilding>();
    int gain = 0;
    for (const Vec2i cell : CellsOf(AreaCorner(*service, site, layout), ToVector2Int(service->AoeSize))) {
        if (IsReached(cell)) continue;
        const MapObjectPtr there = _map.GetMapObject(Vector2F{cell});
        // A covered building counts by its cells: one of 2 by 2 that lies wholly inside gives 400,
        // and 10 free cells of owned land add 10. Free land thus mostly decides between sites that
        // serve equally many buildings.
        gain += there ? WorthOfServedCell * service->IsCoveringBuilding(*there) : IsOwned(cell);
    }
    return gain;
}

std::optional<Vec2i> TownPlan::FindSite() const {
    std::optional<Vec2i> best;
    // Starting below 0 lets a site with a gain of 0 still be chosen.
    int most = -1;
    for (const Vec2i site : CellsOf({0, 0}, _map.CityGrid().Dimensions())) {
        if (!IsSite(site)) continue;
        // Without an area there is nothing to score, so the first site will do, row by row from
        // the corner.
        if (!_building->Is<IAoeBuilding>()) return site;
        for (const AoeLayout layout : Layouts) {
            const int gain = Gain(site, layout);
            if (gain > most) std::tie(best, most) = std::pair{site, gain};
        }
    }
    return best;
}

AoeLayout TownPlan::BestLayout() const {
    const Vec2i site = ToVector2Int(_building->MapPosition);
    AoeLayout best = _building->As<IAoeBuilding>()->AoeLayoutType;
    for (const AoeLayout layout : Layouts) {
        // Only a real gain replaces the present layout, so a tie leaves the building as it is.
        if (Gain(site, layout) > Gain(site, best)) best = layout;
    }
    return best;
}

std::optional<TownPlan::Street> TownPlan::NextStreet() const {
    const auto isToPave = [&](Vec2i cell) {
        return IsOwned(cell) && IsStreet(cell) && !_map.GetMapObject(Vector2F{cell});
    };
    for (const MapObjectPtr& road : *_map.FindAllMapObjects(Known::Road)) {
        const Vec2i from = ToVector2Int(road->MapPosition);
        for (const Vec2i step : Neighbours) {
            // The stretch starts at a road that exists, which keeps the network joined, and ends
            // before the first cell that is occupied, not owned or off the grid. With 3 cells to
            // pave, it runs to the third; with 10, it stops at the seventh.
            int length = 0;
            while (length < LongestStretch && isToPave(from + step * (length + 1))) ++length;
            if (length > 0) return Street{_sector, from, from + step * length};
        }
    }
    return {};
}

}  // namespace tarvello
