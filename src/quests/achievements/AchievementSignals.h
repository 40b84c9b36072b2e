/*
 * Gives each achievement event its own signal type, without a payload.
 */
#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

struct SignalOnUserAchievmentsInit : Signal<> {};
struct SignalOnUserAchievementUnlocked : Signal<> {};
struct AchievementCompletedSignal : Signal<> {};

}  // namespace tarvello
