/*
 * Gives each state a fresh id and collects its outgoing transitions in the order they are added.
 */
#include "core/states/State.h"

#include <fmt/format.h>

#include "platform/object/ClassName.h"
#include "platform/values/Hashes.h"

namespace tarvello {

State<>::State(IStateMachine& machine, std::shared_ptr<StateArgs> args)
    : _id(NewGuid()), _machine(machine), _args(std::move(args)) {}

IState& State<>::AddNewTransition(IStateMachineEvent trigger, const std::shared_ptr<IState>& destination) {
    // Both ends are weak, so states that lead to each other don't keep one another alive.
    _stateTransitions.push_back({weak_from_this(), destination, std::move(trigger)});
    return *this;
}

std::string State<>::ToString() const {
    // `typeid(*this)` names the derived class, not this base.
    return fmt::format("State: {} Id: {}", FullClassName(typeid(*this)), _id);
}

}  // namespace tarvello
