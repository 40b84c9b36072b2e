/*
 * Declares the player's level and experience keeper. Both ways of gaining a level end in
 * UserLevelUp, which sends the signals and opens the window, while WalkTable alone only changes
 * the numbers.
 */
#pragma once

#include "model/player/IPlayerExperience.h"
#include "platform/inject/Inject.h"

namespace tarvello {

struct GameLoadingModel;
struct ShowWindowSignal;
struct SignalExperienceUpdate;
struct UserLevelUpSignal;

class PlayerExperience final : public IPlayerExperience, public Injectable {
public:
    IUserLevelsData& ObjectUserLevelsesBalanceData() const override { return *jLevels; }
    void AddExperience(int experience, bool autoLevelUp) override;
    void LevelUp(int levelCount) override;

private:
    void PostConstruct() override;
    void Gain(int experience);

    /// The table's spare entry, which experience alone never reaches.
    int LastLevel() const;
    // Spends the stored experience plus the given amount on levels. It announces nothing, so Gain
    // compares the level before and after.
    void WalkTable(int experience);
    void UserLevelUp();

    Inject<IUserLevelsData> jLevels{this};
    Inject<GameLoadingModel> jGameLoadingModel{this};
    Inject<SignalExperienceUpdate> jSignalExperienceUpdate{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
};

}  // namespace tarvello
