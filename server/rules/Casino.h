#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// Returns the place on which the wheel stops. Spins are free; a prize that was never claimed comes up again.
int SpinWheel(Game& game);
void ClaimPrize(Game& game);

}  // namespace tarvello::server
