/*
 * Declares four signal types around the order desk, of which only SignalOnNeedToGetNewOrder
 * carries a value.
 */
#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

// Nothing dispatches these.
struct SignalOnOrderTruckSlotLoaded : Signal<> {};
struct SignalOnNeedToGetNewOrder : Signal<int> {};
struct SignalOnHideOrderDeskPanelView : Signal<> {};
struct SignalCityOrderDeskChangeState : Signal<> {};

}  // namespace tarvello
