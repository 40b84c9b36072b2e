#pragma once

#include "model/quests/IAwardAction.h"
#include "model/quests/ICondition.h"
#include "net/IGameBalanceData.h"

namespace tarvello {

struct Achievement {
    void Describe(auto& fields) {
        fields("id", AchievementID)("unlock_conditions", AchiveConditions)("award_actions", AwardActions);
    }

    std::string Title() const;
    std::string Description() const;

    /// Of its condition; 0 or 1 of 1 for a building mark.
    Requirement GetConditionRequirement() const;

    int AchievementID = 0;
    ConditionList AchiveConditions;
    AwardList AwardActions;
    bool IsBuildingMark = false;  ///< It stands for one building being opened, and is a group of its own.
};

class IAchievementsData : public IGameBalanceData {
public:
    virtual const Achievement* GetAchievementByID(int achievementId) const = 0;

    std::vector<Achievement> Achievements;
};

}  // namespace tarvello
