#pragma once

#include "features/seaport/NetworkSeaportOrderDesk.h"
#include "platform/object/Signal.h"

namespace tarvello {

/// It was sent and paid. The slot still has that order's id and awards.
struct SignalSeaportOrderSent : Signal<SeaportSlotPtr> {};

}  // namespace tarvello
