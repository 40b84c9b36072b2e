#pragma once

#include "platform/animation/Tween.h"
#include "platform/assets/Sprite.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class Image;
class ItemContainer;
class Label;
class LevelUpUnlokedItem;
class ScrollPager;

/// Congratulates, lists what the level unlocks, and offers its gift box. Only the first tap of an opening counts.
class LevelUpPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;
    void Show() override;
    void Hide() override;

    LevelUpUnlokedItem& AddItem();
    void UpdateLevelUpText(std::string_view text);
    void UpdateSprite(SpriteRef box);
    void PlayRewardBoxAnimation(bool play);

    // One after the other, at a tap on the box.
    Signal<> RewardBoxClicked;
    Signal<> RewardClaimed;

private:
    void OnEnable() override;
    void ShowEffectEnded() override;
    void HideEffectEnded() override;
    void OnRewardBoxClick();

    Ref<Label> _congratulationsText;
    Ref<Node> _unlockedItemsPanel;
    Ref<ItemContainer> _unlockedItemsContainer;
    Ref<ScrollPager> _scrollSnap;
    Ref<Node> _panelGameObject;
    Ref<BaseSpecialEffect> _panelScaleEffect;
    Ref<Image> _rewardBoxImage;
    Ref<Button> _rewardBoxButton;
    Ref<Button> _bigRewardBoxButton;
    float _rewardBoxTweenScale = 1.1f;
    float _rewardBoxTweenDuration = 0.6f;

    bool _clickLocked = true;  // Until it has first come in; it cannot be hidden either.
    bool _isBoxOpened = false;
    Tween _boxAnimation;
    Subscription _shrinking;
};

}  // namespace tarvello
