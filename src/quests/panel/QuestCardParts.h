/*
 * The two parts that a quest card repeats: a condition line, filled either from a condition or
 * from a ready state and text, and an award slot that is switched on or off and shows a sprite
 * with a text.
 */
#pragma once

#include "core/pools/GameObjectPullable.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/context/View.h"

namespace tarvello {

class Animator;
class ICondition;
class ITimerManager;
class Label;

/// One condition on a quest's card.
class QuestConditionInfoView final : public Pullable<View> {
public:
    void Describe(Fields& fields) override;
    void SetInfo(const ICondition& condition);
    void SetInfo(bool isChecked, std::string_view text);
    void PlayBounce(float delay);

private:
    Inject<ITimerManager> jTimerManager{this};

    Ref<Node> _checkerImage;
    Ref<Node> _progressImage;
    Ref<Label> _description;
    Ref<Animator> _bounceAnimation;
};

/// One of the slots for a quest's awards.
class QuestRewardItemView final : public Component {
public:
    void Describe(Fields& fields) override;
    void SetActive(bool active) { GetNode().SetActive(active); }
    // Takes finished text, so formatting is up to the caller; QuestInfoView groups the thousands
    // before it calls this.
    void SetReward(SpriteRef sprite, std::string_view text);

private:
    Ref<Image> _rewardTypeImage;
    Ref<Label> _countText;
};

}  // namespace tarvello
