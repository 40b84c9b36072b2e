#pragma once

#include <vector>

#include "platform/json/Codec.h"

namespace tarvello {

/// A value over time, through keys. It keeps its end values beyond them, and is 0 when it has none.
class Curve {
public:
    struct Key {
        float Time = 0;
        float Value = 0;
        float InSlope = 0;
        float OutSlope = 0;

        bool operator==(const Key&) const = default;
    };

    Curve() = default;
    explicit Curve(std::vector<Key> keys);

    /// Straight lines between the keys, whatever their slopes were.
    static Curve Linear(std::vector<Key> keys);

    const std::vector<Key>& Keys() const { return _keys; }
    float EndTime() const { return _keys.empty() ? 0 : _keys.back().Time; }
    float Evaluate(float time) const;

    bool operator==(const Curve&) const = default;

private:
    std::vector<Key> _keys;
};

/// A list of keys, each "time value" (level there), "time value slope" or "time value in out": "0 0, 0.2 1, 1 0". With
/// "linear" as the first item the keys are joined by straight lines.
template <>
struct Codec<Curve> {
    static void Read(const Json& json, Curve& curve, const ReadContext& context);
    static Json Write(const Curve& curve);
};

}  // namespace tarvello
