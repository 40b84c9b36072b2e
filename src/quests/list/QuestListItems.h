/*
 * Declares the pooled pieces from which the quest list is put together: a row for a quest, the
 * icon of a condition, an award's picture and count, and a condition in plain text. A row has one
 * container for condition icons and another for awards, and takes the tooltip by reference along
 * with the quest. It hands out its button so that the list can attach its own listener, while an
 * icon keeps its condition and its selection for others to read.
 */
#pragma once

#include "core/pools/GameObjectPullable.h"
#include "model/quests/IQuest.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/pointer/Pointer.h"
#include "platform/context/View.h"

namespace tarvello {

class Animator;
class Button;
class HorizontalProgressBar;
class IIconProvider;
class ItemContainer;
class Label;
class UIPanelView;
struct SignalOnQuestRequirmentItemClick;

/// A condition's picture and counter. Those that the tooltip can explain are selected by a click, until they are met.
class QuestConditionIcon final : public Pullable<View>, public IPointerDownHandler, public IPointerClickHandler {
public:
    void Describe(Fields& fields) override;
    void UpdateItem(ConditionPtr condition, UIPanelView& tooltip);
    // Returns a reference to the icon's own member; copy the pointer if the condition must outlast
    // the icon's present use.
    const ConditionPtr& CurrentCondition() const { return _currentCondition; }
    // Unlocking passes a null material in place of the grey one, so no second material has to be
    // kept.
    void SetGrayScale(bool locked) { _requirementIcon->SetMaterial(locked ? _grayScaleMaterial : nullptr); }

    bool IsSelected() const { return _isSelected; }
    void SetSelected(bool selected);

private:
    // Private overrides: presses and clicks get here through the pointer interfaces, not through
    // calls on the icon.
    void OnPointerDown(const Pointer&) override;
    void OnPointerClick(const Pointer&) override;
    SpriteRef SpriteOf(ConditionTypes kind, int subject) const;

    Inject<IIconProvider> jIconProvider{this};
    Inject<SignalOnQuestRequirmentItemClick> jClickSignal{this};

    Ref<Image> _requirementIcon;
    Ref<Label> _itemsCount;
    Ref<Image> _counterBackground;
    Color _completeColor;
    Color _notCompleteColor;
    Ref<Node> _readyMark;
    Ref<Node> _upgradeIcon;
    MaterialRef _grayScaleMaterial;
    OrderedMap<ConditionTypes, SpriteRef> _sprites;

    ConditionPtr _currentCondition;
    bool _takesClicks = false;
    bool _isSelected = false;
    bool _ignoreSelect = false;
};

/// A condition in words. No list shows one.
class QuestConditionDescription final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;

    Ref<Label> Description;
};

class QuestAwardItem final : public Pullable<View> {
public:
    void Describe(Fields& fields) override;
    void UpdateItem(const IAwardAction& award);

private:
    Inject<IIconProvider> jIconProvider{this};

    Ref<Image> _rewardIcon;
    Ref<Label> _rewardCount;
};

/// One quest of the list. Its listeners name `Lease`.
class QuestIconItem final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;
    void UpdateItem(const IQuest& quest, UIPanelView& tooltip);
    // Dereferences the field, so it may be called only once the row's fields are filled in.
    Button& ClimeButton() const { return *_climeButton; }
    void PlayBounce();

private:
    Ref<Label> _questDescription;
    Ref<ItemContainer> _questRequirementsIconsContainer;
    Ref<ItemContainer> _questAwardsContainer;
    Ref<Button> _climeButton;
    Ref<HorizontalProgressBar> _progressBar;
    Ref<Label> _progressText;
    Ref<Animator> _bounceAnimation;
};

}  // namespace tarvello
