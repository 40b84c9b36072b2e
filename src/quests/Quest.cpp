/*
 * Moves a quest through its states: Unavailable, Avaliable, InProgress, Achived, Completed.
 * Conditions drive it as far as Achived through their signals, and `CollectAward` takes the last
 * step. Each transition first checks the current state, so late or repeated signals do nothing,
 * and server calls on the way to Achived go out without waiting for an answer. `InitFromPrototype`
 * must supply the conditions before `InitUserQuest` matches saved progress to them. The quest must
 * be owned by a shared pointer, since its signals carry `shared_from_this()`.
 */
#include "quests/Quest.h"

#include <algorithm>

#include "client/localization/LocalizationUtils.h"
#include "core/logging/Logging.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerProfile.h"
#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"
#include "platform/values/Find.h"

namespace tarvello {

namespace {

bool AreAllMet(const ConditionList& conditions) {
    // An empty list counts as met.
    return std::ranges::all_of(conditions, &ICondition::IsAchived);
}

ConditionPtr FindCondition(const ConditionList& conditions, int id) {
    return FindPointerBy(conditions, &ICondition::ConditionId, id);
}

}  // namespace

void Quest::Describe(Fields& fields) {
    fields("quest_id", QuestId)("title", Name)("bss_id", BusinessSector)("show", IsDialogShow);
    fields("conditions_unlock", UnlockConditions)("conditions_achieve", AchiveConditions);
    fields("award_actions", AwardActions)("gift_box_type", GiftBoxType);
    // These two hold the player's own progress; the fields above define the quest.
    fields("status", QuestState)("conditions_current_achieve", AchiveConditionsStates);
}

void Quest::InitServerData() {
    for (const ConditionList* conditions : {&UnlockConditions, &AchiveConditions}) {
        for (const ConditionPtr& condition : *conditions) {
            condition->SectorsType = BusinessSector;
            condition->InitServerBalanceData();
        }
    }
    // Qualified because the member of the same name hides the free function.
    tarvello::InitServerData(AwardActions);
}

// Takes over the definition only. `QuestState` and `AchiveConditionsStates` stay as they are, so
// progress already loaded survives.
void Quest::InitFromPrototype(const IQuest& prototype) {
    QuestId = prototype.QuestId;
    Name = prototype.Name;
    BusinessSector = prototype.BusinessSector;
    IsDialogShow = prototype.IsDialogShow;
    GiftBoxType = prototype.GiftBoxType;
    UnlockConditions = prototype.UnlockConditions;
    AchiveConditions = prototype.AchiveConditions;
    AwardActions = prototype.AwardActions;
}

void Quest::InitUserQuest() {
    for (const ConditionPtr& condition : AchiveConditions) {
        // A condition without saved progress joins the list, so that completion depends on it too.
        if (!FindCondition(AchiveConditionsStates, condition->ConditionId)) AchiveConditionsStates.push_back(condition);
    }
    for (const ConditionPtr& condition : AchiveConditionsStates) RestoreProgress(*condition);

    if (QuestState == UserQuestStates::Unavailable) {
        AwaitUnlocking();
    } else {
        // An InProgress quest whose restored conditions are all met is finished here at once. For
        // an Avaliable one this call does nothing, and `StartQuest` acts instead.
        OnAchieveConditionStateChanged();
        StartQuest();
    }
}

void Quest::RestoreProgress(ICondition& condition) {
    const ConditionPtr twin = FindCondition(AchiveConditions, condition.ConditionId);
    // Saved progress for a condition that the definition no longer has cannot be restored, and
    // stops the initialisation.
    if (!twin) throw std::runtime_error(fmt::format("Condition {} is not in the balance", condition.ConditionId));

    condition.InitFromPrototype(*twin);
    // An Avaliable quest takes neither branch: its conditions are watched once `StartQuest` runs.
    if (QuestState == UserQuestStates::InProgress) {
        condition.InitServerStatesData();
        Watch(condition);
    } else if (QuestState == UserQuestStates::Achived) {
        condition.InitAchievedStateData();
    }
}

void Quest::AwaitUnlocking() {
    for (const ConditionPtr& condition : UnlockConditions) {
        // Listens before evaluation starts, so a condition that reports at once is heard.
        condition->SignalOnAchived.AddListener(_watching, this, &Quest::OnUnlockConditionStateChanged);
        condition->StartEvaluateCondition();
        condition->InitLocalStateData();
    }
}

void Quest::Watch(ICondition& condition) {
    condition.SignalOnAchived.AddListener(_watching, this, &Quest::OnAchieveConditionStateChanged);
    condition.StartEvaluateCondition();
}

void Quest::OnUnlockConditionStateChanged() {
    // Runs for each unlock condition that reports, but goes on only when the last one is met.
    if (QuestState != UserQuestStates::Unavailable || !AreAllMet(UnlockConditions)) return;

    jServerCommunicator->VerifyQuestUnlocked(QuestId, {});
    QuestState = UserQuestStates::Avaliable;
    // Unlocking and achieving share `_watching`, so the old listeners must go before `StartQuest`
    // adds the new ones.
    _watching.Reset();
    jSignalOnQuestUnlock->Dispatch(shared_from_this());
    StartQuest();
}

void Quest::StartQuest() {
    if (QuestState != UserQuestStates::Avaliable) return;

    jServerCommunicator->StartQuest(QuestId, {});
    // Must come before `Watch`: a condition that reports during its evaluation would otherwise be
    // ignored, as the handler accepts only InProgress.
    QuestState = UserQuestStates::InProgress;
    for (const ConditionPtr& condition : AchiveConditionsStates) Watch(*condition);
    jSignalOnQuestStart->Dispatch(shared_from_this());
}

void Quest::OnAchieveConditionStateChanged() {
    if (QuestState != UserQuestStates::InProgress || !AreAllMet(AchiveConditionsStates)) return;

    Logging::Log(LoggingChannel::Debug, fmt::format("{} is complete!", QuestId));
    jServerCommunicator->VerifyQuestFinished(QuestId, {});
    QuestState = UserQuestStates::Achived;
    _watching.Reset();
    jSignalOnQuestAchive->Dispatch(shared_from_this());
}

void Quest::CollectAward() {
    if (QuestState != UserQuestStates::Achived) return;

    // Leaves Achived before the request goes out, so a second call returns early and the award is
    // requested once.
    CompleteQuest();
    jServerCommunicator->CollectQuest(QuestId, jPlayerProfile->UserCity->Id, {this, &Quest::OnAwardsReceived});
}

void Quest::CompleteQuest() {
    QuestState = UserQuestStates::Completed;
    jSignalOnQuestComplete->Dispatch(shared_from_this());
}

// Runs on the server's answer, after `jSignalOnQuestComplete`. Listeners that need the awards
// already executed belong on `jSignalOnQuestCompletedOnServer`, dispatched last.
void Quest::OnAwardsReceived(const AwardList& awards) {
    for (const AwardPtr& award : awards) {
        award->InitServerData();
        award->Execute(AwardSourcePlace::QuestsAwards, std::to_string(QuestId));
    }
    jSignalOnQuestCompletedOnServer->Dispatch(shared_from_this(), awards);
}

std::string Quest::ToString() const {
    return fmt::format("{} (id: {})", LocalizationUtils::GetQuestTitle(QuestId), QuestId);
}

}  // namespace tarvello
