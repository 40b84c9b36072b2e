/*
 * Answers each quest query by passing the sector from `QuestsSectorType()` to the injected quest
 * data. Nothing is cached, so each call asks afresh.
 */
#include "model/buildings/MQuestsBuilding.h"

#include "model/quests/IUserQuestData.h"

namespace tarvello {

int MQuestsBuilding::AchievedQuestsCount() const {
    return jUserQuestData->GetAchievedQuestsCount(QuestsSectorType());
}

int MQuestsBuilding::ActiveQuestsCount() const {
    return jUserQuestData->GetActiveQuestsCount(QuestsSectorType());
}

int MQuestsBuilding::FirstAchievedQuestGiftBoxType() const {
    return jUserQuestData->FirstAchievedQuestGiftBoxType(QuestsSectorType());
}

}  // namespace tarvello
