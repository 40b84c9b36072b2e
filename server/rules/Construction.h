#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// Buys the next copy of a type and starts to build it.
Building& Construct(Game& game, const BuildingType& type, SectorId sector, Cell at);

/// Ends a construction or an upgrade whose time is up, which grants its experience. Otherwise it does nothing.
void FinishDueWork(Game& game, Building& building);

/// Pays to make the work due now.
void SkipWork(Game& game, Building& building);

/// Loads one of the products that the next level needs. A dwelling's last product starts its upgrade.
void LoadUpgradeProduct(Game& game, Building& building, int productId);
void Upgrade(Game& game, Building& building);

void Repair(Game& game, Building& building);

/// The city has that landmark, and it is not broken.
void RequireRepaired(const Game& game, BuildingKind kind);

}  // namespace tarvello::server
