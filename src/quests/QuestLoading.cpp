#include "quests/QuestLoading.h"

#include "net/IServerCommunicator.h"
#include "quests/IUserQuestData.h"
#include "quests/QuestSignals.h"
#include "quests/achievements/AchievementSignals.h"
#include "quests/achievements/IUserAchievementsData.h"

namespace tarvello {

Async<> LoadUserQuestDataCommand::GetObservableExecute() {
    jServerCommunicator->LoadUserQuestsData({this, [this] {
                                                 jSignalOnQuestsLoaded->Dispatch();
                                                 _done.Complete();
                                             }});
    return _done;
}

Async<> LoadUserAchievementsCommand::GetObservableExecute() {
    jServerCommunicator->LoadUserAchievementsData({this, [this](IUserAchievementsData& achievements) {
                                                       jSignalOnUserAchievementsDataLoaded->Dispatch(achievements);
                                                       _done.Complete();
                                                   }});
    return _done;
}

void PostLoadingActionQuests::Execute() {
    AGameCommand::Execute();
    jUserQuestData->InitUserQuest();
}

void PostLoadingActionAchievement::Execute() {
    AGameCommand::Execute();
    jUserAchievementsData->Init();
}

}  // namespace tarvello
