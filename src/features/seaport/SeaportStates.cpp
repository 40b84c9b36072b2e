#include "features/seaport/SeaportStates.h"

#include "features/seaport/SeaportPanelMediator.h"

namespace tarvello {

void SeaportState::Select(int position) {
    Mediator.SelectOrder(position);
    if (Mediator.IsSelectedOrderWaiting()) return Mediator.SetState<SeaportShuffleState>();
    Mediator.SetState<SeaportIdleState>();
}

void SeaportState::Watch(ReactiveSeaportCollection::Stream& stream) {
    const int position = Mediator.SelectedSlotPosition();
    _watching = stream.AddListener(Mediator, [self = shared_from_this(), position](const SeaportReplaceEvent& event) {
        if (event.NewValue->ServerPosition != position) return;
        self->_watching.Cancel();
        self->OnReplaced(event);
    });
}

void SeaportState::ToIdle() {
    Mediator.SetState<SeaportIdleState>();
}

void SeaportIdleState::Send() {
    if (!Mediator.IsCanSendOrder()) return;
    Mediator.SetState<SeaportSendState>();
    Mediator.SendOrder();
}

void SeaportIdleState::Shuffle() {
    if (Mediator.IsSelectedOrderPending()) return;
    Mediator.SetState<SeaportShuffleState>();
    Mediator.ShuffleOrder();
}

void SeaportSendState::Start() {
    Watch(Mediator.Collection().ObserveSend());
}

void SeaportSendState::OnReplaced(const SeaportReplaceEvent& event) {
    Mediator.OnOrderCompleteNetworkCallback(event, {Mediator, [this, held = shared_from_this()] { ToIdle(); }});
}

void SeaportShuffleState::Start() {
    Watch(Mediator.Collection().ObserveShuffle());
}

void SeaportShuffleState::SkipByPremium() {
    if (!Mediator.IsSelectedOrderPending()) Mediator.BuySkipShuffleWaitingTime();
}

void SeaportShuffleState::OnReplaced(const SeaportReplaceEvent& event) {
    Mediator.OnShuffleFinished(event);
    ToIdle();
}

}  // namespace tarvello
