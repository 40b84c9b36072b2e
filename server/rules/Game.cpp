/*
 * Gives the rules their shared view of one player at one moment: level checks, lookups in the city
 * and time arithmetic. Remaining seconds and skip prices go by ActedAt and not by the server's
 * clock.
 */
#include "server/rules/Game.h"

#include <cmath>

#include "server/base/Find.h"

namespace tarvello::server {

// At 100, a request stamped 80 counts as acted at 95, and one without a stamp as acted at 100.
Game::Game(const Balance& tables, Player& state, Dice& dice, Time now, std::optional<Time> sentAt)
    : Tables(tables),
      State(state),
      Now(now),
      ActedAt(std::clamp(sentAt.value_or(now), now - ClockSlack, now + ClockSlack)),
      _dice(dice) {}

int Game::SecondsUntil(double end) const {
    return static_cast<int>(std::ceil(std::max(end - ActedAt, 0.0)));
}

int Game::SkipPrice(double end) const {
    // With 2.4 seconds left the price covers 2, whereas SecondsUntil gives 3.
    return Tables.SkipPrice(static_cast<int>(std::max(end - ActedAt, 0.0)));
}

void Game::RequireLevel(int level) const {
    Require(State.Level >= level, Status::LevelTooLow, "The player's level is too low");
}

Building& Game::BuildingById(int mapId) {
    Building* building = FindBy(State.Buildings, &Building::MapId, mapId);
    if (!building) throw Refusal(Status::NotFound, "The city has no building " + std::to_string(mapId));
    return *building;
}

const BuildingLevel& Game::WorkingLevelOf(const Building& building) const {
    // Level 0 has no level before it, so a first construction stays at level 0.
    const bool upgrading = building.WorkEndsAt && building.Level > 0;
    return TypeOf(building).Level(building.Level - (upgrading ? 1 : 0));
}

const Building& Game::CityHall() const {
    const Building* hall = FindBy(State.Buildings, &Building::TypeId, Tables.TypeOfKind(BuildingKind::CityHall).Id);
    if (!hall) throw std::logic_error("The city has no hall");
    return *hall;
}

}  // namespace tarvello::server
