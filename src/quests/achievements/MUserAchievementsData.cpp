/*
 * Joins the balance's achievements with the player's record and sorts them into groups of tiers.
 * Init needs the balance loaded and the earned list read through Describe; it adds to the groups
 * without clearing them, so it is to be called once. The group key decides which achievements
 * share a place in the panel, and building marks mostly get a key of their own.
 */
#include "quests/achievements/MUserAchievementsData.h"

#include <algorithm>

#include "core/values/KnownIds.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/quests/AchievementSignals.h"
#include "platform/inject/Injector.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/values/Find.h"
#include "quests/conditions/PlayerConditions.h"

namespace tarvello {

namespace {

// The one HaveBuilding achievement that counts as a building mark.
constexpr int HospitalAchievementId = 164;

// Needs at least one condition, and IsBuildingMark already set. Achievements with the same key
// become tiers of one group, in the order of the balance.
int GetGroupKey(const Achievement& achievement) {
    const ICondition& condition = *achievement.AchiveConditions.front();
    const int kind = static_cast<int>(condition.ConditionType);
    const int id = achievement.AchievementID;
    switch (condition.ConditionType) {
        case ConditionTypes::ProductProduced:
        // One group per subject: kind 3 with subject 12 would give 3012. Keys of different kinds
        // stay apart as long as subjects are below 1000.
        case ConditionTypes::CoverAmountBuildingsByService: return condition.Subject() + kind * 1000;
        // A mark stands alone under its id, while the other level achievements share one group.
        case ConditionTypes::UserLevelAchived: return achievement.IsBuildingMark ? id + kind * 1000 : kind;
        // Integer division puts ten ids in a group: 120 to 129 all give 120000.
        case ConditionTypes::PopulationAmount: return id / 10 * 10000;
        case ConditionTypes::HaveBuilding: return achievement.IsBuildingMark ? id * 10000 : kind;
        default: return kind;
    }
}

}  // namespace

void MUserAchievementsData::Describe(Fields& fields) {
    fields("completed", _earnedAchievements);
}

void MUserAchievementsData::Init() {
    for (Achievement& achievement : jAchievementsData->Achievements) {
        // Both IsBuildingMark and GetGroupKey read the first condition, so an achievement without
        // one is left out of the groups.
        if (achievement.AchiveConditions.empty()) {
            Log::Error("Achievement {} has no condition", achievement.AchievementID);
            continue;
        }
        // Set first, because the group key and the requirement both depend on it. The loop takes a
        // plain reference so that the mark stays in the balance.
        achievement.IsBuildingMark = IsBuildingMark(achievement);

        const std::shared_ptr<IUserAchievement> progress = FindOrCreate(achievement.AchievementID);
        progress->InitWithProgress(achievement);
        progress->GroupKey = GetGroupKey(achievement);
        UserAchievements[progress->GroupKey].push_back(progress);
    }
    // Sent after the loop, so listeners find the groups complete.
    jSignalOnUserAchievmentsInit->Dispatch();
    OnAchievementsInitialize.Dispatch();
}

int MUserAchievementsData::EarnedAchievementsNumber() const {
    int count = 0;
    for (const auto& [key, tiers] : UserAchievements) {
        // Counts what is earned but not yet claimed, adding each bool as 0 or 1.
        for (const auto& tier : tiers) count += tier->IsEarned && !tier->IsCompleted();
    }
    return count;
}

// Being in the server's list is what makes an achievement earned. That object is reused with
// whatever was read into it; otherwise the injector supplies one, which needs its id set here.
std::shared_ptr<IUserAchievement> MUserAchievementsData::FindOrCreate(int achievementId) {
    const auto earned = FindPointerBy(_earnedAchievements, &IUserAchievement::BalanceID, achievementId);
    const auto progress = earned ? earned : jInjectionBinder->GetInstance<IUserAchievement>();
    progress->BalanceID = achievementId;
    progress->IsEarned = earned != nullptr;
    return progress;
}

bool MUserAchievementsData::IsBuildingMark(const Achievement& achievement) const {
    if (achievement.AchiveConditions.front()->ConditionType == ConditionTypes::HaveBuilding)
        return achievement.AchievementID == HospitalAchievementId;

    const std::vector<int> levels = TargetUserLevels(achievement.AchiveConditions);
    // A level goal is a mark when its first level is the one that unlocks any of these buildings:
    // if the metro opens at level 20, so is the goal of level 20. The empty check has to come
    // before front().
    return !levels.empty() &&
           std::ranges::any_of(std::array{Known::Metro, Known::Bazaar, Known::Seaport}, [&](Id_IMapObjectType type) {
               return jBuildingsUnlockService->GetBuildingUnlockLevel(type) == levels.front();
           });
}

}  // namespace tarvello
