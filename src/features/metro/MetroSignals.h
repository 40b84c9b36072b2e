#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

struct NetworkMetroOrderDesk;
struct NetworkMetroOrderTrain;
struct NetworkOrderSlot;

// Each follows an answer of the server. A number is a train's id.
struct MetroOrderDeskUpdatedSignal : Signal<const NetworkMetroOrderDesk&> {};
struct MetroOrderShuffledSignal : Signal<int> {};
struct MetroOrderSlotWaitingFinishedSignal : Signal<int> {};
struct MetroOrderSlotLoadedSignal : Signal<const NetworkOrderSlot&> {};

/// With the train that takes its place.
struct MetroOrderShippingSignal : Signal<int, const NetworkMetroOrderTrain&> {};

// Nothing dispatches these.
struct MetroOrderTrainShippedSignal : Signal<> {};
struct MetroOrderRewardCollectedSignal : Signal<const NetworkMetroOrderTrain&> {};
struct SignalOnOrderTruckTripFinished : Signal<int> {};
struct SignalOnCityOrdersLoadedSignal : Signal<> {};
struct SignalOnCityOrderAwardTaken : Signal<> {};

}  // namespace tarvello
