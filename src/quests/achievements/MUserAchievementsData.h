/*
 * Holds the player's side of the achievements: what was read as earned, and the services that Init
 * needs to group and mark them. Init comes after Describe, and the number of unclaimed awards is
 * counted from the groups it builds.
 */
#pragma once

#include "model/quests/IUserAchievementsData.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IBuildingsUnlockService;
class Injector;
struct SignalOnUserAchievmentsInit;

/// Follows every achievement of the balance, with the tiers of one goal in one group.
class MUserAchievementsData final : public IUserAchievementsData, public Injectable {
public:
    void Describe(Fields& fields) override;
    void Init() override;
    int EarnedAchievementsNumber() const override;

private:
    std::shared_ptr<IUserAchievement> FindOrCreate(int achievementId);
    // Reads the first condition, so the list must not be empty.
    bool IsBuildingMark(const Achievement& achievement) const;

    Inject<IAchievementsData> jAchievementsData{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<Injector> jInjectionBinder{this};
    Inject<SignalOnUserAchievmentsInit> jSignalOnUserAchievmentsInit{this};

    // Filled through Describe; FindOrCreate takes a match from here as earned.
    std::vector<std::shared_ptr<IUserAchievement>> _earnedAchievements;
};

}  // namespace tarvello
