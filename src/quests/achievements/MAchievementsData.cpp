/*
 * Loads the achievements and answers for their texts and progress. LoadData stores the list,
 * readies its conditions and awards, and only then calls back. Texts are looked up by id at each
 * call, so they follow a change of language.
 */
#include "quests/achievements/MAchievementsData.h"

#include "client/localization/LocalizationUtils.h"
#include "net/IServerCommunicator.h"
#include "platform/values/Find.h"

namespace tarvello {

std::string Achievement::Title() const {
    // The id completes the key: 164 gives "Achievments/OBJECT_ACHIEVEMENT_164". The spelling is
    // part of the key.
    return LocalizationUtils::LocalizeL2(fmt::format("Achievments/OBJECT_ACHIEVEMENT_{}", AchievementID));
}

std::string Achievement::Description() const {
    return LocalizationUtils::LocalizeL2(fmt::format("Achievments/OBJECT_ACHIEVEMENT_DSCR_{}", AchievementID));
}

Requirement Achievement::GetConditionRequirement() const {
    if (AchiveConditions.empty()) return {};
    const ICondition& condition = *AchiveConditions.front();
    // A building mark is all or nothing: it reads 0/1 until its condition is met and then 1/1,
    // where another achievement would show its count, such as 4/10.
    return IsBuildingMark ? Requirement{0, 1, condition.IsAchived() ? 1 : 0} : condition.GetConditionRequirement();
}

void MAchievementsData::LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) {
    server.LoadAchievementsData({this, [this, callback](const std::vector<Achievement>& achievements) {
                                     Achievements = achievements;
                                     for (const Achievement& achievement : Achievements) {
                                         for (const ConditionPtr& condition : achievement.AchiveConditions)
                                             condition->InitServerBalanceData();
                                         InitServerData(achievement.AwardActions);
                                     }
                                     callback(*this);
                                 }});
}

const Achievement* MAchievementsData::GetAchievementByID(int achievementId) const {
    // Points into Achievements, so it holds only until that list is next assigned. Null for an
    // unknown id.
    return FindBy(Achievements, &Achievement::AchievementID, achievementId);
}

}  // namespace tarvello
