/*
 * Ties the conditions of an achievement to its awards, and offers the list with a lookup by id.
 */
#pragma once

#include "app/IGameBalanceData.h"
#include "quests/awards/IAwardAction.h"
#include "quests/conditions/ICondition.h"

namespace tarvello {

struct Achievement {
    // A template, so any type that takes chained name and member pairs will do.
    void Describe(auto& fields) {
        fields("id", AchievementID)("unlock_conditions", AchiveConditions)("award_actions", AwardActions);
    }

    int AchievementID = 0;
    ConditionList AchiveConditions;
    AwardList AwardActions;
};

class IAchievementsData : public IGameBalanceData {
public:
    virtual const Achievement* GetAchievementByID(int achievementId) const = 0;

    std::vector<Achievement> Achievements;
};

}  // namespace tarvello
