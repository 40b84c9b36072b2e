#include "server/rules/Goals.h"

#include <algorithm>
#include <span>

namespace tarvello::server {

namespace {

bool Counts(ConditionKind kind) {
    using enum ConditionKind;
    constexpr ConditionKind Counting[] = {Produce,      ProduceAnything, ProducedInAll, BuyLand,        RenameCity,
                                          CollectTaxes, Construct,       OwnBuildings,  WinBurgerGames, SpinWheel};
    return std::ranges::count(Counting, kind) > 0;
}

int ProgressOf(const Game& game, const Condition& goal) {
    const auto progress = game.State.GoalProgress.find(goal.Id);
    return progress == game.State.GoalProgress.end() ? 0 : progress->second;
}

}  // namespace

void CountTowardsGoals(Game& game, ConditionKind kind, int amount, const std::vector<int>& subject) {
    for (const auto& [questId, status] : game.State.Quests) {
        if (status != QuestStatus::Running) continue;

        for (const Condition& goal : game.Tables.QuestById(questId).Goals) {
            const auto goalSubject = std::span(goal.Values).first(goal.Values.size() - 1);
            if (goal.Kind != kind || !std::ranges::equal(goalSubject, subject)) continue;

            int& progress = game.State.GoalProgress[goal.Id];
            progress += std::min(amount, goal.Values.back() - progress);
        }
    }
}

Condition WithProgress(const Game& game, Condition goal) {
    if (Counts(goal.Kind)) goal.Values.back() = ProgressOf(game, goal);
    return goal;
}

bool IsCountReached(const Game& game, const Condition& goal) {
    return Counts(goal.Kind) && ProgressOf(game, goal) >= goal.Values.back();
}

}  // namespace tarvello::server
