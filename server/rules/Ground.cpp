/*
 * Decides where buildings may stand, and carries out what changes the ground: placing, moving,
 * drawing and deleting roads, and buying land. Place and Move both pass through CheckGround before
 * they change anything, and BuildRoad calls Place for each cell. Locked land is not stored but
 * derived, as the map's plots less the ids in BoughtLand, so a purchase only has to add an id to
 * open the plot for building.
 */
#include "server/rules/Ground.h"

#include "server/base/Find.h"
#include "server/rules/Goals.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {
namespace {

// A type that some area lists may stand only within areas that list it, though its cells may be
// spread over several of them. A type that no area lists must keep clear of every area.
bool AreasAllow(const SectorMap& map, int typeId, const Rect& footprint) {
    const auto lists = [&](const Area& area) { return area.OnlyTypes.contains(typeId); };
    if (std::ranges::none_of(map.Areas, lists)) {
        return std::ranges::none_of(map.Areas, [&](const Area& area) { return area.Cells.Overlaps(footprint); });
    }
    return std::ranges::all_of(footprint.Cells(), [&](Cell cell) {
        return std::ranges::any_of(map.Areas,
                                   [&](const Area& area) { return lists(area) && area.Cells.Contains(cell); });
    });
}

// One cell on the plot's border is enough, if it lies on the map, in no locked plot and in no area
// with an empty list. An area that lists types does not bar the way.
bool BordersOpenGround(const Game& game, const SectorMap& map, const Plot& plot) {
    const std::vector<Plot> locked = LockedLand(game, map);
    return std::ranges::any_of(plot.Cells.Border(), [&](Cell cell) {
        const auto locks = [&](const Plot& other) { return other.Cells.Contains(cell); };
        const auto bars = [&](const Area& area) { return area.OnlyTypes.empty() && area.Cells.Contains(cell); };
        return map.Cells.Contains(cell) && std::ranges::none_of(locked, locks) && std::ranges::none_of(map.Areas, bars);
    });
}

}  // namespace

void CheckGround(const Game& game, const BuildingType& type, SectorId sector, Cell at, int movingId) {
    Require(type.StandsIn(sector), Status::InvalidPosition, "The building belongs in another sector");
    // In the global sector the position does not matter, so neither the map nor the neighbours are
    // checked.
    if (sector == SectorId::Global) return;

    const SectorMap& map = game.Tables.MapOf(sector);
    const Rect footprint = type.Footprint(at);
    Require(map.Cells.Contains(footprint), Status::InvalidPosition, "The place is not on the map");
    Require(AreasAllow(map, type.Id, footprint), Status::InvalidPosition, "The ground is not meant for this building");
    for (const Plot& plot : LockedLand(game, map)) {
        Require(!plot.Cells.Overlaps(footprint), Status::InvalidPosition, "The land is not bought");
    }
    for (const Building& other : game.State.Buildings) {
        // Each sector has its own map, so equal cells in two sectors do not collide. Skipping the
        // moving building lets it shift by a single cell onto ground that it covers itself.
        if (other.Sector != sector || other.MapId == movingId) continue;
        Require(!game.TypeOf(other).Footprint(other.At).Overlaps(footprint), Status::Occupied, "The place is taken");
    }
}

Building& Place(Game& game, const BuildingType& type, SectorId sector, Cell at) {
    CheckGround(game, type, sector, at);
    // A type with anything in Repair starts broken, and one with slots starts with a single slot
    // open.
    return game.State.Buildings.emplace_back(Building{.MapId = game.NewId(),
                                                      .TypeId = type.Id,
                                                      .Sector = sector,
                                                      .At = at,
                                                      .Broken = !type.Repair.empty(),
                                                      .Layout = type.Layout,
                                                      .OpenSlots = type.HasSlots() ? 1 : 0});
}

void Move(Game& game, Building& building, Cell to) {
    const BuildingType& type = game.TypeOf(building);
    Require(!type.Categories.empty(), Status::NotAvailable, "Only what the shop sells can be moved");
    CheckGround(game, type, building.Sector, to, building.MapId);
    building.At = to;
}

void TurnArea(Game& game, Building& building, AreaLayout layout) {
    // An enum can hold a number outside its named values when it was cast from one, as the city
    // setup does, so the range is checked here.
    Require(layout >= AreaLayout::BottomRight && layout <= AreaLayout::TopLeft, Status::BadRequest,
            "There is no such layout");
    Require(game.TypeOf(building).HasArea(), Status::NotAvailable, "The building has no area");
    building.Layout = layout;
}

std::vector<int> BuildRoad(Game& game, const BuildingType& type, SectorId sector, const std::vector<Cell>& cells) {
    Require(type.Kind == BuildingKind::Road, Status::NotAvailable, "That is not a road");
    std::vector<int> mapIds;
    // Each piece is checked against those already laid, so on a sector's map a cell named twice is
    // refused the second time. The map id is copied at once because the reference does not outlive
    // the next placing.
    for (const Cell cell : cells) mapIds.push_back(Place(game, type, sector, cell).MapId);
    return mapIds;
}

std::set<SectorId> DeleteRoad(Game& game, const std::vector<int>& mapIds) {
    // The set drops ids that were given twice.
    const std::set<int> doomed(mapIds.begin(), mapIds.end());
    std::set<SectorId> sectors;
    // Every piece is checked before the first is erased, so one refusal leaves all the roads
    // standing.
    for (const int mapId : doomed) {
        const Building& piece = game.BuildingById(mapId);
        Require(game.TypeOf(piece).Kind == BuildingKind::Road && piece.Level == DrawnRoad, Status::NotAvailable,
                "Only a road that was drawn can be deleted");
        sectors.insert(piece.Sector);
    }
    std::erase_if(game.State.Buildings, [&](const Building& building) { return doomed.contains(building.MapId); });
    return sectors;
}

std::vector<Plot> LockedLand(const Game& game, const SectorMap& map) {
    std::vector<Plot> locked = map.Land;
    std::erase_if(locked, [&](const Plot& plot) { return game.State.BoughtLand.contains(plot.Id); });
    return locked;
}

void BuyLand(Game& game, int plotId) {
    // The caller names no sector, so the plot is looked for on each map in turn.
    for (const SectorMap& map : game.Tables.Maps) {
        const Plot* plot = FindBy(map.Land, &Plot::Id, plotId);
        if (!plot) continue;

        Require(!game.State.BoughtLand.contains(plotId), Status::NotAvailable, "The land is bought already");
        Require(BordersOpenGround(game, map, *plot), Status::NotAvailable, "The land does not border open ground");
        // Payment comes after both checks, and the plot is recorded only once Pay has returned.
        Pay(game, plot->Price);
        game.State.BoughtLand.insert(plotId);
        CountTowardsGoals(game, ConditionKind::BuyLand);
        return;
    }
    throw Refusal(Status::NotFound, "There is no such land");
}

}  // namespace tarvello::server
