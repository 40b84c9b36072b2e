/*
 * Computes local time from the injected timer manager on each call, and stores no time itself.
 */
#pragma once

#include "net/login/IClientTime.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class ITimerManager;

class ClientTime final : public IClientTime, public Injectable {
public:
    int64_t LocalTime() const override;
    int64_t UtcOffset() const override;

private:
    Inject<ITimerManager> jTimerManager{this};
};

}  // namespace tarvello
