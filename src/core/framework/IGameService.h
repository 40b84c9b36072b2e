#pragma once

#include "platform/object/Owner.h"

namespace tarvello {

/// A service that the start-up starts and the reload stops.
class IGameService {
public:
    virtual ~IGameService() = default;

    virtual void Init() = 0;

    /// Safe before `Init`, and when repeated.
    virtual void Dispose() { _untilDisposed.Reset(); }

protected:
    /// Owns what `Init` starts.
    Scope _untilDisposed;
};

}  // namespace tarvello
