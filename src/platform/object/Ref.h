#pragma once

#include <concepts>
#include <type_traits>

#include "platform/object/Owner.h"
#include "platform/object/TypeId.h"

namespace tarvello {

[[noreturn]] void ThrowEmptyReference(TypeId type);

/// A reference that owns nothing and reads as null once its target is destroyed. `T` is an `Owner`, or an interface
/// whose implementations are. Going through an empty one throws.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T& target) : Ref(&target) {}

    Ref(T* target) : _target(target) {
        if (!target) return;
        if constexpr (std::is_base_of_v<Owner, T>) {
            _lifetime = target->Owner::GetLifetime();
        } else {
            _lifetime = dynamic_cast<const Owner&>(*target).GetLifetime();
        }
    }

    template <class U>
    requires(!std::same_as<U, T> && std::convertible_to<U*, T*>) Ref(const Ref<U>& other) : Ref(other.Get()) {}

    T* Get() const { return _lifetime.IsAlive() ? _target : nullptr; }

    /// Whether it ever had a target, even if that is gone by now.
    bool WasGiven() const { return _target != nullptr; }

    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return _lifetime.IsAlive(); }

    T* operator->() const {
        if (!_lifetime.IsAlive()) ThrowEmptyReference(TypeId::Of<T>());
        return _target;
    }

    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }
    bool operator==(std::nullptr_t) const { return Get() == nullptr; }

private:
    T* _target = nullptr;
    Lifetime _lifetime;
};

}  // namespace tarvello
