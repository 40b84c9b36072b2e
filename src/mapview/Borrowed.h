#pragma once

#include "platform/object/Ref.h"

namespace tarvello {

/// Refers to a pooled object until that goes back to its pool, whoever sends it there. Going through an empty one
/// throws.
template <class T>
class Borrowed {
public:
    Borrowed() = default;
    Borrowed(Ref<T> object) : _object(object), _lease(object ? object->Lease().GetLifetime() : Lifetime{}) {}

    T* Get() const { return _lease.IsAlive() ? _object.Get() : nullptr; }
    T* operator->() const { return Ref{Get()}.operator->(); }
    explicit operator bool() const { return Get() != nullptr; }

private:
    Ref<T> _object;
    Lifetime _lease;
};

}  // namespace tarvello
