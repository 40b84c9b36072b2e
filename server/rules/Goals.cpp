#include "server/rules/Goals.h"

#include <algorithm>
#include <ranges>

#include "server/base/Find.h"
#include "server/rules/Survey.h"

namespace tarvello::server {

namespace {

size_t AmountIndex(const Condition& goal) {
    return goal.Kind == ConditionKind::SendOrders ? 0 : goal.Values.size() - 1;
}

int AmountOf(const Condition& goal) {
    return goal.Values[AmountIndex(goal)];
}

std::vector<int> SubjectOf(const Condition& goal) {
    std::vector<int> subject = goal.Values;
    subject.erase(subject.begin() + static_cast<std::ptrdiff_t>(AmountIndex(goal)));
    return subject;
}

int ProgressOf(const Game& game, const Condition& goal) {
    const auto progress = game.State.GoalProgress.find(goal.Id);
    return progress == game.State.GoalProgress.end() ? 0 : progress->second;
}

std::vector<const Condition*> RunningGoals(const Game& game, ConditionKind kind, const std::vector<int>& subject) {
    std::vector<const Condition*> goals;
    const auto offer = [&](const Condition& goal) {
        if (goal.Kind == kind && SubjectOf(goal) == subject) goals.push_back(&goal);
    };
    for (const auto& [questId, status] : game.State.Quests) {
        const Quest* quest = FindBy(game.Tables.Quests, &Quest::Id, questId);
        if (quest && status == QuestStatus::Running) std::ranges::for_each(quest->Goals, offer);
    }
    for (const Achievement& achievement : game.Tables.Achievements) offer(achievement.Goal);
    return goals;
}

int FinishedBuildings(const Player& player, int typeId, int leastLevel) {
    return static_cast<int>(std::ranges::count_if(player.Buildings, [&](const Building& building) {
        return building.TypeId == typeId && building.Level >= leastLevel && !building.WorkEndsAt;
    }));
}

/// As the game shows it: with those who live off the road.
int PopulationOf(const Game& game) {
    int population = 0;
    for (const Building& building : game.State.Buildings) population += game.WorkingLevelOf(building).Population;
    return population;
}

bool IsMet(const Game& game, const Condition& goal) {
    using enum ConditionKind;
    const Player& player = game.State;
    const std::vector<int>& values = goal.Values;
    switch (goal.Kind) {
        case PlayerLevel: return player.Level >= AmountOf(goal);
        case Population: return PopulationOf(game) >= AmountOf(goal);
        case Happiness: return Survey(game).Happiness() >= AmountOf(goal);
        case HaveBuilding: return FinishedBuildings(player, values.at(0), values.at(1)) > 0;
        case OwnBuildings: return FinishedBuildings(player, values.at(0), values.at(1)) >= AmountOf(goal);
        case QuestsCollected:
            return std::ranges::count(player.Quests | std::views::values, QuestStatus::Collected) >= AmountOf(goal);
        default: return IsCountReached(game, goal);
    }
}

}  // namespace

void CountTowardsGoals(Game& game, ConditionKind kind, int amount, const std::vector<int>& subject) {
    for (const Condition* goal : RunningGoals(game, kind, subject)) {
        int& progress = game.State.GoalProgress[goal->Id];
        progress += std::min(amount, AmountOf(*goal) - progress);
    }
}

void RaiseGoals(Game& game, ConditionKind kind, int reached) {
    for (const Condition* goal : RunningGoals(game, kind, {})) {
        int& progress = game.State.GoalProgress[goal->Id];
        progress = std::clamp(reached, progress, std::max(progress, AmountOf(*goal)));
    }
}

Condition WithProgress(const Game& game, Condition goal) {
    goal.Values[AmountIndex(goal)] = ProgressOf(game, goal);
    return goal;
}

bool IsCountReached(const Game& game, const Condition& goal) {
    return game.State.GoalProgress.contains(goal.Id) && ProgressOf(game, goal) >= AmountOf(goal);
}

void NoteAchievementsReached(Game& game) {
    for (const Achievement& achievement : game.Tables.Achievements) {
        if (IsMet(game, achievement.Goal)) game.State.AchievementsReached.insert(achievement.Id);
    }
}

}  // namespace tarvello::server
