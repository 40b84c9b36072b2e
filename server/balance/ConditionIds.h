#pragma once

#include <map>

namespace tarvello::server {

// Players' progress is stored by the ids of the conditions, so an id follows from the quest or achievement and the
// place there, and outlasts every change to the others.

constexpr int FirstGoalId(int questId) {
    return 1000 * questId;
}
constexpr int FirstUnlockId(int questId) {
    return FirstGoalId(questId) + 500;
}
constexpr int AchievementGoalId(int achievementId) {
    return 1'000'000 + achievementId;
}

/// Conditions were once numbered throughout, from 1. Carries progress that was stored under those numbers over.
void RenumberGoals(std::map<int, int>& progress);

}  // namespace tarvello::server
