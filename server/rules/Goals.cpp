/*
 * Keeps the counts that quests and achievements are measured by, and judges whether their goals
 * are met. CountTowardsGoals and RaiseGoals both go through Count, which writes two maps keyed by
 * goal id: GoalProgress for running quests and achievements, GoalsEver for the goals of each
 * quest, running or not. What can be read from the city itself, such as population or land, is
 * worked out on demand in IsMet. The checks on what the game reports combine both sources.
 */
#include "server/rules/Goals.h"

#include <algorithm>

#include "server/rules/Food.h"
#include "server/rules/Survey.h"

namespace tarvello::server {

namespace {

// Values must not be empty, since size() - 1 would wrap around.
size_t AmountIndex(const Condition& goal) {
    return goal.Kind == ConditionKind::SendOrders ? 0 : goal.Values.size() - 1;
}

int AmountOf(const Condition& goal) {
    return goal.Values[AmountIndex(goal)];
}

// Leaves what is counted: {7, 20} gives {7}, while for SendOrders {5, 2} gives {2}. A goal that
// holds nothing but its amount has the empty subject, which is also the default in
// CountTowardsGoals.
std::vector<int> SubjectOf(const Condition& goal) {
    std::vector<int> subject = goal.Values;
    subject.erase(subject.begin() + static_cast<std::ptrdiff_t>(AmountIndex(goal)));
    return subject;
}

int ValueOrZero(const std::map<int, int>& counts, int id) {
    const auto count = counts.find(id);
    return count == counts.end() ? 0 : count->second;
}

bool IsReachedIn(const std::map<int, int>& counts, const Condition& goal) {
    return counts.contains(goal.Id) && counts.at(goal.Id) >= AmountOf(goal);
}

/// `advance` makes the new count of the old one. It never falls, nor passes the amount.
void Count(Game& game, ConditionKind kind, const std::vector<int>& subject, const auto& advance) {
    Player& player = game.State;
    const auto countIn = [&](std::map<int, int>& counts, const Condition& goal) {
        if (goal.Kind != kind || SubjectOf(goal) != subject) return;
        // The first count creates the entry, starting from 0.
        int& reached = counts[goal.Id];
        // The cap is applied in 64 bits, before the cast, so a large sum cannot overflow an int.
        // With an amount of 10 and 8 reached, adding 5 gives 13 and is stored as 10; a raise to 3
        // leaves the 8.
        reached = std::max(reached, static_cast<int>(std::min<std::int64_t>(advance(reached), AmountOf(goal))));
    };
    for (const Quest& quest : game.Tables.Quests) {
        const bool isRunning = player.Quests.contains(quest.Id) && player.Quests.at(quest.Id) == QuestStatus::Running;
        for (const Condition& goal : quest.Goals) {
            // Counted whatever the quest's status, so that MayBeReached can accept what was done
            // before the quest started.
            countIn(player.GoalsEver, goal);
            if (isRunning) countIn(player.GoalProgress, goal);
        }
    }
    // Achievements have no start to wait for, so their goals count from the beginning.
    for (const Achievement& achievement : game.Tables.Achievements) countIn(player.GoalProgress, achievement.Goal);
}

// Values holds the type first and the least level second. With `finished`, a building whose work
// still runs is left out, whatever its level.
int BuildingsOf(const Player& player, const Condition& goal, bool finished) {
    return static_cast<int>(std::ranges::count_if(player.Buildings, [&](const Building& building) {
        return building.TypeId == goal.Values.at(0) && building.Level >= goal.Values.at(1) &&
               !(finished && building.WorkEndsAt);
    }));
}

std::int64_t UnitsProduced(const Player& player) {
    std::int64_t units = 0;
    for (const auto& [product, amount] : player.Produced) units += amount;
    return units;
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
            // Quests that are achieved but not yet collected do not count here.
            return std::ranges::count(player.Quests, QuestStatus::Collected,
                                      [](auto& quest) { return quest.second; }) >= AmountOf(goal);
        // The game, too, starts these from the city's statistics.
        case Produce: return ValueOrZero(player.Produced, goal.Values.at(0)) >= AmountOf(goal);
        case ProducedInAll: return UnitsProduced(player) >= AmountOf(goal);
        case BuyLand: return std::ssize(player.BoughtLand) >= AmountOf(goal);
        // The other kinds leave no trace in the city, so only their stored count can tell.
        default: return IsCountReached(game, goal);
    }
}

}  // namespace

void CountTowardsGoals(Game& game, ConditionKind kind, int amount, const std::vector<int>& subject) {
    Count(game, kind, subject, [&](std::int64_t before) { return before + amount; });
}

void RaiseGoals(Game& game, ConditionKind kind, int reached) {
    // The old count is ignored, since Count itself keeps the higher of the two. The empty subject
    // means that only goals with the amount as their sole value are touched.
    Count(game, kind, {}, [&](int) { return reached; });
}

Condition WithProgress(const Game& game, Condition goal) {
    // The goal came by value, so the tables keep their amount. With 12 counted, {7, 20} becomes
    // {7, 12}.
    goal.Values[AmountIndex(goal)] = ValueOrZero(game.State.GoalProgress, goal.Id);
    return goal;
}

bool IsCountReached(const Game& game, const Condition& goal) {
    return IsReachedIn(game.State.GoalProgress, goal);
}

bool MayHaveOpened(const Game& game, const Condition& condition) {
    using enum ConditionKind;
    const std::map<int, QuestStatus>& quests = game.State.Quests;
    // This is a quest's id only for QuestDone; for the level and the population the same place
    // holds the amount.
    const int questId = condition.Values.at(0);
    switch (condition.Kind) {
        case PlayerLevel:
        case Population: return IsMet(game, condition);
        // The comparison relies on the order of QuestStatus: whatever ranks from Achieved upwards
        // is done.
        case QuestDone: return quests.contains(questId) && quests.at(questId) >= QuestStatus::Achieved;
        default: return true;
    }
}

bool MayBeReached(const Game& game, const Condition& goal) {
    using enum ConditionKind;
    const Player& player = game.State;
    const bool isCounted = IsCountReached(game, goal) || IsReachedIn(player.GoalsEver, goal);
    switch (goal.Kind) {
        case PlayerLevel:
        case QuestsCollected:
        case QuestDone:
        case Population:
        case Happiness: return true;
        case BuyChests:
        case SpendGoldAtBazaar: return true;  // The game reports the goal before the chest that it was reached with.
        // Unlike IsMet, this and the next case accept a building whose work still runs.
        case HaveBuilding: return BuildingsOf(player, goal, false) > 0;
        case OwnBuildings: return BuildingsOf(player, goal, false) >= AmountOf(goal);
        // These may be reached by what was done before the server kept all counts.
        case RenameCity: return isCounted || player.CityName != game.Tables.Start.Name;
        case FillFoodBar: return isCounted || FoodPercent(game) >= AmountOf(goal);
        default: return isCounted;
    }
}

void NoteAchievementsReached(Game& game) {
    for (const Achievement& achievement : game.Tables.Achievements) {
        // Ids are only ever added here, so repeated calls do no harm and a later loss changes
        // nothing.
        if (IsMet(game, achievement.Goal)) game.State.AchievementsReached.insert(achievement.Id);
    }
}

}  // namespace tarvello::server
