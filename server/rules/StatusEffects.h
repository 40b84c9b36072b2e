#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// The strength of the first active effect on a target: above 0 for an increase, below for a decrease, else 0.
float EffectOn(const Game& game, EffectTarget target);

/// What the time of a job outside the farm is multiplied by.
float WorkTimeFactor(const Game& game);

/// Starting and ending an effect rescales what is left of the running jobs, from that moment on. Starting returns the
/// id of the active effect.
int StartEffect(Game& game, int effectId, Time endsAt, Time startsAt);
void EndEffectsDueBy(Game& game, Time moment);

}  // namespace tarvello::server
