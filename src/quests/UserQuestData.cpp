/*
 * Builds one list of quests from three sources: the player's available quests, the partly
 * available ones and the balance. InitUserQuest merges them, initializes each quest and then tells
 * the listeners. The lookups and counts read the merged list or the id cache kept beside it, so
 * they depend on that call having run.
 */
#include "quests/UserQuestData.h"

#include <algorithm>

#include "model/quests/IQuestBalanceData.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"

namespace tarvello {

void UserQuestData::Describe(Fields& fields) {
    fields("available", _avaliableQuests)("part_available", _partAvaliableQuests);
}

void UserQuestData::InitUserQuest() {
    MergeLists();
    for (const QuestPtr& quest : UserQuestsData) {
        try {
            // Caught per quest, so that one with bad progress is logged and the others still
            // start. The listeners are told either way.
            quest->InitUserQuest();
        } catch (const std::exception& error) {
            Log::Error("Error while initialize Quest [{}]. Exception: {}", quest->QuestId, error.what());
        }
    }
    OnQuestsInitialized.Dispatch();
}

// With 5 available, 5 and 7 partly available, and 5, 7 and 9 in the balance, the result is 5, 7,
// 9. The second 5 only lends its unlock conditions to the first, whose state stays as it was.
void UserQuestData::MergeLists() {
    UserQuestsData.clear();
    _questsCache.clear();

    for (const QuestPtr& quest : _avaliableQuests) AddQuest(quest);
    for (const QuestPtr& locked : _partAvaliableQuests) {
        locked->QuestState = UserQuestStates::Unavailable;
        if (const QuestPtr listed = GetQuestById(locked->QuestId)) {
            std::ranges::copy(locked->UnlockConditions, std::back_inserter(listed->UnlockConditions));
        } else {
            AddQuest(locked);
        }
    }
    // Comes after the merge, so that the prototype meets the full set of unlock conditions, and
    // before the balance's own quests are added, so that none is initialized from itself.
    for (const QuestPtr& quest : UserQuestsData) {
        if (const QuestPtr prototype = jQuestBalanceData->GetQuest(quest->QuestId))
            quest->InitFromPrototype(*prototype);
    }
    for (const QuestPtr& quest : jQuestBalanceData->QuestBalance) {
        if (_questsCache.contains(quest->QuestId)) continue;
        // This is the balance's own object and not a copy, so the state shows there too.
        quest->QuestState = UserQuestStates::Unavailable;
        AddQuest(quest);
    }
}

void UserQuestData::AddQuest(const QuestPtr& quest) {
    UserQuestsData.push_back(quest);
    _questsCache[quest->QuestId] = quest;
}

QuestPtr UserQuestData::GetQuestById(int questId) const {
    const auto entry = _questsCache.find(questId);
    return entry == _questsCache.end() ? nullptr : entry->second;
}

int UserQuestData::GetActiveQuestsCount(BusinessSectorsTypes sector) const {
    return static_cast<int>(std::ranges::count_if(UserQuestsData, [sector](const QuestPtr& quest) {
        return quest->BusinessSector == sector && quest->IsActive();
    }));
}

QuestList UserQuestData::GetAchievedQuests(BusinessSectorsTypes sector) const {
    QuestList achieved;
    for (const QuestPtr& quest : UserQuestsData) {
        if (quest->BusinessSector == sector && quest->QuestState == UserQuestStates::Achived) achieved.push_back(quest);
    }
    return achieved;
}

}  // namespace tarvello
