#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// The game watches the goals, and the server refuses what its own counts disprove. A quest never moves back.
void AdvanceQuest(Game& game, int questId, QuestStatus status);

// Each of these marks an award as taken, which is possible once, and returns it for the caller to grant.
const Goods& TakeQuestAward(Game& game, int questId);
const Goods& TakeAchievementAward(Game& game, int achievementId);
const Goods& TakeDailyBonus(Game& game, int day);

/// At least 1 while the next daily bonus is not due, and 0 once it is.
int SecondsSinceDailyBonus(const Game& game);

}  // namespace tarvello::server
