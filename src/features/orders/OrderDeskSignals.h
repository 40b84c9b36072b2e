#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

// Left from the order desk that sent trucks. Nothing dispatches them.
struct SignalOnOrderTruckSlotLoaded : Signal<> {};
struct SignalOnNeedToGetNewOrder : Signal<int> {};
struct SignalOnHideOrderDeskPanelView : Signal<> {};
struct SignalCityOrderDeskChangeState : Signal<> {};

}  // namespace tarvello
