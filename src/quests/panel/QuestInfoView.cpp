/*
 * Fills a pooled quest card from a shared QuestInfoData and turns its clicks into signals. SetInfo
 * derives the open, finished and locked states once, and the conditions, awards, unlock level and
 * collect button follow from them. Since the same card shows one quest after another, SetInfo
 * writes each of these parts anew, and OnPop undoes what animations may have left behind. Clicks
 * read the record that SetInfo stored, so it has to be set before the card can be used.
 */
#include "quests/panel/QuestInfoView.h"

#include "client/localization/LocalizationUtils.h"
#include "core/game/IHardTutorial.h"
#include "core/utilities/UiUtilities.h"
#include "model/icons/IIconProvider.h"
#include "model/player/IPlayerExperience.h"
#include "platform/animation/Animator.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "quests/conditions/PlayerConditions.h"
#include "quests/icons/QuestImageIcon.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

namespace {

// With three conditions the list stands still; a fourth turns scrolling on.
constexpr size_t ConditionsThatFit = 3;
constexpr float FirstBounceDelay = 0.5f;

}  // namespace

REGISTER_COMPONENTS(QuestInfoView);

void QuestInfoView::Describe(Fields& fields) {
    fields("Title", _headerTitle)("Header", _headerBackground);
    fields("HeaderAvailable", _headerAvailable)("HeaderUnavailable", _headerUnavailable);
    fields("QuestImage", _questImage)("GrayScaleMaterial", _grayScaleMaterial);
    fields("InfoButton", _infoDescriptionButton)("DescriptionPanel", _descriptionPanel)("Description",
                                                                                        _descriptionText);
    fields("Conditions", _conditionContainer)("ConditionScroll", _conditionScrollRect);
    fields("ConditionsGroup", _conditionsCanvasGroup)("ConditionsLockedAlpha", _conditionsLockedAlpha);
    fields("RewardItems", _rewardItems)("UnlockLayout", _unlockLevelLayout)("UnlockLevel", _unlockLevel);
    fields("CollectButton", _collectButton)("CardButton", _button)("Bounce", _bounceAnimation)("CardGroup",
                                                                                               _canvasGroup);
}

void QuestInfoView::OnCreate() {
    View::OnCreate();
    _collectButton->OnClick.AddListener(this, &QuestInfoView::CollectReward);
    _button->OnClick.AddListener(this, &QuestInfoView::GoFromConditionToTask);
    // Reads the panel's present state and flips it, so the same button opens and closes the
    // description.
    _infoDescriptionButton->OnClick.AddListener(
        this, [this] { _descriptionPanel->SetActive(!_descriptionPanel->IsActiveInHierarchy()); });
}

void QuestInfoView::OnPop() {
    Pullable::OnPop();
    // Opacity and scale go back to full here, or a card that faded out for its last quest could
    // come back from the pool still invisible.
    _canvasGroup->Alpha = 1;
    GetNode().SetLocalScale(1);
}

void QuestInfoView::SetInfo(QuestInfoPtr info) {
    _questInfo = std::move(info);
    const IQuest& quest = *_questInfo->Quest;
    const bool isAchieved = quest.QuestState == UserQuestStates::Achived;
    // A finished quest counts as open even if it is no longer active, so that its awards and
    // colours stay visible until they are collected.
    const bool isOpen = isAchieved || quest.IsActive();
    const bool isLocked = quest.QuestState == UserQuestStates::Unavailable;

    _headerTitle->SetText(LocalizationUtils::GetQuestTitle(quest.QuestId));
    _headerBackground->SetColor(isOpen ? _headerAvailable : _headerUnavailable);
    _descriptionText->SetText(LocalizationUtils::GetQuestInfoDescription(quest.QuestId));
    // A reused card may still have the description open from the quest it showed before.
    _descriptionPanel->SetActive(false);
    jIconProvider->SetQuestImageIcon(*_questImage, quest);
    _questImage->SetCustomMaterial(isOpen ? nullptr : _grayScaleMaterial);
    ShowConditions(quest, isOpen);
    // The empty list switches off every slot, so a quest that is not open shows no awards.
    ShowRewards(isOpen ? quest.AwardActions : AwardList{});

    _unlockLevelLayout->SetActive(isLocked);
    if (isLocked) ShowUnlockLevel(quest);
    // The button has three looks: hidden for a locked quest, visible but dead while the quest
    // runs, and ready to press once it is finished.
    _collectButton->GetNode().SetActive(!isLocked);
    _collectButton->SetInteractable(isAchieved);
    _questInfo->CanCollectReward = isAchieved;
}

void QuestInfoView::ShowConditions(const IQuest& quest, bool isOpen) {
    _conditionContainer->ClearCurrentItems();
    for (const ConditionPtr& condition : quest.AchiveConditionsStates)
        _conditionContainer->AddItem<QuestConditionInfoView>().SetInfo(*condition);

    // Each quest starts from the same scroll position, whatever the last user of this card did
    // with the list.
    _conditionScrollRect->SetVerticalPosition(1);
    _conditionScrollRect->SetEnabled(quest.AchiveConditionsStates.size() > ConditionsThatFit);
    _conditionsCanvasGroup->Alpha = isOpen ? 1 : _conditionsLockedAlpha;
    // Both flags get the same value: until the tutorial is completed, the conditions neither react
    // to touches nor stop them.
    _conditionsCanvasGroup->Interactable = _conditionsCanvasGroup->BlocksRaycasts =
        jHardTutorial->IsTutorialCompleted();
}

// Goes through the slots and not the awards, so leftovers of the last quest are switched off. With
// four slots and two awards, slots 0 and 1 are filled and 2 and 3 are hidden; a fifth award would
// not be shown.
void QuestInfoView::ShowRewards(const AwardList& awards) {
    for (size_t slot = 0; slot < _rewardItems.size(); ++slot) {
        _rewardItems[slot]->SetActive(slot < awards.size());
        if (slot < awards.size())
            _rewardItems[slot]->SetReward(jIconProvider->GetSprite(*awards[slot]),
                                          UiUtilities::GroupThousands(awards[slot]->AwardCount));
    }
}

// Goes by the last of the target levels and shows it one higher than it is stored. With levels 4
// and 9 and a player at 6, the text gets 10; at 9, or with no levels at all, the plain text is
// used.
void QuestInfoView::ShowUnlockLevel(const IQuest& quest) {
    const std::vector<int> levels = TargetUserLevels(quest.UnlockConditions);
    // A level that the player has reached is not what the quest waits for.
    _unlockLevel->SetText(levels.empty() || levels.back() <= jPlayerExperience->CurrentLevel
                              ? LocalizationUtils::Localize("SHARED_LABEL_UNLOCKED")
                              : LocalizationUtils::Localize("SHARED_LABEL_UNLOCKED_AT_LEVEL", levels.back() + 1));
}

void QuestInfoView::CollectReward() {
    // Reads and clears the flag in one step, so a second tap on the same card sends no second
    // signal while the flag stays down.
    if (std::exchange(_questInfo->CanCollectReward, false)) CollectClicked.Dispatch(_questInfo);
}

void QuestInfoView::GoFromConditionToTask() {
    // With the description open, a tap on the card only closes it; going to the task takes another
    // tap.
    if (_descriptionPanel->IsActiveInHierarchy()) return _descriptionPanel->SetActive(false);
    if (_questInfo->Quest->IsActive()) GoToTaskClicked.Dispatch(_questInfo->Quest);
}

void QuestInfoView::PlayBounce(int conditionIndex) {
    const auto lines = _conditionContainer->CurrentItems<QuestConditionInfoView>();
    float delay = FirstBounceDelay;
    for (int index = 0; index < std::ssize(lines); ++index) {
        // The delay grows only for lines that do bounce. For three lines, -1 gives 0.5, 1.5 and
        // 2.5, while index 2 alone gives 0.5.
        if (conditionIndex < 0 || conditionIndex == index) lines[index]->PlayBounce(delay++);
    }
    // The card itself bounces at once and for whatever index was given, even one that matches no
    // line.
    _bounceAnimation->Play("BounceDownUpOnce");
}

void QuestInfoView::PlayFadeOut() {
    _bounceAnimation->Play("FadeOut");
}

}  // namespace tarvello
