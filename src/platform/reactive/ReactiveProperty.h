#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

/// A value that tells its subscribers when it changes. One made without a value reads as `T{}`, but has nothing to tell
/// a new subscriber until it is first set.
template <class T>
class ReactiveProperty {
public:
    ReactiveProperty() = default;
    explicit ReactiveProperty(T value) : _value(std::move(value)), _hasValue(true) {}

    const T& Value() const { return _value; }
    bool HasValue() const { return _hasValue; }

    void Set(T value) {
        if (!_hasValue || !(_value == value)) SetAndNotify(std::move(value));
    }

    /// Notifies even when the value is the same.
    void SetAndNotify(T value) {
        _value = value;
        _hasValue = true;
        Changed.Dispatch(value);
    }

    /// Calls the handler with the present value, then with every later one. Takes what a `Callback` is made of.
    template <class... Parts>
    Subscription Subscribe(Parts&&... parts) const {
        const Callback<const T&> handler(std::forward<Parts>(parts)...);
        const Subscription subscription = Changed.AddListener(handler);
        if (_hasValue) handler(T{_value});
        return subscription;
    }

    /// Later values only.
    mutable Signal<const T&> Changed;

private:
    T _value{};
    bool _hasValue = false;
};

}  // namespace tarvello
