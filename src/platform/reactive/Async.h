#pragma once

#include <memory>
#include <optional>
#include <variant>
#include <vector>

#include "platform/object/Signal.h"
#include "platform/reactive/Routine.h"

namespace tarvello {

/// A result that arrives once, shared by every copy of this handle. Whoever asks after it has arrived gets it at once.
/// A routine can `co_await` it. `Async<>` carries only the news that something is done.
template <class T = std::monostate>
class Async {
public:
    static Async Completed(T result = {}) {
        Async done;
        done.Complete(std::move(result));
        return done;
    }

    /// Only the first call counts.
    void Complete(T result = {}) const {
        const std::shared_ptr<State> state = _state;  // A listener may drop the last handle.
        if (state->Result) return;
        state->Result = std::move(result);
        state->Arrived.Dispatch(*state->Result);
    }

    bool IsDone() const { return _state->Result.has_value(); }
    const T& Result() const { return _state->Result.value(); }

    /// Takes what a `Callback` is made of.
    template <class... Parts>
    Subscription Then(Parts&&... handler) const {
        const std::shared_ptr<State> state = _state;
        if (!state->Result) return state->Arrived.AddOnce(std::forward<Parts>(handler)...);
        Callback<const T&>(std::forward<Parts>(handler)...)(*state->Result);
        return {};
    }

    auto operator co_await() const { return Awaiter{*this}; }

private:
    template <class U>
    friend Async<> WhenAll(const std::vector<Async<U>>&);

    struct State : Owner {
        std::optional<T> Result;
        Signal<const T&> Arrived;
    };

    class Awaiter final : public Wait {
    public:
        explicit Awaiter(const Async& awaited) : _awaited(awaited._state) {}
        bool IsOver() const override { return _awaited->Result.has_value(); }
        bool await_ready() const { return IsOver(); }
        T await_resume() const { return *_awaited->Result; }

    private:
        std::shared_ptr<State> _awaited;
    };

    std::shared_ptr<State> _state = std::make_shared<State>();
};

/// Done as soon as every one of `parts` is.
template <class U = std::monostate>
Async<> WhenAll(const std::vector<Async<U>>& parts) {
    if (parts.empty()) return Async<>::Completed();

    const Async<> all;
    const auto missing = std::make_shared<size_t>(parts.size());
    for (const Async<U>& part : parts) {
        part.Then(*part._state, [all, missing] {
            if (--*missing == 0) all.Complete();
        });
    }
    return all;
}

}  // namespace tarvello
