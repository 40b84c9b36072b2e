#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// Renews offers that have ended. Nothing else does, so a purchase always gets what the player was shown.
void OpenBazaar(Game& game);
void ShuffleBazaar(Game& game);

// Only the first locked slot of a line can be unlocked.
void UnlockStall(Game& game, int slot);
void UnlockBundle(Game& game, int slot);

void BuyAtStall(Game& game, int offerId);
void BuyBundle(Game& game, int slot);
void BuyChest(Game& game, int type);

}  // namespace tarvello::server
