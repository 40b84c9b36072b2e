#pragma once

#include "core/framework/AGameCommand.h"
#include "core/framework/IObservableLoader.h"

namespace tarvello {

class IServerCommunicator;
class IUserAchievementsData;
class IUserQuestData;
struct SignalOnQuestsLoaded;
struct SignalOnUserAchievementsDataLoaded;

// The player's quests and achievements are fetched with the city, and start to count once the city is on the screen.

class LoadUserQuestDataCommand final : public IObservableLoader {
public:
    Async<> GetObservableExecute() override;

private:
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<SignalOnQuestsLoaded> jSignalOnQuestsLoaded{this};
};

class LoadUserAchievementsCommand final : public IObservableLoader {
public:
    Async<> GetObservableExecute() override;

private:
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<SignalOnUserAchievementsDataLoaded> jSignalOnUserAchievementsDataLoaded{this};
};

class PostLoadingActionQuests final : public AGameCommand {
public:
    void Execute() override;

private:
    Inject<IUserQuestData> jUserQuestData{this};
};

class PostLoadingActionAchievement final : public AGameCommand {
public:
    void Execute() override;

private:
    Inject<IUserAchievementsData> jUserAchievementsData{this};
};

}  // namespace tarvello
