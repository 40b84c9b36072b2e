/*
 * Declares how a game's player is copied into plain values.
 */
#pragma once

#include "server/PlayerSnapshot.h"
#include "server/rules/Game.h"

namespace tarvello::server {

PlayerSnapshot TakeSnapshot(const Game& game);

}  // namespace tarvello::server
