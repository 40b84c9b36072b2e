/*
 * Follows one achievement from its condition to its reward. InitWithProgress ties the balance's
 * condition to this object, which records the unlock and announces it to the server, the game and
 * the analytics. TakeAward then claims the reward, and the awards the server sends back are
 * executed in OnAwardsReceived.
 */
#include "quests/achievements/UserAchievement.h"

#include "model/analytics/AnalyticsSignals.h"
#include "model/analytics/CurrencyInfo.h"
#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"

namespace tarvello {

void UserAchievement::Describe(Fields& fields) {
    // The stored status tells whether the award was taken, not whether the achievement was earned.
    fields("achieve_id", BalanceID)("status", AwardTaken);
}

void UserAchievement::InitWithProgress(const Achievement& achievement) {
    _currentBalanceAchievement = &achievement;
    if (achievement.AchiveConditions.size() != 1) return Log::Error("Achievement must contain only one condition");

    ICondition& condition = *achievement.AchiveConditions.front();
    condition.InitLocalStateData();
    // An earned achievement marks its condition as met quietly, so the unlock isn't announced
    // again.
    if (IsEarned) return condition.InitAchievedStateData();

    // Must come before the start, which can meet the condition at once.
    condition.SignalOnAchived.AddListener(this, &UserAchievement::OnUnlockConditionStateChange);
    condition.StartEvaluateCondition();

    // The city's statistics may have met it while nobody was listening.
    if (condition.IsAchived()) OnUnlockConditionStateChange();
}

void UserAchievement::OnUnlockConditionStateChange() {
    // Start and the check after it can both report the same unlock; only the first call gets
    // through.
    if (std::exchange(IsEarned, true)) return;

    jServerCommunicator->VerifyAchievementUnlocked(BalanceID, {});
    jSignalOnUserAchievementUnlocked->Dispatch();
    jAnalyticsAchievementUnlock->Dispatch(*this);
}

void UserAchievement::TakeAward(Callback<>, Callback<> failed) {
    if (!IsEarned || IsCompleted()) return failed();

    jServerCommunicator->TakeAchievementAward(BalanceID, {this, &UserAchievement::OnAwardsReceived});
    // Marked and announced without waiting for the reply. The signal carries the balance's awards,
    // while the ones granted come from the server.
    AwardTaken = 1;
    jSignalOnAwardTaken->Dispatch(*this, _currentBalanceAchievement->AwardActions);
}

void UserAchievement::OnAwardsReceived(const AwardList& awards) {
    for (const AwardPtr& award : awards) {
        // Reads the count and other parameters that Execute relies on.
        award->InitServerData();
        award->Execute(AwardSourcePlace::AchievementReward, std::to_string(BalanceID));
        jSignalOnActionWithCurrency->Dispatch(*CurrencyInfo::GetInfoFromAwardType(
            *award, CurrencyIncomesActions::Achievements, _currentBalanceAchievement->Title()));
    }
}

}  // namespace tarvello
