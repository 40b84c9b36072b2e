#pragma once

#include "server/PlayerSnapshot.h"

namespace tarvello {

class Injector;

/// Fails the test, with the lines that differ, unless the game's wallet, warehouse, experience, buildings and jobs are
/// the server's. Timers may differ by the few seconds that the two clocks do.
void ExpectAgreement(Injector& game, const server::PlayerSnapshot& server);

}  // namespace tarvello
