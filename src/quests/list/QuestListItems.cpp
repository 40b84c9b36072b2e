/*
 * Fills the rows of a quest list: a description, progress, one icon for each condition and one
 * item for each award. QuestIconItem rebuilds its two containers from the quest and passes the
 * tooltip panel down to the condition icons. Each icon keeps its own selected state and reports
 * changes through the click signal, and the panel's OnHide clears that state. UpdateItem has to
 * come before any pointer event, since it decides whether the icon takes clicks.
 */
#include "quests/list/QuestListItems.h"

#include <algorithm>

#include "client/localization/LocalizationUtils.h"
#include "model/icons/IIconProvider.h"
#include "model/quests/QuestSignals.h"
#include "platform/animation/Animator.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"
#include "ui/bars/HorizontalProgressBar.h"
#include "ui/framework/UIPanelView.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

namespace {

using enum ConditionTypes;

// For these kinds the requirement's id is read as a building. The list also feeds TakesClicks, so
// adding a kind here changes both its picture and its clicks.
bool ShowsBuilding(ConditionTypes kind) {
    constexpr std::array Kinds{HaveBuilding,
                               ConstructBuilding,
                               BuildingUnlocked,
                               RepairBuilding,
                               CoverBuildingsWithAreaOfEffect,
                               UseCasinoFreeSpin,
                               CoverAmountBuildingsByService};
    return std::ranges::count(Kinds, kind) > 0;
}

// Works by exclusion: a kind in neither list takes clicks, and so does a new kind until it is
// added to one of them.
bool TakesClicks(ConditionTypes kind) {
    constexpr std::array Plain{QuestAchived,
                               QuestsDoneCount,
                               UserLevelAchived,
                               CoinsGained,
                               CollectSoftCoinsFromCommercialBuildings,
                               PremiumCoinsGained,
                               PopulationAmount,
                               SatisfactionLevel,
                               EducateSchoolPeoples,
                               ResearchingsAmount,
                               CitiesOpened,
                               SectorsOpened,
                               CertainSectorOpened,
                               ProductsTotalProduced,
                               ProductsUniqueAmountProduced,
                               AmountFriends,
                               InviteFriends,
                               GetCoinsFromAuction,
                               SpendCoinsAuction,
                               UnlockSectorsForConstructions,
                               CityRenamed};
    return !ShowsBuilding(kind) && std::ranges::count(Plain, kind) == 0;
}

}  // namespace

REGISTER_COMPONENTS(QuestConditionIcon, QuestConditionDescription, QuestAwardItem, QuestIconItem);

void QuestConditionIcon::Describe(Fields& fields) {
    fields("RequirementIcon", _requirementIcon)("ItemsCount", _itemsCount)("ReadyMark", _readyMark);
    fields("CounterBackground", _counterBackground);
    fields("CompleteColor", _completeColor)("NotCompleteColor", _notCompleteColor);
    fields("UpgradeIcon", _upgradeIcon)("GrayScaleMaterial", _grayScaleMaterial)("Sprites", _sprites);
}

void QuestConditionIcon::UpdateItem(ConditionPtr condition, UIPanelView& tooltip) {
    _currentCondition = std::move(condition);
    const ConditionTypes kind = _currentCondition->ConditionType;
    const Requirement requirement = _currentCondition->GetConditionRequirement();
    const bool isComplete = requirement.CurrentCount == requirement.NeededCount;

    const SpriteRef sprite = SpriteOf(kind, requirement.Id);
    _requirementIcon->SetSprite(sprite);
    // When SpriteOf finds no picture, the image is switched off.
    _requirementIcon->SetEnabled(sprite != nullptr);
    _counterBackground->SetColor(isComplete ? _completeColor : _notCompleteColor);
    _itemsCount->SetText(fmt::format("{}/{}", requirement.CurrentCount, requirement.NeededCount));
    _readyMark->SetActive(isComplete);
    // HaveBuilding gets the upgrade mark only if it asks for a level above the starting 0.
    _upgradeIcon->SetActive(kind == UpgradePowerStation || kind == CertainBuildingTypeBuilded ||
                            (kind == HaveBuilding && _currentCondition->Level != 0));
    // A completed condition stops taking clicks, whatever its kind.
    _takesClicks = !isComplete && TakesClicks(kind);
    // Set directly and not through SetSelected, so a refill sends no click signal.
    _isSelected = _ignoreSelect = false;
    // Hiding the panel deselects the icon through SetSelected, so listeners hear of it if the icon
    // was selected.
    tooltip.OnHide.AddListener(Lease(), [this] { SetSelected(false); });
}

// The id counts as a building or a product only for the kinds tested here. Other kinds take their
// picture from _sprites by kind alone, and the subject plays no part.
SpriteRef QuestConditionIcon::SpriteOf(ConditionTypes kind, int subject) const {
    if (ShowsBuilding(kind)) return jIconProvider->GetBuildingSprite({subject, 0});
    if (kind == ProductProduced || kind == ProductsUniqueAmountProduced)
        return jIconProvider->GetProductSprite(Id_Product{subject});
    return _sprites.ValueOr(kind);
}

void QuestConditionIcon::SetSelected(bool selected) {
    // The flag is stored before the signal goes out, so listeners see the new state. Setting the
    // same state twice sends nothing, and selecting and deselecting both send the same signal.
    if (std::exchange(_isSelected, selected) != selected && _takesClicks) jClickSignal->Dispatch(*this);
}

// Pressing a selected icon deselects it at once. The click that follows the same press would find
// it unselected and select it again, so _ignoreSelect makes that click do nothing.
void QuestConditionIcon::OnPointerDown(const Pointer&) {
    if (!_isSelected) return;
    SetSelected(false);
    _ignoreSelect = true;
}

void QuestConditionIcon::OnPointerClick(const Pointer&) {
    // The exchange comes first in the condition, so the flag is used up by one click even if the
    // icon takes none.
    if (!std::exchange(_ignoreSelect, false) && _takesClicks) SetSelected(!_isSelected);
}

void QuestConditionDescription::Describe(Fields& fields) {
    fields("Description", Description);
}

void QuestAwardItem::Describe(Fields& fields) {
    fields("RewardIcon", _rewardIcon)("RewardCount", _rewardCount);
}

void QuestAwardItem::UpdateItem(const IAwardAction& award) {
    _rewardIcon->SetSprite(jIconProvider->GetSprite(award));
    // A random product shows a question mark even though the award carries a count.
    _rewardCount->SetText(award.AwardType == AwardActionTypes::GiveRandomProduct ? "?"
                                                                                 : std::to_string(award.AwardCount));
}

void QuestIconItem::Describe(Fields& fields) {
    fields("QuestRequirementsIconsContainer", _questRequirementsIconsContainer);
    fields("QuestAwardsContainer", _questAwardsContainer)("Description", _questDescription);
    fields("ClimeButton", _climeButton)("ProgressBar", _progressBar)("ProgressText", _progressText);
    fields("Bounce", _bounceAnimation);
}

void QuestIconItem::UpdateItem(const IQuest& quest, UIPanelView& tooltip) {
    const bool isAchieved = quest.QuestState == UserQuestStates::Achived;
    // The button and the bar exclude each other. The quest's state decides between them, not the
    // number of achieved conditions counted below.
    _climeButton->GetNode().SetActive(isAchieved);
    _progressBar->GetNode().SetActive(!isAchieved);
    _questDescription->SetText(LocalizationUtils::GetQuestInfoDescription(quest.QuestId));

    const ConditionList& conditions = quest.AchiveConditionsStates;
    const auto achieved = std::ranges::count_if(conditions, &ICondition::IsAchived);
    // With 2 of 5 conditions achieved the bar is filled to 0.4 and the text reads 2/5.
    _progressBar->SetFillAmount(InverseLerp(0, static_cast<float>(conditions.size()), static_cast<float>(achieved)));
    _progressText->SetText(fmt::format("{}/{}", achieved, conditions.size()));

    // Both containers are cleared before they are filled, or a second update would add its items
    // to the old ones.
    _questRequirementsIconsContainer->ClearCurrentItems();
    for (const ConditionPtr& condition : conditions)
        _questRequirementsIconsContainer->AddItem<QuestConditionIcon>().UpdateItem(condition, tooltip);
    _questAwardsContainer->ClearCurrentItems();
    for (const AwardPtr& award : quest.AwardActions)
        _questAwardsContainer->AddItem<QuestAwardItem>().UpdateItem(*award);
}

void QuestIconItem::PlayBounce() {
    _bounceAnimation->Play("Bounce");
}

}  // namespace tarvello
