/*
 * Stores listeners in a shared state and runs them in the order they were added. Removal cancels a
 * listener's run, which makes dispatch skip it at once, and Prune erases it later, when no
 * dispatch is under way. A listener also counts as dead once its owner is gone.
 */
#include "platform/object/ListenerList.h"

#include <algorithm>

namespace tarvello {

ListenerList::~ListenerList() {
    RemoveAllListeners();
}

Subscription ListenerList::Add(std::unique_ptr<Listener> listener) {
    // The state is made on the first Add, so the other methods must accept a null one.
    if (!_state) _state = std::make_shared<State>();
    // A signal that is seldom dispatched must not pile up the listeners of owners long gone.
    if (_state->Listeners.size() == _state->Listeners.capacity()) Prune(*_state);
    return _state->Listeners.emplace_back(std::move(listener))->Run;
}

ListenerList::Listener* ListenerList::Find(const HandlerId& id) const {
    if (!_state) return nullptr;
    for (const auto& listener : _state->Listeners) {
        if (listener->Id.Matches(id) && listener->IsLive()) return listener.get();
    }
    return nullptr;
}

void ListenerList::Remove(const HandlerId& id) {
    if (const Listener* listener = Find(id)) listener->Run.Cancel();
}

void ListenerList::RemoveListeners(const OwnedBy& owner) {
    RemoveIf([&](const Listener& listener) { return listener.Owner == owner.GetLifetime(); });
}

void ListenerList::RemoveOnceListeners() {
    RemoveIf([](const Listener& listener) { return listener.Once; });
}

void ListenerList::RemoveAllListeners() {
    RemoveIf([](const Listener&) { return true; });
}

void ListenerList::RemoveIf(const std::function<bool(const Listener&)>& condition) {
    // Keeps the state alive if destroying a listener in Prune destroys this list too.
    const std::shared_ptr<State> state = _state;
    if (!state) return;
    for (const auto& listener : state->Listeners) {
        if (condition(*listener)) listener->Run.Cancel();
    }
    Prune(*state);
}

size_t ListenerList::ListenerCount() const {
    return _state ? std::ranges::count_if(_state->Listeners, &Listener::IsLive) : 0;
}

void ListenerList::CallEach(void (*call)(Listener&, void*), void* context) const {
    if (!_state) return;

    struct Dispatching {
        explicit Dispatching(std::shared_ptr<State> state) : Held(std::move(state)) { ++Held->Depth; }
        ~Dispatching() {
            --Held->Depth;
            Prune(*Held);
        }
        std::shared_ptr<State> Held;
    } dispatching{_state};

    const auto& listeners = dispatching.Held->Listeners;
    // The count is taken up front, so listeners added during the dispatch wait for the next one.
    // Adding may reallocate the vector, hence the index; the listener itself stays put on the
    // heap.
    for (size_t index = 0, count = listeners.size(); index < count; ++index) {
        Listener& listener = *listeners[index];
        if (!listener.IsLive()) continue;
        // Cancelled before the call, so that a nested dispatch from inside it does not run the
        // listener again.
        if (listener.Once) listener.Run.Cancel();
        call(listener, context);
    }
}

void ListenerList::Prune(State& state) {
    if (state.Depth > 0 || std::ranges::all_of(state.Listeners, &Listener::IsLive)) return;

    // What a listener captured may touch this list as it dies, so the list is put in order first.
    std::vector<std::unique_ptr<Listener>> dead;
    for (auto& listener : state.Listeners) {
        if (listener->IsLive()) continue;
        // A listener may be dead through its owner alone; this makes its Subscription report
        // inactive too.
        listener->Run.Cancel();
        dead.push_back(std::move(listener));
    }
    std::erase(state.Listeners, nullptr);
}

}  // namespace tarvello
