/*
 * Evaluates conditions about the player: level, finished quests, time, social login and friends.
 * Where the current state can be read, it is read anew instead of being built up from events.
 * Several conditions therefore add their listener first and check right after, so that meeting the
 * target at once also ends the listener just added.
 */
#include "quests/conditions/PlayerConditions.h"

#include <algorithm>

#include "client/localization/LocalizationUtils.h"
#include "core/logging/Logging.h"
#include "core/time/ITimerManager.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/PlayerSignals.h"
#include "model/quests/IUserQuestData.h"
#include "model/quests/QuestSignals.h"
#include "net/login/IClientTime.h"
#include "net/login/LoginSignals.h"

namespace tarvello {

void UserLevelAchivedCondition::StartEvaluateCondition() {
    jUserLevelUpSignal->AddListener(_waiting, [this] {
        if (CheckLevel()) ReportProgress();
    });
    // Has to come after AddListener: a level that is already high enough then ends the new
    // listener too, which would otherwise stay behind on a met condition.
    CheckLevel();
}

std::string UserLevelAchivedCondition::Description() const {
    // A stored target of 4 is shown as level 5.
    return Format(Condition::Description(), TargetUserLevel() + 1);
}

bool UserLevelAchivedCondition::CheckLevel() {
    return CountTo(jPlayerProfile->CurrentLevelData().CurrentLevel);
}

std::vector<int> TargetUserLevels(const ConditionList& conditions) {
    std::vector<int> levels;
    for (const ConditionPtr& condition : conditions) {
        // Conditions of other kinds fail the cast and are skipped, so the result can be shorter
        // than the list or empty.
        if (const auto* level = dynamic_cast<const UserLevelAchivedCondition*>(condition.get()))
            levels.push_back(level->TargetUserLevel());
    }
    return levels;
}

void MQuestsCompletedCondition::StartEvaluateCondition() {
    jSignalOnQuestComplete->AddListener(_waiting, this, &MQuestsCompletedCondition::Recount);
    Recount();
}

// Counts from scratch, so a signal that comes twice does not count a quest twice. Quests that are
// Achived but not yet Completed are left out.
void MQuestsCompletedCondition::Recount() {
    if (!CountTo(std::ranges::count(jUserQuestData->UserQuestsData, UserQuestStates::Completed, &IQuest::QuestState)))
        ReportProgress();
}

void CertainQuestDoneCondition::StartEvaluateCondition() {
    jSignalOnQuestAchive->AddListener(_waiting, this, &CertainQuestDoneCondition::CheckQuest);
}

std::string CertainQuestDoneCondition::Description() const {
    return Format(Condition::Description(), LocalizationUtils::GetQuestTitle(QuestId()));
}

// A quest that cannot be found counts as not done. The result works both ways: a quest that is no
// longer done takes the condition back to unmet. Progress is reported in either case.
void CertainQuestDoneCondition::CheckQuest() {
    using enum UserQuestStates;
    const QuestPtr quest = jUserQuestData->GetQuestById(QuestId());
    const bool isDone = quest && (quest->QuestState == Achived || quest->QuestState == Completed);
    isDone ? Achieve() : SetAchived(false);
    ReportProgress();
}

void DateTimeCondition::StartEvaluateCondition() {
    // A condition that is already met needs no timer. The timer is tied to _waiting like a
    // listener.
    if (!IsAchived()) jTimerManager->StartServerTimer(Time(), {_waiting, [this] { Achieve(); }});
}

int64_t DateTimeCondition::TimeLeft() const {
    const int64_t now = jClientTime->LocalTime();
    // With a time of 100, a clock at 70 leaves 30 and a clock at 130 leaves 0, never a negative
    // number.
    return Time() > now ? Time() - now : 0;
}

void ResearchCondition::StartEvaluateCondition() {
    Logging::LogWarning(LoggingChannel::Debug, "Condition not implemented");
}

void LoginSocialNetworkCondition::InitLocalStateData() {
    // Sets the state outright, so a player who is logged in to neither network gets an unmet
    // condition here, whatever was stored.
    SetAchived(jPrimarySocial->IsUserAuthorized() || jSecondarySocial->IsUserAuthorized());
}

void LoginSocialNetworkCondition::StartEvaluateCondition() {
    jSignalOnSocialConnectAction->AddListener(_waiting, [this](const AuthorizeResult& result) {
        // A failed or cancelled login changes nothing, and the condition goes on listening.
        if (result.IsAuthorized) Achieve();
    });
}

void AmountFriendsCondition::InitLocalStateData() {
    // Starts from zero, as the number of friends is not known here; it comes later through the
    // listener that StartEvaluateCondition adds.
    SetCount(0);
    if (jSocialNetworkCommunicator->IsUserAuthorized()) jSocialNetworkCommunicator->LoadUserFriends({});
    ReportProgress();
}

void AmountFriendsCondition::StartEvaluateCondition() {
    jOnFriendsUpdatedSignal->AddListener(_waiting, [this](int friends) {
        // A number equal to the count is dropped without a check or a report.
        if (friends != Count() && !CountTo(friends)) ReportProgress();
    });
}

void InviteFriendsCondition::InitLocalStateData() {
    // The city's statistic replaces the count, so earlier invitations are included and may meet
    // the condition at once.
    CountTo(City().CityStatistics.SocialFriendsInvites);
}

void InviteFriendsCondition::StartEvaluateCondition() {
    jOnFriendInvitedSignal->AddListener(_waiting, [this] {
        if (Add(1)) ReportProgress();
    });
}

}  // namespace tarvello
