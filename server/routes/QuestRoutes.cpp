/*
 * Lists quests and achievements, moves quests from one status to the next and pays out awards. The
 * handlers that claim first take an award from its rule and then grant it, so the answer describes
 * exactly what was taken. Quest definitions come from the balance, while their statuses come from
 * the player's state.
 */
#include "server/base/Find.h"
#include "server/routes/Routes.h"
#include "server/rules/Awards.h"
#include "server/rules/Goals.h"
#include "server/rules/Wallet.h"
#include "server/wire/ConditionJson.h"

namespace tarvello::server {
namespace {

/// Collected quests are listed too: the game would unlock one that is missing again.
Json Quests(Game& game, const Request&) {
    Json::Array quests;
    for (const auto& [id, status] : game.State.Quests) {
        const Quest* quest = FindBy(game.Tables.Quests, &Quest::Id, id);
        if (!quest) continue;  // The balance has it no longer.
        // Once a quest is Achieved or beyond, each goal is reported as reached, even if its
        // present count has fallen below the target. The comparison relies on the order of the
        // QuestStatus values.
        const Json goals =
            ArrayOf(quest->Goals, [&, achieved = status >= QuestStatus::Achieved](const Condition& goal) {
                return ConditionJson(WithProgress(game, goal), achieved || IsCountReached(game, goal));
            });
        quests.emplace_back(Json::Object{{"quest_id", id}, {"status", status}, {"conditions_current_achieve", goals}});
    }
    return Json::Object{{"available", quests}, {"part_available", Json::Array()}};
}

Json Achievements(Game& game, const Request&) {
    const Player& player = game.State;
    Json::Array completed;
    for (const Achievement& achievement : game.Tables.Achievements) {
        // Taken wins over reached: a taken award gives status 1, one reached but not taken gives
        // 0, and an achievement in neither set is left out.
        const bool isTaken = player.AchievementsTaken.contains(achievement.Id);
        if (isTaken || player.AchievementsReached.contains(achievement.Id))
            completed.emplace_back(Json::Object{{"achieve_id", achievement.Id}, {"status", isTaken ? 1 : 0}});
    }
    return Json::Object{{"completed", completed}};
}

Router::Handler AdvanceTo(QuestStatus status) {
    // The status is captured when the route is added, so one function serves three routes that
    // differ only in their target.
    return [status](Game& game, const Request& request) -> Json {
        AdvanceQuest(game, request.Int("quest_id"), status);
        return true;
    };
}

Json Award(Game& game, const Goods& award) {
    Grant(game, award);
    return AwardsJson(award);
}

Json ClaimOne(Game& game, const Request& request) {
    // Every type but "achieve" is treated as a quest, including a missing one if Field gives
    // something else for it.
    const auto take = request.Field("type") == "achieve" ? TakeAchievementAward : TakeQuestAward;
    return Award(game, take(game, request.Int("id")));
}

Json ClaimSeveral(Game& game, const Request& request) {
    Json::Object awards;
    int experience = 0;  // Comes in one piece, since of several levels gained at once only the last brings a gift.
    for (const int id : request.Ints("quests")) {
        Goods award = TakeQuestAward(game, id);
        // Has to be written before the next line empties the experience, so each quest still shows
        // its own share. Awards with 30 and 50 experience are listed as 30 and 50 but granted as a
        // single 80 after the loop.
        awards.emplace_back(std::to_string(id), AwardsJson(award));
        experience += std::exchange(award.Experience, 0);
        Grant(game, award);
    }
    // Runs for an empty list too, then with 0 experience.
    Grant(game, {.Experience = experience});
    return awards;
}

Json ClaimDailyBonus(Game& game, const Request& request) {
    return Award(game, TakeDailyBonus(game, request.Int("day")));
}

}  // namespace

void AddQuestRoutes(Router& router) {
    router.Get("/v1/quest/player-quest", Quests);
    router.Get("/v1/quest/player-quest/{quest_id}", AdvanceTo(QuestStatus::Available));
    router.Post("/v1/quest/player-quest", AdvanceTo(QuestStatus::Running));
    router.Put("/v1/quest/player-quest/{quest_id}", AdvanceTo(QuestStatus::Achieved));
    router.Get("/v1/quest/player-achieve", Achievements);
    router.Put("/v1/quest/player-award/{id}", ClaimOne);
    router.Post("/v1/quest/player-award", ClaimSeveral);
    router.Put("/v1/quest/daily-bonus/{day}", ClaimDailyBonus);
}

}  // namespace tarvello::server
