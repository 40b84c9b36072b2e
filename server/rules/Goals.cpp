#include "server/rules/Goals.h"

#include <algorithm>

namespace tarvello::server {

namespace {

bool Counts(ConditionKind kind) {
    using enum ConditionKind;
    constexpr ConditionKind Counting[] = {Produce,      ProduceAnything, ProducedInAll, BuyLand,        RenameCity,
                                          CollectTaxes, Construct,       OwnBuildings,  WinBurgerGames, SpinWheel,
                                          SendOrders,   CookMeals,       FillFoodBar};
    return std::ranges::count(Counting, kind) > 0;
}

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
    for (const auto& [questId, status] : game.State.Quests) {
        if (status != QuestStatus::Running) continue;
        for (const Condition& goal : game.Tables.QuestById(questId).Goals) {
            if (goal.Kind == kind && SubjectOf(goal) == subject) goals.push_back(&goal);
        }
    }
    return goals;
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
    if (Counts(goal.Kind)) goal.Values[AmountIndex(goal)] = ProgressOf(game, goal);
    return goal;
}

bool IsCountReached(const Game& game, const Condition& goal) {
    return Counts(goal.Kind) && ProgressOf(game, goal) >= AmountOf(goal);
}

}  // namespace tarvello::server
