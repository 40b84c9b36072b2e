#pragma once

#include <cstdint>
#include <initializer_list>
#include <string_view>

namespace tarvello {

/// A named group of nodes, by which rays pick what they hit. A layer exists from its first mention.
class Layer {
public:
    /// "Default".
    Layer() = default;
    explicit Layer(std::string_view name);

    bool operator==(const Layer&) const = default;

private:
    friend class LayerMask;
    uint8_t _index = 0;
};

class LayerMask {
public:
    LayerMask() = default;
    LayerMask(Layer layer) : _bits(uint64_t{1} << layer._index) {}

    LayerMask(std::initializer_list<Layer> layers) {
        for (const Layer layer : layers) _bits |= LayerMask(layer)._bits;
    }

    static LayerMask All() { return ~LayerMask(); }

    bool Contains(Layer layer) const { return (_bits >> layer._index & 1) != 0; }

    LayerMask operator|(LayerMask other) const {
        other._bits |= _bits;
        return other;
    }

    LayerMask operator~() const {
        LayerMask others;
        others._bits = ~_bits;
        return others;
    }

private:
    uint64_t _bits = 0;
};

}  // namespace tarvello
