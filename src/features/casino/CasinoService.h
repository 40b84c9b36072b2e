#pragma once

#include "features/casino/AService.h"
#include "features/casino/ICasinoService.h"
#include "features/casino/IUserCasino.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IPlayerProfile;
class IServerCommunicator;
class ITimerManager;

/// Loads the wheel, and looks once a second whether the free spin has come or gone.
class CasinoService final : public AService<ICasinoService>, public Injectable {
public:
    bool HasFreeSpin() const override { return _hasFreeSpin; }

private:
    void OnInitialize() override;
    void OnLoaded(const CasinoData* data);
    void OnTick();

    Inject<IUserCasino> jUserCasino{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<ITimerManager> jTimerManager{this};

    bool _hasFreeSpin = false;
};

}  // namespace tarvello
