#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

// The steps of the guided tutorial that the rules must know.
constexpr int OpenSlotStep = 8;
constexpr int ProduceOreStep = 9;
constexpr int LastTutorialStep = 18;
constexpr int TutorialDone = 1000;

/// Hints count from 1.
constexpr int HintCount = 18;
/// The farm's lesson, up to here, ripens its crops for nothing.
constexpr int SkipGrowthHint = 9;

/// Returns the step that follows.
int CompleteTutorialStep(Game& game);
void JumpToTutorialStep(Game& game, int step);
void CompleteHint(Game& game, int hint);

}  // namespace tarvello::server
