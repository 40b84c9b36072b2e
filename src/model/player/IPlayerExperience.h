#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

class IUserLevelsData;

/// The player's level, and the experience gathered within it.
class IPlayerExperience {
public:
    virtual ~IPlayerExperience() = default;

    virtual IUserLevelsData& ObjectUserLevelsesBalanceData() const = 0;

    /// Without `autoLevelUp` it only adds, and tells nobody: the level follows at the next `SignalExperienceUpdate`.
    virtual void AddExperience(int experience, bool autoLevelUp = true) = 0;

    /// Leaves the experience as it is.
    virtual void LevelUp(int levelCount) = 0;

    int CurrentLevel = 0;  ///< One less than the player is shown.
    int CurrentExperience = 0;

    // Both come at a level-up, and only then.
    Signal<int> LevelChanged;
    Signal<int> ExperienceChanged;
};

}  // namespace tarvello
