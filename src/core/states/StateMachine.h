/*
 * Declares a state machine that shares ownership of its states and keeps the running one in a
 * pointer of its own, null while stopped.
 */
#pragma once

#include "core/states/IStateMachine.h"

namespace tarvello {

class StateMachine final : public IStateMachine {
public:
    IState* CurrentState() const override { return _currentState.get(); }
    IStateMachine& AddNewState(std::shared_ptr<IState> state) override;
    void Start() override;
    void Stop() override;
    void Dispose() override;
    void HandleEvent(const IStateMachineEvent& transitionEvent) override;

private:
    void ChangeState(std::shared_ptr<IState> next);

    std::vector<std::shared_ptr<IState>> _stateList;
    std::shared_ptr<IState> _currentState;
    // Grows with each ChangeState call, so an outer call can tell that a nested one overtook it.
    int _changes = 0;
    bool _exiting = false;
};

}  // namespace tarvello
