/*
 * Declares the service behind the seaport's panel, map view and attention. Its public calls take a
 * desk position, resolve it to a slot and start a request; the private methods take in the answer
 * and publish the change through the collection, the signals and the result callbacks. Orders are
 * adopted, refilled and ticked on the same shared slots, so a change made to a slot is seen by
 * everyone who holds it.
 */
#pragma once

#include "core/time/ITimer.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "features/seaport/SeaportCommands.h"

namespace tarvello {

class IKivoAnalytics;
class IPlayerExperience;
class IPlayerResources;
class ITimerManager;
struct SignalSeaportOrderSent;
struct UserLevelUpSignal;

class SeaportOrderDeskService final : public ISeaportOrderDeskService, public Injectable {
public:
    void Init() override;

    void LoadSeaportOrders(Callback<const NetworkSeaportOrderDesk&> resultCallback = {}) override;
    void SendOrder(int position) override;
    void RemoveProducts(int position) override;
    void StartShuffleOrder(int position, Callback<> resultCallback) override;
    void SkipShuffleOrderWaiting(int position, bool skipByAds, Callback<> resultCallback) override;

private:
    // Throws when the position has no slot, so the public calls fail before they change any state
    // or send a request.
    SeaportSlotPtr RequireSlot(int position) const;
    bool IsSeaportAvailable() const;
    void OnUserLevelUp();
    void Adopt(const NetworkSeaportOrderDesk& desk);
    // Returns either the answered slot or the present one with the answer's data copied into it.
    SeaportSlotPtr KeptSlotFor(const SeaportSlotPtr& answered) const;
    void OnOrderSent(const SeaportSlotPtr& sent, const NetworkSeaportOrderDesk* desk);
    void UpdateAsSent(const SeaportSlotPtr& next);
    void AddOrderRewardForUser(const SeaportOrderSlot& sent);
    void UpdateAsShuffled(const SeaportSlotPtr& slot);
    void UpdateTimeLeft(SeaportOrderSlot& slot) const;
    void StartServerTickTimer();
    void OnServerTimerTick();

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IPlayerExperience> jPlayerExperience{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};
    Inject<SignalSeaportOrderSent> jSignalSeaportOrderSent{this};
    Inject<LoadSeaportOrdersCommand::ExecuteCommandSignal> jLoadSignal{this};
    Inject<SendSeaportOrderCommand::ExecuteCommandSignal> jSendSignal{this};
    Inject<ShuffleSeaportCommand::ExecuteCommandSignal> jShuffleSignal{this};

    // Stays null when the map has no such building; Init then stops before it listens or loads.
    std::shared_ptr<IMapBuilding> _seaport;
    // One timer serves all the slots, however many of them are waiting.
    TimerRef _tickTimer;
};

}  // namespace tarvello
