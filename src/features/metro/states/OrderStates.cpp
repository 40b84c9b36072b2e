/*
 * Carries a train from loading to the next train's wait. Idle takes a click on a wagon, offers to
 * buy what is lacking and sends the load to the server; the last wagon closes the train and leads
 * to Reward. Reward turns the first wagon into the gold and pays it out on a click, then Shipping
 * asks the server for the next train and passes on to Waiting. The states hand over through the
 * shared train model and transition events.
 */
#include "features/metro/states/OrderStates.h"

#include <span>

#include "core/game/IKivoAnalytics.h"
#include "features/IGameConfigData.h"
#include "features/metro/IMetroOrderDeskService.h"
#include "features/metro/MetroPanelContext.h"
#include "features/metro/MetroTrainView.h"
#include "features/metro/NetworkMetroOrderDesk.h"
#include "features/orders/BuyProductsActionCommand.h"
#include "model/player/IPlayerResources.h"
#include "model/prices/Price.h"
#include "ui/rewards/RewardFlights.h"

namespace tarvello {

void IdleMetroTrainState::OnStateEnter() {
    MetroOrderTrainModel& train = TrainModel();
    train.ShuffleVisible.Set(true);
    train.ShuffleInteractable.Set(true);
    train.ShuffleClicked.Executed.AddListener(WhileActive(), [this] { PushTransitionEvent(MetroTrainEvent::Shuffle); });
    for (const auto& wagon : train.Slots) {
        if (!wagon->NeedsLoading()) continue;
        // The wagon's own signal holds this lambda, so a shared pointer in it would keep the wagon
        // alive in a cycle.
        wagon->Clicked.Executed.AddListener(WhileActive(),
                                            [this, wagon = std::weak_ptr(wagon)] { OnSlotClicked(wagon.lock()); });
    }
}

void IdleMetroTrainState::OnStateExit() {
    // This also ends a LoadSlotProducts that is still waiting, so it cannot enable the controls
    // again after they are switched off below.
    MetroTrainState::OnStateExit();
    TrainModel().ShuffleVisible.Set(false);
    SetControlsInteractable(false);
}

void IdleMetroTrainState::OnSlotClicked(const WagonPtr& wagon) {
    const auto [product, count] = wagon->ProductData.Value();
    if (Context().PlayerResources->HasEnoughProduct(product, count)) return Run(LoadSlotProducts(wagon));

    // Blocks a second click while the offer is open. A refusal gives the wagon back to the player.
    wagon->Interactable.SetAndNotify(false);
    const auto onAnswer = [this, wagon](bool hasBought) {
        hasBought ? Run(LoadSlotProducts(wagon)) : wagon->Interactable.SetAndNotify(true);
    };
    Context().BuyProductsActionSignal->Dispatch(Price::Goods({{product, count}}), {WhileActive(), onAnswer});
}

Routine IdleMetroTrainState::LoadSlotProducts(WagonPtr wagon) {
    const Async<> answered;
    // Marked before the request goes out, so the wagon counts as paid while the answer is pending.
    wagon->IsPaid = true;
    MetroService().LoadSlotProducts(wagon->Id, {WhileActive(), [answered] { answered.Complete(); }});
    SetControlsInteractable(false);

    // The last answer is not waited for: the shipping is queued behind it.
    if (TrainModel().IsLastSlot(wagon->Id)) {
        wagon->IsFilled.Set(true);
        co_await PlayTrainDoorsAnimation(false);
        co_await TrainView().PlayHideAnimation();
        PushTransitionEvent(MetroTrainEvent::Reward);
        co_return;
    }

    // The wagon is filled behind its closed door and shown again once the server has answered. The
    // controls stay off until then, so no other load is offered meanwhile.
    co_await PlayDoorAnimation(*wagon, false);
    co_await answered;
    wagon->IsFilled.Set(true);
    wagon->OpenDoorCommand.Execute(true);
    SetControlsInteractable(true);
}

void IdleMetroTrainState::SetControlsInteractable(bool isInteractable) {
    // Switching on leaves out the wagons that need no loading, while switching off covers them
    // all.
    for (const auto& wagon : TrainModel().Slots) wagon->Interactable.Set(isInteractable && wagon->NeedsLoading());
    TrainModel().ShuffleInteractable.Set(isInteractable);
}

void RewardMetroTrainState::OnStateEnter() {
    MetroSlotItemModel& first = RewardWagon();
    // Read before the flag is set below. If the reward was already on show, the arrival is not
    // played again and only the door opens.
    const bool hasArrived = first.IsRewardItem;
    // RewardWagon has already asked for the first wagon with at(0), so subspan(1) stays in range.
    for (const auto& wagon : std::span{TrainModel().Slots}.subspan(1)) wagon->SetEmpty();
    first.IsRewardItem = true;
    first.IsFilled.Set(false);
    first.ProductData.SetAndNotify(TrainModel().Reward);
    // Heard once, so a second click cannot pay the gold again.
    first.Clicked.Executed.AddOnce(WhileActive(), this, &RewardMetroTrainState::OnCollectRewardClicked);

    if (!hasArrived) return Run(ShowRewardTrain());
    first.OpenDoorCommand.Execute(true);
}

MetroSlotItemModel& RewardMetroTrainState::RewardWagon() const {
    return *TrainModel().Slots.at(0);
}

Routine RewardMetroTrainState::ShowRewardTrain() {
    for (const auto& wagon : TrainModel().Slots) wagon->OpenDoorCommand.Execute(false);
    co_await TrainView().PlayShowAnimation();
    RewardWagon().OpenDoorCommand.Execute(true);
}

void RewardMetroTrainState::OnCollectRewardClicked() {
    MetroSlotItemModel& wagon = RewardWagon();
    wagon.OpenDoorCommand.Execute(false);
    // Cleared so that the next visit to the Reward state counts as a new arrival and plays the
    // show animation.
    wagon.IsRewardItem = false;

    const int gold = TrainModel().Reward.Count;
    Context().jRewardFlights->Fly(FlyDestinationType::GoldCurrency, wagon.WorldPosition.Value(), gold);
    Context().PlayerResources->AddGoldCurrency(gold);
    Context().jAnalytics->OnPlayerCurrenciesIncrease(CurencyType::Gold, gold, AwardSourcePlace::MetroReward,
                                                     std::to_string(TrainModel().Id));
    PushTransitionEvent(MetroTrainEvent::Shipping);
}

Routine ShippingMetroTrainState::Ship() {
    const Async<NetworkMetroOrderTrain> answered;
    const auto onAnswer = [answered](const NetworkMetroOrderTrain& next) { answered.Complete(next); };
    // The request goes out before the animation, so the departure covers part of the wait. The
    // model changes only when the train is out of sight.
    MetroService().ShippingOrder(TrainModel().Id, {WhileActive(), onAnswer});
    co_await TrainView().PlayHideAnimation();

    const NetworkMetroOrderTrain next = co_await answered;
    TrainModel().ParseNetworkModel(next);
    TrainModel().ShuffleSkipPrice.Set(Context().jGameConfigData->MetroConfig.ShuffleSkipPrice);
    PushTransitionEvent(MetroTrainEvent::Waiting);
}

}  // namespace tarvello
