/*
 * Gives product and chest purchases separate signal types, so each can be injected by itself.
 */
#pragma once

#include "features/bazaar/SoukData.h"
#include "platform/object/Signal.h"

namespace tarvello {

struct BazaarBuyProductSignal : Signal<const SoukTopSlot&> {};
struct BazaarBuyLootBoxSignal : Signal<const BazaarLootBox&> {};

}  // namespace tarvello
