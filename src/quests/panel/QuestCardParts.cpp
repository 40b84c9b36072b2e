/*
 * Fills the condition lines and reward entries of a quest card. A condition line takes either a
 * condition, from which it works out its marks and text, or a ready state and text.
 */
#include "quests/panel/QuestCardParts.h"

#include "core/time/ITimerManager.h"
#include "platform/animation/Animator.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "quests/conditions/Condition.h"

namespace tarvello {

REGISTER_COMPONENTS(QuestConditionInfoView, QuestRewardItemView);

void QuestConditionInfoView::Describe(Fields& fields) {
    fields("Checker", _checkerImage)("Progress", _progressImage)("Description", _description)("Bounce",
                                                                                              _bounceAnimation);
}

void QuestConditionInfoView::SetInfo(const ICondition& condition) {
    // Conditions without progress fail the cast and show no progress mark. An achieved one loses
    // the mark even if it is still flagged as in progress, so it never appears beside the check.
    const auto* progress = dynamic_cast<const IConditionWithProgress*>(&condition);
    _progressImage->SetActive(progress && progress->IsInProgress && !condition.IsAchived());
    SetInfo(condition.IsAchived(), condition.Description());
}

// Does not touch the progress mark, which only the overload for conditions sets.
void QuestConditionInfoView::SetInfo(bool isChecked, std::string_view text) {
    _checkerImage->SetActive(isChecked);
    _description->SetText(text);
}

void QuestConditionInfoView::PlayBounce(float delay) {
    // The animation waits for the timer, so growing delays make several lines bounce one after
    // another.
    jTimerManager->StartServerTimer(delay, {Lease(), [this] { _bounceAnimation->Play("Bounce"); }});
}

void QuestRewardItemView::Describe(Fields& fields) {
    fields("Icon", _rewardTypeImage)("Count", _countText);
}

void QuestRewardItemView::SetReward(SpriteRef sprite, std::string_view text) {
    _rewardTypeImage->SetSprite(std::move(sprite));
    _countText->SetText(text);
}

}  // namespace tarvello
