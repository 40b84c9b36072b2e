#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <type_traits>

#include "platform/object/Owner.h"

namespace tarvello {

/// Tells one method of one object from every other, so that a listener can be found again. Empty for a lambda.
class HandlerId {
public:
    HandlerId() = default;

    template <class Method>
    HandlerId(const void* object, Method method) : _object(object) {
        static_assert(sizeof method <= sizeof _method);
        std::memcpy(_method.data(), &method, sizeof method);
    }

    bool Matches(const HandlerId& other) const {
        return _object && _object == other._object && _method == other._method;
    }

private:
    const void* _object = nullptr;
    std::array<void*, 2> _method{};
};

/// A function that is called later, together with its owner. Calling it does nothing when it is empty or its owner is
/// gone. The function may take all the arguments or none.
///
///     jServer->CollectTaxes({this, &TaxesService::OnCollected});
///     jServer->CollectTaxes({_showing, [this](int coins) { Fly(coins); }});
template <class... Args>
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <class Function>
    requires std::is_invocable_v<Function&, Args...> || std::is_invocable_v<Function&> Callback(const OwnedBy& owner,
                                                                                                Function function)
        : _owner(owner.GetLifetime()) {
        if constexpr (std::is_invocable_v<Function&, Args...>) {
            _function = std::move(function);
        } else {
            _function = [function = std::move(function)](Args...) mutable { function(); };
        }
    }

    template <class Object, class Class, class Method>
    Callback(Object* object, Method Class::*method) : Callback(object, object, method) {}

    /// A method of `object`, for as long as `owner` lasts; `owner` must not outlast `object`.
    template <class Object, class Class, class Method>
    Callback(const OwnedBy& owner, Object* object, Method Class::*method)
        : _owner(owner.GetLifetime()), _id(static_cast<const Class*>(object), method) {
        _function = [object, method]([[maybe_unused]] Args... args) {
            if constexpr (std::is_invocable_v<decltype(method), Object*, Args...>) {
                (object->*method)(std::forward<Args>(args)...);
            } else {
                (object->*method)();
            }
        };
    }

    void operator()(Args... args) const {
        if (*this) _function(std::forward<Args>(args)...);
    }

    /// Whether a call would reach anybody.
    explicit operator bool() const { return _owner.IsAlive() && _function; }

    /// Whether a function was given at all, even if its owner is gone by now.
    bool WasGiven() const { return static_cast<bool>(_function); }

    const Lifetime& GetOwner() const { return _owner; }
    const HandlerId& Id() const { return _id; }

private:
    Lifetime _owner;
    HandlerId _id;
    std::function<void(Args...)> _function;
};

}  // namespace tarvello
