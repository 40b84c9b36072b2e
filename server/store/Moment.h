#pragma once

#include <cstdint>

namespace tarvello::server {

/// Unix seconds.
using Time = std::int64_t;

/// A `Time` as a player's document keeps it. Every field of this type moves along when the device's clock is put back.
template <class Seconds = Time>
struct Moment {
    Moment(Seconds value = 0) : Value(value) {}
    operator Seconds() const { return Value; }
    void operator-=(Time seconds) { Value -= static_cast<Seconds>(seconds); }

    Seconds Value;
};

}  // namespace tarvello::server
