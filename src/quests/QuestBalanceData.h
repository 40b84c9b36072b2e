#pragma once

#include "model/quests/IQuestBalanceData.h"
#include "platform/inject/Inject.h"

namespace tarvello {

/// Every quest of the game, in the server's order.
class QuestBalanceData final : public IQuestBalanceData, public Injectable {
public:
    void LoadData(IServerCommunicator& server, ILocalDataManager& localData, Loaded callback) override;
    QuestPtr GetQuest(int questId) const override;

private:
    void InitializeQuests(QuestList quests);
};

}  // namespace tarvello
