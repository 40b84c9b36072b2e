/*
 * Runs one current state at a time out of a list of added ones. Start enters the first of the
 * list, HandleEvent follows a transition of the current state, and Stop moves to no state at all.
 * All three end in ChangeState, which calls the exit and enter hooks and copes with hooks that ask
 * for another change.
 */
#include "core/states/StateMachine.h"

#include <stdexcept>

#include "core/logging/Logging.h"
#include "platform/object/ClassName.h"

namespace tarvello {

IStateMachine& StateMachine::AddNewState(std::shared_ptr<IState> state) {
    _stateList.push_back(std::move(state));
    return *this;
}

void StateMachine::Start() {
    if (_stateList.empty()) throw std::invalid_argument("[StateMachine] StateMachine not contains any state.");
    ChangeState(_stateList.front());
}

void StateMachine::Stop() {
    ChangeState(nullptr);
}

void StateMachine::Dispose() {
    Stop();
    _stateList.clear();
}

void StateMachine::HandleEvent(const IStateMachineEvent& transitionEvent) {
    const std::string& event = transitionEvent.EventName;
    if (!_currentState) {
        return Logging::Log(LoggingChannel::Core, "[StateMachine] Not running, ignored event: [" + event + "]");
    }

    const std::string from = ClassNameOf(*_currentState);
    for (const StateTransition& transition : _currentState->Transitions()) {
        // The target is held weakly. A transition whose target has been freed is skipped, and a
        // later one for the same event can still match.
        const std::shared_ptr<IState> next = transition.NextState.lock();
        if (!next || transition.TriggerEvent.EventIdentifier != transitionEvent.EventIdentifier) continue;

        Logging::Log(LoggingChannel::Core, fmt::format("[StateMachine] Handle event: [{}] from: [{}] to: [{}]", event,
                                                       from, ClassNameOf(*next)));
        // The loop must not go on after this, since the change may release the state that owns the
        // list being walked.
        return ChangeState(next);
    }
    Logging::LogError(
        LoggingChannel::Core,
        fmt::format("[StateMachine] Cant do transition from state: {} using event {}. Transition didn't bind", from,
                    event));
}

// A change that the exit hook itself makes wins over this one, and does not exit the state a second time.
void StateMachine::ChangeState(std::shared_ptr<IState> next) {
    const int change = ++_changes;
    // The local pointer keeps the state alive during its own exit hook, which may replace
    // _currentState.
    if (const std::shared_ptr<IState> leaving = _currentState; leaving && !std::exchange(_exiting, true)) {
        leaving->OnStateExit();
    }
    // Say leaving A for B is change 1 and A's exit hook asks for C. That nested call is change 2,
    // skips the exit and enters C; back here 1 differs from 2, so B is dropped.
    if (change != _changes) return;

    _exiting = false;
    _currentState = next;
    if (next) next->OnStateEnter();
}

}  // namespace tarvello
