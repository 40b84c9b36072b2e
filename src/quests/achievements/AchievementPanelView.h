/*
 * Declares a pooled row and the panel that scrolls such rows. The mediator fills a row through
 * UpdateItem, listens to its OnClaimClick and reads the achievement back from it; the panel itself
 * only gives access to the scroll. The references to nodes and controls are bound through Describe
 * and have to be set before a row is filled.
 */
#pragma once

#include "core/pools/GameObjectPullable.h"
#include "model/quests/IUserAchievementsData.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class FillImageProgressBar;
class IIconProvider;
class Image;
class InfiniteScroll;
class Label;
class QuestImageIcon;

using UserAchievementPtr = std::shared_ptr<IUserAchievement>;

/// From 0 to 1, and 0 when nothing is needed.
float ProgressOf(const Achievement& achievement);

/// One achievement: its progress, and its award to reach, to claim or claimed.
class AchievementItemView final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;
    void UpdateItem(UserAchievementPtr achievement, const IIconProvider& icons);
    // Null before the first UpdateItem. The reference follows the row to its next achievement, so
    // copy the pointer to hold on to the present one.
    const UserAchievementPtr& CurrentAchivement() const { return _currentAchivement; }
    Button& ClaimButton() const { return *_claimButton; }

    // Carries the row, so that one handler can serve them all.
    Signal<AchievementItemView&> OnClaimClick;

private:
    void OnCreate() override;

    Ref<Node> _questNotCompletedUI;
    Ref<Node> _questCompletedUI;
    Ref<Button> _claimButton;
    Ref<Label> _questTitle;
    Ref<Label> _questDescription;
    Ref<Image> _awardIcon;
    Ref<Label> _awardText;
    Ref<Label> _progressDescr;
    Ref<FillImageProgressBar> _progressBar;
    Ref<QuestImageIcon> _picture;

    UserAchievementPtr _currentAchivement;
};

class AchievementPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

    InfiniteScroll& Rows() const { return *_rows; }

private:
    Ref<InfiniteScroll> _rows;
};

}  // namespace tarvello
