#pragma once

#include "server/PlayerSetup.h"
#include "server/rules/Game.h"

namespace tarvello::server {

/// Gives an empty player the start city.
void FoundCity(Game& game);

void ApplySetup(Game& game, const PlayerSetup& setup);

void RenameCity(Game& game, const std::string& name);

}  // namespace tarvello::server
