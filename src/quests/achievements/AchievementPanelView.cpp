/*
 * Draws the rows of the achievement panel. A row takes its state (to reach, to claim or claimed)
 * from the player's achievement, and its texts, award and counter from the balance object behind
 * it. It passes clicks on its button outward with itself as the argument, and leaves the claim to
 * the listener.
 */
#include "quests/achievements/AchievementPanelView.h"

#include "core/utilities/UiUtilities.h"
#include "model/icons/IIconProvider.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"
#include "quests/icons/QuestImageIcon.h"
#include "ui/bars/ProgressBar.h"
#include "ui/widgets/InfiniteScroll.h"

namespace tarvello {

REGISTER_COMPONENTS(AchievementItemView, AchievementPanelView);

// 3 of 12 gives 0.25. The same value fills the bar and orders the unfinished rows in the mediator.
float ProgressOf(const Achievement& achievement) {
    const Requirement requirement = achievement.GetConditionRequirement();
    return InverseLerp(0, static_cast<float>(requirement.NeededCount), static_cast<float>(requirement.CurrentCount));
}

void AchievementItemView::Describe(Fields& fields) {
    fields("NotCompletedUI", _questNotCompletedUI)("CompletedUI", _questCompletedUI)("ClaimButton", _claimButton);
    fields("Title", _questTitle)("Description", _questDescription)("AwardText", _awardText)("AwardIcon", _awardIcon);
    fields("ProgressText", _progressDescr)("ProgressBar", _progressBar)("Picture", _picture);
}

void AchievementItemView::OnCreate() {
    // Bound once per row and not per achievement: the listener gets the row and reads from it
    // whichever achievement it shows at the time of the click.
    _claimButton->OnClick.AddListener(this, [this] { OnClaimClick.Dispatch(*this); });
}

void AchievementItemView::UpdateItem(UserAchievementPtr achievement, const IIconProvider& icons) {
    _currentAchivement = std::move(achievement);
    const IUserAchievement& state = *_currentAchivement;
    _questNotCompletedUI->SetActive(!state.IsEarned);
    // The button shows only between earning and claiming. This is the same test that the mediator
    // repeats before it takes the award.
    _claimButton->GetNode().SetActive(state.IsEarned && !state.IsCompleted());
    _questCompletedUI->SetActive(state.IsCompleted());

    const Achievement& balance = *state.GetBalanceAchievementObject();
    // The first condition stands for the whole achievement, in the picture as in the counter. The
    // check is needed because front() on an empty list is undefined.
    if (!balance.AchiveConditions.empty()) icons.SetQuestImageIcon(*_picture, *balance.AchiveConditions.front());
    _questTitle->SetText(balance.Title());
    _questDescription->SetText(balance.Description());
    // Only the first award is shown. Without one the row reads 0 and has no icon.
    const AwardPtr award = balance.AwardActions.empty() ? nullptr : balance.AwardActions.front();
    _awardText->SetText(UiUtilities::GroupThousands(award ? award->AwardCount : 0));
    _awardIcon->SetSprite(award ? icons.GetSprite(*award) : nullptr);

    const Requirement requirement = balance.GetConditionRequirement();
    // Capped like the bar, so 14 of 12 reads "12/12".
    _progressDescr->SetText(
        fmt::format("{}/{}", std::min(requirement.CurrentCount, requirement.NeededCount), requirement.NeededCount));
    _progressBar->SetValue(ProgressOf(balance));
}

void AchievementPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("Rows", _rows);
}

void AchievementPanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    // Drops the rows of an earlier showing, so that none stays until the mediator fills the list.
    _rows->Clear();
}

}  // namespace tarvello
