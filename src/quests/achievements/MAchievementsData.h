#pragma once

#include "model/quests/IAchievementsData.h"
#include "platform/inject/Inject.h"

namespace tarvello {

/// Every achievement of the game, in the server's order.
class MAchievementsData final : public IAchievementsData, public Injectable {
public:
    void LoadData(IServerCommunicator& server, ILocalDataManager& localData, Loaded callback) override;
    const Achievement* GetAchievementByID(int achievementId) const override;
};

}  // namespace tarvello
