/*
 * Fetches the quests, readies each for use and builds a table of their levels. LoadData calls back
 * only once InitializeQuests is done, so the receiver finds both lists filled. GetQuest gives null
 * for an unknown id.
 */
#include "quests/QuestBalanceData.h"

#include <algorithm>

#include "net/IServerCommunicator.h"
#include "platform/values/Find.h"
#include "quests/conditions/PlayerConditions.h"

namespace tarvello {

void QuestBalanceData::LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) {
    server.LoadQuestBalanceData({this, [this, callback](const QuestList& quests) {
                                     InitializeQuests(quests);
                                     callback(*this);
                                 }});
}

QuestPtr QuestBalanceData::GetQuest(int questId) const {
    return FindPointerBy(QuestBalance, &IQuest::QuestId, questId);
}

void QuestBalanceData::InitializeQuests(QuestList quests) {
    QuestBalance = std::move(quests);
    QuestLevelsData.clear();
    for (const QuestPtr& quest : QuestBalance) {
        quest->InitServerData();
        const std::vector<int> levels = TargetUserLevels(quest->UnlockConditions);
        // The last level counts: 5 and then 8 files the quest under 8. A quest without levels goes
        // under 0, ahead of the positive ones.
        QuestLevelsData.push_back({quest->BusinessSector, levels.empty() ? 0 : levels.back()});
    }
    // Stable, so quests of equal level keep the server's order.
    std::ranges::stable_sort(QuestLevelsData, {}, &QuestLevelDataContainer::QuestLevel);
}

}  // namespace tarvello
