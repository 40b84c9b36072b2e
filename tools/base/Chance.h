#pragma once

#include <cstdint>

namespace tarvello::tools {

/// Scatters a number over [0, 1): the same on every machine, and unlike that of its neighbours.
inline float Scatter(uint32_t value) {
    value = (value ^ (value >> 16)) * 0x7feb352dU;
    value = (value ^ (value >> 15)) * 0x846ca68bU;
    return static_cast<float>((value ^ (value >> 16)) >> 8) / (1 << 24);
}

/// A repeatable run of random numbers.
class Chance {
public:
    explicit Chance(uint32_t seed) : _state(seed * 0x9e3779b9U) {}

    float Share() { return Scatter(++_state); }
    float Between(float low, float high) { return low + (high - low) * Share(); }
    int Below(int count) { return static_cast<int>(Share() * static_cast<float>(count)); }

private:
    uint32_t _state;
};

}  // namespace tarvello::tools
