/*
 * Declares the card of a quest and the record behind it. The panel makes a record for each quest
 * it lists and shares it with the card that shows the quest at the moment. The card acts on
 * nothing itself: it sends the record or the quest with a signal, and the listener can keep that
 * even after the card has moved on to another quest.
 */
#pragma once

#include "model/quests/IQuest.h"
#include "quests/panel/QuestCardParts.h"

namespace tarvello {

class Button;
class CanvasGroup;
class IHardTutorial;
class IIconProvider;
class IPlayerExperience;
class ItemContainer;
class QuestImageIcon;
class ScrollView;

/// The model of a card, which outlives the pooled view.
struct QuestInfoData {
    QuestPtr Quest;
    // CollectClicked is sent only while this is true, and sending it clears the flag. SetInfo sets
    // it from the quest's state.
    bool CanCollectReward = true;
};

using QuestInfoPtr = std::shared_ptr<QuestInfoData>;

/// The card of one quest.
class QuestInfoView final : public Pullable<View> {
public:
    void Describe(Fields& fields) override;
    void OnPop() override;

    // Has to come before QuestID, SetButtonEnabled and the click handlers, which use the record
    // without a check for null.
    void SetInfo(QuestInfoPtr info);
    int QuestID() const { return _questInfo->Quest->QuestId; }

    Button& CollectButton() const { return *_collectButton; }
    Button& GetButton() const { return *_button; }
    void SetButtonEnabled(bool enabled) { _questInfo->CanCollectReward = enabled; }

    void CollectReward();
    void GoFromConditionToTask();

    /// A negative index bounces every condition in turn.
    void PlayBounce(int conditionIndex);
    void PlayFadeOut();

    Signal<QuestInfoPtr> CollectClicked;
    Signal<QuestPtr> GoToTaskClicked;

private:
    void OnCreate() override;
    void ShowConditions(const IQuest& quest, bool isOpen);
    void ShowRewards(const AwardList& awards);
    void ShowUnlockLevel(const IQuest& quest);

    Inject<IIconProvider> jIconProvider{this};
    Inject<IHardTutorial> jHardTutorial{this};
    Inject<IPlayerExperience> jPlayerExperience{this};

    Ref<Label> _headerTitle;
    Ref<Image> _headerBackground;
    Color _headerAvailable;
    Color _headerUnavailable;
    Ref<QuestImageIcon> _questImage;
    MaterialRef _grayScaleMaterial;
    Ref<Button> _infoDescriptionButton;
    Ref<Node> _descriptionPanel;
    Ref<Label> _descriptionText;
    Ref<ItemContainer> _conditionContainer;
    Ref<ScrollView> _conditionScrollRect;
    Ref<CanvasGroup> _conditionsCanvasGroup;
    // Opacity of the conditions while the quest is neither finished nor active.
    float _conditionsLockedAlpha = 0.5f;
    std::vector<Ref<QuestRewardItemView>> _rewardItems;
    Ref<Node> _unlockLevelLayout;
    Ref<Label> _unlockLevel;
    Ref<Button> _collectButton;
    Ref<Button> _button;
    Ref<Animator> _bounceAnimation;
    Ref<CanvasGroup> _canvasGroup;

    // Null until the first SetInfo.
    QuestInfoPtr _questInfo;
};

}  // namespace tarvello
