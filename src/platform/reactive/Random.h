#pragma once

#include <cstdint>

namespace tarvello {

/// A small seeded generator (SplitMix64) whose sequence is the same on every machine.
class RandomSource {
public:
    explicit RandomSource(uint64_t seed) : _state(seed) {}

    uint64_t Next();

    /// In [0, 1).
    float Value() { return static_cast<float>(Next() >> 40) * 0x1p-24f; }

    float Range(float min, float max) { return min + (max - min) * Value(); }

    /// `max` itself never comes, unless the range is empty: then it is `min`.
    int Range(int min, int max);

private:
    uint64_t _state;
};

/// The generator of the running `MainLoop`.
namespace Random {

RandomSource& Source();

inline float Value() {
    return Source().Value();
}

inline float Range(float min, float max) {
    return Source().Range(min, max);
}

inline int Range(int min, int max) {
    return Source().Range(min, max);
}

/// One of a list's items; null when it is empty.
template <class List>
auto* OneOf(List& items) {
    return items.empty() ? nullptr : &items[Range(0, static_cast<int>(items.size()))];
}

}  // namespace Random
}  // namespace tarvello
