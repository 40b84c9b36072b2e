#pragma once

#include "platform/reactive/Time.h"

namespace tarvello {

/// Whether the water or the shade of the clouds moves on in this frame. All that it covers is painted anew then, so it
/// does that only so many times a second, in steps that are too small to be seen.
inline bool SceneryMovesOn(int stepsPerSecond) {
    const auto stepAt = [=](double time) { return std::floor(time * stepsPerSecond); };
    return stepAt(Time::Now()) != stepAt(Time::Now() - Time::Delta());
}

}  // namespace tarvello
