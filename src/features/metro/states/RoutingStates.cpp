/*
 * Chooses the first state of a train from its data, and brings in a train that is already due.
 * Initialize hides the train, waits until the service has settled it, reads the model again and
 * lets Route push one event or open the doors. Expired asks for a fresh desk and lets the train
 * arrive with the answer.
 */
#include "features/metro/states/RoutingStates.h"

#include "features/metro/IMetroOrderDeskService.h"
#include "features/metro/MetroTrainView.h"
#include "features/metro/NetworkMetroOrderDesk.h"

namespace tarvello {

void InitializeMetroTrainState::OnStateEnter() {
    for (const auto& wagon : TrainModel().Slots) wagon->OpenDoorStatus.SetAndNotify(false);
    TrainView().SetHidden();
    if (TrainModel().IsEmpty.Value()) return PushTransitionEvent(MetroTrainEvent::NotAvailable);

    // A train whose gold was taken, or whose skip was bought, must not offer either again before the server answers.
    const int place = MetroService().MetroOrderDesk->PlaceOf(TrainModel().Id);
    // The train is looked up by its place and not its id, since another train may stand there once
    // this one is settled. A place without a train empties the model, which Route turns into
    // NotAvailable.
    MetroService().WhenSettled(TrainModel().Id).Then(WhileActive(), [this, place] {
        const NetworkMetroOrderTrain* train = MetroService().MetroOrderDesk->TrainAt(place);
        train ? TrainModel().ParseNetworkModel(*train) : TrainModel().SetEmpty();
        Route();
    });
}

void InitializeMetroTrainState::Route() {
    const MetroOrderTrainModel& train = TrainModel();
    // An end time of 0 means that no such wait is set. At time 100, a wait that ends at 100 is
    // over, while a shuffle that ends at 100 still runs.
    const bool hasWaited = train.WaitingEndTime != 0 && Now() >= train.WaitingEndTime;
    const bool hasShuffled = train.ShuffleEndTime != 0 && Now() > train.ShuffleEndTime;

    if (train.IsEmpty.Value()) return PushTransitionEvent(MetroTrainEvent::NotAvailable);
    // Must come before the two checks below: an end time that has passed is still above 0 and
    // would start a countdown.
    if (hasWaited || hasShuffled) return PushTransitionEvent(MetroTrainEvent::Expired);
    if (train.IsWaiting()) return PushTransitionEvent(MetroTrainEvent::Waiting);
    if (train.ShuffleEndTime > 0) return PushTransitionEvent(MetroTrainEvent::Shuffle);

    TrainView().SetAtPlatform();
    if (train.AllSlotsLoaded()) return PushTransitionEvent(MetroTrainEvent::Reward);
    // No event is pushed here, because OpenForLoading pushes Idle once the doors are open.
    Run(OpenForLoading());
}

void ExpiredMetroTrainState::OnStateEnter() {
    const Async<> answered;
    MetroService().UpdateOrderDesk({WhileActive(), [answered] { answered.Complete(); }});
    TrainModel().WaitingActive.SetAndNotify(false);
    TrainModel().ShuffleWaitPanelActive.SetAndNotify(false);
    Run(Arrive(answered));
}

}  // namespace tarvello
