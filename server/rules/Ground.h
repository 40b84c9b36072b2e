#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// Refuses a place that is off the map, forbidden by an area, not bought or taken. The cells of the building
/// `movingId` count as free.
void CheckGround(const Game& game, const BuildingType& type, SectorId sector, Cell at, int movingId = 0);

/// Puts a finished building of level 0 on free ground, for nothing. The reference holds until the next one is placed.
Building& Place(Game& game, const BuildingType& type, SectorId sector, Cell at);

void Move(Game& game, Building& building, Cell to);
void TurnArea(Game& game, Building& building, AreaLayout layout);

/// Returns the map ids of the pieces, in the order of their cells.
std::vector<int> BuildRoad(Game& game, const BuildingType& type, SectorId sector, const std::vector<Cell>& cells);
/// Returns the sectors that lost a piece.
std::set<SectorId> DeleteRoad(Game& game, const std::vector<int>& mapIds);

std::vector<Plot> LockedLand(const Game& game, const SectorMap& map);
void BuyLand(Game& game, int plotId);

}  // namespace tarvello::server
