/*
 * Declares the level table that fills itself from the server and hands out pointers into its own
 * Levels.
 */
#pragma once

#include "model/player/IUserLevelsData.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class MUserLevelsBalanceData final : public IUserLevelsData, public Injectable {
public:
    void LoadData(IServerCommunicator& server, ILocalDataManager& localData, Loaded callback) override;
    const UserLevel* GetLevel(int level) const override;
};

}  // namespace tarvello
