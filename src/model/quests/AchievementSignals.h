#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

class IAwardAction;
class IUserAchievement;
class IUserAchievementsData;

struct SignalOnUserAchievementsDataLoaded : Signal<IUserAchievementsData&> {};
struct SignalOnUserAchievmentsInit : Signal<> {};
struct SignalOnUserAchievementUnlocked : Signal<> {};

/// A condition has made progress.
struct AchievementConditionUpdateSignal : Signal<> {};

/// The player has claimed these awards; the server has yet to pay them.
struct SignalOnAwardTaken : Signal<IUserAchievement&, const std::vector<std::shared_ptr<IAwardAction>>&> {};

// Nothing dispatches these.
struct AchievementCompletedSignal : Signal<> {};
struct ShowAchievementsPanelSignal : Signal<> {};

}  // namespace tarvello
