/*
 * Turns gathered experience into levels by walking the level table, then announces the result.
 * Experience added without automatic level-up is only stored; the next experience update signal
 * walks the table with a gain of 0 and so collects it. LevelUp skips the table costs and moves the
 * level directly.
 */
#include "model/player/PlayerExperience.h"

#include "core/game/GameLoadingModel.h"
#include "model/player/IUserLevelsData.h"
#include "model/player/PlayerSignals.h"
#include "platform/log/Log.h"
#include "platform/values/Numbers.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

class LevelUpPanelView;

void PlayerExperience::PostConstruct() {
    // What was added without a level-up counts when its icon lands in the bar.
    jSignalExperienceUpdate->AddListener(this, [this] { Gain(0); });
}

void PlayerExperience::AddExperience(int experience, bool autoLevelUp) {
    Log::Warning("AddExperience: {}", experience);
    if (!autoLevelUp) {
        CurrentExperience = SaturatingCast<int>(int64_t{CurrentExperience} + experience);
        return;
    }

    Gain(experience);
    jSignalExperienceUpdate->Dispatch();
}

void PlayerExperience::Gain(int experience) {
    const int levelBefore = CurrentLevel;
    WalkTable(experience);
    if (CurrentLevel > levelBefore) UserLevelUp();
}

void PlayerExperience::LevelUp(int levelCount) {
    // The sum is made in 64 bits and saturated, so a huge count ends at the last level instead of
    // wrapping round.
    CurrentLevel = Clamp(SaturatingCast<int>(int64_t{CurrentLevel} + levelCount), 1, LastLevel());
    UserLevelUp();
}

int PlayerExperience::LastLevel() const {
    return static_cast<int>(jLevels->Levels.size()) - 1;
}

void PlayerExperience::WalkTable(int experience) {
    if (CurrentLevel < 0 || CurrentLevel >= LastLevel()) return;

    const auto needed = [this] { return jLevels->GetLevel(CurrentLevel)->Experience; };
    int64_t gathered = int64_t{CurrentExperience} + experience;
    // Each level's cost is paid from the total. If level 1 costs 20 and 25 is gathered, level 2
    // starts with 5. The walk stops one short of LastLevel.
    for (; CurrentLevel < LastLevel() - 1 && gathered >= needed(); ++CurrentLevel) gathered -= needed();
    // On the highest level reachable this way the surplus is cut: 40 gathered against a cost of 30
    // is stored as 30.
    CurrentExperience = std::min(SaturatingCast<int>(gathered), needed());
}

void PlayerExperience::UserLevelUp() {
    jUserLevelUpSignal->Dispatch();
    LevelChanged.Dispatch(CurrentLevel);
    ExperienceChanged.Dispatch(CurrentExperience);
    // During the post-loading actions the signals still go out, but the window is held back.
    if (jGameLoadingModel->LoadingState.Value() == GameLoadingState::PostLoadingActions) return;
    jShowWindowSignal->Show<LevelUpPanelView>();
}

}  // namespace tarvello
