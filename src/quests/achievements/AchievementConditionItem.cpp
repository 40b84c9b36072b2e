/*
 * Shows a condition's description and keeps a counter at the end of a borrowed title. UpdateItem
 * ties the item to both; UpdateState can then be repeated whenever the count changes.
 */
#include "quests/achievements/AchievementConditionItem.h"

#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(AchievementConditionItem);

void AchievementConditionItem::Describe(Fields& fields) {
    fields("Description", _description)("CompleteColor", _completeColor)("NotCompleteColor", _notCompleteColor);
}

void AchievementConditionItem::OnPush() {
    // Without a condition, UpdateState leaves the title alone until the next UpdateItem.
    _currentCondition = nullptr;
    GameObjectPullable::OnPush();
}

void AchievementConditionItem::UpdateItem(Label& title, std::string_view description, ConditionPtr condition) {
    _title = title;
    // Kept without the counter, so that each UpdateState writes it afresh and counters do not pile
    // up. The title must come in with its plain text.
    _caption = title.Text();
    _currentCondition = std::move(condition);
    _description->SetText(description);
    UpdateState();
}

void AchievementConditionItem::UpdateState() {
    if (!_title || !_currentCondition) return;
    const auto [subject, needed, current] = _currentCondition->GetConditionRequirement();
    _title->SetColor(current < needed ? _notCompleteColor : _completeColor);
    // The count is capped: 7 of 5 reads "5/5".
    _title->SetText(fmt::format("{} {}/{}", _caption, std::min(current, needed), needed));
}

}  // namespace tarvello
