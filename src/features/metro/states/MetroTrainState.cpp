/*
 * Holds the steps that the train states share: lookups through the state's arguments, door
 * animations that can be awaited, and the routines that bring a train in. Arrive chains them: the
 * train is shown, the desk's answer is awaited, the model is refreshed, and OpenForLoading opens
 * the doors and then pushes Idle.
 */
#include "features/metro/states/MetroTrainState.h"

#include "core/time/ITimerManager.h"
#include "features/metro/IMetroOrderDeskService.h"
#include "features/metro/MetroPanelContext.h"
#include "features/metro/MetroTrainView.h"
#include "features/metro/NetworkMetroOrderDesk.h"

namespace tarvello {

MetroTrainStateArgs::MetroTrainStateArgs(MetroTrainView& view, MetroPanelContext& context)
    : TrainView(view), Context(context) {}

MetroTrainView& MetroTrainState::TrainView() const {
    return *Args()->TrainView;
}

MetroOrderTrainModel& MetroTrainState::TrainModel() const {
    return TrainView().Model;
}

IMetroOrderDeskService& MetroTrainState::MetroService() const {
    return *Context().MetroOrderDeskService;
}

int64_t MetroTrainState::Now() const {
    return Context().jTimerManager->CurrentUTC();
}

Async<> MetroTrainState::PlayDoorAnimation(MetroSlotItemModel& wagon, bool isOpen) {
    const Async<> stopped;
    wagon.OpenDoorCommand.Execute(isOpen);
    wagon.OpenDoorStatus.Changed.AddListener(_whileActive, [stopped, isOpen](bool status) {
        // A report of the opposite status is ignored: with isOpen false, only a status of false
        // completes the wait.
        if (status == isOpen) stopped.Complete();
    });
    return stopped;
}

Async<> MetroTrainState::PlayTrainDoorsAnimation(bool isOpen) {
    std::vector<Async<>> doors;
    for (const auto& wagon : TrainModel().Slots) {
        // An empty wagon gets no command, so it must not be waited for either.
        if (!wagon->IsEmpty) doors.push_back(PlayDoorAnimation(*wagon, isOpen));
    }
    return WhenAll(doors);
}

void MetroTrainState::UpdateTrainState() {
    const NetworkMetroOrderTrain* train = MetroService().MetroOrderDesk->FindTrain(TrainModel().Id);
    // A train that the desk does not list leaves the model as it was.
    if (train) TrainModel().ParseNetworkModel(*train);
}

Routine MetroTrainState::OpenForLoading() {
    co_await PlayTrainDoorsAnimation(true);
    PushTransitionEvent(MetroTrainEvent::Idle);
}

Routine MetroTrainState::Arrive(Async<> deskIsFresh) {
    co_await TrainView().PlayShowAnimation();
    // The answer may come in while the train is still moving. Parsing waits for both, so the doors
    // open on the fresh orders.
    co_await deskIsFresh;
    UpdateTrainState();
    co_await OpenForLoading();
}

}  // namespace tarvello
