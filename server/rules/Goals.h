#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

// The game never reports its progress with a quest, so the server counts it too. A goal that counts has the amount as
// its last value; those before it say what is counted. Only sent orders have the amount first, and then the sector.

/// Adds to every goal of that kind and subject in the running quests and the achievements.
void CountTowardsGoals(Game& game, ConditionKind kind, int amount = 1, const std::vector<int>& subject = {});

/// For a goal that keeps the best result so far.
void RaiseGoals(Game& game, ConditionKind kind, int reached);

/// The player's copy of a goal: the count stands in place of the amount.
Condition WithProgress(const Game& game, Condition goal);
bool IsCountReached(const Game& game, const Condition& goal);

/// Whether to believe the game that this no longer keeps a quest locked. It takes the game's word but for the level,
/// the population and other quests. The game opens the next quest before it claims the last one's award.
bool MayHaveOpened(const Game& game, const Condition& condition);

/// Whether to believe the game that a goal is reached. It counts towards a quest even the act that opened it, so what
/// was done before the quest's start is as good. Of what is no matter of counting it takes the game's word.
bool MayBeReached(const Game& game, const Condition& goal);

/// An achievement stays reached, though the city may shrink again before its award is taken.
void NoteAchievementsReached(Game& game);

}  // namespace tarvello::server
