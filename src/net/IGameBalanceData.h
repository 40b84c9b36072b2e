#pragma once

#include <string>

#include "platform/object/Callback.h"

namespace tarvello {

class ILocalDataManager;
class IServerCommunicator;

/// One of the server's balance tables, which fetches itself at start.
class IGameBalanceData {
public:
    using Loaded = Callback<IGameBalanceData&>;

    virtual ~IGameBalanceData() = default;

    /// Requests the table, and calls back once it is filled.
    virtual void LoadData(IServerCommunicator& server, ILocalDataManager& localData, Loaded callback) = 0;

    std::string DataHash;
};

}  // namespace tarvello
