#pragma once

namespace tarvello {

/// A service that the start-up starts and the reload stops.
class IGameService {
public:
    virtual ~IGameService() = default;

    virtual void Init() = 0;

    /// Safe before `Init`, and when repeated.
    virtual void Dispose() = 0;
};

}  // namespace tarvello
