#pragma once

#include <functional>
#include <type_traits>

#include "platform/object/Callback.h"

namespace tarvello {

// None of these calls back at once, and each stops with its callback's owner. They count in game time, the `Real`
// ones in real time.

Subscription After(double seconds, Callback<> action);
Subscription AfterReal(double seconds, Callback<> action);

/// The first call comes after one period. A late call keeps the rhythm; missed ones are not made up.
Subscription Every(double seconds, Callback<> action);
Subscription EveryReal(double seconds, Callback<> action);

Subscription EveryFrame(Callback<> action);

/// Calls back with `read()` at once, and then in every frame in which it has changed.
template <class Read, class T = std::decay_t<std::invoke_result_t<Read&>>>
Subscription Watch(Read read, std::type_identity_t<Callback<const T&>> changed) {
    T last = read();
    changed(last);
    return EveryFrame({changed.GetOwner(), [read, changed, last]() mutable {
                           T now = read();
                           if (now == last) return;
                           last = std::move(now);
                           changed(last);
                       }});
}

}  // namespace tarvello
