#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// What a watched video gives. One that was never claimed comes up again, and then costs no video.
const Goods& DrawCinemaReward(Game& game);
const Goods& ClaimCinemaReward(Game& game);

}  // namespace tarvello::server
