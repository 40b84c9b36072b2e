#pragma once

#include "model/quests/AchievementSignals.h"
#include "quests/achievements/AchievementPanelView.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

struct SignalOnAchievementCompleted;
struct SignalOnRewardClaimed;

/// Lists, of each group, the tiers that can be claimed; or else the next to reach; or else the last.
class AchievementPanelMediator final : public UIMediator<AchievementPanelView> {
    void OnShown() override;
    void UpdateAchievements();
    void OnFillItem(int index, Node& item);
    void OnClaimClickHandler(AchievementItemView& row);

    Inject<IUserAchievementsData> jUserAchievementData{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<SignalOnUserAchievementUnlocked> jSignalOnAchievementUnlock{this};
    Inject<SignalOnAwardTaken> jSignalOnAwardTaken{this};
    Inject<AchievementCompletedSignal> jAchievementCompletedSignal{this};
    Inject<AchievementConditionUpdateSignal> jAchievementConditionUpdateSignal{this};
    Inject<SignalOnRewardClaimed> jSignalOnRewardClaimed{this};
    Inject<SignalOnAchievementCompleted> jSignalOnAchievementCompleted{this};

    std::vector<UserAchievementPtr> _userAchievements;
};

}  // namespace tarvello
