#pragma once

#include <string>

#include "net/transport/RequestData.h"

namespace tarvello {

/// The game server's operations. Each reports only success; a failure goes to `ErrorReceived`.
class IServerCommunicator {
public:
    virtual ~IServerCommunicator() = default;

    virtual void GetServerTime(Callback<int64_t> callback, Callback<> unreadable = {}) = 0;

    std::string AccessToken;  ///< Empty before the login.
    Signal<const ErrorData&> ErrorReceived;
};

}  // namespace tarvello
