#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

// The steps of the guided tutorial that the rules must know.
constexpr int OpenSlotStep = 8;
constexpr int ProduceOreStep = 9;
constexpr int LastTutorialStep = 18;
constexpr int TutorialDone = 1000;

// The hints that the rules must know. They count from 1, and their numbers are the game's.
constexpr int SendSeaportHint = 2;
constexpr int ShuffleSeaportHint = 3;
/// The farm's lesson, up to here, ripens its crops for nothing.
constexpr int SkipGrowthHint = 9;
constexpr int LoadMetroHint = 11;
constexpr int MetroRewardHint = 12;
constexpr int HintCount = 18;

/// Returns the step that follows.
int CompleteTutorialStep(Game& game);
void JumpToTutorialStep(Game& game, int step);
void CompleteHint(Game& game, int hint);

}  // namespace tarvello::server
