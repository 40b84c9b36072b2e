#pragma once

#include "platform/inject/Injector.h"
#include "platform/values/Enum.h"

namespace tarvello {

// A map object, a condition and an award each say by a number what kind they are. Whoever binds the class of a kind
// says so, and the server's answers are then read into that class:
//
//     BindKind<IMapObject, MRoad>(binder, MapObjectintTypes::Road);

template <class Base, class Class>
void BindKind(Injector& binder, NamedEnum auto kind) {
    binder.BindFresh<Base, Class>(EnumName(kind));
}

template <class Base>
bool HasKind(const Injector& binder, NamedEnum auto kind) {
    return binder.IsBound<Base>(EnumName(kind));
}

/// A new object of that kind; null when it has no class.
template <class Base>
std::shared_ptr<Base> CreateKind(Injector& binder, NamedEnum auto kind) {
    return HasKind<Base>(binder, kind) ? binder.GetInstance<Base>(EnumName(kind)) : nullptr;
}

}  // namespace tarvello
