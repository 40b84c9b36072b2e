/*
 * Writes down the order in which the hooks of states run and compares it with the expected text.
 * The states share one string, to which each adds a sign and its name on entering and leaving.
 */
#include "core/states/StateMachine.h"

#include <gtest/gtest.h>

#include "core/logging/Logging.h"
#include "core/states/State.h"
#include "support/LogWatch.h"

namespace tarvello {
namespace {

class StateMachines : public testing::Test {
protected:
    struct Stop : State<> {
        Stop(IStateMachine& machine, std::string name, std::string& steps)
            : State(machine), Name(std::move(name)), Steps(steps) {}

        void OnStateEnter() override { Note("+", Entered); }
        void OnStateExit() override { Note("-", Exited); }

        // The space is added after the callback, so a step that follows without one ran inside the
        // hook before it.
        void Note(const char* sign, const std::function<void()>& then) {
            Steps += sign + Name;
            if (then) then();
            Steps += ' ';
        }

        std::string Name;
        std::string& Steps;
        std::function<void()> Entered, Exited;
    };

    StateMachines() { Logging::Initialize(LoggingChannel::Core, {}); }

    std::shared_ptr<Stop> Add(std::string name) {
        auto state = std::make_shared<Stop>(_machine, std::move(name), _steps);
        _machine.AddNewState(state);
        return state;
    }

    LogWatch _log;
    // Declared before the machine, so it is destroyed after it, and states owned by the machine
    // never outlive the string they refer to.
    std::string _steps;
    StateMachine _machine;
};

TEST_F(StateMachines, TakeTheFirstMatchingTransitionAndReportAMissingOne) {
    EXPECT_THROW(_machine.Start(), std::invalid_argument);
    const auto a = Add("a"), b = Add("b");
    // Both transitions answer to the same event, and the one added first, to b, is taken.
    a->AddNewTransition("go", b).AddNewTransition("go", a);
    a->PushTransitionEvent("go");

    _machine.Start();
    a->PushTransitionEvent("go");
    // No transition leaves b, so this only logs the error.
    b->PushTransitionEvent("go");

    EXPECT_EQ(_steps, "+a -a +b ");
    EXPECT_EQ(_log.Count("Handle event: [go] from: [Stop] to: [Stop]"), 1);
    EXPECT_TRUE(_log.TakeError("Cant do transition from state: Stop using event go. Transition didn't bind"));
}

TEST_F(StateMachines, AHookMayMoveOnOrDisposeTheMachine) {
    {
        // These pointers end with the block, so the test itself does not keep the states alive
        // when a hook disposes the machine.
        const auto a = Add("a"), b = Add("b"), c = Add("c");
        a->AddNewTransition("go", b);
        b->AddNewTransition("go", c);
        a->Entered = b->Entered = [this] { _machine.HandleEvent(StringTransitionEvent{"go"}); };
        b->Exited = [this] { _machine.Dispose(); };
    }
    _machine.Start();

    // The three last spaces close the hooks -b, +b and +a, which were still open inside one
    // another. Disposal during the exit from b keeps c from being entered.
    EXPECT_EQ(_steps, "+a-a +b-b   ");
    EXPECT_EQ(_machine.CurrentState(), nullptr);
}

}  // namespace
}  // namespace tarvello
