#pragma once

#include "platform/reactive/Time.h"

namespace tarvello {

/// Whether the water and the shade of the clouds move on in this frame. All that they cover is painted anew then, so
/// they do it together, in steps that are too small to be seen.
inline bool SceneryMovesOn() {
    constexpr double StepsPerSecond = 20;
    const auto stepAt = [](double time) { return std::floor(time * StepsPerSecond); };
    return stepAt(Time::Now()) != stepAt(Time::Now() - Time::Delta());
}

}  // namespace tarvello
