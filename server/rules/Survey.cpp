/*
 * Works out which buildings are linked to the entrance road and which are served, and from that
 * the city's residents and happiness. The constructor floods the roads first, since it then stores
 * areas only for standing buildings that are on the road. The other methods answer from those two
 * results, which are not refreshed, so a change to roads or services calls for a new Survey.
 */
#include "server/rules/Survey.h"

#include <cmath>

#include "server/base/Find.h"
#include "server/rules/StatusEffects.h"

namespace tarvello::server {
namespace {

/// The services that residents miss, with the player level from which they do. The game shows the same.
constexpr std::pair<BuildingKind, int> WantedServices[] = {{BuildingKind::School, 1}, {BuildingKind::Hospital, 4}};

/// The area shares one corner with the building.
Rect AreaOf(const Rect& footprint, AreaLayout layout, int side) {
    // Left and bottom areas end where the building ends and stretch towards lower coordinates. For
    // a building at X 10, 2 wide, a side of 6 starts at 10 + 2 - 6 = 6 and covers 6 to 11; a right
    // area covers 10 to 15.
    const bool left = layout == AreaLayout::BottomLeft || layout == AreaLayout::TopLeft;
    const bool bottom = layout == AreaLayout::BottomLeft || layout == AreaLayout::BottomRight;
    return {left ? footprint.X + footprint.Width - side : footprint.X,
            bottom ? footprint.Y + footprint.Height - side : footprint.Y, side, side};
}

bool Needs(const BuildingType& type, BuildingKind service) {
    return service == BuildingKind::PowerPlant ? type.HasSlots() : type.Kind == BuildingKind::Dwelling;
}

bool IsStanding(const Building& building) {
    // At level 0 with work under way, a building is still being put up. During a later upgrade it
    // counts as standing.
    return building.Level > 0 || !building.WorkEndsAt;
}

}  // namespace

Survey::Survey(const Game& game) : _game(game) {
    FloodRoads();
    for (const Building& building : game.State.Buildings) {
        const BuildingType& type = game.TypeOf(building);
        if (!type.HasArea() || !IsStanding(building) || !IsOnRoad(building)) continue;
        const Rect area = AreaOf(type.Footprint(building.At), building.Layout, game.WorkingLevelOf(building).AreaSide);
        _reaches.push_back({building.MapId, type.Kind, building.Sector, area});
    }
}

void Survey::FloodRoads() {
    const int roadType = _game.Tables.TypeOfKind(BuildingKind::Road).Id;
    std::set<std::pair<SectorId, Cell>> roads;
    std::vector<std::pair<SectorId, Cell>> frontier;
    for (const Building& building : _game.State.Buildings) {
        if (building.TypeId != roadType) continue;
        roads.emplace(building.Sector, building.At);
        if (building.Level == EntranceRoad) frontier.emplace_back(building.Sector, building.At);
    }

    while (!frontier.empty()) {
        const auto [sector, cell] = frontier.back();
        frontier.pop_back();
        // Drops cells without a road and those reached before; without the second test, two
        // neighbours would send the search back and forth for ever. The sector goes along, so
        // equal cells in different sectors stay apart.
        if (!roads.contains({sector, cell}) || !_mainRoad.emplace(sector, cell).second) continue;
        for (const Cell neighbour : Span(cell, cell).Border()) frontier.emplace_back(sector, neighbour);
    }
}

bool Survey::IsOnRoad(const Building& building) const {
    if (building.Sector == SectorId::Global || _mainRoad.contains({building.Sector, building.At})) return true;
    return std::ranges::any_of(_game.TypeOf(building).Footprint(building.At).Border(), [&](Cell cell) {
        return _mainRoad.contains({building.Sector, cell});
    });
}

bool Survey::IsServedBy(const Building& building, BuildingKind service) const {
    const BuildingType& type = _game.TypeOf(building);
    // Every cell must be covered, but not by the same service: two schools that each reach half of
    // a dwelling serve it together.
    return Needs(type, service) && std::ranges::all_of(type.Footprint(building.At).Cells(), [&](Cell cell) {
               return std::ranges::any_of(_reaches, [&](const Reach& reach) {
                   return reach.Kind == service && reach.Sector == building.Sector && reach.Cells.Contains(cell);
               });
           });
}

std::vector<int> Survey::ClientsOf(const Building& service) const {
    std::vector<int> clients;
    const Reach* reach = FindBy(_reaches, &Reach::MapId, service.MapId);
    if (!reach) return clients;

    for (const Building& building : _game.State.Buildings) {
        // Touching the area is enough here, as IsServedBy then counts all services of the kind. A
        // building covered in part is a client if others cover the rest.
        const bool reached =
            building.Sector == reach->Sector && reach->Cells.Overlaps(_game.TypeOf(building).Footprint(building.At));
        if (reached && IsServedBy(building, reach->Kind)) clients.push_back(building.MapId);
    }
    return clients;
}

int Survey::Residents() const {
    int residents = 0;
    for (const Building& building : _game.State.Buildings) residents += ResidentsOf(building);
    return residents;
}

int Survey::Happiness() const {
    int comfort = 0;
    int percent = _game.Tables.Happiness.Base;
    for (const Building& building : _game.State.Buildings) {
        if (const int residents = ResidentsOf(building)) comfort += residents * ComfortOf(building);
        if (IsStanding(building)) percent += _game.LevelOf(building).Happiness;
    }
    // Comfort is averaged over residents: 30 of them at 20 and 10 at 0 give 600 / 40 = 15. The
    // divisor is at least 1 because a city may have no residents.
    percent += comfort / std::max(Residents(), 1);
    percent += static_cast<int>(std::lround(100 * EffectOn(_game, EffectTarget::Happiness)));
    return std::clamp(percent, 0, 100);
}

int Survey::ResidentsOf(const Building& building) const {
    const int population = _game.WorkingLevelOf(building).Population;
    return population > 0 && IsOnRoad(building) ? population : 0;
}

int Survey::ComfortOf(const Building& dwelling) const {
    int wanted = 0;
    int present = 0;
    for (const auto& [service, fromLevel] : WantedServices) {
        if (_game.State.Level < fromLevel) continue;
        ++wanted;
        if (IsServedBy(dwelling, service)) ++present;
    }

    const HappinessRules& rules = _game.Tables.Happiness;
    // With Services at 30, a dwelling with a school but no hospital gets 15 from player level 4,
    // and the full 30 before that.
    int comfort = wanted == 0 ? rules.Services : rules.Services * present / wanted;
    if (IsServedBy(dwelling, BuildingKind::Entertainment)) comfort += rules.Entertainment;
    if (IsServedBy(dwelling, BuildingKind::Police)) comfort += rules.Police;
    return comfort;
}

}  // namespace tarvello::server
