/*
 * Checks which listeners a Signal calls when the list, their owners or the signal itself change in
 * the middle of a dispatch. Every listener is tied to an owner, either a `Scope` or an `Owner`
 * object, and is skipped once that owner has ended.
 */
#include "platform/object/Signal.h"

#include <gtest/gtest.h>

#include "platform/object/Ref.h"

namespace tarvello {
namespace {

struct Counter : Owner {
    void Add(int amount) { Total += amount; }
    void Tick() { ++Total; }
    int Total = 0;
};

TEST(Signal, AListenerMayRemoveItselfAddAnotherAndDispatchAgain) {
    Scope owner;
    Signal<int> signal;
    std::string calls;
    Subscription first;
    // Dispatching 1 calls a, which cancels itself, adds c and dispatches 2 to b and c. Back in the
    // outer dispatch b gets its 1, but c does not, having been added after it began.
    first = signal.AddListener(owner, [&](int value) {
        calls += fmt::format("a{} ", value);
        first.Cancel();
        signal.AddListener(owner, [&](int later) { calls += fmt::format("c{} ", later); });
        signal.Dispatch(2);
    });
    signal.AddListener(owner, [&](int value) { calls += fmt::format("b{} ", value); });

    signal.Dispatch(1);

    EXPECT_EQ(calls, "a1 b2 c2 b1 ");
}

TEST(Signal, PlainUniqueAndOnceListenersDifferInHowOftenTheyRun) {
    Counter plain, unique, once;
    Signal<int> signal;
    for (int i = 0; i < 2; ++i) {
        signal.AddListener(&plain, &Counter::Add);
        signal.AddUniqueListener(&unique, &Counter::Add);
    }
    signal.AddOnce(&once, &Counter::Tick);

    signal.Dispatch(10);
    // Takes away one of the two registrations: 2 x 10 + 1 = 21. The unique listener was added once
    // despite the loop: 10 + 1 = 11.
    signal.RemoveListener(&plain, &Counter::Add);
    signal.Dispatch(1);

    EXPECT_EQ(plain.Total, 21);
    EXPECT_EQ(unique.Total, 11);
    EXPECT_EQ(once.Total, 1);
}

TEST(Signal, SkipsListenersWhoseOwnerWentDuringTheDispatch) {
    Scope owner, lease;
    Counter leased;
    auto doomed = std::make_unique<Counter>();
    const Ref<Counter> reference = *doomed;
    Signal<int> signal;
    signal.AddListener(owner, [&] {
        doomed.reset();
        // The `leased` object lives on; only the scope given for its listener ends, and that is
        // enough to silence it.
        lease.Reset();
    });
    signal.AddListener(doomed.get(), &Counter::Add);
    signal.AddListener(lease, &leased, &Counter::Add);

    signal.Dispatch(1);

    EXPECT_EQ(leased.Total, 0);
    EXPECT_EQ(signal.ListenerCount(), 1u);
    EXPECT_FALSE(reference);
    EXPECT_THROW(reference->Tick(), std::logic_error);
}

TEST(Signal, SurvivesBeingDestroyedByItsListenerAndAListenerThatThrows) {
    Counter counter;
    auto signal = std::make_unique<Signal<>>();
    // It throws during its only call and must still be removed, or the second dispatch would throw
    // again.
    signal->AddOnce(counter, [] { throw std::runtime_error("no"); });
    // Destroys the signal while it is dispatching, so the loop has to stop there without touching
    // it; the counter after it stays at 0.
    signal->AddListener(counter, [&] { signal.reset(); });
    signal->AddListener(&counter, &Counter::Tick);

    EXPECT_THROW(signal->Dispatch(), std::runtime_error);
    signal->Dispatch();

    EXPECT_EQ(counter.Total, 0);
}

}  // namespace
}  // namespace tarvello
