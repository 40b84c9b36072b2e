/*
 * Gives the states of a machine a common base that holds the id, the arguments, the outgoing
 * transitions and a reference to the machine. A state raises an event through PushTransitionEvent,
 * the machine searches the current state's Transitions for it, and the match decides which state
 * comes next. The typed template adds only a cast, while the untyped specialisation keeps all the
 * data.
 */
#pragma once

#include "core/states/IStateMachine.h"
#include "platform/object/Owner.h"

namespace tarvello {

struct StateArgs {
    virtual ~StateArgs() = default;
};

/// The base of a machine's states: `State<>`, or `State<TArgs>` for one that is given arguments.
template <class TArgs = StateArgs>
class State;

template <>
class State<StateArgs> : public IState, public Owner, public std::enable_shared_from_this<State<StateArgs>> {
public:
    explicit State(IStateMachine& machine, std::shared_ptr<StateArgs> args = {});

    const std::string& Id() const override { return _id; }
    IStateMachine& GetStateMachine() const override { return _machine; }
    const std::vector<StateTransition>& Transitions() const override { return _stateTransitions; }

    using IState::AddNewTransition;
    IState& AddNewTransition(IStateMachineEvent trigger, const std::shared_ptr<IState>& destination) override;

    /// The caller may have been replaced, or freed, when this returns.
    void PushTransitionEvent(const IStateMachineEvent& event) { _machine.HandleEvent(event); }
    void PushTransitionEvent(const std::string& eventName) { PushTransitionEvent(StringTransitionEvent{eventName}); }

    StateArgs* Args() const { return _args.get(); }
    std::string ToString() const;

private:
    std::string _id;
    // Held by reference, so the machine has to outlive any use a state makes of it.
    IStateMachine& _machine;
    std::shared_ptr<StateArgs> _args;
    std::vector<StateTransition> _stateTransitions;
};

template <class TArgs>
class State : public State<> {
public:
    explicit State(IStateMachine& machine, std::shared_ptr<TArgs> args = {}) : State<>(machine, std::move(args)) {}

    // The static_cast needs no check at run time, because the constructor takes nothing but a
    // std::shared_ptr<TArgs>. Without arguments the result is null.
    TArgs* Args() const { return static_cast<TArgs*>(State<>::Args()); }
};

}  // namespace tarvello
