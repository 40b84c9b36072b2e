#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// Lets one more dwelling offer a gift, if the citizens are grateful and the last was long enough ago.
void OfferGift(Game& game);

void ClaimGift(Game& game, int mapId);

}  // namespace tarvello::server
