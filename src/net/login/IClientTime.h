#pragma once

#include <cstdint>

namespace tarvello {

/// The game clock as the player's wall clock shows it, in seconds.
class IClientTime {
public:
    virtual ~IClientTime() = default;

    /// The game clock, shifted by `UtcOffset`.
    virtual int64_t LocalTime() const = 0;
    virtual int64_t UtcOffset() const = 0;
};

}  // namespace tarvello
