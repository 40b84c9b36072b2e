#pragma once

#include "core/values/ModelIds.h"
#include "platform/object/Signal.h"

namespace tarvello {

struct SignalOnPlayerProfileLoaded : Signal<IPlayerProfile&> {};

// Each carries the new balance, and comes also when that equals the old one.
struct SignalOnSoftCurrencyStateChanged : Signal<int> {};
struct SignalOnHardCurrencyStateChanged : Signal<int> {};
struct SignalOnGoldCurrencyStateChanged : Signal<int> {};
struct SignalOnKivoGemsStateChanged : Signal<int> {};

/// By how much the hard balance is about to fall.
struct SignalOnHardCurrencyConsumed : Signal<int> {};

/// Gems were won. It only announces them: whoever dispatches it credits them too.
struct SignalOnKivoGemsDropped : Signal<int> {};

struct SignalOnProductsStateChanged : Signal<const ProductCounts&> {};
struct SignalWarehouseProductsAmountChanged : Signal<> {};

struct SignalExperienceUpdate : Signal<> {};
struct UserLevelUpSignal : Signal<> {};

}  // namespace tarvello
