/*
 * Describes a quest in both of its roles: an entry of the balance, or the player's copy with its
 * own state. A quest can be filled from server data or from another quest, and `QuestState` then
 * tells how far it has come.
 */
#pragma once

#include "model/quests/IAwardAction.h"
#include "model/quests/ICondition.h"

namespace tarvello {

// Numbering starts at 1, so `InProgress` is 3, `Failed` is 6, and zero names no state.
NAMED_ENUM(UserQuestStates, Unavailable = 1, Avaliable, InProgress, Achived, Completed, Failed);

/// A quest of the balance, or the player's copy of one.
class IQuest {
public:
    virtual ~IQuest() = default;

    virtual void Describe(Fields& fields) = 0;

    virtual void InitServerData() = 0;
    virtual void InitFromPrototype(const IQuest& prototype) = 0;
    virtual void InitUserQuest() = 0;

    virtual void StartQuest() = 0;
    virtual void CollectAward() = 0;
    virtual void CompleteQuest() = 0;

    // A quest in `Achived`, finished but with its award still to collect, no longer counts as
    // active.
    bool IsActive() const {
        return QuestState == UserQuestStates::Avaliable || QuestState == UserQuestStates::InProgress;
    }

    int QuestId = 0;
    std::string Name;
    BusinessSectorsTypes BusinessSector = BusinessSectorsTypes::Global;
    bool IsDialogShow = false;
    ConditionList UnlockConditions;
    ConditionList AchiveConditions;
    AwardList AwardActions;
    int GiftBoxType = 0;
    UserQuestStates QuestState = UserQuestStates::Unavailable;
    ConditionList AchiveConditionsStates;  ///< The player's copies, with the progress.
};

using QuestPtr = std::shared_ptr<IQuest>;
using QuestList = std::vector<QuestPtr>;

}  // namespace tarvello
