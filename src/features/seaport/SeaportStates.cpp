/*
 * Chooses what each click does by replacing the mediator's state as orders are selected, sent and
 * shuffled.
 */
#include "features/seaport/SeaportStates.h"

#include "features/seaport/SeaportPanelMediator.h"

namespace tarvello {

void SeaportState::Select(int position) {
    Mediator.SelectOrder(position);
    // Asked after SelectOrder, as it looks at the newly selected position.
    if (Mediator.IsSelectedOrderWaiting()) return Mediator.SetState<SeaportShuffleState>();
    Mediator.SetState<SeaportIdleState>();
}

void SeaportIdleState::Send() {
    if (!Mediator.IsCanSendOrder()) return;
    // Set before sending, so that clicks during the voyage already meet the send state.
    Mediator.SetState<SeaportSendState>();
    Mediator.SendOrder();
}

void SeaportIdleState::Shuffle() {
    if (Mediator.IsSelectedOrderPending()) return;
    Mediator.SetState<SeaportShuffleState>();
    Mediator.ShuffleOrder();
}

void SeaportShuffleState::SkipByPremium() {
    if (!Mediator.IsSelectedOrderPending()) Mediator.BuySkipShuffleWaitingTime();
}

}  // namespace tarvello
