#pragma once

#include <algorithm>
#include <cstdint>

namespace tarvello {

/// Work on the game clock, kept as the moment at which it ends: so it goes on while nobody looks.
struct Countdown {
    void Start(double seconds, int64_t now) { EndsAt = seconds > 0 ? static_cast<double>(now) + seconds : 0; }

    /// In seconds.
    float Left(int64_t now) const { return static_cast<float>(std::max(EndsAt - static_cast<double>(now), 0.0)); }

    double EndsAt = 0;  ///< Unix seconds; 0 when nothing runs.
};

}  // namespace tarvello
