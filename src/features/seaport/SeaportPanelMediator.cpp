/*
 * Connects the seaport panel's cards and ship with the order service. Clicks go to the current
 * state, which calls back into the public methods here; answers arrive through the desk's send and
 * shuffle events. `_selectedPosition` ties the cards, the ship and the requests together. Sending
 * starts a voyage and a request side by side, and the ship returns only when both are done.
 */
#include "features/seaport/SeaportPanelMediator.h"

#include "core/game/IAdsService.h"
#include "core/game/IKivoAnalytics.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "features/seaport/SeaportOrderItemView.h"
#include "features/seaport/SeaportOrderStatusPanelView.h"
#include "model/player/IPlayerResources.h"
#include "model/prices/ISkipIntervalsData.h"
#include "model/products/IProductsData.h"
#include "ui/balance/BalancePanelView.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"
#include "ui/popups/PlayerPrompts.h"
#include "ui/rewards/RewardFlights.h"

namespace tarvello {

void SeaportPanelMediator::OnRegister() {
    UIMediator::OnRegister();
    ReactiveSeaportCollection& desk = jSeaportService->SeaportCollection;
    // These listeners are not bound to the panel being shown, so events also arrive while it is
    // closed; the handlers check `_isShown` before they touch the view.
    desk.ObserveSend().AddListener(this, &SeaportPanelMediator::OnOrderCompleteNetworkCallback);
    desk.ObserveShuffle().AddListener(this, &SeaportPanelMediator::OnShuffleFinished);
}

void SeaportPanelMediator::OnShown() {
    _isShown = true;
    // A panel closed during sending may still hold the send state, which ignores Select. The idle
    // state must therefore be set before the first order is selected below.
    SetState<SeaportIdleState>();
    SetOrdersInteractable(true);
    PutDataToOrderSlotViews();
    Subscribe();
    View().BalancePanelView->BringToFront(*jBalancePanelModel);
    const ReactiveSeaportCollection& desk = jSeaportService->SeaportCollection;
    if (!desk.empty()) CurrentState()->Select((*desk.begin())->ServerPosition);
}

void SeaportPanelMediator::OnHidden() {
    _isShown = false;
    for (const auto& card : View().OrderItemsList) card->SetSelected(false);
    View().BalancePanelView->Withdraw(*jBalancePanelModel);
}

void SeaportPanelMediator::Subscribe() {
    for (const auto& card : View().OrderItemsList) {
        // The position is copied into each listener. A click selects its card first and then acts
        // on whatever state that leaves: Shuffle on card 2 while card 1 is selected moves the
        // selection to 2, and if 2 is already waiting, the shuffle state ignores the request.
        // While sending, both steps do nothing.
        const auto select = [this, position = card->ServerPosition] { CurrentState()->Select(position); };
        const auto selectThen = [&](Signal<>& click, void (SeaportState::*act)()) {
            click.AddListener(WhileShown(), [this, select, act] {
                select();
                std::invoke(act, CurrentState());
            });
        };
        card->ItemSelected.AddListener(WhileShown(), select);
        selectThen(card->SkipWaitingByAdWatch, &SeaportState::SkipByAd);
        // Kept apart from the selection, because another card may be selected before the video
        // ends.
        card->SkipWaitingByAdWatch.AddListener(WhileShown(),
                                               [this, position = card->ServerPosition] { _videoPosition = position; });
        selectThen(card->SkipWaitingByPremium, &SeaportState::SkipByPremium);
        selectThen(card->ShuffleOrderClick, &SeaportState::Shuffle);
    }
    View().OrderStatusPanel->ActionButtonClicked.AddListener(WhileShown(), [this] { CurrentState()->Send(); });
    // A video that is broken off changes nothing: the player can try another at once.
    jAdsService->VideoWatched.AddListener(WhileShown(), this, &SeaportPanelMediator::OnVideoWatched);
}

SeaportSlotPtr SeaportPanelMediator::SelectedSlot() const {
    return jSeaportService->GetSlot(_selectedPosition);
}

bool SeaportPanelMediator::IsSelectedOrderWaiting() const {
    return jSeaportService->GetTimeLeft(_selectedPosition) > 0;
}

bool SeaportPanelMediator::IsSelectedOrderPending() const {
    const SeaportSlotPtr slot = SelectedSlot();
    // An empty position counts as pending, so a caller that gets false may use SelectedSlot
    // without a null check.
    return !slot || slot->IsPending;
}

SeaportOrderItemView* SeaportPanelMediator::GetOrderViewByPosition(int position) const {
    for (const auto& card : View().OrderItemsList) {
        if (card->ServerPosition == position) return card.Get();
    }
    return nullptr;
}

void SeaportPanelMediator::PutDataToOrderSlotViews() {
    for (const auto& card : View().OrderItemsList) {
        const SeaportSlotPtr slot = jSeaportService->GetSlot(card->ServerPosition);
        // Cards without a slot are hidden and keep their last order.
        card->GetNode().SetActive(slot != nullptr);
        if (slot) card->SetOrder(slot);
    }
}

void SeaportPanelMediator::SetOrdersInteractable(bool interactable) {
    for (const auto& card : View().OrderItemsList) interactable ? card->Unlock() : card->Lock();
}

void SeaportPanelMediator::SelectOrder(int position) {
    // Has to be set first, since RefreshCurrentSlot looks the slot up by it.
    _selectedPosition = position;
    for (const auto& card : View().OrderItemsList) card->SetSelected(card->ServerPosition == position);
    RefreshCurrentSlot();
    View().OrderStatusPanel->PlaySelectPanelAnimation();
}

void SeaportPanelMediator::RefreshCurrentSlot() {
    View().OrderStatusPanel->SetOrder(SelectedSlot());
}

void SeaportPanelMediator::RefreshSlotView(const SeaportSlotPtr& slot) {
    // Does nothing without a slot, while the panel is closed, or when no card has that position.
    SeaportOrderItemView* card = slot && _isShown ? GetOrderViewByPosition(slot->ServerPosition) : nullptr;
    if (!card) return;
    card->SetOrder(slot);
    card->PlayContentUpdateTweens();
    if (!card->Selected()) return;

    View().OrderStatusPanel->PlaySelectPanelAnimation();
    View().OrderStatusPanel->SetOrder(slot);
}

void SeaportPanelMediator::ShowAndUpdateStatusPanel() {
    if (!_isShown) return;
    // The new order is put on the panel before it sails in. Cards and state are released only on
    // arrival, so clicks made on the way cannot start another order.
    RefreshCurrentSlot();
    if (SeaportOrderItemView* card = GetOrderViewByPosition(_selectedPosition)) card->PlayContentUpdateTweens();

    const auto onArrived = [this] {
        SetOrdersInteractable(true);
        SetState<SeaportIdleState>();
    };
    View().OrderStatusPanel->PlayShowPanelAnimation({this, onArrived});
}

bool SeaportPanelMediator::IsCanSendOrder() {
    if (IsSelectedOrderPending()) return false;

    ProductCounts goods;
    // Items of the same product are added up, so 3 and 4 of one product are checked against the
    // stock as 7.
    for (const ProductRequirementItem& item : SelectedSlot()->ProductOrderItems) goods[item.ProductID] += item.Count;

    const bool isInStock = jPlayerResources->CheckProductsEnought(goods);
    // In stock, the cards are locked here and stay so until ShowAndUpdateStatusPanel unlocks them
    // on arrival. Otherwise they are unlocked and the popup opens.
    SetOrdersInteractable(!isInStock);
    if (!isInStock)
        jPopupManager->Show(NotEnoughResourcesPopupSettings{Price::Goods(goods)},
                            {this, &SeaportPanelMediator::RefreshCurrentSlot});
    return isInStock;
}

void SeaportPanelMediator::SendOrder() {
    // Drops a return left over from an earlier voyage.
    _whenShipHasLeft = {};
    // Must precede the service calls: it marks the ship as leaving, which the answer's handler
    // tests, and stops following the stock, so that removing the products does not redraw the
    // lines. The exchange clears the callback before running it, so one answer brings the ship
    // back once.
    View().OrderStatusPanel->PlayHidePanelAnimation({this, [this] { std::exchange(_whenShipHasLeft, {})(); }});

    jSeaportService->SendOrder(_selectedPosition);
    jSeaportService->RemoveProducts(_selectedPosition);
}

void SeaportPanelMediator::OnOrderCompleteNetworkCallback(const SeaportReplaceEvent& event) {
    if (!_isShown) return;
    // Comes before the refresh, while the card still shows the order that earned the awards.
    PlayCollectProductAnimations(event);
    if (event.NewValue->ServerPosition != _selectedPosition) return RefreshSlotView(event.NewValue);

    // Holds its own copy of the slot, since it may run after the event is gone.
    const auto comeBack = [this, next = event.NewValue] {
        RefreshSlotView(next);
        ShowAndUpdateStatusPanel();
    };
    // A voyage takes one second. An answer after 0.3 seconds is stored and runs when the ship is
    // out; one after 2.5 seconds finds it gone and brings it back at once.
    if (!View().OrderStatusPanel->IsLeaving()) return comeBack();
    _whenShipHasLeft = {this, comeBack};
}

void SeaportPanelMediator::PlayCollectProductAnimations(const SeaportReplaceEvent& event) {
    const SeaportOrderItemView* card = GetOrderViewByPosition(event.OldValue->ServerPosition);
    if (!card) return;

    const auto fly = [this](FlyDestinationType target, const Node& from, int amount, SpriteRef sprite = nullptr) {
        jRewardFlights->Fly(target, from.Position(), amount, sprite);
    };
    // The awards are those of the order that was sent; the new value already belongs to the next
    // one.
    const SeaportAward& awards = event.OldValue->Awards;
    for (const AwardProduct& product : awards.Products) {
        fly(FlyDestinationType::Warehouse, card->RewardProductTransform(), product.Count,
            jProductTextureContainer->GetProductSprite(product.ProductId));
    }
    fly(FlyDestinationType::SoftCoins, card->SoftCurrencyRewardText(), awards.Coins);
    fly(FlyDestinationType::Experience, card->ExperienceRewardText(), awards.Experience);
}

void SeaportPanelMediator::ShuffleOrder() {
    const Ref<SeaportOrderItemView> card{GetOrderViewByPosition(_selectedPosition)};
    View().OrderStatusPanel->Lock();
    card->Lock();

    // Keeps the card itself, because the selection may have moved on by then. Only the card is
    // unlocked here: RefreshSlotView passes a selected slot to the panel, which stays locked while
    // the order is shuffling.
    const auto onShuffled = [this, card] {
        PutDataToOrderSlotViews();
        RefreshSlotView(jSeaportService->GetSlot(card->ServerPosition));
        card->Unlock();
    };
    jSeaportService->StartShuffleOrder(_selectedPosition, {this, onShuffled});
}

void SeaportPanelMediator::OnShuffleFinished(const SeaportReplaceEvent& event) {
    RefreshSlotView(event.NewValue);
    if (event.NewValue->ServerPosition != _selectedPosition) return;
    // Tells a skip prompt that is still open that the wait it offers to end is over.
    _selectedWaitEnded->Dispatch();
    SetState<SeaportIdleState>();
    ShowAndUpdateStatusPanel();
}

void SeaportPanelMediator::BuySkipShuffleWaitingTime() {
    // Fixed here, since the selection can change while the prompt is open.
    const int position = _selectedPosition;
    // A function rather than a number, because the time left keeps falling; each call prices what
    // remains at that moment.
    const auto price = [this, position] {
        return jSkipIntervalsData->GetCurrencyForTime(jSeaportService->GetTimeLeft(position));
    };
    // A free skip comes first, then a wait that costs nothing; neither opens a prompt. The slot
    // must exist, which SkipByPremium has checked through IsSelectedOrderPending.
    if (SelectedSlot()->FreeSkip > 0) return SkipWait(position, false, "Free");
    if (price() <= 0) return SkipWait(position, false, "0");
    if (!jPrompts->CheckHardCurrency(price(), {this, &SeaportPanelMediator::Hide})) return;

    const auto pay = [this, position, price] {
        jPlayerResources->BuyHardCurrency(price());
        jKivoAnalytics->OnPlayerCurrenciesDecrease(CurencyType::Bucks, price(),
                                                   CurrenciesSpendingPlace::SkipShuffleSeaport, "skip shuffle");
        SkipWait(position, false, std::to_string(price()));
    };
    jPrompts->ConfirmSkip(price, {WhileShown(), pay}, _selectedWaitEnded);
}

void SeaportPanelMediator::OnVideoWatched() {
    const SeaportSlotPtr slot = jSeaportService->GetSlot(_videoPosition);
    // The wait may have ended, or another request may have started, while the video ran.
    if (slot && slot->IsShuffling() && !slot->IsPending) SkipWait(_videoPosition, true, "Video Watched");
}

void SeaportPanelMediator::SkipWait(int position, bool byVideo, std::string reportedPrice) {
    const auto onSkipped = [this, position, reportedPrice] {
        // Reported from the service's callback, not when the request is made. The price is text,
        // as it can also be "Free" or "Video Watched".
        jKivoAnalytics->OnShuffle("Seaport", reportedPrice, std::to_string(position));
    };
    jSeaportService->SkipShuffleOrderWaiting(position, byVideo, {this, onSkipped});
}

}  // namespace tarvello
