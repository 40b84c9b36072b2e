/*
 * Describes the player's progress through the achievements, each tied to its balance entry by
 * `GetBalanceAchievementObject` and kept in groups under an integer key.
 */
#pragma once

#include "model/quests/IAchievementsData.h"

namespace tarvello {

/// The player's progress with one achievement.
class IUserAchievement {
public:
    virtual ~IUserAchievement() = default;

    virtual void Describe(Fields& fields) = 0;
    virtual void InitWithProgress(const Achievement& achievement) = 0;

    virtual const Achievement* GetBalanceAchievementObject() const = 0;
    virtual const ConditionList& CurrentConditions() const = 0;
    virtual void TakeAward(Callback<> taken = {}, Callback<> failed = {}) = 0;
    // Goes by the awards taken and not by `IsEarned`: an achievement with `IsEarned` set and
    // `AwardTaken` at 0 is not completed yet.
    bool IsCompleted() const { return AwardTaken > 0; }

    int BalanceID = 0;
    bool IsEarned = false;
    int AwardTaken = 0;
    int GroupKey = 0;
};

class IUserAchievementsData {
public:
    virtual ~IUserAchievementsData() = default;

    virtual void Describe(Fields& fields) = 0;
    virtual void Init() = 0;
    virtual int EarnedAchievementsNumber() const = 0;

    OrderedMap<int, std::vector<std::shared_ptr<IUserAchievement>>> UserAchievements;  ///< By `GroupKey`.
    Signal<> OnAchievementsInitialize;
};

}  // namespace tarvello
