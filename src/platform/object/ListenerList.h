#pragma once

#include <memory>
#include <vector>

#include "platform/object/Callback.h"

namespace tarvello {

/// The bookkeeping of a `Signal`, kept out of the template because there are hundreds of signal types.
class ListenerList {
public:
    ListenerList() = default;
    ListenerList(const ListenerList&) {}  // A copy starts without listeners.
    ListenerList& operator=(const ListenerList&) { return *this; }

    template <class Object, class Class, class Method>
    void RemoveListener(Object* object, Method Class::*method) {
        Remove(HandlerId{static_cast<const Class*>(object), method});
    }

    /// Removes every listener that named `owner`.
    void RemoveListeners(const OwnedBy& owner);
    void RemoveOnceListeners();
    void RemoveAllListeners();
    size_t ListenerCount() const;

protected:
    struct Listener {
        virtual ~Listener() = default;
        bool IsLive() const { return Run.IsActive() && Owner.IsAlive(); }

        Subscription Run = Subscription::Begin();
        Lifetime Owner;
        HandlerId Id;
        bool Once = false;
    };

    ~ListenerList();

    Subscription Add(std::unique_ptr<Listener> listener);
    Listener* Find(const HandlerId& id) const;
    void CallEach(void (*call)(Listener&, void*), void* context) const;

private:
    struct State {
        std::vector<std::unique_ptr<Listener>> Listeners;
        int Depth = 0;  // Dispatches under way; nothing is erased while there is one.
    };

    void Remove(const HandlerId& id);
    void RemoveIf(const std::function<bool(const Listener&)>& condition);
    static void Prune(State& state);

    std::shared_ptr<State> _state;  // Shared with running dispatches, since a listener may destroy the signal.
};

}  // namespace tarvello
