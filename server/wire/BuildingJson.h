#pragma once

#include "server/rules/Survey.h"

namespace tarvello::server {

/// One row of the building table.
Json PrototypeJson(const Balance& balance, const BuildingType& type, const BuildingLevel& level);

/// A building as it stands on a map.
Json BuildingJson(const Game& game, const Survey& survey, const Building& building);

/// Every open slot of a factory or a mine, with its job.
Json SlotsJson(const Game& game, const Building& building);

/// A rectangle of a sector: an area, or land for sale.
Json GroundJson(int id, SectorId sector, const Rect& cells);

}  // namespace tarvello::server
