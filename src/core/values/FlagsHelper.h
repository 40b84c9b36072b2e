#pragma once

#include "platform/values/Enum.h"

namespace tarvello::FlagsHelper {

/// Whether any bit of `flag` is set.
template <FlagSet T>
constexpr bool IsSet(T flags, T flag) {
    return (flags & flag) != T{};
}

template <FlagSet T>
constexpr void Set(T& flags, T flag) {
    flags |= flag;
}

template <FlagSet T>
constexpr void Unset(T& flags, T flag) {
    flags &= ~flag;
}

}  // namespace tarvello::FlagsHelper
