/*
 * Makes the game-wide settings concrete by describing their fields and loading them from the
 * server.
 */
#pragma once

#include "features/IGameConfigData.h"

namespace tarvello {

class GameConfigData final : public IGameConfigData {
public:
    void Describe(Fields& fields) override;
    void LoadData(IServerCommunicator& server, ILocalDataManager& localData, Loaded callback) override;
};

}  // namespace tarvello
