#pragma once

#include "model/sectors/CitySector.h"
#include "platform/object/Signal.h"

namespace tarvello {

struct LockedSectorAddedSignal : Signal<CityLockedSectorPtr> {};

/// The purchase has been sent; then, the server has confirmed it.
struct SignalOnSubSectorUnlocked : Signal<CityLockedSectorPtr> {};
struct SignalOnSubSectorUnlockedVerified : Signal<const LockedSector&> {};

/// Which land can be bought may have changed.
struct SignalOnSubSectorsUpdated : Signal<> {};
struct SignalOnSectorUpdate : Signal<> {};

}  // namespace tarvello
