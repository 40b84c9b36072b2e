/*
 * Plays the opening of a gift box, lists its awards, and after a delay sends them flying and
 * closes itself. Initialize fills the row of awards from the settings, and either Show then starts
 * the animation and the timer through Play. The items keep their awards, so the flight reads type,
 * count and position from the row itself. Nothing is granted here.
 */
#include "ui/levelup/RewardBoxPopupView.h"

#include "model/icons/IIconProvider.h"
#include "platform/animation/Animator.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Timers.h"
#include "ui/framework/WindowSignals.h"
#include "ui/levelup/LevelUpItems.h"
#include "ui/levelup/RewardBoxPopupSettings.h"
#include "ui/rewards/RewardFlights.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

REGISTER_COMPONENTS(RewardBoxPopupView);

void RewardBoxPopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("RewardItems", _rewardItemsContainer)("RewardsScroll", _rewardsScroll);
    fields("BoxImage", _boxImage)("BoxAnimator", _boxAnimator)("AutohideDelay", _autohideDelay);
}

void RewardBoxPopupView::Initialize(PopupSettingsPtr settings) {
    BasePopupView::Initialize(std::move(settings));
    const auto& box = Settings<RewardBoxPopupSettings>();
    // Kept for Play, which picks the animation by it.
    _giftBoxType = box.GiftBoxType;
    _boxImage->SetSprite(jIconProvider->GetRewardBoxSprite(_giftBoxType));

    _rewardItemsContainer->GetNode().SetActive(true);
    _rewardItemsContainer->ClearCurrentItems();
    _rewardsScroll->SetHorizontalPosition(0);
    for (const AwardPtr& award : box.Awards) {
        _rewardItemsContainer->AddItem<LevelUpRewardItem>().SetReward(jIconProvider->GetSprite(*award), award);
    }
}

void RewardBoxPopupView::Show(Callback<PopupResult> callback) {
    BasePopupView::Show(std::move(callback));
    // Only this overload announces an opened panel; the one without a callback just plays.
    jPlayerOpenedPanelSignal->Dispatch();
    Play();
}

void RewardBoxPopupView::Show() {
    BasePopupView::Show();
    Play();
}

void RewardBoxPopupView::Play() {
    // The animator needs one trigger for each type of box: type 2 sets off "Start_2".
    _boxAnimator->SetTrigger(fmt::format("Start_{}", _giftBoxType));
    // The timer lives as long as the popup is open, so closing it earlier also calls off the
    // flight.
    After(_autohideDelay, {WhileOpen(), this, &RewardBoxPopupView::FlyRewardsAndClose});
}

void RewardBoxPopupView::FlyRewardsAndClose() {
    for (const LevelUpRewardItem* item : _rewardItemsContainer->CurrentItems<LevelUpRewardItem>()) {
        const FlyDestinationType target = FlyDestinationOf(item->Reward()->AwardType);
        // Only what goes to the warehouse takes its own picture along; for other targets the
        // sprite is null.
        const SpriteRef sprite = target == FlyDestinationType::Warehouse ? item->Icon().GetSprite() : nullptr;
        jRewardFlights->Fly(target, item->Icon().GetNode().Position(), item->Reward()->AwardCount, sprite);
    }
    // The row goes after the loop, which still needs its items for the starting points. The awards
    // are in the air now and would otherwise be seen twice.
    _rewardItemsContainer->GetNode().SetActive(false);
    // Closes the popup in the same way as the Ok button, so the caller gets the same result.
    OnOkButtonClick();
}

}  // namespace tarvello
