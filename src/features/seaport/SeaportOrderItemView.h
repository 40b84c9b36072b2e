#pragma once

#include "features/seaport/NetworkSeaportOrderDesk.h"
#include "platform/animation/Tween.h"
#include "platform/context/View.h"
#include "platform/scene/Node.h"

namespace tarvello {

class Button;
class GridLayout;
class IProductTextureContainer;
class ISkipIntervalsData;
class Image;
class Label;
class PriceButton;

/// A place on a card for one product of the reward.
struct SeaportRewardItem {
    void Describe(Fields& fields);

    Ref<Node> ProductCard;
    Ref<tarvello::Image> Image;
    Ref<Label> Count;
};

/// The card of one position of the desk: what its order pays, or how long it still waits.
class SeaportOrderItemView final : public View {
public:
    void Describe(Fields& fields) override;

    void SetOrder(const SeaportSlotPtr& slot);

    // A locked card can be neither selected nor shuffled; its wait can still be skipped.
    void Lock() { SetLocked(true); }
    void Unlock() { SetLocked(false); }
    bool IsSelectable() const { return _isSelectable; }

    bool Selected() const { return _selectionMark->IsActive(); }
    void SetSelected(bool selected) { _selectionMark->SetActive(selected); }

    // Neither does anything while one of them plays.
    void PlayScaleTween();
    void PlayContentUpdateTweens();
    bool NeedToPlayAnimation() const { return !_scaleTween.IsActive(); }

    // Where the rewards fly from.
    Node& RewardProductTransform() const;
    Node& SoftCurrencyRewardText() const;
    Node& ExperienceRewardText() const;

    int ServerPosition = 0;
    Ref<Button> SelectButton;  ///< On the card's own node.
    Ref<Button> ShuffleOrderButton;
    Ref<Button> SkipByPremiumButton;
    Ref<Label> ShuffleTimerLabel;
    Ref<Label> FreeShufflesLeftText;
    Ref<tarvello::PriceButton> PriceButton;
    Ref<Node> RewardPanel;
    Ref<Node> WaitingPanel;

    // A click on any of its buttons is for this card's order, which is to be selected first.
    Signal<> ItemSelected;
    Signal<> ShuffleOrderClick;
    Signal<> SkipWaitingByAdWatch;
    Signal<> SkipWaitingByPremium;

private:
    void OnEnable() override;
    void OnDisable() override;
    void SetLocked(bool locked);
    void ShowWait(const SeaportOrderSlot& slot, int64_t secondsLeft);
    void FillAwards(const SeaportOrderSlot& slot);

    Inject<IProductTextureContainer> jProductTextureContainer{this};
    Inject<ISkipIntervalsData> jSkipIntervalsData{this};

    Ref<Button> _skipByVideoButton;
    Ref<Label> _coinsText;
    Ref<Node> _coinsContainer;
    Ref<Label> _experienceText;
    Ref<Node> _experienceContainer;
    Ref<GridLayout> _rewardGrid;
    std::vector<SeaportRewardItem> _rewardItems;
    Ref<Node> _selectionMark;
    Ref<Node> _boxShadow;
    Ref<Node> _visualEffect;
    float _singleProductSize = 175;
    float _doubleProductSize = 140;

    bool _isSelectable = true;
    Subscription _timeLeft;
    Tween _scaleTween;
};

}  // namespace tarvello
