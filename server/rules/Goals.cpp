#include "server/rules/Goals.h"

#include <algorithm>
#include <numeric>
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

int ValueOrZero(const std::map<int, int>& counts, int id) {
    const auto count = counts.find(id);
    return count == counts.end() ? 0 : count->second;
}

int ProgressOf(const Game& game, const Condition& goal) {
    return ValueOrZero(game.State.GoalProgress, goal.Id);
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

/// `advance` makes the new count of the old one. It never falls, nor passes the amount.
void Count(Game& game, ConditionKind kind, const std::vector<int>& subject, const auto& advance) {
    const auto count = [&](const Condition& goal, std::map<int, int>& counts) {
        int& reached = counts[goal.Id];
        reached = std::max(reached, static_cast<int>(std::min<std::int64_t>(advance(reached), AmountOf(goal))));
    };
    for (const Condition* goal : RunningGoals(game, kind, subject)) count(*goal, game.State.GoalProgress);
    for (const Quest& quest : game.Tables.Quests) {
        for (const Condition& goal : quest.Goals) {
            if (goal.Kind == kind && SubjectOf(goal) == subject) count(goal, game.State.GoalsEver);
        }
    }
}

int BuildingsOf(const Player& player, const Condition& goal, bool finished) {
    return static_cast<int>(std::ranges::count_if(player.Buildings, [&](const Building& building) {
        return building.TypeId == goal.Values.at(0) && building.Level >= goal.Values.at(1) &&
               !(finished && building.WorkEndsAt);
    }));
}

std::int64_t UnitsProduced(const Player& player) {
    const auto amounts = player.Produced | std::views::values;
    return std::accumulate(amounts.begin(), amounts.end(), std::int64_t{0});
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
    switch (goal.Kind) {
        case PlayerLevel: return player.Level >= AmountOf(goal);
        case Population: return PopulationOf(game) >= AmountOf(goal);
        case Happiness: return Survey(game).Happiness() >= AmountOf(goal);
        case HaveBuilding: return BuildingsOf(player, goal, true) > 0;
        case OwnBuildings: return BuildingsOf(player, goal, true) >= AmountOf(goal);
        case QuestsCollected:
            return std::ranges::count(player.Quests | std::views::values, QuestStatus::Collected) >= AmountOf(goal);
        // The game, too, starts these from the city's statistics.
        case Produce: return ValueOrZero(player.Produced, goal.Values.at(0)) >= AmountOf(goal);
        case ProducedInAll: return UnitsProduced(player) >= AmountOf(goal);
        case BuyLand: return std::ssize(player.BoughtLand) >= AmountOf(goal);
        default: return IsCountReached(game, goal);
    }
}

}  // namespace

void CountTowardsGoals(Game& game, ConditionKind kind, int amount, const std::vector<int>& subject) {
    Count(game, kind, subject, [&](std::int64_t before) { return before + amount; });
}

void RaiseGoals(Game& game, ConditionKind kind, int reached) {
    Count(game, kind, {}, [&](int) { return reached; });
}

Condition WithProgress(const Game& game, Condition goal) {
    goal.Values[AmountIndex(goal)] = ProgressOf(game, goal);
    return goal;
}

bool IsCountReached(const Game& game, const Condition& goal) {
    return game.State.GoalProgress.contains(goal.Id) && ProgressOf(game, goal) >= AmountOf(goal);
}

bool MayBeReached(const Game& game, const Condition& goal) {
    using enum ConditionKind;
    const Player& player = game.State;
    switch (goal.Kind) {
        case PlayerLevel:
        case QuestsCollected:
        case QuestDone:
        case Population:
        case Happiness: return true;
        case BuyChests:
        case SpendGoldAtBazaar: return true;  // The game reports the goal before the chest that it was reached with.
        case HaveBuilding: return BuildingsOf(player, goal, false) > 0;
        case OwnBuildings: return BuildingsOf(player, goal, false) >= AmountOf(goal);
        case RenameCity: return player.CityName != game.Tables.Start.Name || IsCountReached(game, goal);
        default: return IsCountReached(game, goal) || ValueOrZero(player.GoalsEver, goal.Id) >= AmountOf(goal);
    }
}

void NoteAchievementsReached(Game& game) {
    for (const Achievement& achievement : game.Tables.Achievements) {
        if (IsMet(game, achievement.Goal)) game.State.AchievementsReached.insert(achievement.Id);
    }
}

}  // namespace tarvello::server
