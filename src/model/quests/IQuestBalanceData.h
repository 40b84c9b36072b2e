/*
 * Offers the quests of the balance as a list and by id, beside a table of the sector and level of
 * each.
 */
#pragma once

#include "model/quests/IQuest.h"
#include "net/IGameBalanceData.h"

namespace tarvello {

class IQuestBalanceData : public IGameBalanceData {
public:
    struct QuestLevelDataContainer {
        BusinessSectorsTypes QuestSectorType;
        int QuestLevel;
    };

    virtual QuestPtr GetQuest(int questId) const = 0;

    QuestList QuestBalance;
    std::vector<QuestLevelDataContainer> QuestLevelsData;  ///< One for each quest, by level.
};

}  // namespace tarvello
