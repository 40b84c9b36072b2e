/*
 * Steps a 64-bit state by a fixed constant and scrambles it into each result, which `Range`
 * reduces by remainder.
 */
#include "platform/reactive/Random.h"

namespace tarvello {

uint64_t RandomSource::Next() {
    uint64_t bits = _state += 0x9E3779B97F4A7C15;
    bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
    bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
    return bits ^ bits >> 31;
}

int RandomSource::Range(int min, int max) {
    if (max <= min) return min;
    // Widened first, since the difference of two distant bounds can overflow an `int`.
    const auto count = static_cast<uint64_t>(int64_t{max} - min);
    return static_cast<int>(min + static_cast<int64_t>(Next() % count));
}

}  // namespace tarvello
