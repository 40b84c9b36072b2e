/*
 * Declares the metro's building on the map as an order desk. The base decides when attention may
 * show, and this class adds what can change it: the injected signals, which AddListeners hands
 * over together. The injected service tells whether a desk exists for a tap to open.
 */
#pragma once

#include "features/orders/AOrderDeskView.h"

namespace tarvello {

class IMetroOrderDeskService;
struct MetroOrderDeskUpdatedSignal;
struct MetroOrderRewardCollectedSignal;
struct MetroOrderShippingSignal;
struct MetroOrderShuffledSignal;
struct MetroOrderSlotLoadedSignal;
struct MetroOrderSlotWaitingFinishedSignal;
struct SignalOnCityOrderAwardTaken;
struct SignalOnCityOrdersLoadedSignal;
struct SignalOnOrderTruckTripFinished;

/// The metro.
class CityOrderDeskMapObjectView final : public AOrderDeskView {
public:
    void OnCityOrderDeskAttentionTap();

private:
    void AddListeners() override;
    void OnBuildingTap() override;

    Inject<IMetroOrderDeskService> jMetroOrderDeskService{this};
    // A new signal that bears on the attention needs a member here and a place in the AddListeners
    // call; the member alone changes nothing.
    Inject<SignalOnOrderTruckTripFinished> jSignalOnOrderTruckTripFinished{this};
    Inject<SignalOnCityOrdersLoadedSignal> jSignalOnCityOrdersLoadedSignal{this};
    Inject<SignalOnCityOrderAwardTaken> jSignalOnCityOrderAwardTaken{this};
    Inject<MetroOrderDeskUpdatedSignal> jMetroOrderDeskUpdatedSignal{this};
    Inject<MetroOrderSlotWaitingFinishedSignal> jMetroOrderSlotWaitingFinishedSignal{this};
    Inject<MetroOrderSlotLoadedSignal> jMetroOrderSlotLoadedSignal{this};
    Inject<MetroOrderRewardCollectedSignal> jMetroOrderRewardCollectedSignal{this};
    Inject<MetroOrderShippingSignal> jMetroOrderShippingSignal{this};
    Inject<MetroOrderShuffledSignal> jMetroOrderShuffledSignal{this};
};

}  // namespace tarvello
