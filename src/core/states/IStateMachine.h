#pragma once

#include <memory>
#include <string>
#include <vector>

namespace tarvello {

class IState;

/// What sets off a transition. Two events are the same when their identifiers are.
struct IStateMachineEvent {
    std::string EventName;
    std::string EventIdentifier;
};

struct StringTransitionEvent : IStateMachineEvent {
    explicit StringTransitionEvent(const std::string& eventName) : IStateMachineEvent{eventName, eventName} {}
};

struct StateTransition {
    std::weak_ptr<IState> PreviousState;
    std::weak_ptr<IState> NextState;
    IStateMachineEvent TriggerEvent;
};

using IStateTransition = StateTransition;

/// States and the named transitions between them. An event is handled at once, so a state's hook may push the next,
/// stop the machine or dispose it; the state lives until its hook returns.
class IStateMachine {
public:
    virtual ~IStateMachine() = default;

    virtual IState* CurrentState() const = 0;
    virtual IStateMachine& AddNewState(std::shared_ptr<IState> state) = 0;

    /// Enters the state that was added first.
    virtual void Start() = 0;
    virtual void Stop() = 0;
    virtual void Dispose() = 0;

    /// Takes the current state's first transition for this event; logs an error when it has none.
    virtual void HandleEvent(const IStateMachineEvent& transitionEvent) = 0;
};

class IState {
public:
    virtual ~IState() = default;

    virtual const std::string& Id() const = 0;
    virtual IStateMachine& GetStateMachine() const = 0;
    virtual const std::vector<IStateTransition>& Transitions() const = 0;
    virtual IState& AddNewTransition(IStateMachineEvent trigger, const std::shared_ptr<IState>& destination) = 0;
    virtual void OnStateEnter() = 0;
    virtual void OnStateExit() = 0;

    IState& AddNewTransition(const std::string& triggerName, const std::shared_ptr<IState>& destination) {
        return AddNewTransition(StringTransitionEvent{triggerName}, destination);
    }
};

}  // namespace tarvello
