/*
 * Drives the metro panel from opening to closing. The first opening builds a state machine for
 * each train view; each opening then copies the desk's trains into the view models and starts the
 * machines on them. Closing stops the machines and empties the models. The HUD counters are hidden
 * and the balance panel is brought forward for the time in between.
 */
#include "features/metro/MetroPanelMediator.h"

#include "core/states/StateMachine.h"
#include "features/IGameConfigData.h"
#include "features/metro/IMetroOrderDeskService.h"
#include "features/metro/MetroPanelContext.h"
#include "features/metro/MetroTrainView.h"
#include "features/metro/NetworkMetroOrderDesk.h"
#include "features/metro/states/CountdownStates.h"
#include "features/metro/states/OrderStates.h"
#include "features/metro/states/RoutingStates.h"
#include "ui/balance/BalancePanelModel.h"
#include "ui/balance/BalancePanelView.h"

namespace tarvello {
namespace {

// Registers a new state with the machine and hands it back, so that the caller can use it as the
// source or target of transitions.
template <class T>
std::shared_ptr<IState> AddState(IStateMachine& machine, const std::shared_ptr<MetroTrainStateArgs>& args) {
    const auto state = std::make_shared<T>(machine, args);
    machine.AddNewState(state);
    return state;
}

// All states of one train share a single args object, and so the same view and context. The usual
// round is idle, reward, shipping, waiting and idle again, with shuffle as a side loop from idle.
// NotAvailable is given no way out here.
std::unique_ptr<IStateMachine> MakeStateMachine(MetroTrainView& view, MetroPanelContext& context) {
    auto machine = std::make_unique<StateMachine>();
    const auto args = std::make_shared<MetroTrainStateArgs>(view, context);
    const auto initialize = AddState<InitializeMetroTrainState>(*machine, args);
    const auto idle = AddState<IdleMetroTrainState>(*machine, args);
    const auto shipping = AddState<ShippingMetroTrainState>(*machine, args);
    const auto reward = AddState<RewardMetroTrainState>(*machine, args);
    const auto waiting = AddState<WaitingMetroTrainState>(*machine, args);
    const auto notAvailable = AddState<NotAvailableMetroTrainState>(*machine, args);
    const auto shuffle = AddState<ShuffleMetroTrainState>(*machine, args);
    const auto expired = AddState<ExpiredMetroTrainState>(*machine, args);

    using namespace MetroTrainEvent;
    // Initialize can lead to six states, depending on how the desk left the train. Shipping is not
    // among them: its one way in is from reward.
    initialize->AddNewTransition(Idle, idle).AddNewTransition(Reward, reward).AddNewTransition(Waiting, waiting);
    initialize->AddNewTransition(NotAvailable, notAvailable).AddNewTransition(Expired, expired);
    initialize->AddNewTransition(Shuffle, shuffle);
    idle->AddNewTransition(Reward, reward).AddNewTransition(Shuffle, shuffle);
    shuffle->AddNewTransition(Idle, idle);
    reward->AddNewTransition(Shipping, shipping);
    shipping->AddNewTransition(Waiting, waiting);
    waiting->AddNewTransition(Idle, idle);
    expired->AddNewTransition(Idle, idle);
    return machine;
}

}  // namespace

void MetroPanelMediator::OnShown() {
    if (_trainStateMachines.empty()) InitializeStateMachine();
    // The machines stop before FillTrains, so no state is running while its model is rewritten,
    // and start after it, so the first state already finds the desk's data.
    for (const auto& machine : _trainStateMachines) machine->Stop();
    FillTrains();
    for (const auto& machine : _trainStateMachines) machine->Start();

    SetVisibleHudButtons(false);
    View().BalancePanelView->BringToFront(*jContext->BalancePanelModel);
}

void MetroPanelMediator::OnHidden() {
    // Stopped before the models are emptied, so that no state works on a model that has lost its
    // train.
    for (const auto& machine : _trainStateMachines) machine->Stop();
    for (const Ref<MetroTrainView>& train : View().OrderTrainViews) train->Model.SetEmpty();

    SetVisibleHudButtons(true);
    View().BalancePanelView->Withdraw(*jContext->BalancePanelModel);
}

// Appends without clearing, so it must run only while the list is empty; a second run would put
// two machines on the same view.
void MetroPanelMediator::InitializeStateMachine() {
    for (const Ref<MetroTrainView>& train : View().OrderTrainViews) {
        _trainStateMachines.push_back(MakeStateMachine(*train, *jContext));
    }
}

// Before the desk has come, every track is shown closed.
void MetroPanelMediator::FillTrains() {
    // The copied pointer keeps the desk alive while the raw train pointers below are in use.
    const std::shared_ptr<NetworkMetroOrderDesk> desk = jContext->MetroOrderDeskService->MetroOrderDesk;
    int place = 0;
    for (const Ref<MetroTrainView>& view : View().OrderTrainViews) {
        // Views and trains are paired by position: with two trains and three views, the third view
        // gets null and is shown as empty.
        const NetworkMetroOrderTrain* train = desk ? desk->TrainAt(place++) : nullptr;
        if (!train) {
            view->Model.SetEmpty();
            continue;
        }
        view->Model.ParseNetworkModel(*train);
        // A starting value from the config; the shuffle countdown later puts its own price over
        // it.
        view->Model.ShuffleSkipPrice.SetAndNotify(jContext->jGameConfigData->MetroConfig.ShuffleSkipPrice);
    }
}

void MetroPanelMediator::SetVisibleHudButtons(bool isVisible) {
    BalancePanelModel& counters = *jContext->BalancePanelModel;
    counters.PopulationModelActive.SetAndNotify(isVisible);
    counters.HappinessModelActive.SetAndNotify(isVisible);
    counters.FoodSupplyPanelActive.SetAndNotify(isVisible);
}

}  // namespace tarvello
