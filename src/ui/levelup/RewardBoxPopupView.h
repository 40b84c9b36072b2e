#pragma once

#include "ui/popups/BasePopupView.h"

namespace tarvello {

class Animator;
class IIconProvider;
class Image;
class ItemContainer;
class RewardFlights;
class ScrollView;
struct PlayerOpenedPanelSignal;

/// Opens a gift box, shows its awards for a while, then flies them to their counters and closes with `Ok`.
class RewardBoxPopupView final : public BasePopupView {
public:
    void Describe(Fields& fields) override;
    void Initialize(PopupSettingsPtr settings) override;
    void Show(Callback<PopupResult> callback) override;
    void Show() override;

private:
    void Play();
    void FlyRewardsAndClose();

    Inject<RewardFlights> jRewardFlights{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<PlayerOpenedPanelSignal> jPlayerOpenedPanelSignal{this};

    Ref<ItemContainer> _rewardItemsContainer;
    Ref<ScrollView> _rewardsScroll;
    Ref<Image> _boxImage;
    Ref<Animator> _boxAnimator;
    float _autohideDelay = 3;
    int _giftBoxType = 0;
};

}  // namespace tarvello
