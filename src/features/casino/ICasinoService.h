#pragma once

#include <memory>

#include "core/framework/IGameService.h"
#include "model/analytics/AnalyticsSignals.h"
#include "platform/object/Signal.h"

namespace tarvello {

class ICasinoBuilding;
struct CasinoAward;

struct SignalOnCasinoBuildingSpinAttentionTap : Signal<std::shared_ptr<ICasinoBuilding>> {};

// A spin has ended with this prize.
struct SignalOnFreeSpinCompleted : Signal<const CasinoAward&> {};

/// Knows whether the casino's free spin is there to be taken.
class ICasinoService : public IGameService {
public:
    virtual bool HasFreeSpin() const = 0;

    Signal<> OnFreeSpinCooldownStarted;
    Signal<> OnFreeSpinCooldownEnded;
};

}  // namespace tarvello
