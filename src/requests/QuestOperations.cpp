/*
 * Sends the requests for quests and achievements. A quest is checked for being unlocked, started,
 * checked for being finished and then collected, each step being its own request. Awards for both
 * kinds come from the same path, and the two methods that collect a single award turn a missing
 * list into an empty one.
 */
#include "model/quests/IUserAchievementsData.h"
#include "model/quests/IUserQuestData.h"
#include "net/login/IClientTime.h"
#include "requests/ServerCommunicator.h"

namespace tarvello {

namespace {

// Lets a callback that wants a list be used with SyncOrNone, which can pass null. The caller is
// called either way, with an empty list for null. The conditional yields a temporary in both
// cases, so the reference is valid only during the call and must be copied to be kept.
Callback<const AwardList*> NoneAsEmpty(const Callback<const AwardList&>& callback) {
    return {callback.GetOwner(), [callback](const AwardList* awards) { callback(awards ? *awards : AwardList{}); }};
}

}  // namespace

void ServerCommunicator::LoadUserQuestsData(Callback<IUserQuestData&> callback) {
    Get("/v1/quest/player-quest").Sync(callback);
}

void ServerCommunicator::VerifyQuestUnlocked(int questId, Callback<> callback) {
    Get("/v1/quest/player-quest/{}", questId).Ignore(callback);
}

void ServerCommunicator::StartQuest(int questId, Callback<> callback) {
    // The UTC offset is read anew for each request, here and in VerifyQuestFinished.
    Post("/v1/quest/player-quest")
        .Field("quest_id", questId)
        .Field("offset", jClientTime->UtcOffset())
        .Ignore(callback);
}

void ServerCommunicator::VerifyQuestFinished(int questId, Callback<> callback) {
    Put("/v1/quest/player-quest/{}", questId).Field("offset", jClientTime->UtcOffset()).Ignore(callback);
}

void ServerCommunicator::CollectQuest(int questId, Id_IUserCity city, Answer<AwardList> callback) {
    Put("/v1/quest/player-award/{}", questId).Field("id", questId).InCity(city).SyncOrNone(NoneAsEmpty(callback));
}

void ServerCommunicator::CollectQuestsAwards(const std::vector<int>& questIds,
                                             AnswerOrNone<OrderedMap<int, AwardList>> callback) {
    // The callback goes in unwrapped, so unlike in CollectQuest the caller has to deal with a
    // missing answer itself.
    Post("/v1/quest/player-award").Field("quests", IStringSerializer::Serialize(questIds)).SyncOrNone(callback);
}

void ServerCommunicator::LoadUserAchievementsData(Callback<IUserAchievementsData&> callback) {
    Get("/v1/quest/player-achieve").Async(callback);
}

void ServerCommunicator::VerifyAchievementUnlocked(int, Callback<> callback) {
    // No request is made, so the callback runs before this method returns, and the id plays no
    // part.
    callback();
}

void ServerCommunicator::TakeAchievementAward(int achievementId, Answer<AwardList> callback) {
    // The "type" field is needed because quests use this path too: quest 5 and achievement 5 both
    // go to player-award/5.
    Put("/v1/quest/player-award/{}", achievementId)
        .Field("id", achievementId)
        .Field("type", "achieve")
        .Logged("TakeAchievementAward: ")
        .SyncOrNone(NoneAsEmpty(callback));
}

}  // namespace tarvello
