/*
 * Declares the service that polls for the citizens' gifts, hands them to their buildings and
 * claims them. The gifts on offer live in the AvailableGifts of the base class; only the claims
 * under way are kept here.
 */
#pragma once

#include "core/time/ITimer.h"
#include "platform/inject/Inject.h"
#include "social/gifts/ICityGiftsService.h"

namespace tarvello {

class ICityStatusEffectService;
class IGameManager;
class IServerCommunicator;
class ITimerManager;

class CityGiftsService final : public ICityGiftsService, public Injectable {
public:
    void Init() override;

    void LoadAvailableGifts(Callback<> loaded = {}) override;
    void ClaimGift(Id_IMapObject building, Callback<> claimed) override;

private:
    // Also restarts the polling: the timer that runs is cancelled first, so one is active at most.
    void SetUpdateGiftsTimer();
    void OnStatusEffectsChanged();
    void OnAvailableGiftsLoaded(const std::vector<CitizenGift>& gifts);
    void AddGiftToBuilding(const CitizenGift& gift);
    void RemoveGiftFromBuilding(Id_IMapObject id);

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<IGameManager> jGameManager{this};
    Inject<ICityStatusEffectService> jCityStatusEffectService{this};

    std::vector<CitizenGift> _claimed;  ///< Until the server has answered.
    TimerRef _updateGiftsTimer;
};

}  // namespace tarvello
