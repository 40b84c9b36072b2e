#pragma once

#include <unordered_map>

#include "model/quests/IUserQuestData.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IQuestBalanceData;

/// Merges the server's two lists with the balance, so that every quest of the game is in `UserQuestsData`.
class UserQuestData final : public IUserQuestData, public Injectable {
public:
    void Describe(Fields& fields) override;
    void InitUserQuest() override;

    QuestPtr GetQuestById(int questId) const override;
    int GetActiveQuestsCount(BusinessSectorsTypes sector) const override;
    QuestList GetAchievedQuests(BusinessSectorsTypes sector) const override;

private:
    void MergeLists();
    void AddQuest(const QuestPtr& quest);

    Inject<IQuestBalanceData> jQuestBalanceData{this};

    QuestList _avaliableQuests;
    QuestList _partAvaliableQuests;
    std::unordered_map<int, QuestPtr> _questsCache;
};

}  // namespace tarvello
