/*
 * Describes access to the player's quests, with lookups by id and by sector.
 */
#pragma once

#include "model/quests/IQuest.h"

namespace tarvello {

/// The player's quests.
class IUserQuestData {
public:
    virtual ~IUserQuestData() = default;

    virtual void Describe(Fields& fields) = 0;
    virtual void InitUserQuest() = 0;

    virtual QuestPtr GetQuestById(int questId) const = 0;
    virtual int GetActiveQuestsCount(BusinessSectorsTypes sector) const = 0;

    /// Those whose awards wait to be collected.
    virtual QuestList GetAchievedQuests(BusinessSectorsTypes sector) const = 0;
    // Builds the full list just to take its size, so a caller that needs both should fetch the
    // list once.
    int GetAchievedQuestsCount(BusinessSectorsTypes sector) const {
        return static_cast<int>(GetAchievedQuests(sector).size());
    }

    // Zero is returned when nothing waits, but it is also the default `GiftBoxType`, so zero alone
    // does not prove an empty list.
    int FirstAchievedQuestGiftBoxType(BusinessSectorsTypes sector) const {
        const QuestList achieved = GetAchievedQuests(sector);
        return achieved.empty() ? 0 : achieved.front()->GiftBoxType;
    }

    QuestList UserQuestsData;
    Signal<> OnQuestsInitialized;
};

}  // namespace tarvello
