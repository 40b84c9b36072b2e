/*
 * Runs the loading steps for quests and achievements. Both load commands hand back _done at once
 * and complete it from the server's reply, so whoever waits on it goes on only after the data has
 * come. The post-loading actions then start the progress, and need that data in place.
 */
#include "quests/QuestLoading.h"

#include "model/quests/AchievementSignals.h"
#include "model/quests/IUserAchievementsData.h"
#include "model/quests/IUserQuestData.h"
#include "model/quests/QuestSignals.h"
#include "net/IServerCommunicator.h"

namespace tarvello {

Async<> LoadUserQuestDataCommand::GetObservableExecute() {
    jServerCommunicator->LoadUserQuestsData({this, [this] {
                                                 // Announced before _done completes, so that
                                                 // listeners hear of the quests before the waiting
                                                 // side goes on.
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
    jUserQuestData->InitUserQuest();
}

void PostLoadingActionAchievement::Execute() {
    jUserAchievementsData->Init();
}

}  // namespace tarvello
