/*
 * Keeps the record of what a player has earned and collected. Quests climb through ordered
 * statuses, while achievements and daily bonuses are checked against the sets and times in the
 * player's state. The functions that take an award first record it there and then return a
 * reference into the tables, so nothing is granted here.
 */
#include "server/rules/Awards.h"

#include "server/rules/Goals.h"

namespace tarvello::server {

void AdvanceQuest(Game& game, int questId, QuestStatus status) {
    const Quest& quest = game.Tables.QuestById(questId);
    QuestStatus& stored = game.State.Quests[questId];
    // A repeated or late report of a lower status ends here quietly, before the checks.
    if (stored >= status) return;

    const auto isOpened = [&](const Condition& condition) { return MayHaveOpened(game, condition); };
    // A jump from below Available straight to Achieved has to pass both this check and the next
    // one.
    Require(stored >= QuestStatus::Available || std::ranges::all_of(quest.Unlock, isOpened), Status::NotAvailable,
            "The quest is still locked");
    const auto isBelieved = [&](const Condition& goal) { return MayBeReached(game, goal); };
    Require(status != QuestStatus::Achieved || std::ranges::all_of(quest.Goals, isBelieved), Status::NotAvailable,
            "The quest's goals are not reached");
    stored = status;
}

const Goods& TakeQuestAward(Game& game, int questId) {
    const Quest& quest = game.Tables.QuestById(questId);
    const auto status = game.State.Quests.find(questId);
    Require(status != game.State.Quests.end() && status->second == QuestStatus::Achieved, Status::NotAvailable,
            "The quest has no award waiting");
    status->second = QuestStatus::Collected;
    return quest.Award;
}

const Goods& TakeAchievementAward(Game& game, int achievementId) {
    const Achievement& achievement = game.Tables.AchievementById(achievementId);
    NoteAchievementsReached(game);
    Require(game.State.AchievementsReached.contains(achievementId), Status::NotAvailable, "It is not reached");
    Require(!game.State.AchievementsTaken.contains(achievementId), Status::NotAvailable, "The award is taken");
    game.State.AchievementsTaken.insert(achievementId);
    return achievement.Award;
}

const Goods& TakeDailyBonus(Game& game, int day) {
    Player& player = game.State;
    const int days = static_cast<int>(game.Tables.DailyBonus.size());
    // With 7 days, a BonusDay of 0 or 7 asks for day 1 and a BonusDay of 3 for day 4, so the day
    // is in range as an index below.
    Require(day == player.BonusDay % days + 1, Status::NotAvailable, "It is another day's turn");
    // After the last day the game offers the first at its next start, however soon that is.
    Require(day == 1 || game.IsDue(player.BonusTakenAt + SecondsPerDay), Status::WrongTime, "Today's bonus is taken");

    player.BonusDay = day;
    player.BonusTakenAt = game.Now;
    return game.Tables.DailyBonus[day - 1];
}

int SecondsSinceDailyBonus(const Game& game) {
    const Time seconds = game.Now - game.State.BonusTakenAt;
    if (game.State.BonusDay == 0 || seconds >= SecondsPerDay) return 0;
    // A bonus taken this very second gives 1, since 0 would mean that the next one is due.
    return static_cast<int>(std::max<Time>(seconds, 1));
}

}  // namespace tarvello::server
