#pragma once

#include "platform/object/ListenerList.h"

namespace tarvello {

/// An event with listeners. They are called in the order in which they subscribed; one added during a dispatch waits
/// for the next, one removed meanwhile is skipped. A listener may dispatch again, or destroy the signal.
///
/// Every `Add...` takes what a `Callback` is made of: `(this, &Class::Method)`, `(owner, lambda)` or
/// `(scope, this, &Class::Method)`. A signal that is injected gets a class of its own:
///
///     struct UserLevelUpSignal : Signal<int> {};
template <class... Args>
class Signal : public ListenerList {
public:
    using Handler = Callback<Args...>;

    /// Adding the same method twice runs it twice.
    template <class... Parts>
    Subscription AddListener(Parts&&... handler) {
        return Listen(Handler(std::forward<Parts>(handler)...), false);
    }

    /// Does nothing when this method of this object is listening already.
    template <class... Parts>
    Subscription AddUniqueListener(Parts&&... parts) {
        static_assert((std::is_member_function_pointer_v<std::decay_t<Parts>> || ...), "Only a method has an identity");
        Handler handler(std::forward<Parts>(parts)...);
        const Listener* present = Find(handler.Id());
        return present ? present->Run : Listen(std::move(handler), false);
    }

    /// Listens to the next dispatch only.
    template <class... Parts>
    Subscription AddOnce(Parts&&... handler) {
        return Listen(Handler(std::forward<Parts>(handler)...), true);
    }

    void Dispatch(Args... args) const {
        auto call = [&](Listener& listener) { static_cast<TypedListener&>(listener).Handle(args...); };
        CallEach([](Listener& listener, void* context) { (*static_cast<decltype(call)*>(context))(listener); }, &call);
    }

private:
    struct TypedListener final : Listener {
        Handler Handle;
    };

    Subscription Listen(Handler handler, bool once) {
        auto listener = std::make_unique<TypedListener>();
        listener->Owner = handler.GetOwner();
        listener->Id = handler.Id();
        listener->Once = once;
        listener->Handle = std::move(handler);
        return Add(std::move(listener));
    }
};

}  // namespace tarvello
