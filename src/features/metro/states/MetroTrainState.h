#pragma once

#include "core/states/State.h"
#include "platform/object/Ref.h"
#include "platform/reactive/Async.h"

namespace tarvello {

class IMetroOrderDeskService;
class MetroPanelContext;
class MetroTrainView;
struct MetroOrderTrainModel;
struct MetroSlotItemModel;

/// Each is named for the state that it leads to.
namespace MetroTrainEvent {
inline constexpr char Idle[] = "Idle";
inline constexpr char Reward[] = "Reward";
inline constexpr char Shipping[] = "Shipping";
inline constexpr char Waiting[] = "Waiting";
inline constexpr char Shuffle[] = "Shuffle";
inline constexpr char Expired[] = "Expired";
inline constexpr char NotAvailable[] = "NotAvailable";
}  // namespace MetroTrainEvent

struct MetroTrainStateArgs : StateArgs {
    MetroTrainStateArgs(MetroTrainView& view, MetroPanelContext& context);

    Ref<MetroTrainView> TrainView;
    MetroPanelContext& Context;
};

/// A state of one train. Whatever it waits for names `WhileActive`, so an answer or an animation that ends after the
/// state was left reaches nobody.
class MetroTrainState : public State<MetroTrainStateArgs> {
public:
    using State::State;

    void OnStateEnter() override {}

    /// An override calls this one.
    void OnStateExit() override { _whileActive.Reset(); }

protected:
    MetroTrainView& TrainView() const;
    MetroOrderTrainModel& TrainModel() const;
    MetroPanelContext& Context() const { return Args()->Context; }
    IMetroOrderDeskService& MetroService() const;
    int64_t Now() const;

    const Scope& WhileActive() const { return _whileActive; }
    void Run(Routine routine) { StartRoutine(_whileActive, std::move(routine)); }

    /// Done when the door has come to rest that way.
    Async<> PlayDoorAnimation(MetroSlotItemModel& wagon, bool isOpen);

    /// The same for every wagon that is in use.
    Async<> PlayTrainDoorsAnimation(bool isOpen);

    /// Reads this train from the service's desk.
    void UpdateTrainState();

    /// For a train that stands at the platform: opens its doors, then lets the player load it.
    Routine OpenForLoading();

    /// Brings the train in, and opens it with the orders that the desk has once `deskIsFresh` is done.
    Routine Arrive(Async<> deskIsFresh);

private:
    Scope _whileActive;
};

}  // namespace tarvello
