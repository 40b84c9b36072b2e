#pragma once

#include "platform/reactive/ReactiveProperty.h"

namespace tarvello {

/// Whether the farm is still closed to the player.
struct FarmState {
    ReactiveProperty<bool> FarmLocked{true};
    ReactiveProperty<int> UnlockLevel{0};  ///< As the player sees it.
};

}  // namespace tarvello
